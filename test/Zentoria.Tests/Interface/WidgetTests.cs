/*
 * Checks single widgets, colours and mesh helpers, each by exact numbers or by a narrow range
 * where time is involved. Widgets that need a canvas are put on the Stage, whose Seconds and
 * Frames let time pass between setting a value and reading the result. xUnit builds a new instance
 * for each test, so the stage and what was added to it are not shared between tests. The mesh,
 * colour and number tests work without it.
 */
using System.Numerics;
using SkiaSharp;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Core;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Drawing;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Variables;

namespace Zentoria.Tests.Interface;

public sealed class WidgetTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void ABarGlidesUpAndEmptiesAtOnce()
    {
        var image = new Image();
        var bar = new ProgressBarView().With("withAnimation", true);
        stage.Add("Bar", "center", image, bar);
        bar.SetValue(0);
        Assert.Equal(0, image.FillAmount);
        bar.SetValue(1);
        stage.Seconds(.2);
        // The range only has to prove that the bar is on its way: a jump would already give 1, a
        // glide that never began 0.
        Assert.InRange(image.FillAmount, .3f, .7f);
        bar.SetValue(.5f);
        stage.Seconds(.5);
        Assert.Equal(.5f, image.FillAmount);
    }

    [Fact]
    public void ACutBarTakesTheColourOfItsValue()
    {
        var (mask, fill) = (new RectMask(), new Image());
        stage.Add("Mask", "center 200 20", mask);
        stage.Add("Fill", "center 200 20", fill);
        var bar = new ProgressBarColoredWithMaskView().With("mask", mask).With("fillImage", fill)
            .With("colorGradient", new ColorGradient(SKColors.Lime, SKColors.Yellow, SKColors.Red));
        stage.Add("Bar", "center", bar);
        bar.SetValue(.25f);
        // The mask is 200 wide and the bar shows a quarter, so 200 * (1 - .25) = 150 is cut away
        // on one side.
        Assert.Equal(new Vector4(0, 0, 150, 0), mask.Padding);
        // The gradient is read from its far end: .25 lies at 1 - .25 = .75, halfway between yellow
        // at .5 and red at 1, so green falls from 255 to 128. A full bar is therefore lime and an
        // empty one red.
        Assert.Equal(new SKColor(255, 128, 0), fill.Color);
    }

    [Fact]
    public void ALineArrivesInTimeAndDoesNotGrowOnceCleared()
    {
        const float seconds = .2f;
        var line = new UILineRenderer();
        stage.Add("Line", "center 200 20", line);
        void Draw() => line.DrawLine(Vector2.Zero, new Vector2(100, 0), seconds, nPoints: 60);

        Draw();
        stage.Seconds(seconds / 2);
        // Half of the time should have brought about 30 of the 60 points; the margin of 5 allows
        // for how the frames fall.
        Assert.InRange(line.Points.Count, 25, 35);
        stage.Seconds(seconds / 2 + .05);
        // Sixty steps have 61 ends, the starting point included.
        Assert.Equal(61, line.Points.Count);

        line.Clear();
        Draw();
        stage.Seconds(seconds / 2);
        // Cleared in the middle of drawing. The wait that follows is long enough for the rest of
        // the points, so a drawing that was still running would show itself here.
        line.Clear();
        stage.Seconds(seconds);
        Assert.Empty(line.Points);
    }

    [Fact]
    public void AWidgetWithoutContentSaysWhere()
    {
        var widget = new WidgetWithContent();
        stage.Add("Empty", "center", widget);
        // The message gives the path through the hierarchy, which is what lets somebody find the
        // widget among many.
        Assert.Equal("Content missing from widget: Canvas > Empty", Assert.Throws<InvalidOperationException>(() => widget.Show(true)).Message);
    }

    [Fact]
    public void ColoursKnowTheColourBlind()
    {
        var color = new GameColor().With("color", SKColors.Green).With("colorBlind", new Optional<SKColor>(SKColors.Blue));
        var plain = new GameColor().With("color", SKColors.Green);
        Assert.Equal(SKColors.Green, color.Color);
        AccessibilityOptions.Instance.ColorBlind.SetValue(true);
        // The same two objects are asked again after the option has changed, so the colour must be
        // chosen at each reading and not kept. The one without an alternative stays as it was.
        Assert.Equal((SKColors.Blue, SKColors.Green), (color.Color, plain.Color));
    }

    /// <summary>
    /// The cases cover a zero between other digits, a zero that must still give one picture, and
    /// the smallest int, which has no positive counterpart and overflows when it is negated as an
    /// int.
    /// </summary>
    [Theory]
    [InlineData(-205, "-205"), InlineData(0, "0"), InlineData(int.MinValue, "-2147483648")]
    public void NumbersAreWrittenInPictures(int number, string expected)
    {
        var data = new NumbersAndSpriteMappingData().With("minusSprite", new Sprite("-"))
            .With("numbers", Enumerable.Range(0, 10).Select(x => new NumbersAndSprite((uint)x, new Sprite(x.ToString()))).ToArray());
        Assert.Equal(expected, string.Concat(data.GetSprites(number).Select(x => x!.Path)));
    }

    /// <summary>
    /// Two segments of 4 vertices and 2 triangles each make 8 and 4. Filling the bend adds 2
    /// triangles between vertices that are already there, so the vertex count stays 8.
    /// </summary>
    [Theory]
    [InlineData(true, 6), InlineData(false, 4)]
    public void LinesAreJoinedWhereTheyBend(bool fillGaps, int triangles)
    {
        var mesh = new MeshBuilder();
        mesh.DrawSegments(SKColors.Black, [new(0, 0), new(10, 0), new(10, 10)], 2, fillGaps);
        Assert.Equal((8, triangles), (mesh.VertexCount, mesh.TriangleCount));
        // A width of 2 puts the corners 1 to each side of the line, in pairs from its start to its
        // end. A change of this order also changes which vertices the joint connects.
        Assert.Equal([new(0, -1), new(0, 1), new(10, -1), new(10, 1)], mesh.Vertices[..4].ToArray().Select(x => x.Position));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void APieceOfAPieBeginsAtTheTop(bool clockwise)
    {
        var mesh = new MeshBuilder();
        mesh.AddArc(SKColors.Black, Vector2.Zero, 0, 90, 10, clockwise, 64);
        // 64 steps for a full circle leave 16 for a quarter: 16 triangles, 17 points on the rim
        // and the centre, which is vertex 0.
        Assert.Equal((18, 16), (mesh.VertexCount, mesh.TriangleCount));
        var (first, last) = (mesh.Vertices[1].Position, mesh.Vertices[17].Position);
        // Both directions cover the same quarter between (0, 10) and (10, 0); only the order of
        // the rim is turned round. The distance is compared with a margin because sine and cosine
        // do not come out exact.
        Assert.Equal(0, Vector2.Distance(new Vector2(0, 10), clockwise ? first : last), .001f);
        Assert.Equal(0, Vector2.Distance(new Vector2(10, 0), clockwise ? last : first), .001f);
    }

    /// <summary>
    /// Shapes of 1.33 and 1.78 give 0, and 2.22 gives 1; a window of exactly 16:9 still belongs to
    /// the first kind.
    /// </summary>
    [Theory]
    [InlineData(2400, 1080, 1), InlineData(1920, 1080, 0), InlineData(1280, 960, 0)]
    public void TheWholeCanvasStaysVisible(int width, int height, float match)
    {
        var scaler = new CanvasScaler();
        stage.Add("Canvas", "fill", scaler, new AdaptativeCanvasScaler());
        stage.Screen.Resize(width, height);
        stage.Frames();
        Assert.Equal(match, scaler.Match);
    }

    [Fact]
    public void PointingIsMeasuredInSharesOfTheGraphic()
    {
        var selector = new GraphicCoordinateSelector();
        var area = stage.Add("Area", "center 200 100", new Image(), selector);
        stage.Frames();
        var corner = area.Rect().ToScreen(area.Rect().Rect.Min);
        // The area is 200 by 100, so (50, 75) from its lowest corner is (.25, .75).
        stage.Click(corner + new Vector2(50, 75));
        Assert.Equal(new Vector2(.25f, .75f), selector.RelativePosition.Value);
        stage.Devices.MoveTo(corner + new Vector2(150, 10));
        stage.Frames();
        // Moving without a pressed button changes nothing.
        Assert.Equal(new Vector2(.25f, .75f), selector.RelativePosition.Value);

        stage.Devices.Press(stage.Devices.Mouse.LeftButton);
        stage.Frames();
        Assert.Equal(new Vector2(.75f, .1f), selector.RelativePosition.Value);
        stage.Devices.MoveTo(corner + new Vector2(300, -50));
        stage.Frames();
        // (300, -50) would be (1.5, -.5); outside the area each share is held between 0 and 1.
        Assert.Equal(new Vector2(1, 0), selector.RelativePosition.Value);

        // Its screen may close while it is held.
        area.Active = false;
        // The button goes up while the area is inactive and cannot notice it. Once active again it
        // must not go on following the pointer as if it were still held.
        stage.Devices.Release(stage.Devices.Mouse.LeftButton);
        stage.Frames();
        area.Active = true;
        stage.Devices.MoveTo(corner + new Vector2(50, 75));
        stage.Frames();
        Assert.Equal(new Vector2(1, 0), selector.RelativePosition.Value);
    }
}
