namespace Zentoria.Toolkit.Utilities;

public sealed class BetaOnlyObject : PlatformObject
{
    protected override bool IsWanted => Utils.IsBeta;
}
