using Zentoria.Engine.World.Components;
using Zentoria.Story.Talks;
using Zentoria.World.Maps;

namespace Zentoria.Minigames.Races;

/// <summary>Begins the races that talks name, such as <c>race raceSteps</c>: the template of that name, through the rings of the map.</summary>
[Requires(typeof(TileMap))]
public sealed class MapRaces : Component
{
    SceneObject? race;

    protected override void OnStart() => StoryStarts.Instance.StartWith("race", Begin);

    /// <summary>Begins a race; one that is running ends.</summary>
    void Begin(string key)
    {
        if (race != null) race.Destroy();
        race = SceneObject.Instantiate(ContentLibrary.Current.Get<Template>("races/" + key), Object);
        race.Get<RaceRings>()!.Lay(
            Get<TileMap>()!.Scene.AllSpots().Select(static x => x.Spot).Where(x => x.Name.StartsWith(key + "/", StringComparison.Ordinal))
                .Select(static x => x.At));
    }
}
