using System.Numerics;
using R3;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Layout;
using Zentoria.Engine.Core;
using Zentoria.Engine.Input;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Transitions;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Containers;

namespace Zentoria.Tests.Input;

public sealed class NavigationTests : IDisposable
{
    readonly InputGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(.3, 1)]
    [InlineData(.7, 2)]
    [InlineData(3.3, 7)]
    [InlineData(4.1, 11)]
    public void AHeldMoveGoesOnAndThenFaster(double seconds, int steps)
    {
        for (var i = 0; i < 15; i++) game.AddButton($"{i}", $"left 80 60 {i * 100} 0");
        game.Play.Frames(4);
        // A menu is also used while the game stands still.
        game.Play.App.Time.TimeScale = 0;
        game.Play.Hold(Key.RightArrow, seconds);
        game.Play.Seconds(1);
        Assert.Equal($"{steps}", game.ChosenName);
    }

    [Theory]
    [InlineData(Key.RightArrow, 3, "B")]
    [InlineData(Key.RightArrow, 6, "C")]
    [InlineData(Key.DownArrow, 3, "BelowB")]
    public void ABouncingKeyMovesOnce(Key second, int framesLater, string chosen)
    {
        game.AddButton("A", "center 80 60 -100 0");
        game.AddButton("B", "center 80 60 0 0");
        game.AddButton("BelowB", "center 80 60 0 -100");
        game.AddButton("C", "center 80 60 100 0");
        game.Play.Frames(4);
        game.Devices.Tap(Key.RightArrow);
        game.Play.Frames(framesLater);
        game.Tap(second);
        Assert.Equal(chosen, game.ChosenName);
    }

    [Theory]
    [InlineData(0, false, "Before")]
    [InlineData(3, false, "Before")]
    [InlineData(0, true, "New")]
    [InlineData(-9900, true, "Before")]
    public void WhatAppearsTakesTheSelectionOnlyByForce(int priority, bool isForced, string chosen)
    {
        game.AddButton("Before", "center 80 60 0 0", x => x.With("priority", 500));
        game.Play.Frames(4);
        game.AddButton("New", "center 80 60 0 100", x => x.With("priority", priority).With("forceSelectionOnRegistration", isForced));
        game.Play.Frames(4);
        Assert.Equal(chosen, game.ChosenName);
    }

    /// <summary>The panel between two scenes uncovers what is on the right first.</summary>
    [Fact]
    public void WhatStandsOutIsChosenHoweverLateItIsUncovered()
    {
        var transition = ScreenTransitionAnimator.Instance!;
        transition.FadeIn();
        game.AddButton("Start", "left 80 60 100 0", x => x.With("priority", 2));
        game.AddButton("Option", "right 80 60 100 0", x => x.With("priority", 1));
        game.Play.Seconds(transition.Duration + .2);
        Assert.Equal("Start", game.ChosenName);
    }

    [Fact]
    public void ALayerKeepsMovesAlongItAndIsEnteredWhereItWasLeft()
    {
        var tabs = new UINavigationLayer().With("verticalLayer", true).With("restrictedAccessDirection", -Vector2.UnitX);
        for (var i = 0; i < 3; i++) game.AddButton($"Tab{i}", $"center 80 60 0 {100 - i * 100}", x => x.With("layer", new Optional<UINavigationLayer>(tabs)));
        game.AddButton("Page", "center 80 60 200 100");
        game.AddButton("Below", "center 80 60 0 -150");
        game.Play.Frames(4);
        foreach (var (key, chosen) in new[]
        {
            (Key.DownArrow, "Tab1"), (Key.DownArrow, "Tab2"), (Key.UpArrow, "Tab1"), (Key.RightArrow, "Page"),
            // Only to the left, and only to the tab that was left.
            (Key.DownArrow, "Below"), (Key.UpArrow, "Page"), (Key.LeftArrow, "Tab1"),
        })
        {
            game.Tap(key);
            Assert.Equal(chosen, game.ChosenName);
        }
    }

    [Fact]
    public void FromCardToCardAndOutOnlyBehindTheLast()
    {
        var cards = new UINavigationLayer().With("verticalLayer", true).With("horizontalLayer", true).With("isLeftLast", true);
        foreach (var (name, place) in new[] { ("Left", "-300 0"), ("UpperRight", "300 100") })
            game.AddButton(name, $"center 80 60 {place}", x => x.With("layer", new Optional<UINavigationLayer>(cards)));
        game.AddButton("Bin", "center 80 60 300 -100",
            x => x.With("previousLayer", new Optional<BaseUINavigationTarget.PreviousLayerData>(new() { Layer = cards, Direction = -Vector2.UnitY })));
        game.Play.Frames(4);
        game.Navigator.Select(game.Canvas.GetAllInChildren<BaseUINavigationTarget>().Single(static x => x.Object.Name == "UpperRight"), false, false);
        foreach (var (key, chosen) in new[]
        {
            (Key.DownArrow, "Left"), (Key.UpArrow, "UpperRight"), (Key.RightArrow, "UpperRight"), (Key.LeftArrow, "Left"), (Key.DownArrow, "Bin"),
        })
        {
            game.Tap(key);
            Assert.Equal(chosen, game.ChosenName);
        }
    }

    /// <summary>However far to the side the blocks lie that are left in it, and whatever lies right above.</summary>
    [Fact]
    public void FromLineToLineOfASentence()
    {
        var blocks = new UINavigationLayer().With("horizontalLayer", true);
        var lines = game.Canvas.AddRect("Lines", "center 900 300");
        lines.AddComponent<FlowLayout>();
        foreach (var name in new[] { "First", "Taken", "AboveThird", "Second", "Taken", "Taken", "Taken", "Taken", "Third" })
            game.AddButton(name, "top-left 300 80", x => x.With("layer", new Optional<UINavigationLayer>(blocks)), lines)
                .Get<Button>()!.Interactable = name != "Taken";
        game.AddButton("Stop", "center 300 60 300 200");
        game.AddButton("Hint", "center 300 60 -300 -200");
        game.Play.Frames(4);
        game.Navigator.Select(game.Canvas.GetAllInChildren<BaseUINavigationTarget>().Single(static x => x.Object.Name == "Third"), false, false);
        foreach (var (key, chosen) in new[]
        {
            (Key.UpArrow, "Second"), (Key.UpArrow, "First"), (Key.RightArrow, "AboveThird"), (Key.DownArrow, "Second"), (Key.DownArrow, "Third"),
            (Key.DownArrow, "Hint"), (Key.UpArrow, "Second"), (Key.UpArrow, "First"), (Key.UpArrow, "Stop"),
        })
        {
            game.Tap(key);
            Assert.Equal(chosen, game.ChosenName);
        }
    }

    /// <summary>Whoever puts blocks in order need not walk along the row again for each.</summary>
    [Theory]
    [InlineData("Block1", "Block2")]
    [InlineData("Block2", "Block1")]
    [InlineData("Block3", "Block4")]
    [InlineData("Block6", "Block5")]
    [InlineData("Block7", "Block3")]
    public void BesideWhatIsTakenAwayOneGoesOn(string taken, string next)
    {
        var blocks = new UINavigationLayer().With("horizontalLayer", true);
        game.AddButton("First", "center 80 60 0 100", static x => x.With("priority", 1));
        string[] places = ["0 0", "100 0", "200 0", "0 -100", "100 -100", "200 -100", "300 -100", "0 -200"];
        foreach (var (i, place) in places.Index())
            game.AddButton($"Block{i}", $"center 80 60 {place}", x => x.With("priority", 1).With("layer", new Optional<UINavigationLayer>(blocks)));
        game.Play.Frames(4);
        var target = game.Canvas.GetAllInChildren<BaseUINavigationTarget>().Single(x => x.Object.Name == taken);
        game.Navigator.Select(target, false, false);
        target.Object.Get<Button>()!.Interactable = false;
        game.Play.Frames(6);
        Assert.Equal(next, game.ChosenName);
    }

    [Fact]
    public void FromAPageTheWayLeadsBackToItsRow()
    {
        var rows = new UINavigationLayer().With("returnDirection", -Vector2.UnitX);
        game.AddButton("Above", "center 80 60 0 200");
        for (var i = 0; i < 3; i++) game.AddButton($"Row{i}", $"center 80 60 0 {100 - i * 100}", x => x.With("layer", new Optional<UINavigationLayer>(rows)));
        game.AddButton("Page", "center 80 60 200 100");
        game.Play.Frames(4);
        foreach (var (key, chosen) in new[]
        {
            (Key.DownArrow, "Row0"), (Key.DownArrow, "Row1"), (Key.DownArrow, "Row2"), (Key.RightArrow, "Page"), (Key.LeftArrow, "Row2"),
            (Key.UpArrow, "Row1"), (Key.UpArrow, "Row0"), (Key.UpArrow, "Above"), (Key.DownArrow, "Row0"),
        })
        {
            game.Tap(key);
            Assert.Equal(chosen, game.ChosenName);
        }
    }

    /// <summary>Between and below the controls of a list.</summary>
    [Fact]
    public void NothingToReadIsPassedOver()
    {
        game.AddButton("Tab", "top 80 60 0 10");
        var view = game.Show("ui/scroll-column");
        view.Rect().Apply(RectSettings.Parse("center 600 500"));
        var content = view.FindBelow("Content");
        foreach (var (name, height) in new[] { ("First", 60), ("", 1800), ("Second", 60), ("", 900) })
        {
            if (name == "") content.AddRect("Text", $"top * {height}");
            else game.AddButton(name, $"top * {height}", parent: content);
        }
        game.Play.Frames(4);
        var scroll = view.Get<ScrollView>()!;
        foreach (var (key, ways) in new[] { (Key.DownArrow, "Tab First Second"), (Key.UpArrow, "Second First Tab") })
        {
            var (chosen, seen, farthest) = (new List<string> { game.ChosenName }, Top(), 0f);
            for (var i = 0; i < 30; i++)
            {
                game.Tap(key);
                (farthest, seen) = (Math.Max(farthest, Math.Abs(Top() - seen)), Top());
                if (chosen[^1] != game.ChosenName) chosen.Add(game.ChosenName);
            }
            Assert.Equal(ways, string.Join(' ', chosen));
            Assert.InRange(farthest, 100, 500);
            Assert.Equal(key == Key.UpArrow ? 1 : 0, scroll.VerticalNormalizedPosition, .01f);
        }

        float Top() => (1 - scroll.VerticalNormalizedPosition) * (scroll.Content.Height - scroll.Viewport.Height);
    }

    [Fact]
    public void AMouseHidesTheSelectionAndTheNextMoveGoesOnFromWhatWasClicked()
    {
        for (var i = 0; i < 4; i++) game.AddButton($"{i}", $"center 80 60 {i * 100} 0");
        game.Play.Frames(4);
        Assert.Equal("0", game.ChosenName);
        game.Play.Click("1");
        Assert.Equal("", game.ChosenName);
        game.Play.Click("2");
        game.Tap(Key.Enter);
        game.Play.Frames(2);
        Assert.Equal("2", game.ChosenName);
        game.Tap(Key.RightArrow);
        Assert.Equal("3", game.ChosenName);
    }

    [Theory]
    [InlineData(3, 1, "Next")]
    [InlineData(1, 0, "Next")]
    [InlineData(2, 1, "")]
    [InlineData(1, 1, "")]
    public void AfterTheMouseEnterUsesWhatStandsOutAndGivesNoAnswerByAccident(int priority, int other, string used)
    {
        var clicks = new List<string>();
        foreach (var (name, worth, at) in new[] { ("Next", priority, 0), ("Other", other, 100), ("Back", 0, 200) })
            game.AddButton(name, $"center 80 60 {at} 0", x => x.With("priority", worth)).Get<Button>()!.Clicked.Subscribe(_ => clicks.Add(name));
        game.Play.Frames(4);
        game.Play.Click("Back");
        clicks.Clear();
        game.Tap(Key.Enter);
        Assert.Equal(used, string.Join(' ', clicks));
        Assert.NotEqual("", game.ChosenName);
    }

    /// <summary>Such as from a thing in the bag to the button that gives it away. What only the first press has brought is new to the player.</summary>
    [Theory]
    [InlineData(true, "First Next")]
    [InlineData(false, "First")]
    public void TwoQuickPressesGoTheWayThatTheGameLeads(bool wasThere, string used)
    {
        var clicks = new List<string>();
        var first = game.AddButton("First", "center 80 60 0 0", static x => x.With("priority", 1));
        var next = game.AddButton("Next", "center 80 60 100 0", x => x.With("priority", 0).With("forceSelectionOnRegistration", !wasThere));
        next.Active = wasThere;
        next.Get<Button>()!.Clicked.Subscribe(_ => clicks.Add("Next"));
        first.Get<Button>()!.Clicked.Subscribe(_ =>
        {
            clicks.Add("First");
            if (wasThere) game.Navigator.Select(next.Get<BaseUINavigationTarget>(), fromNavigation: false, force: true);
            else next.Active = true;
        });
        game.Play.Frames(4);
        game.Tap(Key.Enter);
        game.Tap(Key.Enter);
        Assert.Equal((used, "Next"), (string.Join(' ', clicks), game.ChosenName));
    }

    /// <summary>Such as the loudspeaker above a talk, for whoever was still walking up when it began.</summary>
    [Fact]
    public void AMoveHeldFromBeforeLeadsNowhere()
    {
        var before = game.AddButton("Before", "center 80 60 0 0");
        game.Play.Frames(4);
        game.Devices.Press(Key.UpArrow);
        game.Play.Seconds(.2);
        before.Active = false;
        game.AddButton("GoOn", "center 80 60 0 0", x => x.With("priority", 2));
        game.AddButton("Loudspeaker", "center 80 60 0 100");
        game.Play.Seconds(2);
        Assert.Equal("GoOn", game.ChosenName);
        game.Devices.Release(Key.UpArrow);
        game.Tap(Key.UpArrow);
        Assert.Equal("Loudspeaker", game.ChosenName);
    }

    [Fact]
    public void AClosedPopupLeadsBackToWhatOpenedIt()
    {
        game.AddButton("First", "center 80 60 0 200");
        game.AddButton("Opens", "center 80 60 0 0");
        game.Play.Frames(4);
        game.Tap(Key.DownArrow);

        var popup = game.Canvas.AddRect("Popup");
        popup.AddComponent(new UICanvas { SortsAlone = true, SortingOrder = 10 });
        popup.AddComponent<PressArea>();
        game.AddButton("Answer", "center 80 60 0 50").SetParent(popup);
        game.Play.Frames(4);
        Assert.Equal("Answer", game.ChosenName);
        game.Tap(Key.DownArrow);
        Assert.Equal("Answer", game.ChosenName);
        popup.Destroy();
        game.Play.Frames(4);
        Assert.Equal("Opens", game.ChosenName);
    }

    [Fact]
    public void WhatAppearedUnderACurtainIsChosenOnceItRises()
    {
        var curtain = game.Canvas.AddRect("Curtain");
        curtain.AddComponent(new UICanvas { SortsAlone = true, SortingOrder = 10 });
        curtain.AddComponent<PressArea>();
        game.AddButton("Below", "center 80 60");
        game.Play.Frames(10);
        Assert.Equal("", game.ChosenName);
        curtain.Destroy();
        game.Play.Frames(10);
        Assert.Equal("Below", game.ChosenName);
    }

    [Fact]
    public void AfterTheLastKanaEnterIsChosen()
    {
        var typed = game.Show("japanese/kana-pad").Get<VirtualKeyboardInputData>()!;
        typed.SetCharLimit(2, showPlaceHolders: false);
        game.Play.Seconds(.7);
        foreach (var chosen in new[] { "A", "Validate" })
        {
            game.Tap(Key.Enter);
            game.Tap(Key.Enter);
            Assert.Equal(chosen, game.ChosenName);
        }
        Assert.Equal("ああ", typed.Value);
    }

    [Theory]
    [InlineData(0, 1, false, .55f)]
    [InlineData(-2, 2, false, .2f)]
    [InlineData(0, 5, true, 2)]
    public void MovesAlongASliderAreStepsOfItsWay(float min, float max, bool isWhole, float after)
    {
        game.AddButton("Above", "center 80 60 0 100");
        var slider = Asset<Engine.Scenes.Template>("ui/slider").Build();
        slider.SetParent(game.Canvas);
        var control = slider.Get<Slider>()!;
        (control.WholeNumbers, control.Min, control.Max) = (isWhole, min, max);
        control.Value = isWhole ? 1 : (min + max) / 2;
        game.Play.Frames(4);
        game.Tap(Key.DownArrow);
        game.Tap(Key.RightArrow);
        Assert.Equal((after, "Slider"), (control.Value, game.ChosenName));
        game.Tap(Key.UpArrow);
        Assert.Equal("Above", game.ChosenName);
    }

    [Fact]
    public void AfterItsUseAnElementHandsTheSelectionOn()
    {
        game.AddButton("Next", "center 80 60 100 0");
        game.AddButton("Used", "center 80 60 0 0",
            x => x.With("priority", 2).With("selectClosestNextElementAfterAction", true).With("delayAfterNextSelectionSec", .2f));
        game.Play.Frames(4);
        game.Tap(Key.Enter);
        Assert.Equal("Used", game.ChosenName);
        game.Play.Seconds(.2);
        Assert.Equal("Next", game.ChosenName);
    }

    [Fact]
    public void ArrowKeysBelongToATextWhileItIsTyped()
    {
        game.Show("ui/input-field");
        game.AddButton("Right", "center 80 60 400 0");
        game.Play.Frames(4);
        game.Tap(Key.Enter);
        game.Play.Type("ab");
        game.Tap(Key.LeftArrow);
        game.Tap(Key.RightArrow);
        game.Play.Type("c");
        Assert.Equal(("abc", "InputField"), (game.Play.Get<InputField>("InputField").Value, game.ChosenName));
        game.Tap(Key.Enter);
        game.Tap(Key.RightArrow);
        Assert.Equal("Right", game.ChosenName);
    }

    [Fact]
    public void TheWayOutIsNobodysTrap()
    {
        game.AddButton("Leave", "top-left 80 60 20 20", x => x.With("priority", 0).With("isWayOut", true));
        game.Play.Frames(4);
        // While the screen still opens there is nothing else to choose.
        game.Tap(Key.RightArrow);
        Assert.Equal("Leave", game.ChosenName);
        game.AddButton("Near", "left 80 60 20 0", x => x.With("priority", 1));
        game.AddButton("Far", "right 80 60 20 0", x => x.With("priority", 2));
        game.Play.Frames(10);
        Assert.Equal("Far", game.ChosenName);
        // One move too many is undone by the next, though something else lies right below.
        game.Tap(Key.UpArrow);
        Assert.Equal("Leave", game.ChosenName);
        game.Tap(Key.DownArrow);
        Assert.Equal("Far", game.ChosenName);
        // From what lies beside it one has not come by mistake.
        game.AddButton("Tab", "top-right 80 60 20 20", x => x.With("priority", 1));
        game.Play.Frames(4);
        game.Tap(Key.UpArrow);
        game.Tap(Key.LeftArrow);
        Assert.Equal("Leave", game.ChosenName);
        game.Tap(Key.DownArrow);
        Assert.Equal("Near", game.ChosenName);
    }

    [Fact]
    public void AModelDecidesWhetherItsElementCanBeChosen()
    {
        var models = new ModelContainer();
        var row = game.AddButton("Row", "center 80 60 0 0", x => { x.Object.AddComponent(models); x.Object.AddComponent<UINavigationTargetEnableView>(); });
        game.Play.Frames(4);
        Assert.False(row.Get<ButtonUINavigationTarget>()!.Enabled);
        models.SetValue(new Choice(true));
        game.Play.Frames(4);
        Assert.Equal("Row", game.ChosenName);
        models.SetValue(new Choice(false));
        game.Play.Frames(4);
        Assert.Equal("", game.ChosenName);
    }

    sealed record Choice(bool UINavigationTargetEnable) : IUINavigationTargetEnable;
}
