using SkiaSharp;
using Xunit;
using Zentoria.Engine.Content.Art;

namespace Zentoria.Engine.Tests.Content.Art;

public sealed class ArtLibraryTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("art").FullName;
    readonly List<string> reports = [];

    ArtLibrary Library() => new(folder, text => { lock (reports) reports.Add(text); });

    void Write(string name, string inside) => File.WriteAllText(Path.Combine(folder, name + ".svg"),
        $"<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 40 20'>{inside}</svg>");

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void ImagesAreCutToWhatIsSeen()
    {
        Write("flag", "<rect x='10' y='5' width='10' height='5' fill='#FFF'/>");
        using var art = Library();

        var image = art.Image("flag", 2, SKColors.Red);
        var mirrored = art.Image("flag", 2, SKColors.Red, mirror: true);

        Assert.Equal(new SKPointI(20, 10), image.Offset);
        Assert.Equal(new SKSizeI(20, 10), image.Image.Info.Size);
        Assert.Equal(new SKPointI(40, 10), mirrored.Offset);
        Assert.Equal(new SKSize(80, 40), image.Size);
        Assert.Equal(SKColors.Red, SKBitmap.FromImage(image.Image).GetPixel(3, 3));
        Assert.Same(image, art.Image("flag", 2, SKColors.Red));
    }

    [Theory]
    [InlineData("missing", "No drawing 'missing'")]
    [InlineData("damaged", "damaged.svg(1,")]
    public void WhatCannotBeReadIsReportedOnceAndShownAsAStandIn(string path, string expected)
    {
        Write("damaged", "<blink/>");
        using var art = Library();

        Parallel.For(0, 8, _ => art.Image(path, 1));

        Assert.True(art.Image(path, 1).Image.Width > 30);
        Assert.Contains(expected, Assert.Single(reports));
    }
}
