using Zentoria.Interface.SceneLoading;

namespace Zentoria.World.Maps;

/// <summary>A spot that maps have by this name.</summary>
public sealed class MapSpawnPoint : SpawnPoint
{
    [Authored] string _spot = MapSpots.Start;

    public override int SpawnPointValue => MapSpots.SpawnPointOf(_spot);
}
