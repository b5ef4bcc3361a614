/*
 * Draws graphics on a stage of 400 by 300 pixels and checks single pixels of the result. The
 * scaler set up in the constructor makes one canvas unit one pixel, so the numbers in the
 * rectangles can be compared directly with those given to At; both count from the lower left
 * corner. Changes show only after a frame has been drawn, so Frames stands between a change and
 * its check. Other tests count meshes, pictures or log messages to see that work is not repeated.
 */
using System.Numerics;
using R3;
using SkiaSharp;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Tests.Canvas;

public sealed class DrawingTests : IDisposable
{
    /// <summary>
    /// The colour of the empty stage, which shows wherever nothing is drawn.
    /// </summary>
    static readonly SKColor ground = new(0xFFF0E6D2);

    readonly Stage stage = new(400, 300);

    // The canvas is 1080 units high on 300 pixels; a scaler makes one of the other.
    public DrawingTests() => stage.Root.AddComponent<CanvasScaler>().ReferenceResolution = new Vector2(400, 300);

    public void Dispose() => stage.Dispose();

    Image Box(string rect, SKColor color, SceneObject? parent = null)
    {
        var box = stage.Add<Image>(rect, parent);
        box.Color = color;
        return box;
    }

    SKColor At(float x, float y) => stage.PixelAt(new Vector2(x, y));

    [Fact]
    public void GroupsFadeAndMasksCut()
    {
        var window = stage.Root.AddRect("Window", "bottom-left 100 100");
        var mask = window.AddComponent<RectMask>();
        // The third value cuts from the right: of 100 pixels 75 remain, so 74 is still red and 76
        // is not. The box is larger than the window on purpose, to give the mask something to cut.
        mask.Padding = new Vector4(0, 0, 25, 0);
        Box("bottom-left 200 200", SKColors.Red, window);
        stage.Frames();
        Assert.Equal([SKColors.Red, ground, ground], [At(74, 99), At(76, 50), At(50, 101)]);

        window.AddComponent<CanvasGroup>().Alpha = .5f;
        stage.Frames();
        // Half red over the ground: the red channel lies midway between 240 and 255, and the other
        // two fall to about half of the ground's.
        Assert.Equal(new SKColor(0xFFF77268), At(10, 10));
        mask.Enabled = false;
        stage.Frames();
        Assert.NotEqual(ground, At(150, 150));
    }

    [Fact]
    public void AWindowThatIsPulledLargerStretchesItsPicturesUntilItRests()
    {
        stage.Add<Image>("fill").Sprite = new Sprite("title/landscape");
        stage.Frames();
        for (var i = 1; i <= 50; i++) stage.Resize(400 + 4 * i, 300 + 3 * i);
        // Fifty sizes, yet still one picture: while the size keeps changing the existing one is
        // stretched. Only after it has rested for a while is a second one made to measure.
        Assert.Equal(1, ArtLibrary.Instance.ImageCount);
        Assert.NotEqual(ground, At(300, 225));

        stage.Frames(60);
        Assert.Equal(2, ArtLibrary.Instance.ImageCount);
    }

    [Fact]
    public void AShapeMaskCutsItsChildrenToItsGraphic()
    {
        var shape = Box("bottom-left 100 100", SKColors.White);
        shape.Skin = "radio_on";
        // The graphic cuts but is not drawn itself. Its corner is empty, so there the ground
        // shows, neither white nor blue.
        shape.Object.AddComponent<ShapeMask>().ShowGraphic = false;
        Box("fill", SKColors.Blue, shape.Object);
        stage.Frames();
        Assert.Equal([SKColors.Blue, ground], [At(50, 50), At(3, 3)]);
    }

