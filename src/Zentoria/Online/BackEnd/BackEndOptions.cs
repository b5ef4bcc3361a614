using Zentoria.Toolkit.Options;

namespace Zentoria.Online.BackEnd;

public sealed class BackEndOptions
{
    static readonly AppLocal<BackEndOptions> instance = new(static () => new BackEndOptions());

    public static BackEndOptions Instance => instance.Value;

    /// <summary>Whether the player wants to be online at all.</summary>
    public readonly BoolOption BackEndIsEnabled = new("backEndServiceEnabled", true);
}
