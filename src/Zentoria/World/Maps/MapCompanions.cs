using Zentoria.Engine.World.Components;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;
using Zentoria.World.Following;
using Zentoria.World.Plays;
using Zentoria.World.Vehicles;

namespace Zentoria.World.Maps;

/// <summary>Brings those into a map who go along with the player.</summary>
[Requires(typeof(MapPeople))]
public sealed class MapCompanions : Component
{
    const float near = 3;

    [Authored] CompanionsSavedDataHolder _saved = null!;
    [Authored] SceneObject _player = null!;

    public IEnumerable<SceneObject> People => _saved.Companions.Select(Get<MapPeople>()!.Find);

    protected override void OnStart()
    {
        StoryConditions.Instance.AnswerFor("with", _saved.IsWith);
        foreach (var who in _saved.Companions) Follow(who);
    }

    public void Set(string who, bool isWith)
    {
        _saved.Set(who, isWith);
        if (isWith) Follow(who);
        else Get<MapPeople>()!.Find(who).Get<TargetFollowWalkerAI>()?.Stop();
        StoryConditions.Instance.NotifyChange();
    }

    /// <summary>Stops them while a scene tells everybody where to go.</summary>
    public void Pause(bool isPaused)
    {
        foreach (var who in _saved.Companions)
        {
            var person = Get<MapPeople>()!.Find(who);
            if (isPaused) person.Get<TargetFollowWalkerAI>()!.PauseFollowing();
            else if (person.Get<PotentialPassenger>() is not { CurrentCarrier: not null }) person.Get<TargetFollowWalkerAI>()!.ResumeFollowing();
        }
    }

    /// <summary>Has them follow one behind the other.</summary>
    void Follow(string who)
    {
        var people = Get<MapPeople>()!;
        var ahead = _saved.Companions.TakeWhile(x => x != who).LastOrDefault() is { } other ? people.Find(other) : _player;
        var place = ahead.Transform.Position.ToVector2();
        if (!people.IsHere(who) || people.Find(who).Transform.Position.ToVector2().DistanceTo(place) > near)
            people.Appear(who, place - ahead.Get<DirectionDataContainer>()!.CurrentDirection.ToVector2());
        if (Get<TileMap>()!.Scene.SpotCalled("with/" + who)?.LooksAs is { } look) ChangeLookAction.Dress(people.Find(who), look);
        people.Find(who).Get<TargetFollowWalkerAI>()!.FollowTarget(ahead);
    }
}
