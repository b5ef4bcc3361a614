namespace Zentoria.Toolkit.Utilities;

public sealed class StandaloneOnlyObject : PlatformObject
{
    [Authored] bool _runtime = false;

    protected override bool GoesAtOnce => true;
    protected override bool IsWanted => Utils.IsStandalone(_runtime);
}