    [Fact]
    public void LaterSiblingsAndHigherCanvasesLieInFront()
    {
        var lower = Box("bottom-left 50 50", SKColors.Red);
        Box("bottom-left 50 50", SKColors.Green);
        stage.Frames();
        Assert.Equal(SKColors.Green, At(20, 20));

        // Moves the red box behind the green one in the order of siblings, which means it is drawn
        // later and covers it.
        lower.Object.SiblingIndex = 1;
        stage.Frames();
        Assert.Equal(SKColors.Red, At(20, 20));

        var apart = stage.Root.AddRect("Apart");
        // As first sibling the nested canvas is drawn first and lies under the boxes, until it
        // sorts on its own with a higher order.
        apart.SiblingIndex = 0;
        var canvas = apart.AddComponent<UICanvas>();
        Box("bottom-left 50 50", SKColors.Blue, apart);
        stage.Frames();
        Assert.Equal(SKColors.Red, At(20, 20));
        (canvas.SortsAlone, canvas.SortingOrder) = (true, 1);
        stage.Frames();
        Assert.Equal(SKColors.Blue, At(20, 20));
    }

    [Theory]
    [InlineData(FillDirection.Right, 10, 50, 90, 50), InlineData(FillDirection.Left, 90, 50, 10, 50)]
    [InlineData(FillDirection.Up, 50, 10, 50, 90), InlineData(FillDirection.Down, 50, 90, 50, 10)]
    public void AnImageFillsFromOneSide(FillDirection direction, int x, int y, int emptyX, int emptyY)
    {
        var box = Box("bottom-left 100 100", SKColors.Red);
        (box.FillAmount, box.FillDirection) = (.5f, direction);
        stage.Frames();
        // The direction is the one the filling grows in: Right starts at the left edge, so x = 10
        // is filled and x = 90 is not.
        Assert.Equal([SKColors.Red, ground], [At(x, y), At(emptyX, emptyY)]);
    }

    [Fact]
    public void MaterialsTintAndShade()
    {
        var box = Box("bottom-left 100 100", SKColors.White);
        box.Material = Material.Create(MaterialKind.HorizontalGradient, new("_Color1", SKColors.Black), new("_Color2", SKColors.Red));
        stage.Frames();
        // The points are 5 pixels inside the edges, where the gradient is about 13 steps of 255
        // away from its end colours.
        Assert.True(At(5, 50).Red < 20 && At(95, 50).Red > 235);

        box.Material = Material.Create(MaterialKind.FourCorners, new("_ColorA", SKColors.Black), new("_ColorB", SKColors.Red), new("_ColorC", SKColors.Blue),
            new("_ColorD", SKColors.Magenta));
        stage.Frames();
        var (upperRight, lowerLeft) = (At(97, 97), At(3, 3));
        // The second colour belongs to the upper right corner and the third to the lower left.
        Assert.True(upperRight is { Red: > 230, Blue: < 25 } && lowerLeft is { Red: < 25, Blue: > 230 }, $"{upperRight} {lowerLeft}");

        box.Material = null;
        stage.Frames();
        Assert.Equal(SKColors.White, At(5, 50));
    }

    /// <summary>
    /// Covers the lower left half of its square and counts how often it is asked for its mesh.
    /// </summary>
    sealed class Triangle : MeshGraphic
    {
        public int Built;

        protected override void BuildMesh(MeshBuilder mesh)
        {
            Built++;
            mesh.AddVertex(Vector2.Zero, Color);
            mesh.AddVertex(new Vector2(0, 100), Color);
            mesh.AddVertex(new Vector2(100, 0), Color);
            mesh.AddTriangle(0, 1, 2);
        }
    }

    [Fact]
    public void AMeshIsBuiltAgainOnlyWhenItChanged()
    {
        var triangle = stage.Add<Triangle>("bottom-left 100 100");
        triangle.Color = SKColors.Red;
        stage.Frames(3);
        Assert.Equal([SKColors.Red, ground], [At(10, 10), At(90, 90)]);
        Assert.Equal(1, triangle.Built);
        triangle.Color = SKColors.Blue;
        // The colour is stored in the vertices, so a new one is seen only after a rebuild. Setting
        // it and marking the change before the same frame must cost one build, not two.
        triangle.MarkChanged();
        stage.Frames(3);
        Assert.Equal(2, triangle.Built);
        Assert.Equal(SKColors.Blue, At(10, 10));
    }

