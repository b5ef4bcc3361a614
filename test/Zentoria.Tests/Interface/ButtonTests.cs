using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Buttons;
using Zentoria.Toolkit.Containers;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Tests.Interface;

public sealed class ButtonTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(false, 3, 0), InlineData(true, 0, 3), InlineData(false, 1, 2)]
    public void ANumberStepsAroundItsEnds(bool isMinus, int from, int to)
    {
        var data = new ReactiveIntDataContainer();
        var step = new IntIncrementWithLoopButton().With("isMinus", isMinus).With("max", 3).With("data", data);
        stage.Add("Step", "center", data, new Image(), new Button(), step);
        stage.Frames();
        data.SetValue(from);
        step.Disable();
        stage.Click(step.Object);
        Assert.Equal(from, data.Value);
        step.TriggerAction();
        Assert.Equal(to, data.Value);
    }

    [Fact]
    public void TwoQuickClicksAreADoubleClick()
    {
        var counter = new Counter();
        var area = stage.Add("Area", "center", new PressArea(), counter, new TriggerOnDoubleClick());
        stage.Seconds(1);
        foreach (var (wait, fired) in new[] { (0.0, 0), (.4, 1), (.2, 1), (.6, 1), (.2, 2) })
        {
            stage.Seconds(wait);
            stage.Devices.Click(area.Rect().ToScreen(area.Rect().Rect.Center));
            stage.Frames(2);
            Assert.Equal(fired, counter.Count);
        }
    }

    [Fact]
    public void ControlsWaitBeforeTheyCanBeUsed()
    {
        var forgets = stage.Add("Forgets", "center", new Image(), new Button(), new ButtonActivatorDelayer().With("delaySec", .5f));
        var remembers = stage.Add("Remembers", "center", new Image(), new Button(), new DisableButtonTemporarlyAfterEnable());
        stage.Seconds(.2);
        forgets.Active = remembers.Active = false;
        stage.Seconds(1);
        Assert.False(forgets.Get<Button>()!.Interactable);
        Assert.True(remembers.Get<Button>()!.Interactable);
        forgets.Active = true;
        stage.Seconds(.6);
        Assert.True(forgets.Get<Button>()!.Interactable);
    }

    [Fact]
    public void ACoveredButtonCannotBeClicked()
    {
        var button = stage.Add("Button", "center", new Image(), new Button()).Get<Button>()!;
        Assert.True(button.IsClickableAndInteractable());
        var panel = stage.Add("Panel", "fill", new UICanvas { SortsAlone = true, SortingOrder = 5 }, new Image());
        Assert.False(button.IsClickableAndInteractable());
        button.Get<Image>()!.ReceivesPresses = false;
        Assert.False(button.IsClickableAndInteractable());
        panel.Active = false;
        button.Interactable = false;
        Assert.False(button.IsClickableAndInteractable());
    }

    [Fact]
    public void OfRadioButtonsOneIsChosenOrNone()
    {
        var group = stage.Add("Group", "center");
        var buttons = new ReactiveSelectableButton[3];
        for (var i = 0; i < 3; i++)
        {
            var one = group.AddRect("Button" + i, $"center 50 50 {i * 60 - 60} 0");
            one.AddComponent<Image>();
            one.AddComponent<Button>();
            buttons[i] = one.AddComponent<ReactiveSelectableButton>();
        }
        group.AddComponent<RadioButtonsContainer>();
        stage.Frames();
        stage.Click(buttons[0].Object);
        stage.Click(buttons[1].Object);
        Assert.Equal([false, true, false], buttons.Select(x => x.IsSelected.Value));
        stage.Click(buttons[1].Object);
        Assert.DoesNotContain(buttons, x => x.IsSelected.Value);
    }

    sealed class Counter : TriggerableAction
    {
        public int Count { get; private set; }

        public override void Trigger(SceneObject? source) => Count++;
    }
}
