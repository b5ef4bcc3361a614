/*
 * Draws sample texts with TextLayout and saves them as PNG pictures, whose look is left to the
 * eye. Each test hands Picture a name, a size, a scale and a drawing action. Picture prepares the
 * surface, runs the action, writes the image to disk and asserts that some pixel differs from the
 * background. The Draw helper makes a layout for one drawing and disposes it, while Moved and
 * Pages keep theirs because they change it between drawings.
 */
using SkiaSharp;
using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Text;

namespace Zentoria.Engine.Tests.Text;

/// <summary>Writes pages of text to <c>artifacts/text</c>, for looking at.</summary>
public class TextPictures
{
    /// <summary>
    /// Split at the spaces and paired by position with the words in Styles, so a new name needs a
    /// word at the same place there.
    /// </summary>
    const string styles =
        "NotImportant Important Town NPC Quest Feature WordElement Hiragana Katakana Kanji Tooltip Meaning Reading TestElementHighlight SpecialPatrons Conjugation Website Selected";

    [Theory]
    [InlineData(1f)]
    [InlineData(1.5f)]
    [InlineData(2f)]
    public void Dialogue(float scale) => Picture($"dialogue-{scale}", 1000, 420, scale, Sample.Paper, canvas =>
    {
        // LineHeight is a multiple of the size, so at size 42 the lines are 78 apart.
        var style = Sample.Style() with { LineHeight = 78 / 42f };
        Draw(canvas, Sample.Furigana("いらっしゃい！今日[きょう]はいい<style=WordElement>天気[てんき]</style>ですね。お茶[ちゃ]はいかがですか。"), style, 30, 20, 800);
        Draw(canvas, "Welcome! Lovely weather today, isn’t it? Would you like some tea?",
            Sample.Style(25) with { Color = SKColor.Parse("#5F5D60") }, 30, 190, 900);
        Draw(canvas, Sample.Furigana("駅[えき]と図書館[としょかん]の間[あいだ]に、東京大学[とうきょうだいがく]と承[うけたまわ]る志[こころざし]の詩[うた]。注文[ちゅうもん]する。"), style, 30, 240, 940);
    });

    [Fact]
    public void Styles() => Picture("styles", 1100, 480, 1, Sample.Paper, canvas =>
    {
        using var dark = new SKPaint { Color = Sample.Dark };
        // The right part becomes the ground for DarkStyle. It has to be drawn first, or it would
        // cover the text.
        canvas.DrawRect(620, 0, 480, 480, dark);
        var words = "maybe|at once|Kyoto|Hana|Quest|Map|天気|ひらがな|カタカナ|漢字|verb|to eat|たべる|犬|Aiko|ます|website|はい".Split('|');
        foreach (var (i, name) in styles.Split(' ').Index())
        {
            // Integer division fills columns of nine: i = 10 is column 1, row 1, at x 310 and y
            // 70.
            var (x, y) = (20 + i / 9 * 290, 20 + i % 9 * 50);
            Draw(canvas, name, Sample.Style(20) with { Color = SKColor.Parse("#5F5D60") }, x, y + 4, 200);
            Draw(canvas, $"<style={name}>{words[i]}</style>", Sample.Style(25), x + 150, y, 300);
            // The full stop comes after the closing tag and shows whether the surrounding style
            // returns.
            Draw(canvas, $"<style={name}>{words[i]}</style>.", Sample.DarkStyle(25), 640 + i / 9 * 220, y, 300);
        }
    });

    [Fact]
    public void Tags() => Picture("tags", 1100, 620, 1, Sample.Paper, canvas =>
    {
        string[] lines =
        [
            "plain <b>bold</b> <i>italic</i> <u>underline</u> <s>strikethrough</s> <color=#B33623>red</color> <color=green>green</color> <color=#2F4B7C80>half</color>",
            "<size=150%>150%</size> <size=60%>60%</size> <size=0%>gone</size><size=40>40</size> up<voffset=0.4em>0.4em</voffset> a<space=2em>b<space=-0.5em>c <cspace=0.3em>wide</cspace>",
            "<alpha=#40>pale <color=#B33623>pale red</color> <alpha=#FF>full <sprite name=\"star\"> <sprite name=Speaker color=#2F4B7C> <sprite name=lock>",
            "<unknown>tag</unknown> a < b and c > d, <mark=#DCECF5>mark</mark><mark=#DCECF5>mark</mark>",
            "<align=\"center\">in the middle</align><br><align=right>at the right",
            "<align=justified>The fox jumped over the lazy dog, and then the dog went home to sleep, because it was late and the fox had gone to the other side of the river.</align>",
            Sample.Furigana("<align=\"flush\">日本語[にほんご]の勉強[べんきょう]</align>"),
        ];
        // All lines form one layout, so a tag left open reaches into the lines after it. That is
        // why the third line sets the alpha back to FF before it ends.
        Draw(canvas, string.Join("<br>", lines), Sample.Style(30), 20, 20, 1060);
    });

