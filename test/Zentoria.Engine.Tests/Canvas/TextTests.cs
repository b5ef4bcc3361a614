using System.Numerics;
using Xunit;
using Zentoria.Engine.Text;

namespace Zentoria.Engine.Tests.Canvas;

public sealed class TextTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    Engine.Canvas.Text Show(string rect, string value)
    {
        var text = stage.Add<Engine.Canvas.Text>(rect);
        text.Value = value;
        stage.Frames();
        return text;
    }

    [Fact]
    public void ALinkIsFoundWhereItIsSeen()
    {
        var text = Show("center 600 80", "Look at the <link=station>station</link> there");
        text.Align = HorizontalAlignment.Center;
        var bounds = text.Layout.BoundsOf(text.Layout.Links[0].FirstCharacter);
        var onScreen = text.Rect.ToScreen(text.FromLayout(bounds.Center));

        Assert.Equal("station", text.Layout.LinkAt(text.ToLayout(onScreen)).Link.Id);
        Assert.True(text.Layout.LinkAt(text.ToLayout(onScreen - new Vector2(40, 0))).Link.IsEmpty);
    }

    [Fact]
    public void LettersShrinkUntilTheTextFits()
    {
        var text = Show("center 200 40", "A long name that has no room");
        text.Wraps = false;
        Assert.True(text.Layout.Size.X > 200);
        text.MinFontSize = 8f;
        Assert.InRange(text.Layout.Size.X, 150, 200);
    }

    [Fact]
    public void PagesAreAsHighAsTheRectangle()
    {
        var text = Show("center 300 80", string.Join(" ", Enumerable.Repeat("words", 40)));
        Assert.Equal(1, text.PageCount);
        text.Overflow = TextOverflow.Page;
        var pages = text.PageCount;
        Assert.True(pages > 2);
        text.Rect.SetSize(Engine.Canvas.Axis.Vertical, 160);
        Assert.InRange(text.PageCount, 2, pages - 1);
    }
}
