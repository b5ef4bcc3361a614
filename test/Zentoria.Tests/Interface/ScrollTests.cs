using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Scrolling;

namespace Zentoria.Tests.Interface;

public sealed class ScrollTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AListOfManyColumnsMakesOnlyThoseInSight()
    {
        var (list, filled) = AddList();
        list.ColCount = 100;
        Assert.Equal(8, list.ScrollRect.Content.Object.Children.Count);
        Assert.Equal(Enumerable.Range(0, 7), Columns(list));
        Assert.Equal(9985, list.ScrollRect.Content.Width);

        filled.Clear();
        MoveTo(300);
        Assert.Equal([7, 8, 9], filled);
        Assert.Equal(Enumerable.Range(2, 8), Columns(list));
        MoveTo(200);
        Assert.Equal([7, 8, 9, 1], filled);
        Assert.Equal(600, list.GetColItem(6)!.RectTransform.AnchoredPosition.X - list.GetColItem(6)!.RectTransform.Width / 2);

        filled.Clear();
        list.Refresh(8, 50);
        list.Refresh(list.GetColItem(3)!);
        Assert.Equal([8, 3], filled);
        list.ScrollToRow(99);
        Assert.Equal(1, list.HorizontalNormalPosition);
        Assert.Null(list.GetColItem(6));
        Assert.Equal(99, Columns(list).Max());

        list.ColCount = 2;
        Assert.Equal((0, 0), (list.HorizontalNormalPosition, list.GetColumnScrollPosition(1)));
        Assert.Equal([0, 1], Columns(list));

        void MoveTo(float x)
        {
            list.HorizontalNormalPosition = x / (9985 - 500);
            stage.Frames();
        }
    }

    [Theory]
    [InlineData(1, 1), InlineData(5, .42f), InlineData(9, 0)]
    public void AnElementIsBroughtToTheMiddle(int row, float position)
    {
        var view = AddColumn(rows: 10, out var content);
        ScrollUtils.ScrollToElement(view, content.Children[row].Rect());
        Assert.Equal(position, view.VerticalNormalizedPosition, .01f);
    }

    [Fact]
    public void TheWayUpIsThereWhileSomethingIsAbove()
    {
        var view = AddColumn(rows: 2, out var content);
        var button = new ScrollToValueButton().With("value", 1f).With("scroll", view);
        stage.Add("Up", "bottom", new Image(), new Button(), button);
        stage.Frames(2);
        Assert.False(button.Object.Active);
        for (var i = 0; i < 8; i++) content.AddRect("More", "center 100 100");
        stage.Frames(3);
        Assert.True(button.Object.Active);
        Assert.False(button.IsInteractable());
        view.VerticalNormalizedPosition = 0;
        stage.Frames();
        stage.Click(button.Object);
        stage.Seconds(.3);
        Assert.Equal(1, view.VerticalNormalizedPosition);
        Assert.False(button.IsInteractable());
    }

    ScrollView AddColumn(int rows, out SceneObject content)
    {
        var view = stage.Show("ui/scroll-column");
        content = view.FindBelow("Content");
        for (var i = 0; i < rows; i++) content.AddRect("Row", "center 100 100");
        stage.Frames(2);
        return view.Get<ScrollView>()!;
    }

    (HorizontalRecyclingList List, List<int> Filled) AddList()
    {
        var filled = new List<int>();
        var content = RectObjects.Create("Content", "left 100 *");
        var view = RectObjects.Create("List", "center 500 100");
        content.SetParent(view);
        view.AddComponent(new ScrollView().With("content", content.Rect()).With("horizontal", true).With("vertical", false));
        var list = view.AddComponent(new HorizontalRecyclingList { ChildTemplate = new Square() });
        list.ItemCallback = (_, column) => filled.Add(column);
        view.SetParent(stage.Canvas);
        stage.Frames();
        return (list, filled);
    }

    static IEnumerable<int> Columns(HorizontalRecyclingList list) =>
        list.ScrollRect.Content.Object.Children.Where(x => x.Active).Select(x => x.Get<HorizontalRecyclingListItem>()!.CurrentCol).Order();

    sealed class Square : Template
    {
        public override SceneObject Build() => RectObjects.Create("Item", "center 85 85");

        public override TAsset? FindAsset<TComponent, TAsset>() where TAsset : class => null;
    }
}
