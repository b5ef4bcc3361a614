using System.Numerics;
using R3;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Components;
using Zentoria.Input.Movement;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;
using Zentoria.Toolkit.Variables;

namespace Zentoria.Tests.Input;

public sealed class MovementTests : IDisposable
{
    readonly InputGame game = new();
    readonly Vector2ReactiveVariable direction = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(.3f, .29f, 1, 0)]
    [InlineData(-.1f, -.4f, 0, -1)]
    [InlineData(.3f, .3f, 0, 0)]
    [InlineData(.05f, .02f, 0, 0)]
    public void TheCrossGoesWhereItIsTouched(float x, float y, int right, int up)
    {
        var area = game.Canvas.AddRect("Cross", "center 200 200");
        var cross = new CrossVirtualController().With("touchContainer", area.Rect()).With("direction", direction);
        area.AddComponent<PressArea>();
        area.AddComponent(cross);
        Press(area.Rect().WorldCenter + new Vector2(x, y) * 200);
        Assert.Equal((new Vector2(right, up), true), (direction.Value, cross.IsActive.Value));

        // Hidden under the finger: who walks must hear of the end.
        var last = new Vector2(9);
        using var _ = direction.Property.Changes.Subscribe(heard => last = heard);
        area.Active = false;
        Assert.Equal((Vector2.Zero, false), (last, cross.IsActive.Value));
    }

    [Theory]
    [InlineData(-40, 10, -1, 0)]
    [InlineData(10, 10, 0, 0)]
    [InlineData(3, -5, 0, -1)]
    public void TheJoystickComesToTheFingerAndFollowsIt(int x, int y, int right, int up)
    {
        var area = game.Canvas.AddRect("Area", "center 600 600");
        area.AddComponent<PressArea>();
        var stick = area.AddRect("Joystick", "center 100 100 -150 -150");
        var group = stick.AddComponent<CanvasGroup>();
        area.AddComponent(new JoystickVirtualController().With("joystick", stick.Rect()).With("direction", direction));
        stick.AddComponent<VirtualControllerView>();
        var knob = stick.AddRect("Knob", "center 40 40");
        knob.AddComponent(new JoystickView().With("direction", direction));
        game.Play.Frames(2);
        Assert.Equal(.5f, group.Alpha);
        // As for left-handed people.
        stick.Rect().AnchoredPosition = new(150, -150);
        var rest = stick.Rect().WorldCenter;

        var finger = area.Rect().WorldCenter + new Vector2(100, 50);
        Press(finger);
        game.Devices.MoveTo(finger + new Vector2(x, y));
        game.Play.Frames(1);
        Assert.Equal((new Vector2(right, up), finger, 1f), (direction.Value, stick.Rect().WorldCenter, group.Alpha));
        Assert.Equal(new Vector2(right, up) * 100, knob.Rect().AnchoredPosition);

        game.Devices.Release(game.Devices.Mouse.LeftButton);
        game.Play.Frames(1);
        Assert.Equal((Vector2.Zero, rest), (direction.Value, stick.Rect().WorldCenter));
    }

    /// <summary>The press passes for the second half of a double click; the player went on walking for ever.</summary>
    [Theory]
    [InlineData(VirtualControllerOption.Joystick)]
    [InlineData(VirtualControllerOption.Cross)]
    public void WhoeverSteersRightAfterATapOnSomethingElseStopsWhenLettingGo(int mode)
    {
        var area = game.Canvas.AddRect("Area", "center 600 600");
        area.AddComponent<PressArea>();
        area.AddComponent(mode == VirtualControllerOption.Cross
            ? new CrossVirtualController().With("touchContainer", area.Rect()).With("direction", direction)
            : (Component)new JoystickVirtualController().With("joystick", area.AddRect("Stick").Rect()).With("direction", direction));
        var talk = game.Canvas.AddRect("Talk", "center 600 600");
        talk.AddComponent<PressArea>();
        talk.AddComponent<Button>().Clicked.Subscribe(_ => talk.Active = false);
        var finger = area.Rect().WorldCenter + new Vector2(-100, 50);
        Press(finger);
        game.Devices.Release(game.Devices.Mouse.LeftButton);
        game.Play.Frames(2);
        Assert.False(talk.Active);

        Press(finger);
        game.Devices.MoveTo(finger - new Vector2(60, 0));
        game.Play.Frames(1);
        Assert.Equal(-Vector2.UnitX, direction.Value);
        game.Devices.Release(game.Devices.Mouse.LeftButton);
        game.Play.Frames(1);
        Assert.Equal(Vector2.Zero, direction.Value);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void InAPlaceTheFingerIsInTheMiddleOfTheJoystickWhicheverHandSteers(bool isLeftHanded)
    {
        using var place = new TestGame("tottoriCafe");
        VirtualControllerOption.Instance.ControllerMode.Value = VirtualControllerOption.Joystick;
        AccessibilityOptions.Instance.LeftHandedMode.Value = isLeftHanded;
        place.Seconds(1);
        var stick = place.Find("Stick").Rect();
        var rest = stick.Position;
        var finger = place.Find("Joystick").Rect().WorldCenter;
        place.Devices.MoveTo(finger);
        place.Devices.Press(place.Devices.Mouse.LeftButton);
        place.Frames(2);
        Assert.Equal(0, Vector2.Distance(finger, stick.WorldCenter), .1f);
        place.Devices.Release(place.Devices.Mouse.LeftButton);
        place.Frames(2);
        Assert.Equal(rest, stick.Position);
    }

    [Theory]
    [InlineData(0, true, false)]
    [InlineData(1, false, true)]
    [InlineData(2, false, false)]
    public void OnlyTheChosenControlIsShown(int mode, bool joystick, bool cross)
    {
        SceneObject stick = game.Canvas.AddRect("Stick"), arrows = game.Canvas.AddRect("Arrows");
        game.Canvas.AddComponent(new PhoneControllerModeEnablerView().With("virtualJoystick", stick).With("crossDirectionalPad", arrows));
        VirtualControllerOption.Instance.ControllerMode.Value = mode;
        Assert.Equal((joystick, cross), (stick.Active, arrows.Active));
    }

    [Fact]
    public void ThePlayerWalksByThem()
    {
        using var place = new TestGame("okayama", 1920, 1080);
        VirtualControllerOption.Instance.ControllerMode.Value = VirtualControllerOption.Cross;
        place.Seconds(2);
        var player = place.Find("Player").Transform;
        var before = player.Position;
        place.Devices.MoveTo(place.Find("Cross").Rect().WorldCenter + new Vector2(90, 0));
        place.Devices.Press(place.Devices.Mouse.LeftButton);
        place.Seconds(1);
        Assert.InRange(player.Position.X - before.X, 2, 8);
        Assert.Equal(before.Y, player.Position.Y);
    }

    /// <summary>The mouse rests on the interface, as after a click on a button, or on nothing.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AFingerMeansWhatItTouchesWhereverTheMouseRests(bool isMouseOverStick)
    {
        using var place = new TestGame("okayama", 1920, 1080);
        VirtualControllerOption.Instance.ControllerMode.Value = VirtualControllerOption.Joystick;
        place.Seconds(2);
        var (player, stick, screen) = (place.Find("Player").Transform, place.Find("Stick").Rect().WorldCenter, place.Devices.Connect(new Touchscreen()));
        place.Devices.MoveTo(isMouseOverStick ? stick : new Vector2(1000, 100));
        place.Frames(2);
        var before = player.Position;
        Touch(stick);
        Assert.Equal(before, player.Position);
        Touch(WorldCamera.Current!.WorldToScreen(before.ToVector2() + new Vector2(2, 0)));
        Assert.Equal(2, player.Position.X - before.X, .5);

        void Touch(Vector2 at)
        {
            place.Devices.Touch(screen, 1, TouchPhase.Began, at);
            place.Frames(5);
            place.Devices.Touch(screen, 1, TouchPhase.Ended, at);
            place.Seconds(2);
        }
    }

    void Press(Vector2 place)
    {
        game.Play.Frames(1);
        game.Devices.MoveTo(place);
        game.Devices.Press(game.Devices.Mouse.LeftButton);
        game.Play.Frames(1);
    }
}
