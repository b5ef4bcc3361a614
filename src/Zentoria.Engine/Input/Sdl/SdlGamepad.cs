/*
 * Gathers the events of one open gamepad and queues them for its Gamepad device. Move and Press
 * take single changes; triggers and most buttons are queued at once, while stick positions and
 * released sides of the directional pad wait for Complete. Complete must therefore follow each
 * group of changes, or sticks stand still and sides stay pressed. The instance owns the native
 * handle and closes it in Dispose, but the device outlives it and may be given to a new instance.
 */
using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Zentoria.Engine.Input.Sdl;

/// <summary>Puts together what SDL tells of one gamepad piece by piece.</summary>
sealed unsafe class SdlGamepad(SDL_Gamepad* native, Gamepad device, InputSystem input) : IDisposable
{
    /// <summary>
    /// Sides let go since the last Complete, whose release is not queued yet.
    /// </summary>
    readonly List<ButtonControl> releasedSides = [];
    Vector2 leftStick;
    Vector2 rightStick;
    /// <summary>
    /// The stick values last queued, against which Complete finds out whether a stick has moved.
    /// </summary>
    Vector2 sentLeft;
    Vector2 sentRight;

    public Gamepad Device => device;

    /// <summary>
    /// Works from the id alone, without the pad being open. Types other than the Xbox and
    /// PlayStation ones listed become a plain Gamepad.
    /// </summary>
    public static Gamepad CreateDevice(SDL_JoystickID id)
    {
        var name = SDL_GetGamepadNameForID(id);
        return SDL_GetGamepadTypeForID(id) switch
        {
            SDL_GamepadType.SDL_GAMEPAD_TYPE_XBOX360 or SDL_GamepadType.SDL_GAMEPAD_TYPE_XBOXONE => new XboxGamepad(name),
            SDL_GamepadType.SDL_GAMEPAD_TYPE_PS3 or SDL_GamepadType.SDL_GAMEPAD_TYPE_PS4 or SDL_GamepadType.SDL_GAMEPAD_TYPE_PS5 =>
                new PlayStationGamepad(name),
            _ => new Gamepad(name),
        };
    }

    public void Move(SDL_GamepadAxis axis, short value)
    {
        // A short reaches -32768 but only 32767, so the lowest value would give slightly less than
        // -1 without the limit.
        var amount = Math.Max(value / (float)short.MaxValue, -1);
        switch (axis)
        {
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX: leftStick.X = amount; break;
            // SDL counts stick movement downwards as positive, so y is negated to point upwards.
            // Only the field changes here, so that x and y leave together as one value.
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY: leftStick.Y = -amount; break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX: rightStick.X = amount; break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTY: rightStick.Y = -amount; break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER: Queue(device.LeftTrigger, new Vector2(amount, 0)); break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER: Queue(device.RightTrigger, new Vector2(amount, 0)); break;
        }
    }

    public void Press(SDL_GamepadButton button, bool down)
    {
        if (ButtonOf(button) is not { } control) return;
        // Rolling the thumb from one side of the pad to the next must not pass through "nothing pressed".
        if (control.Parent == device.Dpad)
        {
            // Going from up to right in one update queues right as pressed, then up as released in
            // Complete. If the same side is pressed again before Complete, its held release is
            // queued first, or the second press would go unnoticed.
            var waited = releasedSides.Remove(control);
            if (!down)
            {
                releasedSides.Add(control);
                return;
            }
            if (waited) Queue(control, Vector2.Zero);
        }
        Queue(control, new Vector2(down ? 1 : 0, 0));
    }

    /// <summary>Everything the pad had to say at this moment has been said.</summary>
    public void Complete()
    {
        foreach (var side in releasedSides) Queue(side, Vector2.Zero);
        releasedSides.Clear();
        // The assignment inside the call records the value as sent, so an unmoved stick queues
        // nothing next time.
        if (leftStick != sentLeft) Queue(device.LeftStick, sentLeft = leftStick);
        if (rightStick != sentRight) Queue(device.RightStick, sentRight = rightStick);
    }

    public void Dispose() => SDL_CloseGamepad(native);

    void Queue(InputControl control, Vector2 value) => input.Queue(new PendingInput(device) { Control = control, Value = value });

    /// <summary>
    /// Buttons without a control here, such as the guide button, give null and are ignored by
    /// Press.
    /// </summary>
    ButtonControl? ButtonOf(SDL_GamepadButton button) => button switch
    {
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH => device.ButtonSouth,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_EAST => device.ButtonEast,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_WEST => device.ButtonWest,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_NORTH => device.ButtonNorth,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_BACK => device.Select,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_START => device.Start,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_STICK => device.LeftStickPress,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_STICK => device.RightStickPress,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_SHOULDER => device.LeftShoulder,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_SHOULDER => device.RightShoulder,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP => device.Dpad.Up,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_DOWN => device.Dpad.Down,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_LEFT => device.Dpad.Left,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT => device.Dpad.Right,
        _ => null,
    };
}
