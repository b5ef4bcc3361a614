/*
 * Operates the interface controls as a player would, with a simulated mouse on a test stage, and
 * checks their values, looks and notifications. Make builds a control from the game's own
 * templates and runs a frame, so that it is laid out before its position is read. Callbacks write
 * to the shared list heard, which tests compare in order and clear between steps. Input takes
 * effect only when frames run, so moves and presses are followed by Frames. The list tests use a
 * small content folder of their own, made by MakeList.
 */
using System.Numerics;
using R3;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Content;
using Zentoria.Engine.Reactive;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Tests.Canvas;

public sealed class ControlTests : IDisposable
{
    readonly Stage stage = new();
    readonly ContentLibrary library = new(Engine.Content.ContentFolder.Find());
    readonly List<object> heard = [];

    public void Dispose()
    {
        stage.Dispose();
        library.Dispose();
    }

    T Make<T>(string template, SceneObject? parent = null) where T : Component
    {
        var made = SceneObject.Instantiate(library.Get<Template>(template), parent ?? stage.Root);
        stage.Frames();
        return made.Get<T>()!;
    }

    /// <summary>
    /// Press, move and release each get a frame of their own, so the control sees three separate
    /// events. With both points equal this is a plain click in place.
    /// </summary>
    void Drag(Vector2 from, Vector2 to)
    {
        stage.Devices.MoveTo(from);
        stage.Devices.Press(stage.Devices.Mouse.LeftButton);
        stage.Frames();
        stage.Devices.MoveTo(to);
        stage.Frames();
        stage.Devices.Release(stage.Devices.Mouse.LeftButton);
        stage.Frames();
    }

    [Fact]
    public void AButtonShowsItsStates()
    {
        var button = Make<Button>("ui/button");
        var image = button.Get<Image>()!;
        var label = button.Object.Children[0].Rect();
        var rest = label.AnchoredPosition.Y;
        Assert.Equal("button_primary_normal", image.Skin);

        stage.Devices.MoveTo(Stage.CenterOf(button));
        // Several frames, so that the change of look is finished before it is compared.
        stage.Frames(10);
        Assert.Equal("button_primary_hover", image.Skin);

        stage.Devices.Press(stage.Devices.Mouse.LeftButton);
        stage.Frames(10);
        Assert.Equal("button_primary_pressed", image.Skin);
        Assert.Equal(rest - 5, label.AnchoredPosition.Y);

        stage.Devices.Release(stage.Devices.Mouse.LeftButton);
        // The group on the root forbids input for everything below it. The button's own
        // Interactable stays true; only IsInteractable takes the parents into account.
        stage.Root.AddComponent<CanvasGroup>().Interactable = false;
        stage.Frames(10);
        Assert.Equal("button_disabled", image.Skin);
        Assert.Equal(rest, label.AnchoredPosition.Y);
        Assert.True(button.Interactable);
        Assert.False(button.IsInteractable());
    }

    /// <summary>"Selected" is the drawing of what is chosen in a list, and keys only pass over it.</summary>
    [Fact]
    public void ARowReachedByKeysHasTheirRingAndDoesNotLookChosen()
    {
        var row = stage.Root.AddRect("Row", "center 200 60");
        var image = row.AddComponent<Image>();
        row.AddComponent<Button>().IsMarked = true;
        row.AddComponent<ControlSkin>().Skin = "row";
        stage.Frames(10);
        Assert.Equal(("", "row_ring"), (image.Skin, image.Mark));
    }

    [Fact]
    public void OfAGroupExactlyOneToggleStaysOn()
    {
        var group = stage.Root.AddComponent<ToggleGroup>();
        // ToList matters: without it each pass over the sequence would make three more toggles.
        var toggles = Enumerable.Range(0, 3).Select(i =>
        {
            var toggle = Make<Toggle>("ui/radio");
            toggle.Rect.AnchoredPosition = new Vector2(i * 100, 0);
            toggle.Group = group;
            toggle.Changed.Subscribe(isOn => heard.Add((i, isOn)));
            return toggle;
        }).ToList();

        stage.Click(toggles[0]);
        stage.Click(toggles[2]);
        stage.Click(toggles[2]);
        // The second click switches the old toggle off before the new one reports itself on. The
        // third hits the toggle that is on already and changes nothing, since the group does not
        // allow it to go off.
        Assert.Equal([(0, true), (0, false), (2, true)], heard);

        heard.Clear();
        group.AllowSwitchOff = true;
        stage.Click(toggles[2]);
        // Set silently, so the assignment after it finds no change and stays silent too. Only the
        // click on the third toggle is heard.
        toggles[1].SetWithoutNotify(true);
        toggles[1].IsOn = true;
        Assert.Equal([(2, false)], heard);
    }

