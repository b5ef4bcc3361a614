using Zentoria.Toolkit.Utilities;

namespace Zentoria.Game.FrontEnd;

/// <summary>Its object is there where the game can be rated.</summary>
public sealed class AppRatingObjectDisplayer : PlatformObject
{
    public static bool ShouldDisplay => Utils.IsProd && (Utils.IsMobilePlateform(false) || Utils.IsItchioBuild);

    protected override bool IsWanted => ShouldDisplay;
}
