using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;

namespace Zentoria.Input.Schemes;

/// <summary>Pairs the player with the control scheme of the device in use.</summary>
[Requires(typeof(PlayerInput))]
public sealed class InputSchemeSwitcher : Component
{
    const float dpadPressedSqrMagnitude = .25f;

    [Authored] string _keyboardMouseScheme = ControlSchemes.KeyboardMouse;
    [Authored] string _gamepadScheme = ControlSchemes.Gamepad;
    [Authored] string _touchScheme = ControlSchemes.Touch;
    [Authored] float _gamepadThreshold = .5f;
    [Authored] float _mouseMoveThresholdPixels = 20;
    [Authored] Mode _mode = Mode.Auto;

    PlayerInput playerInput = null!;
    bool isReady;
    bool hasTouchScheme;
    float mouseTravelPixels;

    public enum Mode
    {
        /// <summary>Follows the device in use.</summary>
        Auto,
        KeyboardMouse,
        Gamepad,
    }

    /// <summary>Counts from the next frame on.</summary>
    public Mode CurrentMode
    {
        get => _mode;
        set => _mode = value;
    }

    protected override void OnCreated()
    {
        playerInput = Get<PlayerInput>()!;
        playerInput.NeverSwitchAutomatically = true;
    }

    protected override void OnStart()
    {
        isReady = HasScheme(_keyboardMouseScheme) && HasScheme(_gamepadScheme);
        hasTouchScheme = HasScheme(_touchScheme);
        if (!isReady) Enabled = false;
        else Input.ControlChanged.Subscribe(FollowPress).AddTo(this);
    }

    protected override void OnFrame()
    {
        if (!isReady || !playerInput.IsUserValid) return;
        var current = playerInput.CurrentControlScheme;
        switch (_mode)
        {
            case Mode.Gamepad:
                if ((FindUsedGamepad() ?? Input.Gamepad) is { } chosen && !IsPaired(chosen)) Switch(_gamepadScheme, chosen);
                break;
            case Mode.KeyboardMouse:
                if (current != _keyboardMouseScheme) Switch(_keyboardMouseScheme, Input.Keyboard, Input.Mouse);
                break;
            default:
                FollowDevices(current);
                break;
        }
    }

    static InputSystem Input => InputSystem.Instance;

    /// <summary>Before the actions hear of it, so that the first press on another device already does what it says.</summary>
    void FollowPress(InputControl control)
    {
        if (_mode != Mode.Auto || !playerInput.IsUserValid || control is not ButtonControl { IsPressed: true } || FindUsedTouchscreen() is not null) return;
        if (control.Device is Gamepad pad && IsClearlyUsed(pad) && !IsPaired(pad) && !IsBoundButtonHeld()) Switch(_gamepadScheme, pad);
        else if (control.Device is Keyboard && playerInput.CurrentControlScheme != _keyboardMouseScheme)
            Switch(_keyboardMouseScheme, Input.Keyboard, Input.Mouse);
    }

    void FollowDevices(string current)
    {
        if (FindUsedTouchscreen() is { } screen)
        {
            if (current != _touchScheme) Switch(_touchScheme, screen);
        }
        else if (current != _keyboardMouseScheme && IsKeyboardOrMouseUsed()) Switch(_keyboardMouseScheme, Input.Keyboard, Input.Mouse);
        else if (FindUsedGamepad() is { } gamepad && !IsPaired(gamepad) && !IsBoundButtonHeld()) Switch(_gamepadScheme, gamepad);
    }

    /// <summary>Another pad than before takes over: the first one may have been put away.</summary>
    bool IsPaired(Gamepad gamepad) => playerInput.CurrentControlScheme == _gamepadScheme && playerInput.Devices.Contains(gamepad);

    void Switch(string scheme, InputDevice? first, InputDevice? second = null)
    {
        if (first is null && second is null) return;
        playerInput.SwitchControlScheme(scheme, first is null ? [second!] : second is null ? [first] : [first, second]);
        mouseTravelPixels = 0;
    }

    Touchscreen? FindUsedTouchscreen() => hasTouchScheme && Input.Touchscreen is { } screen && IsUsed(screen.PrimaryTouch.Press) ? screen : null;

    Gamepad? FindUsedGamepad()
    {
        var gamepads = Input.Gamepads;
        for (var i = 0; i < gamepads.Count; i++)
            if (IsClearlyUsed(gamepads[i])) return gamepads[i];
        return null;
    }

    /// <summary>A stick that does not quite rest in the middle says nothing.</summary>
    bool IsClearlyUsed(Gamepad pad) =>
        IsPushed(pad.LeftStick, _gamepadThreshold * _gamepadThreshold)
        || IsPushed(pad.RightStick, _gamepadThreshold * _gamepadThreshold)
        || IsPushed(pad.Dpad, dpadPressedSqrMagnitude)
        || pad.LeftTrigger.Value > _gamepadThreshold
        || pad.RightTrigger.Value > _gamepadThreshold
        || IsUsed(pad.ButtonSouth) || IsUsed(pad.ButtonEast) || IsUsed(pad.ButtonWest) || IsUsed(pad.ButtonNorth)
        || IsUsed(pad.LeftShoulder) || IsUsed(pad.RightShoulder)
        || IsUsed(pad.Start) || IsUsed(pad.Select)
        || IsUsed(pad.LeftStickPress) || IsUsed(pad.RightStickPress);

    static bool IsPushed(DirectionControl control, float sqrThreshold) => control.Value.LengthSquared() > sqrThreshold;

    /// <summary>A tap may begin and end between two frames.</summary>
    static bool IsUsed(ButtonControl button) => button.IsPressed || button.WasPressedThisFrame;

    /// <summary>A mouse counts once it moved far enough without a rest: a nudge of the table does not.</summary>
    bool IsKeyboardOrMouseUsed()
    {
        if (Input.Keyboard is { } keyboard && IsUsed(keyboard.AnyKey)) return true;
        if (Input.Mouse is not { } mouse) return false;
        if (IsUsed(mouse.LeftButton) || IsUsed(mouse.RightButton) || IsUsed(mouse.MiddleButton)) return true;
        var travel = mouse.Delta.Value.Length();
        mouseTravelPixels = travel > 0 ? mouseTravelPixels + travel : 0;
        return mouseTravelPixels > _mouseMoveThresholdPixels;
    }

    /// <summary>Switching in the middle of a press would leave its action without an end.</summary>
    bool IsBoundButtonHeld()
    {
        foreach (var map in playerInput.Actions!.Maps)
        {
            if (!map.Enabled) continue;
            foreach (var action in map.Actions)
            foreach (var control in action.Controls)
                if (control is ButtonControl { IsPressed: true }) return true;
        }
        return false;
    }

    bool HasScheme(string name) => name != "" && playerInput.Actions?.FindScheme(name) != null;
}
