using Zentoria.Toolkit.Utilities;

namespace Zentoria.Toolkit.Platforms;

public sealed class SteamOnlyObject : PlatformObject
{
    protected override bool GoesAtOnce => true;
    protected override bool IsWanted => Utils.IsSteamBuild;
}
