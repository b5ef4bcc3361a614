namespace Zentoria.Toolkit.Utilities;

/// <summary>Goes on the platforms listed.</summary>
public sealed class ObjectHiderBasedOnPlatform : PlatformObject
{
    [Authored] List<RuntimePlatform> _platformsConcerned = [];

    protected override bool GoesAtOnce => true;
    protected override bool IsWanted => !IsConcerned();

    public bool IsConcerned() => _platformsConcerned.Contains(Utils.RunningPlatform);
}
