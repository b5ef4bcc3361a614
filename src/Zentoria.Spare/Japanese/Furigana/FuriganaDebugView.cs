using Zentoria.Interface.Texts;

namespace Zentoria.Japanese.Furigana;

/// <summary>Shows a fixed text with its readings, to check the notation.</summary>
public sealed class FuriganaDebugView : BasicText
{
    [Authored] string _furiganaStr = "";

    protected override void OnEnabled() => SetText(FuriganaUtils.FormatAllFurigana(_furiganaStr, true));
}
