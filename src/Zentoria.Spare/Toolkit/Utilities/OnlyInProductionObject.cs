namespace Zentoria.Toolkit.Utilities;

public sealed class OnlyInProductionObject : PlatformObject
{
    protected override bool IsWanted => Utils.IsProd;
}
