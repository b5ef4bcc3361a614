namespace Zentoria.Toolkit.Utilities;

/// <summary>Stays only on the platforms listed.</summary>
public sealed class ObjectDisplayerBasedOnPlatform : PlatformObject
{
    [Authored] List<RuntimePlatform> _platformsConcerned = [];

    protected override bool GoesAtOnce => true;
    protected override bool IsWanted => IsConcerned();

    public bool IsConcerned() => _platformsConcerned.Contains(Utils.RunningPlatform);
}