    [Fact]
    public void ACanvasInTheWorldMovesWithItsObjectAndTakesPresses()
    {
        var person = new SceneObject("Person");
        stage.App.Scenes.Active.Add(person);
        var bubble = RectObjects.Create("Bubble", "center 64 32");
        // Turns 64 by 32 units into a tile's width and half its height, which is 20 by 10 pixels
        // on the screen.
        bubble.Transform.LocalScale = new Vector3(1 / 64f, 1 / 64f, 1);
        bubble.AddComponent<UICanvas>().Space = CanvasSpace.World;
        bubble.SetParent(person);
        Box("fill", SKColors.Red, bubble);
        var button = stage.Add<Button>("fill", bubble);
        button.Object.AddComponent<PressArea>();
        var clicks = 0;
        PointerClicks.Of(button.Object).Subscribe(_ => clicks++);

        // A tile is 20 pixels; the world's origin lies at 200, 150.
        CanvasSystem.Instance.WorldToScreen = new Matrix3x2(20, 0, 0, 20, 200, 150);
        person.Transform.Position = new Vector3(2, 3, 0);
        stage.Frames();
        // The person at (2, 3) stands at 200 + 2 * 20 = 240 and 150 + 3 * 20 = 210. The bubble
        // reaches 5 pixels up from there, so 217 is above it.
        Assert.Equal([SKColors.Red, ground], [At(240, 210), At(240, 217)]);

        stage.Devices.Click(new Vector2(248, 212));
        stage.Frames();
        Assert.Equal(1, clicks);
        Assert.True(EventSystem.Instance.IsPointerOverInterface());
        person.Transform.Position = Vector3.Zero;
        stage.Frames();
        Assert.Equal(SKColors.Red, At(200, 150));
        // The pointer has not moved; the bubble has gone from under it.
        Assert.False(EventSystem.Instance.IsPointerOverInterface());
    }

    [Fact]
    public void ABurstFliesApartAndEnds()
    {
        var burst = stage.Add<ParticleBurst>("center 40 40");
        burst.Color = new SKColor(0xFFF2B134);
        burst.Play();
        stage.Frames(12);
        stage.Save("burst");
        Assert.True(burst.IsPlaying);
        stage.Frames(60);
        Assert.False(burst.IsPlaying);
        Assert.Equal(ground, At(200, 150));
    }

    /// <summary>
    /// Fails at the worst moment: it leaves a saved state open and a clip that lets nothing
    /// through. Unless the canvas is restored after the exception, whatever is drawn later stays
    /// invisible.
    /// </summary>
    sealed class Broken : Graphic
    {
        protected override void Paint(Painter painter)
        {
            painter.Canvas.Save();
            painter.Canvas.ClipRect(SKRect.Empty);
            throw new InvalidOperationException("no ink");
        }
    }

    [Fact]
    public void AGraphicThatFailsIsReportedOnceAndStopsNoOther()
    {
        var errors = new List<string>();
        using var _ = Log.Messages.Subscribe(x => errors.Add(x.Text));
        stage.Add<Broken>("fill");
        Box("bottom-left 100 100", SKColors.Red);
        stage.Frames(3);
        Assert.Equal(SKColors.Red, At(50, 50));
        // Three frames were drawn, but only one message may appear, and it names the object by its
        // path.
        Assert.Contains("Canvas > Broken", Assert.Single(errors));
    }

    [Fact]
    public void SeveralPlainGraphicsOnOneObjectAreRefused()
    {
        var box = Box("center 10 10", SKColors.Red);
        var errors = new List<string>();
        using var _ = Log.Messages.Subscribe(x => errors.Add(x.Text));
        // The box already has an image, and a press area counts as a graphic too.
        box.Object.AddComponent<PressArea>();
        stage.Frames();
        Assert.Contains("object of its own", Assert.Single(errors));
    }
}
