using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World.Components;

namespace Zentoria.World.Things;

/// <summary>Stays with an animal that wanders about on the map.</summary>
public sealed class GoesAlong(TileMap map, MapPlace animal) : Component
{
    protected override void OnFrame() => Transform.Position = new Vector3(map.WhereIs(animal), 0);
}
