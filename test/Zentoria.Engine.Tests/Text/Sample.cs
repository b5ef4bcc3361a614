/*
 * Supplies the text tests with styles, sprites and furigana markup. Style loads its fonts and
 * style sheet from the content folder at every call, so no two tests share them, and DarkStyle
 * changes the colours and sheet for a dark ground. A test that asks for either is skipped when the
 * font package is absent.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;
using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Text;

namespace Zentoria.Engine.Tests.Text;

/// <summary>Fonts, styles and furigana markup for the text tests.</summary>
static partial class Sample
{
    public static readonly SKColor Paper = SKColor.Parse("#FBF5E9"), Dark = SKColor.Parse("#25375F");

    static readonly string packages = Path.Combine(ContentFolder.Find(), "packages", "node_modules", "@expo-google-fonts");

    /// <summary>Fonts are not shared between threads, and tests run on many.</summary>
    public static TextStyle Style(float size = 42)
    {
        Assert.SkipUnless(Directory.Exists(packages), "The package with the fonts has not been fetched.");
        return new TextStyle
        {
            Font = new Fonts(packages).Game, Size = size, Sheet = Sheet("paper"), Sprites = new Stars(),
            Reading = new ReadingStyle { Color = SKColor.Parse("#5F5D60") },
        };
    }

    public static TextStyle DarkStyle(float size) => Style(size) with
    {
        Color = Paper, Sheet = Sheet("dark"), Reading = new ReadingStyle { Color = SKColor.Parse("#9CC9E3") },
    };

    static TextStyleSheet Sheet(string name) => TextStyleSheet.Load(Path.Combine(ContentFolder.Find(), "text", $"styles-{name}.tsv"));

    /// <summary>図書館[としょかん] as the game writes it for the layout.</summary>
    public static string Furigana(string text) => Group().Replace(text, match =>
    {
        var (word, reading) = (match.Groups[1].Value, match.Groups[2].Value);
        // How far the pen goes back after the word, in em. For 天気[てんき] it is 1.2 + 2 × .24 = 1.68,
        // and the closing space adds 2 - 1.68 = .32. These spaces alone do not centre longer
        // words: 図書館[としょかん] goes back 1.69, which puts its middle near 2.4 em, while FuriganaTests
        // expects the layout to bring it to 1.5.
        var back = (word.Length == 2 ? 1.2f : .73f) + (reading.Length - 1) * .24f;
        // The invariant culture writes a decimal point on any machine, as the tags require.
        return string.Create(CultureInfo.InvariantCulture,
            $"{word}<space={-back}em><voffset=1em><size=45%>{reading}</size></voffset><space={word.Length - back}em>");
    });

    /// <summary>
    /// The word is the run of kanji or 々 right before the bracket, so in お茶[ちゃ] the お stays
    /// outside.
    /// </summary>
    [GeneratedRegex(@"([\p{IsCJKUnifiedIdeographs}々]+)\[([^\]]+)\]")]
    private static partial Regex Group();

    sealed class Stars : ITextSprites
    {
        readonly SKPaint paint = new() { IsAntialias = true };

        public TextSprite? Find(string name) => new TextSprite(1, name != "star");

        public void Draw(SKCanvas canvas, string name, SKRect bounds, SKColor color)
        {
            // The star keeps its own colour and takes only the alpha; other names are drawn in the
            // colour passed in.
            paint.Color = name == "star" ? new SKColor(0xF2, 0xB1, 0x34, color.Alpha) : color;
            canvas.DrawCircle(bounds.MidX, bounds.MidY, bounds.Width * .42f, paint);
        }
    }
}
