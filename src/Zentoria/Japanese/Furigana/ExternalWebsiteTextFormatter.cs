using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Japanese.Furigana;

/// <summary>Says of a text that it leads out of the game.</summary>
public sealed class ExternalWebsiteTextFormatter : TextFormatter
{
    [Authored] GameText _externalWebsiteText = new();
    [Authored] string _style = "Website";

    public override string ProcessString(string originalString) => $"{originalString} ( {_externalWebsiteText} )".WithStyle(_style);
}

/// <summary>Takes the readings above kanji away.</summary>
public sealed class RemoveFuriganasTextFormatter : TextFormatter
{
    public override string ProcessString(string originalString) => FuriganaUtils.HideFormattedFurigana(originalString);
}

/// <summary>For names on their own, where the readings of family and first name would run together.</summary>
public sealed class SpaceOutFuriganasTextFormatter : TextFormatter
{
    public override string ProcessString(string originalString) => FuriganaUtils.SpaceOutFormattedFurigana(originalString);
}
