namespace Zentoria.Toolkit.Utilities;

public sealed class MobileOnlyObject : PlatformObject
{
    [Authored] bool _runtime = false;
    [Authored] bool _allowAlsoOnWebGL = false;

    protected override bool GoesAtOnce => true;
    protected override bool IsWanted => Utils.IsMobilePlateform(_runtime) || (_allowAlsoOnWebGL && Utils.IsWebGL(_runtime));
}
