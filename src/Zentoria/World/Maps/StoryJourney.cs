using Zentoria.Engine.World;
using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Talks;
using Zentoria.World.Positions;

namespace Zentoria.World.Maps;

/// <summary>
/// Takes the player where a talk leads to, there to the spot for those who come from here. From a <c>visit</c> they <c>return</c> to
/// where they stood, also when the game ends in between.
/// </summary>
[Requires(typeof(SceneTeleporter))]
public sealed class StoryJourney : Component
{
    [Authored] GameSceneList _scenes = null!;
    [Authored] PlayerPositionSavedDataHolder _position = null!;

    protected override void OnCreated()
    {
        StoryStarts.Instance.StartWith("go", scene => Go(scene, ArrivalIn(scene)));
        StoryStarts.Instance.StartWith("visit", scene =>
        {
            App.Current.Scenes.FindByTag("Player")!.Get<PlayerPositionSaver>()!.SavePosition();
            _position.IsAway = true;
            Go(scene, ArrivalIn(scene), isVisit: true);
        });
        StoryStarts.Instance.StartWith("return", _ => Go(_position.SceneTag, SpawnPointVariable.NoValue));
    }

    void Go(string scene, int spawnPoint, bool isVisit = false)
    {
        var teleporter = Get<SceneTeleporter>()!;
        teleporter.OverrideScene(_scenes.GetScene(scene)!, spawnPoint, isVisit);
        teleporter.LoadScene();
    }

    int ArrivalIn(string scene)
    {
        var here = Object.Scene!.Path;
        var arrival = $"from{char.ToUpperInvariant(here[0])}{here[1..]}";
        return MapSpots.SpawnPointOf(WorldSystem.Instance.Maps.Load(scene).SpotCalled(arrival) is null ? MapSpots.Start : arrival);
    }
}
