namespace Zentoria.Toolkit.Utilities;

public sealed class IOSOnlyObject : PlatformObject
{
    [Authored] bool _runtime = false;

    protected override bool GoesAtOnce => true;
    protected override bool IsWanted => Utils.IsIOS(_runtime);
}
