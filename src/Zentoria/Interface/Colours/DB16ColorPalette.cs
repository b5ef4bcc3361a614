using SkiaSharp;

namespace Zentoria.Interface.Colours;

/// <summary>The sixteen colours of the DB16 palette.</summary>
public static class DB16ColorPalette
{
    public static readonly SKColor VeryDarkViolet = new(0xFF140C1C);
    public static readonly SKColor ShadowyLavender = new(0xFF442434);
    public static readonly SKColor Flint = new(0xFF8595A1);
    public static readonly SKColor RegentGrey = new(0xFF4E4A4E);
    public static readonly SKColor Peppermint = new(0xFFDEEED6);
    public static readonly SKColor RedEarth = new(0xFF854C30);
    public static readonly SKColor RootBeer = new(0xFF757161);
    public static readonly SKColor FadedRed = new(0xFFD04648);
    public static readonly SKColor Bronze = new(0xFFD27D2C);
    public static readonly SKColor BirthdaySuit = new(0xFFD2AA99);
    public static readonly SKColor Banana = new(0xFFDAD45E);
    public static readonly SKColor DeepKoamaru = new(0xFF30346D);
    public static readonly SKColor Indigo = new(0xFF597DCE);
    public static readonly SKColor CadetBlue = new(0xFF6DC2CA);
    public static readonly SKColor HunterGreen = new(0xFF346524);
    public static readonly SKColor Leaf = new(0xFF6DAA2C);
}
