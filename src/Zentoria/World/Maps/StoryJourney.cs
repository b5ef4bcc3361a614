using System.Globalization;
using Zentoria.Engine.World;
using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Talks;
using Zentoria.World.Positions;

namespace Zentoria.World.Maps;

/// <summary>
/// Takes the player where a talk leads to, there to the spot for those who come from here; or back to where they were:
/// <c>go takamatsu 50.4 -20.8</c>.
/// </summary>
[Requires(typeof(SceneTeleporter))]
public sealed class StoryJourney : Component
{
    [Authored] GameSceneList _scenes = null!;
    [Authored] PlayerPositionSavedDataHolder _position = null!;

    protected override void OnCreated() => StoryStarts.Instance.StartWith("go", where =>
    {
        if (where.Split(' ') is [var scene, var x, var y]) Return(scene, new Vector2(float.Parse(x, CultureInfo.InvariantCulture), float.Parse(y, CultureInfo.InvariantCulture)));
        else Go(where, ArrivalIn(where));
    });

    void Return(string scene, Vector2 place)
    {
        // The place is written already and must not change on the way.
        App.Current.Scenes.FindByTag("Player")!.Get<PlayerPositionSaver>()!.Hold(true);
        _position.UpdatePlayerPosition(place, scene, save: true);
        Go(scene, SpawnPointVariable.NoValue);
    }

    void Go(string scene, int spawnPoint)
    {
        var teleporter = Get<SceneTeleporter>()!;
        teleporter.OverrideScene(_scenes.GetScene(scene)!, spawnPoint);
        teleporter.LoadScene();
    }

    int ArrivalIn(string scene)
    {
        var here = Object.Scene!.Path;
        var arrival = $"from{char.ToUpperInvariant(here[0])}{here[1..]}";
        return MapSpots.SpawnPointOf(WorldSystem.Instance.Maps.Load(scene).SpotCalled(arrival) is null ? MapSpots.Start : arrival);
    }
}
