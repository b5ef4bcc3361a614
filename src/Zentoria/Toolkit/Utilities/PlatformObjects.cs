namespace Zentoria.Toolkit.Utilities;

/// <summary>Removes its object where the build or the platform has no use for it.</summary>
public abstract class PlatformObject : Component
{
    protected abstract bool IsWanted { get; }

    /// <summary>At once, so that no other component created with it sees the object.</summary>
    protected virtual bool GoesAtOnce => false;

    protected override void OnCreated()
    {
        if (IsWanted) return;
        if (GoesAtOnce) Object.DestroyNow();
        else Object.Destroy();
    }
}

public sealed class CloudSaveOnlyDisplayer : PlatformObject
{
    protected override bool IsWanted => Utils.IsCloudSaveImplemented;
}

public sealed class DebugObject : PlatformObject
{
    protected override bool IsWanted => Utils.IsDev;
}
