using SDL;
using static SDL.SDL3;

namespace Zentoria.DeviceHost;

/// <summary>A gamepad that exists only inside this process: it plays a short script, leaves and comes back.</summary>
sealed unsafe class VirtualPad : IDisposable
{
    const ushort microsoft = 0x045E;
    const ushort xbox360 = 0x028E;

    SDL_JoystickID id;
    SDL_Joystick* joystick;

    public void Play(long frame)
    {
        switch (frame)
        {
            case 10: Plug(); break;
            // Shorter than a frame.
            case 20:
                Press(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH, true);
                SDL_UpdateJoysticks();
                Press(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH, false);
                break;
            case 30: Press(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT, true); break;
            case 40:
                Press(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT, false);
                Press(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP, true);
                break;
            case 50:
                SDL_SetJoystickVirtualAxis(joystick, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX, short.MaxValue);
                SDL_SetJoystickVirtualAxis(joystick, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY, short.MinValue);
                break;
            case 70: Unplug(); break;
            case 80: Plug(); break;
        }
    }

    public void Dispose() => Unplug();

    void Press(SDL_GamepadButton button, bool down) => SDL_SetJoystickVirtualButton(joystick, (int)button, down);

    void Plug()
    {
        var description = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc),
            type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            vendor_id = microsoft,
            product_id = xbox360,
            naxes = (ushort)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_COUNT,
            nbuttons = (ushort)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_COUNT,
        };
        id = SDL_AttachVirtualJoystick(&description);
        joystick = SDL_OpenJoystick(id);
    }

    void Unplug()
    {
        if (joystick == null) return;
        SDL_CloseJoystick(joystick);
        SDL_DetachVirtualJoystick(id);
        joystick = null;
    }
}
