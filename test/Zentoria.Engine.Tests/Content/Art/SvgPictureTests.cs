using System.Collections.Concurrent;
using System.Text;
using SkiaSharp;
using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Content.Art;

namespace Zentoria.Engine.Tests.Content.Art;

public class SvgPictureTests
{
    static SvgPicture Read(string inside, string view = "0 0 20 20") => SvgPicture.Read(
        new MemoryStream(Encoding.UTF8.GetBytes($"<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"{view}\">\n{inside}</svg>")), "test.svg");

    [Theory]
    [InlineData("<rect x='5' y='5' width='10' height='10' fill='#F00'/>", 10, 10, "#FFFF0000")]
    [InlineData("<rect x='5' y='5' width='10' height='10' fill='#F00'/>", 2, 10, "#00000000")]
    [InlineData("<g fill='#00F' transform='translate(10 0) scale(2)'><path d='M0 0h5v5h-5z'/></g>", 18, 8, "#FF0000FF")]
    [InlineData("<defs><path id='a' d='M0 0h4v4H0z'/></defs><use href='#a' x='8' y='8' fill='#0F0'/>", 10, 10, "#FF00FF00")]
    [InlineData("<clipPath id='c'><rect width='9' height='20'/></clipPath><g clip-path='url(#c)'><rect width='20' height='20' fill='#F00'/></g>",
        12, 10, "#00000000")]
    [InlineData("<mask id='m' maskUnits='userSpaceOnUse' width='20' height='20'><rect width='20' height='20' fill='#FFF'/><rect width='9' height='20' fill='#000'/></mask><path mask='url(#m)' fill='#F00' d='M0 0h20v20H0z'/>", 4, 10, "#00000000")]
    [InlineData("<path fill-rule='evenodd' fill='#F00' d='M0 0h20v20H0zM5 5h10v10H5z'/>", 10, 10, "#00000000")]
    [InlineData("<pattern id='p' width='10' height='10' patternUnits='userSpaceOnUse'><rect width='5' height='10' fill='#F00'/></pattern><rect width='20' height='20' fill='url(#p)'/>", 12, 3, "#FFFF0000")]
    [InlineData("<g opacity='.5'><rect width='20' height='20' fill='#F00'/><rect width='20' height='20' fill='#00F'/></g>", 10, 10, "#800000FF")]
    [InlineData("<path d='M0 10H20' fill='none' stroke='#F00' stroke-width='6'/>", 10, 8, "#FFFF0000")]
    public void DrawsWhatTheFileSays(string inside, int x, int y, string expected) =>
        Assert.Equal(expected, Pixel(Read(inside), x, y).ToString().ToUpperInvariant(), ignoreCase: true);

    [Fact]
    public void TintMultipliesEveryColour() =>
        Assert.Equal(new SKColor(128, 64, 0), Pixel(Read("<rect width='20' height='20' fill='#FF8000'/>"), 5, 5, new SKColor(128, 128, 255)));

    [Fact]
    public void TheViewMayBeginAnywhere()
    {
        var picture = Read("<rect x='-16' y='-16' width='4' height='4' fill='#F00'/>", "-16 -16 52 30");
        Assert.Equal(new SKSize(52, 30), picture.Size);
        Assert.Equal(SKColors.Red, Pixel(picture, 1, 1));
    }

    [Theory]
    [InlineData("<filter id='f'/>", "test.svg(2,2): <filter>")]
    [InlineData("\n<rect width='3' height='3' style='fill:red'/>", "test.svg(3,2): <rect> has no attribute 'style'")]
    [InlineData("<use href='#nobody'/>", "test.svg(2,2): nothing here has the id of '#nobody'")]
    [InlineData("<g id='a'><use href='#a'/></g>", "draws itself")]
    [InlineData("<rect width='wide' height='3'/>", "'wide' is no number")]
    [InlineData("<path d='M0 0L'", "test.svg(2,")]
    public void RefusesWhatItDoesNotKnow(string inside, string expected) =>
        Assert.Contains(expected, Assert.Throws<InvalidDataException>(() => Read(inside)).Message);

    [Fact]
    public void EveryDrawingOfTheGameIsRead()
    {
        var faults = new ConcurrentBag<string>();
        var files = Directory.GetFiles(Path.Combine(ContentFolder.Find(), "art"), "*.svg", SearchOption.AllDirectories);
        Parallel.ForEach(files, new ParallelOptions { MaxDegreeOfParallelism = 3 }, file =>
        {
            try
            {
                SvgPicture.Load(file);
            }
            catch (InvalidDataException fault)
            {
                faults.Add(fault.Message);
            }
        });
        Assert.NotEmpty(files);
        Assert.Empty(faults);
    }

    static SKColor Pixel(SvgPicture picture, int x, int y, SKColor? tint = null)
    {
        using var bitmap = new SKBitmap((int)picture.Size.Width, (int)picture.Size.Height);
        using var canvas = new SKCanvas(bitmap);
        picture.Draw(canvas, tint);
        return bitmap.GetPixel(x, y);
    }
}
