using System.Text.RegularExpressions;
using Zentoria.Dictionary.Display;
using Zentoria.Japanese.Furigana;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Texts;

/// <summary>Puts the reading of <c>食[た]べる</c> above its kanji, if the player wants readings.</summary>
public sealed partial class FuriganaTextFormatter : TextFormatter
{
    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;

    public override string ProcessString(string originalString) =>
        Annotated().Replace(originalString, x => FuriganaUtils.FormatAllFurigana(x.Value, _furiganaSaveData.ShouldHaveFurigana()));

    [GeneratedRegex(@"[\u3400-\u9FFF々]+\[[^\]]+\]")]
    private static partial Regex Annotated();
}
