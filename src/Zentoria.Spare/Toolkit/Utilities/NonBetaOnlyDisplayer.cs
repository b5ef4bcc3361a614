namespace Zentoria.Toolkit.Utilities;

public sealed class NonBetaOnlyDisplayer : PlatformObject
{
    protected override bool IsWanted => !Utils.IsBeta;
}
