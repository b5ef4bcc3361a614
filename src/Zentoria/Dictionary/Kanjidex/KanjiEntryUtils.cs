using SkiaSharp;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Texts;

namespace Zentoria.Dictionary.Kanjidex;

public static class KanjiEntryUtils
{
    const float rarest = 3600;
    const int classes = 3;

    public static readonly SKColor UsageColor = DB16ColorPalette.HunterGreen;
    public static readonly SKColor NotUseColor = DB16ColorPalette.Flint;

    public static int GetFrequencyInt(int frequency) => (int)MathF.Round(2 * ((rarest - frequency) / rarest), MidpointRounding.ToEven) + 1;

    /// <summary>A mark for each class, coloured up to that of the kanji.</summary>
    public static string GetKanjiFrequencyDisplayText(int frequencyInt) =>
        string.Concat(Enumerable.Range(1, classes).Select(x => "+".Color(x <= frequencyInt ? UsageColor : NotUseColor)));
}

public static class SchoolGradeConstants
{
    static readonly IReadOnlyDictionary<string, SKColor> colors = new Dictionary<string, SKColor>
    {
        ["1"] = DB16ColorPalette.Peppermint,
        ["2"] = DB16ColorPalette.Leaf,
        ["3"] = DB16ColorPalette.CadetBlue,
        ["4"] = DB16ColorPalette.Indigo,
        ["5"] = DB16ColorPalette.RootBeer,
        ["6"] = DB16ColorPalette.Flint,
        ["J1"] = DB16ColorPalette.BirthdaySuit,
        ["J2"] = DB16ColorPalette.Banana,
        ["J3"] = DB16ColorPalette.Bronze,
    };

    /// <summary>None for an unknown grade.</summary>
    public static SKColor? GetColorFromSchoolGrade(string grade) => colors.TryGetValue(grade, out var color) ? color : null;
}
