namespace Zentoria.Toolkit.Utilities;

public sealed class BetaOnlyObject : PlatformObject
{
    protected override bool IsWanted => Utils.IsBeta;
}

public sealed class NonBetaOnlyDisplayer : PlatformObject
{
    protected override bool IsWanted => !Utils.IsBeta;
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
