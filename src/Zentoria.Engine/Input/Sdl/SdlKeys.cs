/*
 * Translates SDL scancodes, which name places on the keyboard and not characters, into the
 * engine's Key values. ToKey tries the runs of consecutive codes first and then a list of single
 * keys. Since places count, the key right of Tab is Key.Q on a French keyboard too, though it
 * types an A; SdlDevices.NameKeys gives it the name the player sees.
 */
using SDL;

namespace Zentoria.Engine.Input.Sdl;

static class SdlKeys
{
    /// <summary>
    /// Each run needs the Key members in the same order as the scancodes, without gaps. SDL puts 0
    /// after 9, so Digit0 must follow Digit9. Reordering the Key enum would silently shift keys.
    /// </summary>
    static readonly (SDL_Scancode First, SDL_Scancode Last, Key Key)[] ranges =
    [
        (SDL_Scancode.SDL_SCANCODE_A, SDL_Scancode.SDL_SCANCODE_Z, Key.A),
        (SDL_Scancode.SDL_SCANCODE_1, SDL_Scancode.SDL_SCANCODE_0, Key.Digit1),
        (SDL_Scancode.SDL_SCANCODE_F1, SDL_Scancode.SDL_SCANCODE_F12, Key.F1),
        (SDL_Scancode.SDL_SCANCODE_KP_1, SDL_Scancode.SDL_SCANCODE_KP_9, Key.Numpad1),
    ];

    /// <summary>
    /// Gives Key.None for a code in neither place, such as F13. SdlDevices.Press then queues no
    /// key, though the same event may still type a character.
    /// </summary>
    public static Key ToKey(SDL_Scancode code)
    {
        // The distance from the start of the run is added to its first key: the scancode of C lies
        // 2 after A, so it gives Key.A + 2, which is Key.C. Both ends belong to the run.
        foreach (var (first, last, key) in ranges)
            if (code >= first && code <= last) return key + (code - first);

        // Single keys, whose order in either enum does not matter. Two scancodes share
        // Key.Backslash, as keyboards have one or the other in that role. Numpad 0 stands here and
        // not in the run from 1 to 9, so Key.Numpad0 need not follow Key.Numpad9.
        return code switch
        {
            SDL_Scancode.SDL_SCANCODE_SPACE => Key.Space,
            SDL_Scancode.SDL_SCANCODE_RETURN => Key.Enter,
            SDL_Scancode.SDL_SCANCODE_TAB => Key.Tab,
            SDL_Scancode.SDL_SCANCODE_GRAVE => Key.Backquote,
            SDL_Scancode.SDL_SCANCODE_APOSTROPHE => Key.Quote,
            SDL_Scancode.SDL_SCANCODE_SEMICOLON => Key.Semicolon,
            SDL_Scancode.SDL_SCANCODE_COMMA => Key.Comma,
            SDL_Scancode.SDL_SCANCODE_PERIOD => Key.Period,
            SDL_Scancode.SDL_SCANCODE_SLASH => Key.Slash,
            SDL_Scancode.SDL_SCANCODE_BACKSLASH or SDL_Scancode.SDL_SCANCODE_NONUSHASH => Key.Backslash,
            SDL_Scancode.SDL_SCANCODE_LEFTBRACKET => Key.LeftBracket,
            SDL_Scancode.SDL_SCANCODE_RIGHTBRACKET => Key.RightBracket,
            SDL_Scancode.SDL_SCANCODE_MINUS => Key.Minus,
            SDL_Scancode.SDL_SCANCODE_EQUALS => Key.Equals,
            SDL_Scancode.SDL_SCANCODE_LSHIFT => Key.LeftShift,
            SDL_Scancode.SDL_SCANCODE_RSHIFT => Key.RightShift,
            SDL_Scancode.SDL_SCANCODE_LALT => Key.LeftAlt,
            SDL_Scancode.SDL_SCANCODE_RALT => Key.RightAlt,
            SDL_Scancode.SDL_SCANCODE_LCTRL => Key.LeftCtrl,
            SDL_Scancode.SDL_SCANCODE_RCTRL => Key.RightCtrl,
            SDL_Scancode.SDL_SCANCODE_LGUI => Key.LeftMeta,
            SDL_Scancode.SDL_SCANCODE_RGUI => Key.RightMeta,
            SDL_Scancode.SDL_SCANCODE_APPLICATION => Key.ContextMenu,
            SDL_Scancode.SDL_SCANCODE_ESCAPE => Key.Escape,
            SDL_Scancode.SDL_SCANCODE_LEFT => Key.LeftArrow,
            SDL_Scancode.SDL_SCANCODE_RIGHT => Key.RightArrow,
            SDL_Scancode.SDL_SCANCODE_UP => Key.UpArrow,
            SDL_Scancode.SDL_SCANCODE_DOWN => Key.DownArrow,
            SDL_Scancode.SDL_SCANCODE_BACKSPACE => Key.Backspace,
            SDL_Scancode.SDL_SCANCODE_PAGEDOWN => Key.PageDown,
            SDL_Scancode.SDL_SCANCODE_PAGEUP => Key.PageUp,
            SDL_Scancode.SDL_SCANCODE_HOME => Key.Home,
            SDL_Scancode.SDL_SCANCODE_END => Key.End,
            SDL_Scancode.SDL_SCANCODE_INSERT => Key.Insert,
            SDL_Scancode.SDL_SCANCODE_DELETE => Key.Delete,
            SDL_Scancode.SDL_SCANCODE_CAPSLOCK => Key.CapsLock,
            SDL_Scancode.SDL_SCANCODE_NUMLOCKCLEAR => Key.NumLock,
            SDL_Scancode.SDL_SCANCODE_PRINTSCREEN => Key.PrintScreen,
            SDL_Scancode.SDL_SCANCODE_SCROLLLOCK => Key.ScrollLock,
            SDL_Scancode.SDL_SCANCODE_PAUSE => Key.Pause,
            SDL_Scancode.SDL_SCANCODE_KP_ENTER => Key.NumpadEnter,
            SDL_Scancode.SDL_SCANCODE_KP_DIVIDE => Key.NumpadDivide,
            SDL_Scancode.SDL_SCANCODE_KP_MULTIPLY => Key.NumpadMultiply,
            SDL_Scancode.SDL_SCANCODE_KP_PLUS => Key.NumpadPlus,
            SDL_Scancode.SDL_SCANCODE_KP_MINUS => Key.NumpadMinus,
            SDL_Scancode.SDL_SCANCODE_KP_PERIOD => Key.NumpadPeriod,
            SDL_Scancode.SDL_SCANCODE_KP_EQUALS => Key.NumpadEquals,
            SDL_Scancode.SDL_SCANCODE_KP_0 => Key.Numpad0,
            _ => Key.None,
        };
    }
}
