using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Input.Schemes;

public sealed class InputOptions : AppWide<InputOptions>
{
    public enum CursorLock { None, Confined }

    public readonly BoolOption DisplayKeyboardHints = new("displayKeyboardHints", false);
    public readonly BoolOption AlwaysUseVirtualKeyboard = new("alwaysUseVirtualKeyboard", false);

    /// <summary>A <see cref="CursorLock"/>.</summary>
    public readonly IntOption CursorLockedStatus = new("cursorLockStatus", (int)CursorLock.None);

    public readonly BoolOption HideCursorAfterInactivity =
        new("hideCursorInactivity", !Utils.IsStandalone(true) || Utils.IsSteamDeck, onlyForThisDevice: true);

    /// <summary>Whether the system's pointer stays inside the window.</summary>
    public static bool ToCursorLockMode(CursorLock cursorLock) => cursorLock == CursorLock.Confined;
}
