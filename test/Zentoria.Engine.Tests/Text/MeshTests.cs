/*
 * Tests the mesh behind a text: four vertices for each visible character, which callers may move
 * or recolour. Push makes Draw follow the changed vertices, and Rebuild discards the changes and
 * restores positions and colours. Pictures are compared byte by byte where the result must be
 * exact. The last test runs this cycle without Push, many times, and allows no allocation.
 */
using System.Numerics;
using SkiaSharp;
using Xunit;
using Zentoria.Engine.Text;

namespace Zentoria.Engine.Tests.Text;

public class MeshTests
{
    [Fact]
    public void VisibleCharactersHaveConsecutiveQuadsAndLinesFollowThem()
    {
        using var text = new TextLayout("a <u>水 を</u>", Sample.Style());
        var characters = text.Characters.ToArray();
        Assert.Equal([true, false, true, false, true], characters.Select(c => c.IsVisible));
        Assert.Equal([0, 4, 8], characters.Where(c => c.IsVisible).Select(c => c.VertexIndex));
        // Underlined characters, the space among them, point at the line's first vertex, which
        // comes after the three quads of four. Characters without a line have 0.
        Assert.Equal([0, 0, 12, 12, 12], characters.Select(c => c.UnderlineVertexIndex));
        Assert.Equal(12 + 12, text.Mesh.Vertices.Length);
        var quad = text.Mesh.Vertices[..4];
        // The corners run from lower left to upper left, upper right and lower right, with y
        // growing upwards. Code that moves one side of a character relies on this order.
        Assert.True(quad[0].X == quad[1].X && quad[2].X == quad[3].X && quad[0].X < quad[2].X);
        Assert.True(quad[0].Y == quad[3].Y && quad[1].Y == quad[2].Y && quad[0].Y < quad[2].Y);
    }

    [Fact]
    public void TheLimitHidesCharactersAndRebuildingBringsTheRestBackToRest()
    {
        using var text = new TextLayout("たべる", Sample.Style()) { MaxVisibleCharacters = 2 };
        Assert.Equal([true, true, false], text.Characters.ToArray().Select(c => c.IsVisible));
        // A copy, since the mesh itself is changed in the next lines.
        var atRest = text.Mesh.Vertices.ToArray();
        text.Mesh.Vertices[0] += new Vector3(5, 5, 0);
        text.Mesh.Colors[0] = SKColors.Red;
        text.Push();
        text.Rebuild();
        Assert.Equal(atRest, text.Mesh.Vertices.ToArray());
        Assert.Equal(text.Style.Color, text.Mesh.Colors[0]);
    }

    [Theory]
    [InlineData(0, 30)]
    [InlineData(20, 0)]
    public void PushedCharactersAreDrawnWhereTheirCornersAre(float right, float down)
    {
        using var still = new TextLayout("国", Sample.Style());
        using var moved = new TextLayout("国", Sample.Style());
        using var atRest = Draw(moved);
        // The mesh counts y upwards and Draw counts it downwards, hence the minus sign.
        foreach (ref var vertex in moved.Mesh.Vertices) vertex += new Vector3(right, -down, 0);
        using var before = Draw(moved);
        moved.Push();
        using var after = Draw(moved);
        using var expected = Draw(still, right, down);
        // Moving vertices alone must not change the picture; only Push may.
        Assert.Equal(atRest.Bytes, before.Bytes);
        Assert.Equal(expected.Bytes, after.Bytes);
    }

    [Fact]
    public void ACharacterWhoseCornersMoveApartIsBentWithThem()
    {
        using var text = new TextLayout("国", Sample.Style(40));
        var vertices = text.Mesh.Vertices;
        // Corners 2 and 3 are the right side. Moving just these by 40 has to stretch the
        // character, which is about 40 wide, and not shift it.
        for (var i = 2; i < 4; i++) vertices[i].X += 40;
        text.Push();
        using var picture = Draw(text);
        // Finds the columns that hold ink; the alpha limit leaves out faint edges.
        var ink = Enumerable.Range(0, picture.Width).Where(x => Enumerable.Range(0, picture.Height).Any(y => picture.GetPixel(x, y).Alpha > 100)).ToArray();
        Assert.InRange(ink[^1] - ink[0], 65, 80);
    }

    [Fact]
    public void ASteadyTextAllocatesNothing()
    {
        using var surface = SKSurface.Create(new SKImageInfo(800, 200));
        using var text = new TextLayout(Sample.Furigana("いい<style=Kanji>天気[てんき]</style>ですね。<sprite name=\"star\"><s>雨</s>"), Sample.Style(), 700);
        var canvas = surface.Canvas;
        // These frames run before measuring, so that what is created on first use does not count.
        for (var i = 0; i < 3; i++) Frame();
        Assert.Equal(0, Allocations.Of(() =>
        {
            for (var i = 0; i < 100; i++) Frame();
        }));

        void Frame()
        {
            text.Markup = text.Markup;
            text.Rebuild();
            text.Draw(canvas, 10, 10);
        }
    }

    /// <summary>
    /// The caller owns the bitmap and has to dispose it.
    /// </summary>
    static SKBitmap Draw(TextLayout text, float x = 0, float y = 0)
    {
        var bitmap = new SKBitmap(120, 120);
        using var canvas = new SKCanvas(bitmap);
        text.Draw(canvas, x, y);
        return bitmap;
    }
}