    [Fact]
    public void ASliderFollowsThePointerAlsoOutside()
    {
        var slider = Make<Slider>("ui/slider");
        slider.Changed.Subscribe(x => heard.Add(x));
        var middle = Stage.CenterOf(slider);
        Drag(middle, middle + new Vector2(900, 300));
        // The press in the middle gives .5. The pointer then leaves the slider far to the right
        // and above, and the value stops at the end of the range.
        Assert.Equal([.5f, 1f], heard);

        (slider.Max, slider.WholeNumbers) = (4, true);
        Drag(middle + new Vector2(90, 0), middle + new Vector2(90, 0));
        Assert.Equal(3, slider.Value);
        // Lowering the maximum pulls the present value of 3 down with it.
        slider.Max = 2;
        Assert.Equal(2, slider.Value);
    }

    [Fact]
    public void ADropDownOpensWhereThereIsRoomAndClosesOnAChoice()
    {
        var dropDown = Make<DropDown>("ui/dropdown");
        dropDown.Changed.Subscribe(x => heard.Add(x));
        dropDown.SetOptions(["Slow", "Medium", "Fast"]);
        // At height 0 the rows fit below the control; at -450 it is so near the lower edge that
        // they must open above.
        foreach (var (y, isBelow) in new[] { (0, true), (-450, false) })
        {
            dropDown.Rect.AnchoredPosition = new Vector2(0, y);
            stage.Click(dropDown);
            var rows = dropDown.Object.GetAllInChildren<DropDownRow>();
            Assert.Equal(3, rows.Count);
            Assert.Equal(isBelow, Stage.CenterOf(rows[0]).Y < Stage.CenterOf(dropDown).Y);
            // A different row in each round, because choosing the present value again would not
            // show up as a change.
            stage.Click(rows[isBelow ? 2 : 1]);
            Assert.False(dropDown.IsExpanded);
        }
        Assert.Equal([2, 1], heard);

        // Both a click and a turn of the wheel away from the control have to close it.
        foreach (var turnToThePage in new Action[] { () => stage.Devices.Click(new Vector2(5, 5)), () => stage.Devices.Scroll(new Vector2(0, -1)) })
        {
            stage.Click(dropDown);
            stage.Devices.MoveTo(new Vector2(5, 5));
            turnToThePage();
            stage.Frames();
            Assert.False(dropDown.IsExpanded);
        }

        // The value was 1, which no longer exists among the new options, so it goes back to 0. In
        // contrast, -1 is accepted as it is.
        dropDown.SetOptions(["Only"]);
        Assert.Equal(0, dropDown.Value);
        dropDown.Value = -1;
        Assert.Equal(-1, dropDown.Value);
    }

    [Fact]
    public void AListMakesOnlyVisibleRowsAndUsesThemAgain()
    {
        var list = MakeList(300);
        var made = list.ScrollView.Content.Object.Children.Count;
        // Of 300 rows only those in view, and a few to spare, become objects. The callback hears
        // each of them once, from the top.
        Assert.InRange(made, 6, 9);
        Assert.Equal(Enumerable.Range(0, made), heard.Cast<int>());

        heard.Clear();
        list.ScrollToRow(150);
        // The row asked for lands in the middle of the list. Row 0 has no object any more, and the
        // unchanged count shows that the objects were filled anew instead of being added to.
        Assert.Equal(150, list.GetItem(150)!.Row);
        Assert.Null(list.GetItem(0));
        Assert.Equal(made, list.ScrollView.Content.Object.Children.Count);
        Assert.Equal(Stage.CenterOf(list).Y, Stage.CenterOf(list.GetItem(150)!).Y, 1);

        heard.Clear();
        stage.Devices.MoveTo(Stage.CenterOf(list));
        stage.Devices.Scroll(new Vector2(0, -1));
        stage.Frames();
        // One notch of the wheel brings exactly one new row into view, and only that one may be
        // filled.
        Assert.Single(heard);

        heard.Clear();
        list.Clear();
        list.RowCount = 2;
        Assert.Equal([0, 1], heard);
        // Objects that are not needed are switched off and kept, so only the active ones are
        // counted.
        Assert.Equal(2, list.ScrollView.Content.Object.Children.Count(x => x.Active));
        Assert.Equal(1, list.ScrollView.VerticalNormalizedPosition);
        stage.Frames(2);
        Assert.False(list.ScrollView.VerticalBar!.Object.Active);
    }

