using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Texts;

/// <summary>Shows the text for the platform the game runs on.</summary>
public sealed class PlatformDependantGameTextApplier : BasicText
{
    [Authored] GameText _defaultGameText = new();
    [Authored] PlatformDependantGameText[] _platformDependantGameTexts = [];
    [Authored] bool _dynamic = false;

    GameText gameText = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        gameText = GetGameText();
    }

    protected override void OnEnabled()
    {
        RefreshText();
        if (_dynamic) gameText.IsDictionaryDirty.Where(static x => x).Subscribe(_ => RefreshText()).AddToEnabled(this);
    }

    public void RefreshText() => SetText(gameText);

    public GameText GetGameText() =>
        Array.Find(_platformDependantGameTexts, static x => x.Platform == Utils.RunningPlatform)?.GameText ?? _defaultGameText;

    public sealed record PlatformDependantGameText(RuntimePlatform Platform, GameText GameText);
}
