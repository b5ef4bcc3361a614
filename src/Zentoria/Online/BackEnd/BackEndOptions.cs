using Zentoria.Toolkit.Options;

namespace Zentoria.Online.BackEnd;

public sealed class BackEndOptions : AppWide<BackEndOptions>
{
    /// <summary>Whether the player wants to be online at all.</summary>
    public readonly BoolOption BackEndIsEnabled = new("backEndServiceEnabled", true);
}