    [Fact]
    public void AListShowsWhatIsAddedAndStaysInPlaceWhenSomethingIsRemoved()
    {
        var (list, elements, shown) = (MakeList(0), new ObservableList<int>(Enumerable.Range(0, 20)), new Dictionary<RecyclingListItem, int>());
        using var following = list.Follow(elements, (row, element) => shown[row] = element);
        elements.Add(20);
        stage.Frames(2);
        Assert.Equal(20, shown[list.GetItem(20)!]);
        // A position of 0 is the lower end and 1 the upper: the list has followed the added
        // element down.
        Assert.Equal(0, list.ScrollView.VerticalNormalizedPosition, 3);

        list.ScrollToRow(10);
        var place = list.ScrollView.Content.AnchoredPosition;
        elements.RemoveAt(10);
        stage.Frames(2);
        // Element 11 moves up into row 10 while the content stays where it was.
        Assert.Equal((11, place), (shown[list.GetItem(10)!], list.ScrollView.Content.AnchoredPosition));
        list.ScrollToRow(19);
        // Removes element 20, the last one. The content is now too long for its place, and the
        // frames give it time to settle at the new end. Row 18 holds element 19 because element 10
        // went before.
        elements.RemoveAt(19);
        stage.Frames(60);
        Assert.Equal(0, list.ScrollView.VerticalNormalizedPosition, 3);
        Assert.Equal(19, shown[list.GetItem(18)!]);
    }

    RecyclingList MakeList(int rows)
    {
        var folder = Directory.CreateTempSubdirectory("list").FullName;
        Directory.CreateDirectory(Path.Combine(folder, "templates"));
        foreach (var name in new[] { "scroll-view", "list" })
            File.Copy(Path.Combine(Engine.Content.ContentFolder.Find(), "templates/ui", name + ".xml"), Path.Combine(folder, "templates", name + ".xml"));
        File.WriteAllText(Path.Combine(folder, "templates/row.xml"),
            "<Template><Object name='Row' rect='center 100 72'><Image skin='card' /></Object></Template>");
        File.WriteAllText(Path.Combine(folder, "templates/rows.xml"), "<Template use='list'><RecyclingList item='row' /></Template>");
        // The copies lie directly in the templates folder, so references between them must lose
        // their prefix.
        Change("list", "ui/", "");
        // The player's choice of how fast to scroll belongs to the game.
        Change("scroll-view", "<ScrollSensitivityApplier isDynamic=\"true\" />", "");
        using var own = new ContentLibrary(folder);
        var list = SceneObject.Instantiate(own.Get<Template>("rows"), stage.Root).Get<RecyclingList>()!;
        Assert.Empty(own.Problems);
        // Has to be set before RowCount, which causes the first rows to be filled.
        list.ItemCallback = (_, row) => heard.Add(row);
        list.RowCount = rows;
        stage.Frames();
        return list;

        // Replaces text in a copied template. If the text is not found the file stays as it is,
        // without an error.
        void Change(string template, string from, string to)
        {
            var file = Path.Combine(folder, "templates", template + ".xml");
            File.WriteAllText(file, File.ReadAllText(file).Replace(from, to));
        }
    }

    [Fact]
    public void TheBarAndTheContentOfAScrollViewMoveTogether()
    {
        var view = Make<ScrollView>("ui/scroll-view");
        view.Content.SetSize(Axis.Vertical, 1200);
        stage.Frames();
        Assert.Equal(1, view.VerticalNormalizedPosition);

        var bar = Stage.CenterOf(view.VerticalBar!);
        // Pulled well beyond the lower end of the bar; the position must stop at 0.
        Drag(bar + new Vector2(0, 180), bar + new Vector2(0, -300));
        Assert.Equal(0, view.VerticalNormalizedPosition, 3);

        Drag(Stage.CenterOf(view), Stage.CenterOf(view) - new Vector2(0, 80));
        // Dragged by a tenth, and a little further from its own swing.
        Assert.InRange(view.VerticalNormalizedPosition, .1f, .2f);

        view.VerticalNormalizedPosition = .5f;
        // The content of 1200 can move by 800 in a view that is 400 high, so half of the way is
        // 400.
        Assert.Equal(400, view.Content.AnchoredPosition.Y, 2);
    }
}
