using Zentoria.Engine.World;
using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Talks;

namespace Zentoria.World.Maps;

/// <summary>Takes the player where a talk leads to, there to the spot for those who come from here.</summary>
[Requires(typeof(SceneTeleporter))]
public sealed class StoryJourney : Component
{
    [Authored] GameSceneList _scenes = null!;

    protected override void OnCreated() => StoryStarts.Instance.StartWith("go", Go);

    void Go(string scene)
    {
        var here = Object.Scene!.Path;
        var arrival = $"from{char.ToUpperInvariant(here[0])}{here[1..]}";
        var spot = WorldSystem.Instance.Maps.Load(scene).SpotCalled(arrival) is null ? MapSpots.Start : arrival;
        var teleporter = Get<SceneTeleporter>()!;
        teleporter.OverrideScene(_scenes.GetScene(scene)!, MapSpots.SpawnPointOf(spot));
        teleporter.LoadScene();
    }
}
