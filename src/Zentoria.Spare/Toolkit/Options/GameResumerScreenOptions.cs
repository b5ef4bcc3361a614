/*
 * Holds the option that turns the resume screen off, false by default.
 */
namespace Zentoria.Toolkit.Options;

public sealed class GameResumerScreenOptions : AppWide<GameResumerScreenOptions>
{
    public readonly BoolOption Disabled = new("gameResumerScreenDisabled2", false);
}
