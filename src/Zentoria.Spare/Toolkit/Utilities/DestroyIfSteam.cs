namespace Zentoria.Toolkit.Utilities;

public sealed class DestroyIfSteam : PlatformObject
{
    protected override bool IsWanted => !Utils.IsSteamBuild;
}