    [Fact]
    public void Moved() => Picture("moved", 900, 260, 1, Sample.Paper, canvas =>
    {
        using var text = new TextLayout(Sample.Furigana("波[なみ]のように動[うご]く文字[もじ]と、ゆがむ文字。"), Sample.Style() with { RoomAbove = .6f }, 860);
        var vertices = text.Mesh.Vertices;
        foreach (var c in text.Characters)
        {
            if (!c.IsVisible) continue;
            for (var k = 0; k < 4; k++)
            {
                // A reference, so that the new height is written into the mesh and not into a
                // copy.
                ref var v = ref vertices[c.VertexIndex + k];
                // Where SourceIndex is below 200, the four corners share the character's origin
                // and rise or fall together by at most 10. After that each corner goes by its own
                // x, so left and right sides differ and the character bends.
                v.Y += 10 * MathF.Sin((c.SourceIndex < 200 ? c.Origin.X : v.X) / 20);
                text.Mesh.Colors[c.VertexIndex + k] = SKColor.FromHsv(c.Origin.X / 3 % 360, 80, 70);
            }
        }
        // The order matters: Push lets the first drawing show the moved corners, and Rebuild then
        // restores the mesh, so the second drawing, 100 lower, shows the same text at rest.
        text.Push();
        text.Draw(canvas, 20, 20);
        text.Rebuild();
        text.Draw(canvas, 20, 120);
    });

    [Fact]
    public void Pages() => Picture("pages", 1300, 260, 1, Sample.Paper, canvas =>
    {
        var story = Sample.Furigana(
            "昔[むかし]々、ある所[ところ]に、お爺[じい]さんとお婆[ばあ]さんが住[す]んでいました。<page>「川[かわ]へ行[い]ってきます」と、お婆[ばあ]さんが言[い]いました。それから、お爺[じい]さんは山[やま]へ芝刈[しばか]りに行[い]きました。");
        using var text = new TextLayout(story, Sample.Style(34) with { RoomAbove = .6f, Overflow = TextOverflow.Page }, 400, 210);
        // Page is its own loop counter: it counts from 1, and Draw shows the page it is set to.
        // The step of 430 is the box width of 400 and a gap of 30, which gives the picture room
        // for three pages.
        for (text.Page = 1; text.Page <= text.Pages.Length; text.Page++) text.Draw(canvas, 20 + (text.Page - 1) * 430, 20);
    });

    [Theory]
    [InlineData(1f)]
    [InlineData(1.5f)]
    [InlineData(2f)]
    public void Paragraphs(float scale) => Picture($"paragraphs-{scale}", 900, 460, scale, Sample.Paper, canvas =>
    {
        var story = "高松[たかまつ]の港[みなと]から、朝[あさ]一番[いちばん]の船[ふね]が出[で]ます。「おはようございます！」と、ミカは大[おお]きな声[こえ]で言[い]いました。コーヒーを飲[の]みながら、Kyotoからの手紙[てがみ]を読[よ]んで、ゆっくり海[うみ]を見[み]ていました。";
        Draw(canvas, Sample.Furigana(story), Sample.Style(28) with { RoomAbove = .6f, LineHeight = 1.25f }, 20, 10, 860);
        Draw(canvas, "The first boat of the morning leaves the harbour of Takamatsu. “Good morning!” said Mika in a loud voice. "
            + "Drinking her coffee, she read the letter from Kyoto and took her time to look at the sea (it was <b>very</b> blue).",
            Sample.Style(25), 20, 280, 860);
        // Twenty characters of size 25 need about 500 and get 300 without wrapping, so the line
        // has to end in an ellipsis.
        Draw(canvas, "とても長い名前の行はここで切れるはずです", Sample.Style(25) with { Overflow = TextOverflow.Ellipsis, Wrap = false }, 20, 410, 300);
    });

    static void Draw(SKCanvas canvas, string markup, TextStyle style, float x, float y, float width)
    {
        using var text = new TextLayout(markup, style, width);
        text.Draw(canvas, x, y);
    }

    static void Picture(string name, int width, int height, float scale, SKColor background, Action<SKCanvas> draw)
    {
        // The surface grows with the scale and the canvas is scaled to match, so the action keeps
        // using unscaled numbers: 1000 by 420 at 1.5 gives 1500 by 630 pixels.
        using var surface = SKSurface.Create(new SKImageInfo((int)(width * scale), (int)(height * scale)));
        surface.Canvas.Clear(background);
        surface.Canvas.Scale(scale);
        draw(surface.Canvas);
        var folder = Path.Combine(ContentFolder.Find(), "..", "artifacts", "text");
        Directory.CreateDirectory(folder);
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        // A picture replaces an earlier one of the same name, so tests that run at several scales
        // need the scale in the name.
        File.WriteAllBytes(Path.Combine(folder, $"{name}.png"), data.ToArray());
        using var pixels = SKBitmap.FromImage(image);
        Assert.Contains(pixels.Pixels, pixel => pixel != background);
    }
}
