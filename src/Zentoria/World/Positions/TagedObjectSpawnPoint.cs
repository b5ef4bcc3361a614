using Zentoria.Interface.SceneLoading;
using Zentoria.World.Directions;

namespace Zentoria.World.Positions;

/// <summary>Where the tagged object stands when somebody arrived here from another scene.</summary>
public sealed class TagedObjectSpawnPoint : SpawnPointHandler, ITag
{
    [Authored] Direction2D _direction;
    [Authored] SpawnPointVariable _spawnPointIndex = null!;
    [Authored] string _tag = "Player";

    public TagedObjectSpawnPoint() { }

    public TagedObjectSpawnPoint(SpawnPoint spawnPoint, SpawnPointVariable spawnPointIndex, Direction2D direction) : base(spawnPoint) =>
        (_spawnPointIndex, _direction) = (spawnPointIndex, direction);

    public string Tag => _tag;

    protected override void OnStart()
    {
        if (_spawnPointIndex.Value == SpawnPointValue) Teleport();
    }

    public override void Teleport()
    {
        if (App.Current.Scenes.FindByTag(_tag) is not { } target) return;
        target.Get<DirectionDataContainer>()?.SetDirection(_direction);
        target.Transform.Position = Transform.Position;
        target.Get<PlayerPositionSaver>()?.SavePosition();
        _spawnPointIndex.Reset();
    }
}
