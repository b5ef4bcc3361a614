using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World.Maps;

namespace Zentoria.World.Things;

/// <summary>Stays where the map draws something that moves on its own.</summary>
public sealed class RideAlong(Vector2 home, MapMotion motion) : Component
{
    protected override void OnFrame() => Transform.Position = new Vector3(MapMotions.At(home, motion, App.Current.Time.Time).At, 0);
}
