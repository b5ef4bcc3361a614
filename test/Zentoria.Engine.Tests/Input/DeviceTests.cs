using System.Numerics;
using R3;
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Input;

namespace Zentoria.Engine.Tests.Input;

public sealed class DeviceTests : IDisposable
{
    readonly App app = new();
    readonly InputSystem input = InputSystem.Instance;
    readonly TestDevices devices = new(InputSystem.Instance);

    public void Dispose() => app.Dispose();

    void Frame(double seconds = 0.1) => app.RunFrame(seconds);

    [Fact]
    public void APressShorterThanAFrameCounts()
    {
        devices.Tap(Key.Space);
        Frame();

        var space = devices.Keyboard[Key.Space];
        Assert.True(space is { WasPressedThisFrame: true, WasReleasedThisFrame: true, IsPressed: false });
        Frame();
        Assert.False(space.WasPressedThisFrame || space.WasReleasedThisFrame);
    }

    [Fact]
    public void AnyKeyIsPressedUntilTheLastOneIsReleased()
    {
        devices.Press(Key.A);
        devices.Press(Key.B);
        Frame();
        devices.Release(Key.A);
        Frame();
        Assert.True(devices.Keyboard.AnyKey.IsPressed);

        devices.Release(Key.B);
        Frame();
        Assert.True(devices.Keyboard.AnyKey is { IsPressed: false, WasReleasedThisFrame: true });
    }

    [Fact]
    public void TypedTextLastsOneFrameAndEndsTheComposition()
    {
        devices.Compose("たべ");
        Frame();
        Assert.Equal(("", "たべ"), (devices.Keyboard.TypedText, devices.Keyboard.Composition.Text));

        devices.Type("食べ");
        Frame();
        Assert.Equal(("食べ", ""), (devices.Keyboard.TypedText, devices.Keyboard.Composition.Text));

        Frame();
        Assert.Equal("", devices.Keyboard.TypedText);
    }

    [Fact]
    public void MouseMovementAddsUpWithinAFrameAndIsGoneInTheNext()
    {
        devices.MoveTo(new Vector2(10, 0));
        devices.MoveTo(new Vector2(10, 5));
        devices.Scroll(new Vector2(0, 1));
        devices.Scroll(new Vector2(0, 2));
        Frame();
        Assert.Equal((new Vector2(10, 5), new Vector2(10, 5), 3f), (devices.Mouse.Position.Value, devices.Mouse.Delta.Value, devices.Mouse.Scroll.Value.Y));

        Frame();
        Assert.Equal((new Vector2(10, 5), Vector2.Zero, Vector2.Zero), (devices.Mouse.Position.Value, devices.Mouse.Delta.Value, devices.Mouse.Scroll.Value));
    }

    [Theory]
    [InlineData(0.1f, 0f, false)]
    [InlineData(0.95f, 1f, true)]
    [InlineData(0.3f, 0.21875f, false)]
    public void AStickHasADeadZoneAndFourSides(float push, float expected, bool pressed)
    {
        var pad = devices.Connect(new Gamepad());
        devices.Push(pad.LeftStick, new Vector2(0, -push));
        Frame();

        Assert.Equal(-expected, pad.LeftStick.Value.Y, 4);
        Assert.Equal((pressed, false), (pad.LeftStick.Down.IsPressed, pad.LeftStick.Up.IsPressed));
    }

    [Fact]
    public void TheSidesOfADirectionalPadAddUp()
    {
        var pad = devices.Connect(new Gamepad());
        devices.Press(pad.Dpad.Up);
        devices.Press(pad.Dpad.Right);
        Frame();
        Assert.Equal(Vector2.Normalize(Vector2.One), pad.Dpad.Value);

        devices.Release(pad.Dpad.Up);
        Frame();
        Assert.Equal(Vector2.UnitX, pad.Dpad.Value);
        Assert.True(pad.Dpad.Right.IsPressed);
    }

