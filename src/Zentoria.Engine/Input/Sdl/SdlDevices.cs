/*
 * Translates SDL events into PendingInput records and hands them to the InputSystem. Accept takes
 * one event at a time, and EndPoll follows a batch of them to flush what the gamepads still hold
 * back. Keyboard, mouse, pen and touchscreen are one shared object each, while every open gamepad
 * has its own SdlGamepad, found by its SDL id. Window coordinates are converted on the way, so
 * positions and movement have y pointing upwards. Dispose closes the gamepads that are still open.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using Zentoria.Engine.Platform.Windowing;
using static SDL.SDL3;

namespace Zentoria.Engine.Input.Sdl;

/// <summary>
/// Feeds the real devices into the game. All keyboards count as one, and so do all mice; each is there while the system
/// knows of one, or from its first event on.
/// </summary>
sealed unsafe class SdlDevices : IDisposable
{
    readonly GameWindow window;
    readonly InputSystem input;
    readonly Keyboard keyboard = new();
    readonly Mouse mouse = new();
    readonly Pen pen = new();
    readonly Touchscreen touchscreen = new();
    /// <summary>
    /// Open pads by SDL id. The id only lasts for one connection, so a returning pad is recognised
    /// by other means in Plug.
    /// </summary>
    readonly Dictionary<SDL_JoystickID, SdlGamepad> gamepads = [];
    /// <summary>
    /// Devices of pads that were pulled out, kept so that Plug can revive the same object instead
    /// of adding a second one.
    /// </summary>
    readonly List<Gamepad> unplugged = [];

    /// <summary>
    /// Keyboard, mouse and touchscreen join at once if SDL reports them. The pen is not asked for
    /// here and joins with its first event, through Queue.
    /// </summary>
    public SdlDevices(GameWindow window, InputSystem input)
    {
        this.window = window;
        this.input = input;
        input.TextEntry = new SdlTextEntry(window);
        NameKeys();
        if (SDL_HasKeyboard()) input.Add(keyboard);
        if (SDL_HasMouse()) input.Add(mouse);
        using var screens = SDL_GetTouchDevices();
        if (screens?.Count > 0) input.Add(touchscreen);
    }

    public void Accept(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                Press(happened.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                // Finished text also clears the composition, since it replaces what the input
                // method was showing.
                Queue(keyboard, new PendingInput(keyboard) { Text = Marshal.PtrToStringUTF8((nint)happened.text.text), Composition = TextComposition.None });
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                var text = Marshal.PtrToStringUTF8((nint)happened.edit.text) ?? "";
                Queue(keyboard, new PendingInput(keyboard) { Composition = new TextComposition(text, happened.edit.start, happened.edit.length) });
                break;
            case SDL_EventType.SDL_EVENT_KEYMAP_CHANGED:
                NameKeys();
                break;
            case SDL_EventType.SDL_EVENT_KEYBOARD_ADDED or SDL_EventType.SDL_EVENT_KEYBOARD_REMOVED:
                SetPresent(keyboard, SDL_HasKeyboard());
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_ADDED or SDL_EventType.SDL_EVENT_MOUSE_REMOVED:
                SetPresent(mouse, SDL_HasMouse());
                break;
            // Movement is scaled from window units to pixels and its y turned upwards: at a
            // density of 2, (3, 2) becomes (6, -4). The position is queued even without movement,
            // but then marked as an echo, and no delta follows.
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                // A pointer that is somewhere else without having moved was put there by the game.
                var delta = new Vector2(happened.motion.xrel, -happened.motion.yrel) * window.PixelDensity;
                Queue(mouse, new PendingInput(mouse) { Control = mouse.Position, Value = Place(happened.motion.x, happened.motion.y),
                    IsEcho = delta == Vector2.Zero });
                if (delta != Vector2.Zero) Queue(mouse, mouse.Delta, delta);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                // The position goes first, so that the button changes at the place of the click
                // and not at the last known one. A button that ButtonOf does not know leaves only
                // the position.
                Queue(mouse, mouse.Position, Place(happened.button.x, happened.button.y));
                if (ButtonOf(happened.button.Button) is { } button) Queue(mouse, button, happened.button.down);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Queue(mouse, mouse.Scroll, new Vector2(happened.wheel.x, happened.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN: Touch(happened.tfinger, TouchPhase.Began); break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION: Touch(happened.tfinger, TouchPhase.Moved); break;
            case SDL_EventType.SDL_EVENT_FINGER_UP: Touch(happened.tfinger, TouchPhase.Ended); break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED: Touch(happened.tfinger, TouchPhase.Canceled); break;
            case SDL_EventType.SDL_EVENT_PEN_MOTION:
                Queue(pen, pen.Position, Place(happened.pmotion.x, happened.pmotion.y));
                break;
            case SDL_EventType.SDL_EVENT_PEN_DOWN or SDL_EventType.SDL_EVENT_PEN_UP:
                Queue(pen, pen.Position, Place(happened.ptouch.x, happened.ptouch.y));
                Queue(pen, happened.ptouch.eraser ? pen.Eraser : pen.Tip, happened.ptouch.down);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED: Plug(happened.gdevice.which); break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED: Unplug(happened.gdevice.which); break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION:
                Find(happened.gaxis.which)?.Move(happened.gaxis.Axis, happened.gaxis.value);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN or SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                Find(happened.gbutton.which)?.Press(happened.gbutton.Button, happened.gbutton.down);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_UPDATE_COMPLETE:
                Find(happened.gdevice.which)?.Complete();
                break;
        }
    }

    /// <summary>
    /// Covers pads whose changes were not followed by an update-complete event. Completing a pad
    /// twice does no harm, as the second call finds nothing held back and no changed stick.
    /// </summary>
    public void EndPoll()
    {
        foreach (var pad in gamepads.Values) pad.Complete();
    }

    /// <summary>
    /// Only pads still plugged in need closing; Unplug has already closed the others.
    /// </summary>
    public void Dispose()
    {
        foreach (var pad in gamepads.Values) pad.Dispose();
        gamepads.Clear();
    }

    void Press(in SDL_KeyboardEvent happened)
    {
        // Repeats are dropped here because a held key is already down, but not in the next step,
        // so holding a key keeps typing. That step is skipped while text entry is active, as SDL
        // then sends the text in its own events and it would arrive twice.
        if (!happened.repeat && SdlKeys.ToKey(happened.scancode) is not Key.None and var key) Queue(keyboard, keyboard[key], happened.down);
        if (happened.down && !input.TextEntry.IsActive && CharacterOf(happened) is { } text) Queue(keyboard, new PendingInput(keyboard) { Text = text });
    }

    /// <summary>What a key types when no input method stands between it and the game.</summary>
    static string? CharacterOf(in SDL_KeyboardEvent happened)
    {
        // Right Alt is left out on purpose of the check: many layouts reach further characters
        // with it, so it must still type.
        const SDL_Keymod commands = SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_LALT | SDL_Keymod.SDL_KMOD_GUI;
        if ((happened.mod & commands) != 0) return null;
        // The modifiers take part, so Shift with the A key gives "A". Control codes such as
        // Enter's 0x0D, and 0x7F for Delete, give null, as do surrogates, for which the Rune
        // constructor would throw.
        var code = (uint)SDL_GetKeyFromScancode(happened.scancode, happened.mod, false);
        // Codes above the range of characters stand for keys without one.
        return code is > 0x1F and < 0x110000 and not 0x7F && System.Text.Rune.IsValid(code) ? new System.Text.Rune(code).ToString() : null;
    }

    /// <summary>
    /// SDL gives finger positions as fractions of the window from its upper left corner. In a
    /// window of 800 by 600, (0.25, 0.25) becomes (200, 450), counted from the lower left.
    /// </summary>
    void Touch(in SDL_TouchFingerEvent happened, TouchPhase phase)
    {
        var size = window.Size;
        var place = new Vector2(happened.x * size.Width, (1 - happened.y) * size.Height);
        Queue(touchscreen, new PendingInput(touchscreen) { Finger = (long)happened.fingerID, Phase = phase, Value = place });
    }

    void Plug(SDL_JoystickID id)
    {
        // A second report of an open pad must not open it again. A pad that fails to open is left
        // out altogether.
        if (gamepads.ContainsKey(id)) return;
        var native = SDL_OpenGamepad(id);
        if (native == null) return;

        var device = SdlGamepad.CreateDevice(id);
        // Same name and same layout count as the same pad. With two alike unplugged, the one that
        // left first is taken.
        var known = unplugged.Find(before => before.DisplayName == device.DisplayName && before.Layout == device.Layout);
        gamepads[id] = new SdlGamepad(native, known ?? device, input);
        if (known == null)
        {
            input.Add(device);
            return;
        }
        unplugged.Remove(known);
        input.Reconnect(known);
    }

    /// <summary>
    /// Closes the native handle but keeps the device object for a later Plug. An id that was never
    /// opened, or is already gone, is ignored.
    /// </summary>
    void Unplug(SDL_JoystickID id)
    {
        if (!gamepads.Remove(id, out var pad)) return;
        pad.Dispose();
        unplugged.Add(pad.Device);
        input.Disconnect(pad.Device);
    }

    SdlGamepad? Find(SDL_JoystickID id) => gamepads.GetValueOrDefault(id);

    /// <summary>
    /// The caller asks SDL whether any such device is left, so removing one of two keyboards keeps
    /// the shared one present.
    /// </summary>
    void SetPresent(InputDevice device, bool present)
    {
        if (present) input.Add(device);
        else input.Remove(device);
    }

    void Queue(InputDevice device, InputControl control, bool down) => Queue(device, control, new Vector2(down ? 1 : 0, 0));

    void Queue(InputDevice device, InputControl control, Vector2 value) => Queue(device, new PendingInput(device) { Control = control, Value = value });

    /// <summary>
    /// Adding comes before queueing, so that a device SDL never announced is there when its first
    /// input arrives. It happens with every event, so InputSystem.Add must accept a device it
    /// already has.
    /// </summary>
    void Queue(InputDevice device, in PendingInput news)
    {
        input.Add(device);
        input.Queue(news);
    }

    Vector2 Place(float x, float y) => PointerSpace.ToPicture(window.Native, x, y);

    ButtonControl? ButtonOf(SDLButton button) => button switch
    {
        SDLButton.SDL_BUTTON_LEFT => mouse.LeftButton,
        SDLButton.SDL_BUTTON_RIGHT => mouse.RightButton,
        SDLButton.SDL_BUTTON_MIDDLE => mouse.MiddleButton,
        SDLButton.SDL_BUTTON_X1 => mouse.BackButton,
        SDLButton.SDL_BUTTON_X2 => mouse.ForwardButton,
        _ => null,
    };

    /// <summary>
    /// Keys that type characters are called what the player's keyboard layout puts on them, and the row of digits by its digits, also where they need Shift as
    /// in France.
    /// </summary>
    void NameKeys()
    {
        // The scancodes from A to slash also take in keys that type no character; those outside
        // Backquote to Digit0 are skipped. This relies on the order of the Key enum, where Digit0
        // comes after Digit1 to Digit9. An empty name from SDL leaves the former one standing.
        for (var code = SDL_Scancode.SDL_SCANCODE_A; code <= SDL_Scancode.SDL_SCANCODE_SLASH; code++)
        {
            var key = SdlKeys.ToKey(code);
            if (key is < Key.Backquote or > Key.Digit0) continue;
            if (SDL_GetKeyName(SDL_GetKeyFromScancode(code, SDL_Keymod.SDL_KMOD_NONE, key is >= Key.Digit1 and <= Key.Digit0)) is { Length: > 0 } name)
                keyboard[key].DisplayName = name;
        }
    }
}
