/*
 * Holds the option that turns the resume screen off; Instance takes the object from an AppLocal,
 * which has the factory to make it.
 */
namespace Zentoria.Toolkit.Options;

public sealed class GameResumerScreenOptions
{
    static readonly AppLocal<GameResumerScreenOptions> instance = new(static () => new GameResumerScreenOptions());

    public static GameResumerScreenOptions Instance => instance.Value;

    public readonly BoolOption Disabled = new("gameResumerScreenDisabled2", false);
}