    [Fact]
    public void AFingerIsToldApartFromItsTouchToItsEnd()
    {
        var screen = devices.Connect(new Touchscreen());
        devices.Touch(screen, 7, TouchPhase.Began, new Vector2(1, 1));
        devices.Touch(screen, 7, TouchPhase.Moved, new Vector2(2, 1));
        devices.Touch(screen, 9, TouchPhase.Began, new Vector2(5, 5));
        Frame();
        Assert.Equal([TouchPhase.Began, TouchPhase.Began], screen.Touches.Select(x => x.Phase));
        Assert.Equal((7, new Vector2(2, 1), new Vector2(1, 1)),
            (screen.PrimaryTouch.FingerId, screen.PrimaryTouch.Position.Value, screen.PrimaryTouch.StartPosition));

        devices.Touch(screen, 7, TouchPhase.Ended, new Vector2(2, 1));
        Frame();
        Assert.Equal([TouchPhase.Ended, TouchPhase.Stationary], screen.Touches.Select(x => x.Phase));
        Assert.False(screen.PrimaryTouch.Press.IsPressed);

        Frame();
        Assert.Equal([9L], screen.Touches.Select(x => x.FingerId));
    }

    [Fact]
    public void ADisabledDeviceLetsGoAndStaysSilent()
    {
        devices.Press(Key.A);
        Frame();
        devices.Keyboard.Enabled = false;
        devices.Press(Key.B);
        Frame();
        Assert.False(devices.Keyboard[Key.A].IsPressed || devices.Keyboard[Key.B].IsPressed || devices.Keyboard.AnyKey.IsPressed);

        devices.Keyboard.Enabled = true;
        devices.Press(Key.B);
        Frame();
        Assert.True(devices.Keyboard[Key.B].IsPressed);
    }

    [Fact]
    public void DevicesComeAndGoWithNotice()
    {
        var notices = new List<DeviceChangeKind>();
        input.DeviceChanged.Subscribe(change => notices.Add(change.Kind));
        var first = devices.Connect(new XboxGamepad());
        var second = devices.Connect(new XboxGamepad());
        Assert.Equal(("XboxGamepad", "XboxGamepad1"), (first.Name, second.Name));

        input.Disconnect(first);
        Assert.Equal([second], input.Gamepads);
        input.Reconnect(first);
        Assert.Equal(
            [DeviceChangeKind.Added, DeviceChangeKind.Added, DeviceChangeKind.Removed, DeviceChangeKind.Disconnected, DeviceChangeKind.Added,
                DeviceChangeKind.Reconnected],
            notices);
    }

    [Fact]
    public void TheCurrentGamepadIsTheOneUsedLast()
    {
        Assert.Null(input.Gamepad);
        var first = devices.Connect(new Gamepad());
        var second = devices.Connect(new PlayStationGamepad());
        devices.Tap(second.ButtonSouth);
        Frame();
        Assert.Equal(second, input.Gamepad);

        devices.Tap(first.ButtonSouth);
        Frame();
        Assert.Equal(first, input.Gamepad);
        Assert.Equal(0.1, input.Time - second.LastUpdateTime, 5);
    }

    [Fact]
    public void ThePointerFollowsTheDeviceThatWasUsedLast()
    {
        var screen = devices.Connect(new Touchscreen());
        devices.MoveTo(new Vector2(3, 4));
        Frame();
        Assert.Equal((devices.Mouse, new Vector2(3, 4)), (input.Pointer.Device, input.Pointer.Position));

        devices.Touch(screen, 1, TouchPhase.Began, new Vector2(8, 8));
        Frame();
        Assert.Equal((screen, new Vector2(8, 8), true), (input.Pointer.Device, input.Pointer.Position, input.Pointer.WasPressedThisFrame));
    }

    [Fact]
    public void ASteadyFrameAllocatesNothing()
    {
        var pad = devices.Connect(new Gamepad());
        void Play(int i)
        {
            devices.MoveTo(new Vector2(i, i));
            devices.Push(pad.LeftStick, new Vector2(0, 1 - i % 5 * 0.1f));
            devices.Tap(Key.A);
            input.Update(i);
        }
        for (var i = 0; i < 100; i++) Play(i);

        Assert.InRange(Allocations.Of(() =>
        {
            for (var i = 100; i < 1100; i++) Play(i);
        }), 0, 1000);
    }
}
