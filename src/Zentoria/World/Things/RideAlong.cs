using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World.Maps;

namespace Zentoria.World.Things;

/// <summary>Stays where the map draws something that moves on its own.</summary>
public sealed class RideAlong(Vector2 home, MapMotion motion) : Component
{
    /// <summary>What turns or wanders about is looked at where it lives.</summary>
    public static Vector2 PlaceOf(Vector2 home, MapMotion? motion) =>
        motion is { Kind: MapMotionKind.Moves or MapMotionKind.Drifts or MapMotionKind.Rounds }
            ? MapMotions.At(home, motion, App.Current.Time.Time).At
            : home;

    protected override void OnFrame() => Transform.Position = new Vector3(PlaceOf(home, motion), 0);
}
