using System.Numerics;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Tests.Canvas;

public class RectTransformTests
{
    [Theory]
    [InlineData("center 100 40", 150, 80, 100, 40)]
    [InlineData("top * 64 0 24", 0, 112, 400, 64)]
    [InlineData("bottom-right 50 20 10 5", 340, 5, 50, 20)]
    [InlineData("left 30 *", 0, 0, 30, 200)]
    [InlineData("fill 10 20 30 40", 10, 40, 360, 140)]
    public void LiesWhereItsAnchorsPutIt(string text, float x, float y, float width, float height)
    {
        var parent = RectObjects.Create("Parent", "center 400 200");
        var child = parent.AddRect("Child", text).Rect();
        parent.Rect().Pivot = Vector2.Zero;
        Span<Vector2> corners = stackalloc Vector2[4];
        child.GetWorldCorners(corners);
        Assert.Equal(new Vector2(x, y), corners[0]);
        Assert.Equal(new Vector2(x + width, y + height), corners[2]);

        parent.Rect().SetSize(Axis.Horizontal, 500);
        Assert.Equal(text.Contains('*') && !text.StartsWith("left") || text.StartsWith("fill") ? width + 100 : width, child.Width);
    }

    [Theory]
    [InlineData("middle 10 10", "middle"), InlineData("center 10", "height"), InlineData("center ten 10", "ten"), InlineData("fill 1 2 3", "margins")]
    public void AWrongTextTellsWhatIsWrong(string text, string named) =>
        Assert.Contains(named, Assert.Throws<FormatException>(() => RectSettings.Parse(text)).Message);

    [Theory]
    [InlineData(1920, 1080, 1), InlineData(1280, 720, .6666667f), InlineData(2400, 1080, 1), InlineData(960, 1080, .5f)]
    public void ACanvasCoversTheScreen(int width, int height, float scale)
    {
        using var app = new App();
        var canvas = RectObjects.Create("Canvas");
        canvas.AddComponent<UICanvas>();
        var corner = canvas.AddRect("Corner", "top-right 100 50").Rect();
        corner.Object.AddComponent<UICanvas>();
        app.Scenes.Active.Add(canvas);
        CanvasSystem.Instance.Resize(new Vector2(width, height));

        Assert.Equal(width / scale, canvas.Rect().Width, 2);
        Assert.Equal(height - 25 * scale, corner.WorldCenter.Y, 2);
        Assert.Equal(width - 50 * scale, corner.WorldCenter.X, 2);
        var point = corner.FromScreen(corner.ToScreen(new Vector2(7, 3)));
        Assert.Equal(7, point.X, 3);
    }
}
