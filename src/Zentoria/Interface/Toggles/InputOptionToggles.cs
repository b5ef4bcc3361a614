using Zentoria.Input.Schemes;
using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Toggles;

public sealed class AlwaysUseVirtualKeyboardOptionToggle : OptionToggle
{
    protected override BoolOption Option => InputOptions.Instance.AlwaysUseVirtualKeyboard;
}

public sealed class DisplayKeyboardHintOptionToggle : OptionToggle
{
    protected override BoolOption Option => InputOptions.Instance.DisplayKeyboardHints;
}

public sealed class HideCursorAfterInactivityOptionToggle : OptionToggle
{
    protected override BoolOption Option => InputOptions.Instance.HideCursorAfterInactivity;
}

/// <summary>One of the ways to hold the pointer; the others are toggles of their own.</summary>
public sealed class CursorLockModeOptionToggle : ReactiveToggle
{
    [Authored] InputOptions.CursorLock _lock = InputOptions.CursorLock.None;

    protected override ReadOnlyValue<bool> EnableProperty => InputOptions.Instance.CursorLockedStatus.Property.Map(x => x == (int)_lock);

    protected override void SetEnabled(bool isEnabled)
    {
        if (isEnabled) InputOptions.Instance.CursorLockedStatus.SetValue((int)_lock);
    }
}
