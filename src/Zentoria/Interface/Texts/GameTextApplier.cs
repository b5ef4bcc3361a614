using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Texts;

/// <summary>Shows an authored text. A dynamic one follows the language while it is shown, others when they are shown again.</summary>
public sealed class GameTextApplier : BasicText
{
    [Authored] GameText _gameText = new();
    [Authored] bool _dynamic = false;

    protected override void OnEnabled()
    {
        RefreshText();
        if (_dynamic) _gameText.IsDictionaryDirty.Where(static x => x).Subscribe(_ => RefreshText()).AddToEnabled(this);
    }

    public void RefreshText() => SetText(_gameText);
}
