using System.Numerics;
using R3;
using Xunit;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Engine.Scenes;
using Zentoria.Input;
using Zentoria.Input.Schemes;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Pause;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Tests.Input;

public sealed class SchemeTests : IDisposable
{
    readonly InputGame game = new();
    readonly Gamepad pad;

    public SchemeTests() => pad = game.Devices.Connect(new XboxGamepad());

    public void Dispose() => game.Dispose();

    string Scheme => game.Player.CurrentControlScheme;

    void Play(Action input)
    {
        input();
        game.Play.Frames(1);
    }

    void ToKeyboard()
    {
        Play(() => game.Devices.Tap(Key.Q));
        Assert.Equal("Keyboard&Mouse", Scheme);
    }

    void ToGamepad()
    {
        Play(() => game.Devices.Tap(pad.ButtonSouth));
        Assert.Equal("Gamepad", Scheme);
    }

    public static TheoryData<string, Action<TestDevices, Gamepad>, bool> UsesOfAPad => new()
    {
        { "a stick at its threshold", (x, pad) => x.Push(pad.LeftStick, new Vector2(.525f, 0)), false },
        { "a stick pushed", (x, pad) => x.Push(pad.LeftStick, new Vector2(.54f, 0)), true },
        { "a trigger at its threshold", (x, pad) => x.Set(pad.RightTrigger, .5f), false },
        { "a trigger pulled", (x, pad) => x.Set(pad.RightTrigger, .51f), true },
        { "the directional pad", (x, pad) => x.Press(pad.Dpad.Up), true },
        { "a tap shorter than a frame", (x, pad) => x.Tap(pad.Select), true },
    };

    [Theory]
    [MemberData(nameof(UsesOfAPad))]
    public void AClearlyUsedPadTakesOver(string use, Action<TestDevices, Gamepad> act, bool takesOver)
    {
        ToKeyboard();
        Play(() => act(game.Devices, pad));
        Assert.True(takesOver == game.Player.IsGamepadCurrentControl(), use);
    }

    [Theory]
    [InlineData(new[] { 10, 0, 10, 0, 10 }, "Gamepad")]
    [InlineData(new[] { 7, 7 }, "Gamepad")]
    [InlineData(new[] { 7, 7, 7 }, "Keyboard&Mouse")]
    public void AMouseMustTravel(int[] pixelsPerFrame, string scheme)
    {
        var at = new Vector2(100);
        Play(() => game.Devices.MoveTo(at));
        ToGamepad();
        foreach (var pixels in pixelsPerFrame)
        {
            at.X += pixels;
            Play(() => { if (pixels > 0) game.Devices.MoveTo(at); });
        }
        Assert.Equal(scheme, Scheme);
    }

    [Fact]
    public void TheFirstPressOnAnotherDeviceAlsoActs()
    {
        var interact = Asset<InputActionReference>("input/actions/interact").Action!;
        interact.Enable();
        var presses = 0;
        using var _ = interact.Performed.Subscribe(_ => presses++);
        ToKeyboard();
        ToGamepad();
        Assert.Equal(1, presses);
        Play(() => game.Devices.Tap(Key.E));
        Assert.Equal(("Keyboard&Mouse", 2), (Scheme, presses));
    }

    [Fact]
    public void AHeldKeyKeepsItsScheme()
    {
        ToKeyboard();
        Asset<InputActionReference>("input/actions/interact").Action!.Enable();
        Play(() => game.Devices.Press(Key.E));
        Play(() => game.Devices.Push(pad.LeftStick, Vector2.UnitX));
        Assert.Equal("Keyboard&Mouse", Scheme);
        Play(() => game.Devices.Release(Key.E));
        Assert.Equal("Gamepad", Scheme);
    }

    [Fact]
    public void AFingerHoldsTheSchemeUntilItLeaves()
    {
        var screen = game.Devices.Connect(new Touchscreen());
        Play(() => game.Devices.Touch(screen, 1, TouchPhase.Began, new Vector2(50)));
        Play(() => game.Devices.Press(pad.ButtonSouth));
        Assert.Equal("Touch", Scheme);
        Play(() => game.Devices.Touch(screen, 1, TouchPhase.Ended, new Vector2(50)));
        Play(() => { });
        Assert.Equal("Gamepad", Scheme);
    }

    [Fact]
    public void AnotherPadTakesThePlaceOfOnePutAway()
    {
        ToGamepad();
        InputSystem.Instance.Disconnect(pad);
        var other = game.Devices.Connect(new PlayStationGamepad());
        Play(() => game.Devices.Tap(other.ButtonSouth));
        Assert.Equal([other], game.Player.Devices);
    }

    [Fact]
    public void AFixedModeIgnoresOtherDevices()
    {
        var switcher = game.Player.Get<InputSchemeSwitcher>()!;
        switcher.CurrentMode = InputSchemeSwitcher.Mode.Gamepad;
        Play(() => game.Devices.Tap(Key.Q));
        Assert.Equal("Gamepad", Scheme);
        switcher.CurrentMode = InputSchemeSwitcher.Mode.KeyboardMouse;
        Play(() => game.Devices.Tap(pad.ButtonSouth));
        Assert.Equal("Keyboard&Mouse", Scheme);
    }

    [Fact]
    public void ActionsWithoutTheSchemesAreLeftAlone()
    {
        var other = new InputActionsAsset([new ControlScheme("Gamepad", "Gamepad")], new InputActionMap("map"));
        var one = new SceneObject("Other");
        one.AddComponent(new PlayerInput { Actions = other });
        var switcher = one.AddComponent<InputSchemeSwitcher>();
        game.Play.App.Scenes.Active.Add(one);
        game.Play.Frames(2);
        Assert.False(switcher.Enabled);
    }

    [Theory]
    [InlineData(true, 1, 1)]
    [InlineData(false, 0, 1)]
    public void APadThatLosesItsConnectionIsNoticed(bool onUnplugged, int afterLoss, int afterReturn)
    {
        var counter = new Counter();
        var one = new SceneObject("Trigger");
        one.AddComponent(counter);
        one.AddComponent(new TriggerOnGamepadUnpluged().With("triggerOnUnpluged", onUnplugged));
        game.Play.App.Scenes.Active.Add(one);
        InputSystem.Instance.Disconnect(pad);
        Assert.Equal(afterLoss, counter.Count);
        InputSystem.Instance.Reconnect(pad);
        Assert.Equal(afterReturn, counter.Count);
    }

    [Fact]
    public void AnyKeyEndsAPause()
    {
        var one = new SceneObject("Resumer");
        one.AddComponent<GameResumerOnAnyKeyboardInput>();
        game.Play.App.Scenes.Active.Add(one);
        GamePauseManager.Instance.PauseGame();
        Play(() => game.Devices.Click(new Vector2(5)));
        Assert.Equal(0, game.Play.App.Time.TimeScale);
        Play(() => game.Devices.Tap(Key.Q));
        Assert.Equal(1, game.Play.App.Time.TimeScale);
    }

    [Theory]
    [InlineData("Gamepad", true)]
    [InlineData("XboxGamepad", true)]
    [InlineData("DualShock4", true)]
    [InlineData("Nintendo Switch Pro Controller", true)]
    [InlineData("Joystick", false)]
    [InlineData("Touchscreen", false)]
    [InlineData("Keyboard", false)]
    [InlineData("", false)]
    public void NamesTellGamepads(string name, bool isGamepad) => Assert.Equal(isGamepad, DeviceNames.IsGamepad(name));

    sealed class Counter : TriggerableAction
    {
        public int Count { get; private set; }

        public override void Trigger(SceneObject? source) => Count++;
    }
}
