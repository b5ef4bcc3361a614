using System.Numerics;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Layout;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Tests.Canvas;

public sealed class LayoutTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    SceneObject Group<T>(string rect, Action<T> set) where T : LayoutGroup, new()
    {
        var group = stage.Root.AddRect("Group", rect);
        set(group.AddComponent<T>());
        return group;
    }

    /// <summary>Left and upper edge within the group, then the size.</summary>
    static string PlaceOf(SceneObject child)
    {
        var parent = child.Parent!.Rect();
        var rect = child.Rect();
        var corner = rect.LocalPosition + new Vector3(rect.Rect.X, rect.Rect.Max.Y, 0);
        return FormattableString.Invariant($"{corner.X - parent.Rect.X:0.#} {parent.Rect.Max.Y - corner.Y:0.#} {rect.Width:0.#} {rect.Height:0.#}");
    }

    [Fact]
    public void AColumnPlacesItsActiveChildrenInOrder()
    {
        var column = Group<ColumnLayout>("center 300 400", x => (x.Padding, x.Spacing, x.Stretch) = (new Vector4(10), new Vector2(5), true));
        var children = new[] { 40, 60, 80 }.Select(x => column.AddRect($"{x}", $"center 100 {x}")).ToArray();
        stage.Frames();
        Assert.Equal(["10 10 280 40", "10 55 280 60", "10 120 280 80"], children.Select(PlaceOf));

        children[1].Active = false;
        children[2].SiblingIndex = 0;
        stage.Frames();
        Assert.Equal(["10 95 280 40", "10 10 280 80"], new[] { children[0], children[2] }.Select(PlaceOf));

        var element = children[0].AddComponent<LayoutElement>();
        (element.PreferredHeight, element.FlexibleHeight) = (20, 1);
        CanvasLayout.UpdateNow();
        Assert.Equal("10 95 280 295", PlaceOf(children[0]));
        element.IgnoreLayout = true;
        children[0].Rect().SetSize(Axis.Vertical, 7);
        stage.Frames();
        Assert.EndsWith(" 7", PlaceOf(children[0]));
    }

    [Fact]
    public void ARowAlignsAndExpands()
    {
        var row = Group<RowLayout>("center 500 100", x => (x.Spacing, x.Align) = (new Vector2(10), Anchor.Parse("right")));
        var children = new[] { 100, 50 }.Select(x => row.AddRect($"{x}", $"center {x} 40")).ToArray();
        stage.Frames();
        Assert.Equal(["340 30 100 40", "450 30 50 40"], children.Select(PlaceOf));

        row.Get<RowLayout>()!.Expand = true;
        stage.Frames();
        Assert.Equal(["0 30 245 40", "255 30 245 40"], children.Select(PlaceOf));
    }

    [Fact]
    public void FlowBreaksLinesAndGrowsWithThem()
    {
        var flow = Group<FlowLayout>("top-left 300 10", x => x.Spacing = new Vector2(10, 20));
        flow.AddComponent<ContentSizeFitter>().FitsHeight = true;
        var children = new[] { 100, 150, 200, 90 }.Select(x => flow.AddRect($"{x}", $"center {x} 40")).ToArray();
        stage.Frames();
        Assert.Equal(["0 0 100 40", "110 0 150 40", "0 60 200 40", "210 60 90 40"], children.Select(PlaceOf));
        Assert.Equal(100, flow.Rect().Height);

        flow.Rect().SetSize(Axis.Horizontal, 210);
        stage.Frames();
        Assert.Equal("0 180 90 40", PlaceOf(children[3]));
        Assert.Equal(220, flow.Rect().Height);
    }

    /// <summary>Like a full stop, which takes the last word along.</summary>
    [Fact]
    public void WhatClingsNeverBeginsALine()
    {
        var flow = Group<FlowLayout>("top-left 280 100", x => (x.Spacing, x.Align) = (new Vector2(10, 20), Anchor.Parse("top")));
        var children = new[] { 100, 150, 30 }.Select(x => flow.AddRect($"{x}", $"center {x} 40")).ToArray();
        children[2].AddComponent<LayoutElement>().ClingsToPrevious = true;
        stage.Frames();
        Assert.Equal(["90 0 100 40", "45 60 150 40", "205 60 30 40"], children.Select(PlaceOf));
    }

    /// <summary>Like a word between its quotation marks.</summary>
    [Fact]
    public void AllThatClingTogetherMoveOnTogether()
    {
        var flow = Group<FlowLayout>("top-left 280 100", x => x.Spacing = new Vector2(10, 20));
        var children = new[] { 170, 20, 50, 25 }.Select(x => flow.AddRect($"{x}", $"center {x} 40")).ToArray();
        foreach (var child in children[2..]) child.AddComponent<LayoutElement>().ClingsToPrevious = true;
        stage.Frames();
        Assert.Equal(["0 0 170 40", "0 60 20 40", "30 60 50 40", "90 60 25 40"], children.Select(PlaceOf));
    }

    [Fact]
    public void AGridFillsLineAfterLine()
    {
        var grid = Group<GridLayout>("center 350 350", x => (x.CellSize, x.Spacing) = (new Vector2(100, 50), new Vector2(10)));
        var children = Enumerable.Range(0, 5).Select(x => grid.AddRect($"{x}")).ToArray();
        stage.Frames();
        Assert.Equal(["0 0 100 50", "110 0 100 50", "220 0 100 50", "0 60 100 50", "110 60 100 50"], children.Select(PlaceOf));

        grid.Get<GridLayout>()!.Stretch = true;
        stage.Frames();
        Assert.Equal(["0 0 110 170", "240 0 110 170", "120 180 110 170"], new[] { 0, 2, 4 }.Select(x => PlaceOf(children[x])));
    }

    [Fact]
    public void ABubbleGrowsWithItsText()
    {
        var bubble = Group<ColumnLayout>("center 400 10", x => (x.Padding, x.Stretch) = (new Vector4(20), true));
        bubble.AddComponent<ContentSizeFitter>().FitsHeight = true;
        var line = bubble.AddRect("Text");
        var text = line.AddComponent<Engine.Canvas.Text>();
        line.AddComponent<ContentSizeFitter>().FitsHeight = true;
        text.Value = "One line";
        stage.Frames();
        var single = bubble.Rect().Height;
        Assert.InRange(single, 60, 90);

        text.Value = "Several lines of text that have no room beside each other in a bubble of this width";
        stage.Frames();
        Assert.Equal(3 * (single - 40) + 40, bubble.Rect().Height, 0);
        Assert.Equal(360, line.Rect().Width);

        text.Value = "One line";
        TextLooks.Instance.Scale = 1.2f;
        stage.Frames();
        Assert.Equal((single - 40) * 1.2f + 40, bubble.Rect().Height, 0);
    }

    [Theory]
    [InlineData("center 600 80", 1.25f)]
    [InlineData("center 600 40", 1)]
    public void LargeLettersStayInTheirBox(string box, float expected)
    {
        var text = stage.Root.AddRect("Text", box).AddComponent<Engine.Canvas.Text>();
        text.Value = "It has to be read";
        var authored = text.Layout.FontSize;
        TextLooks.Instance.Scale = 1.25f;
        stage.Frames();
        Assert.InRange(text.Layout.FontSize / authored, expected - .02f, expected + .1f);
        Assert.True(text.Layout.Size.Y <= text.Rect.Height + 1);
    }
}
