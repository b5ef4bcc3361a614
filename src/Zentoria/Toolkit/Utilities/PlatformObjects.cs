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

public sealed class BetaOnlyObject : PlatformObject
{
    protected override bool IsWanted => Utils.IsBeta;
}

public sealed class NonBetaOnlyDisplayer : PlatformObject
{
    protected override bool IsWanted => !Utils.IsBeta;
}

public sealed class CloudSaveOnlyDisplayer : PlatformObject
{
    protected override bool IsWanted => Utils.IsCloudSaveImplemented;
}

public sealed class DebugObject : PlatformObject
{
    protected override bool IsWanted => Utils.IsDev;
}

public sealed class EditorOnlyObject : PlatformObject
{
    protected override bool IsWanted => Utils.IsEngineEditor(false);
}

public sealed class OnlyInProductionObject : PlatformObject
{
    protected override bool IsWanted => Utils.IsProd;
}

public sealed class DestroyIfSteam : PlatformObject
{
    protected override bool IsWanted => !Utils.IsSteamBuild;
}

public sealed class HideObjectInIOSProduction : PlatformObject
{
    [Authored] bool _runtime = false;

    protected override bool IsWanted => !(Utils.IsIOS(_runtime) && Utils.IsProd);
}

public sealed class IOSOnlyObject : PlatformObject
{
    [Authored] bool _runtime = false;

    protected override bool GoesAtOnce => true;
    protected override bool IsWanted => Utils.IsIOS(_runtime);
}

public sealed class MobileOnlyObject : PlatformObject
{
    [Authored] bool _runtime = false;
    [Authored] bool _allowAlsoOnWebGL = false;

    protected override bool GoesAtOnce => true;
    protected override bool IsWanted => Utils.IsMobilePlateform(_runtime) || (_allowAlsoOnWebGL && Utils.IsWebGL(_runtime));
}

public sealed class NotMobileObject : PlatformObject
{
    [Authored] bool _runtime = false;

    protected override bool GoesAtOnce => true;
    protected override bool IsWanted => !Utils.IsMobilePlateform(_runtime);
}

public sealed class StandaloneOnlyObject : PlatformObject
{
    [Authored] bool _runtime = false;

    protected override bool GoesAtOnce => true;
    protected override bool IsWanted => Utils.IsStandalone(_runtime);
}

public enum RuntimePlatform { Windows, Mac, Linux, Android, IOS, WebGL }

/// <summary>Stays only on the platforms listed.</summary>
public sealed class ObjectDisplayerBasedOnPlatform : PlatformObject
{
    [Authored] List<RuntimePlatform> _platformsConcerned = [];

    protected override bool GoesAtOnce => true;
    protected override bool IsWanted => IsConcerned();

    public bool IsConcerned() => _platformsConcerned.Contains(Utils.RunningPlatform);
}

/// <summary>Goes on the platforms listed.</summary>
public sealed class ObjectHiderBasedOnPlatform : PlatformObject
{
    [Authored] List<RuntimePlatform> _platformsConcerned = [];

    protected override bool GoesAtOnce => true;
    protected override bool IsWanted => !IsConcerned();

    public bool IsConcerned() => _platformsConcerned.Contains(Utils.RunningPlatform);
}

public static partial class Utils
{
    public static RuntimePlatform RunningPlatform =>
        IsWindows(true) ? RuntimePlatform.Windows
        : IsMac(true) ? RuntimePlatform.Mac
        : IsAndroid(true) ? RuntimePlatform.Android
        : IsIOS(true) ? RuntimePlatform.IOS
        : IsWebGL(true) ? RuntimePlatform.WebGL
        : RuntimePlatform.Linux;
}
