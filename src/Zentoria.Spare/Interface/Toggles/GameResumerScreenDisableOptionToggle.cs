/*
 * Binds an option toggle to the Disabled flag of the game resumer screen's options.
 */
using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Toggles;

public sealed class GameResumerScreenDisableOptionToggle : OptionToggle
{
    protected override BoolOption Option => GameResumerScreenOptions.Instance.Disabled;
}
