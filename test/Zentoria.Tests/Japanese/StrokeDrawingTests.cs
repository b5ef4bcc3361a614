using SkiaSharp;
using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Strokes;

namespace Zentoria.Tests.Japanese;

public sealed class StrokeDrawingTests : IDisposable
{
    const int side = 300;

    readonly App app = new();
    readonly ContentLibrary content;
    readonly JapaneseCharacterDrawer drawer;
    readonly CharacterTexture first;
    readonly CharacterTexture second;
    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(side, side));

    public StrokeDrawingTests()
    {
        Assert.SkipUnless(File.Exists(Path.Combine(ContentFolder.Find(), "packages", "strokes.tsv")), "The package with the stroke data has not been fetched.");
        app.AddTestServices();
        content = new ContentLibrary(ContentFolder.Find(), typeof(Kana).Assembly, typeof(App).Assembly);
        app.Services.Add(content);
        drawer = JapaneseCharacterDrawer.Instance!;
        first = content.Get<CharacterTexture>("calligraphy/first");
        second = content.Get<CharacterTexture>("calligraphy/second");
    }

    public void Dispose()
    {
        surface.Dispose();
        app.Dispose();
    }

    [Fact]
    public void StrokesAppearOneAfterAnother()
    {
        drawer.DrawCharacter(new Kanji("食"), first, withAnimation: false);
        var whole = Ink(first);
        drawer.Animate(0, 1);
        Assert.Equal(0, Ink(first));

        var ink = new List<int>();
        for (var i = 0; i < 60 * 4; i++)
        {
            app.RunFrame(1 / 60.0);
            ink.Add(Ink(first));
            if (i % 30 == 10) Save($"shoku{i}");
        }
        Assert.Equal(whole, ink[^1]);
        Assert.Equal(ink.Order(), ink);
    }

    int Ink(CharacterTexture texture)
    {
        using var paint = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        surface.Canvas.Clear(SKColors.Transparent);
        texture.Paint(surface.Canvas, side, paint);
        using var pixels = surface.PeekPixels();
        var count = 0;
        for (var i = 3; i < pixels.BytesSize; i += 4) count += pixels.GetPixelSpan()[i] > 127 ? 1 : 0;
        return count;
    }

    void Save(string name)
    {
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create($"/tmp/{name}.png");
        data.SaveTo(file);
    }
}
