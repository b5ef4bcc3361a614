using SkiaSharp;
using System.Numerics;
using Xunit;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Input;
using Zentoria.Input.Pointer;
using Zentoria.Input.Schemes;

namespace Zentoria.Tests.Input;

public sealed class PointerTests : IDisposable
{
    readonly InputGame game = new();
    readonly Gamepad pad;

    public PointerTests() => pad = game.Devices.Connect(new XboxGamepad());

    public void Dispose() => game.Dispose();

    OffscreenCursor Cursor => (OffscreenCursor)game.Play.App.Services.Get<ISystemCursor>();

    VirtualMouse VirtualMouse => game.Play.App.Scenes.FindComponent<VirtualMouse>()!;

    void Push(Vector2 direction, double seconds)
    {
        game.Devices.Push(pad.RightStick, direction);
        game.Play.Seconds(seconds);
        game.Devices.Push(pad.RightStick, Vector2.Zero);
        game.Play.Frames(2);
    }

    [Fact]
    public void AStickPointsAndATriggerClicks()
    {
        game.Play.Click("Canvas");
        var toggle = game.Show("ui/toggle").Get<Toggle>()!;
        // From the real pointer, which stands in the middle of the toggle, to the right and back again.
        Push(Vector2.UnitX, .5);
        Assert.False(InputUtils.IsPointerOverUIObject());
        Push(-Vector2.UnitX, .5);
        Assert.InRange(Vector2.Distance(Cursor.Position, toggle.Rect.WorldCenter), 0, 30);
        game.Tap(pad.RightTrigger);
        Assert.True(toggle.IsOn);
        Assert.Equal("", game.ChosenName);

        // The next move takes the choice back, and the trigger no longer clicks.
        game.Tap(pad.Dpad.Up);
        Assert.Equal("Toggle", game.ChosenName);
        game.Tap(pad.RightTrigger);
        Assert.True(toggle.IsOn);
    }

    [Theory]
    [InlineData(3840, 2160, 1800)]
    [InlineData(1280, 1024, 853)]
    public void ThePointerIsAsFastOnEveryScreen(int width, int height, int speed)
    {
        game.Play.Resize(width, height);
        var mouse = new VirtualMouse { CursorSpeed = 900 };
        var one = game.Canvas.AddChild("Mouse");
        one.Active = false;
        one.AddComponent(mouse);
        one.AddComponent<VirtualMouseFixer>();
        one.Active = true;
        Assert.Equal(speed, mouse.CursorSpeed);
        one.DestroyNow();

        var own = VirtualMouse.CursorSpeed;
        VirtualMouseOptions.Instance.CursorSpeedMultiplier.Value = .5f;
        game.Play.Seconds(.3);
        Assert.Equal(own / 2, VirtualMouse.CursorSpeed);
    }

    [Fact]
    public void ThePictureFollowsSizeAndPress()
    {
        game.Play.Frames(2);
        var rest = Cursor.Picture!;
        Assert.Equal(new SKPointI((int)(rest.Width * .06f), (int)(rest.Height * .04f)), Cursor.Hotspot);
        game.Devices.Press(game.Devices.Mouse.LeftButton);
        game.Play.Frames(1);
        Assert.NotSame(rest, Cursor.Picture);
        game.Devices.Release(game.Devices.Mouse.LeftButton);
        game.Play.Frames(1);
        Assert.Same(rest, Cursor.Picture);

        VirtualMouseOptions.Instance.CursorScaleSize.Value = 1.5f;
        game.Play.Seconds(.5);
        VirtualMouseOptions.Instance.CursorScaleSize.Value = 2;
        game.Play.Seconds(.9);
        Assert.Same(rest, Cursor.Picture);
        game.Play.Seconds(.2);
        Assert.InRange(Cursor.Picture!.Width, rest.Width * 2 - 2, rest.Width * 2 + 2);
    }

    [Fact]
    public void AnOptionKeepsThePointerInTheWindow()
    {
        InputOptions.Instance.CursorLockedStatus.Value = (int)InputOptions.CursorLock.Confined;
        Assert.True(Cursor.Confined);
        InputOptions.Instance.CursorLockedStatus.Value = (int)InputOptions.CursorLock.None;
        Assert.False(Cursor.Confined);
    }

    [Fact]
    public void ARestingPointerHidesWhereThePlayerWantsIt()
    {
        game.Devices.MoveTo(new Vector2(300));
        game.Play.Seconds(8);
        Assert.True(Cursor.Visible);
        InputOptions.Instance.HideCursorAfterInactivity.Value = true;
        for (var i = 0; i < 8; i++)
        {
            game.Devices.MoveTo(new Vector2(310 + i * 10));
            game.Play.Seconds(1);
            Assert.True(Cursor.Visible);
        }
        game.Play.Seconds(5);
        Assert.False(Cursor.Visible);
        game.Devices.MoveTo(new Vector2(500));
        game.Play.Frames(2);
        Assert.True(Cursor.Visible);
    }

    [Fact]
    public void OnlyWhoPointsWithAStickIsTakenBackToTheGamepad()
    {
        // Too weak a push for the scheme itself.
        var nudge = new Vector2(.3f, 0);
        game.Tap(Key.Z);
        Push(nudge, .5);
        Assert.True(game.Player.IsGamepadCurrentControl());

        game.Play.Click("Canvas");
        game.Play.Seconds(1);
        Assert.Equal("Keyboard&Mouse", game.Player.CurrentControlScheme);

        game.Player.Get<InputSchemeSwitcher>()!.CurrentMode = InputSchemeSwitcher.Mode.KeyboardMouse;
        Push(nudge, .5);
        Assert.Equal("Keyboard&Mouse", game.Player.CurrentControlScheme);
    }
}
