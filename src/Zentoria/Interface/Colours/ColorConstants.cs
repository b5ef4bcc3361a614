using SkiaSharp;
using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Colours;

/// <summary>Colours that mean something everywhere: the scripts, and whether an answer was right.</summary>
public sealed class ColorConstants : AppWide<ColorConstants>
{
    public readonly SKColor FlashCardWordColor = DB16ColorPalette.HunterGreen;
    public readonly SKColor HiraganaColor = DB16ColorPalette.HunterGreen;
    public readonly SKColor KatakanaColor = DB16ColorPalette.Indigo;
    public readonly SKColor KanjiColor = DB16ColorPalette.FadedRed;

    public SKColor WrongColor => IsColorBlind ? DB16ColorPalette.Bronze : DB16ColorPalette.FadedRed;
    public SKColor CorrectColor => IsColorBlind ? DB16ColorPalette.CadetBlue : DB16ColorPalette.Leaf;

    static bool IsColorBlind => AccessibilityOptions.Instance.ColorBlind.Value;
}
