namespace Zentoria.Toolkit.Utilities;

public sealed class NotMobileObject : PlatformObject
{
    [Authored] bool _runtime = false;

    protected override bool GoesAtOnce => true;
    protected override bool IsWanted => !Utils.IsMobilePlateform(_runtime);
}
