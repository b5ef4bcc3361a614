using Zentoria.Engine.Audio;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;
using Zentoria.World.Things;

namespace Zentoria.World.Vehicles;

/// <summary>
/// Lights the lamp beside which the player stops with the vehicle. All of them in the right order end an objective; a wrong one
/// puts them out.
/// </summary>
[Requires(typeof(PassengerCarrier)), Requires(typeof(DirectionDataContainer)), Requires(typeof(AudioSource))]
public sealed class LampsInOrder : Component
{
    const double stopSec = .5;
    const float reach = 4.2f;

    [Authored] string[] _lamps = [];
    [Authored] string _objective = "";
    [Authored] Template _light = null!;
    [Authored] GameSound? _rightSound = null;
    [Authored] GameSound? _wrongSound = null;

    readonly List<SceneObject> lights = [];
    PassengerCarrier carrier = null!;

    protected override void OnCreated()
    {
        carrier = Get<PassengerCarrier>()!;
        Get<DirectionDataContainer>()!.IsMoving.Changes.Debounce(TimeSpan.FromSeconds(stopSec)).Where(static isMoving => !isMoving).Subscribe(_ => Stop()).AddTo(this);
    }

    /// <summary>Those of an earlier day burn still.</summary>
    protected override void OnStart()
    {
        if (!StoryConditions.Instance.HasHappened(_objective)) return;
        foreach (var lamp in App.Current.Scenes.FindComponents<ObjectInteractable>().FindAll(x => _lamps.Contains(x.Object.Name))) SceneObject.Instantiate(_light, lamp.Object);
    }

    void Stop()
    {
        if (!carrier.ContainsPlayer() || StoryConditions.Instance.HasHappened(_objective) || FindLamp() is not { } lamp) return;
        if (lamp.Name == _lamps[lights.Count]) Light(lamp);
        else PutOut();
    }

    /// <summary>The nearest that does not burn yet.</summary>
    SceneObject? FindLamp() => App.Current.Scenes.FindComponents<ObjectInteractable>()
        .Where(x => Array.IndexOf(_lamps, x.Object.Name) >= lights.Count && DistanceTo(x) < reach).MinBy(DistanceTo)?.Object;

    float DistanceTo(Component lamp) => lamp.Transform.Position.ToVector2().DistanceTo(Transform.Position.ToVector2());

    void Light(SceneObject lamp)
    {
        lights.Add(SceneObject.Instantiate(_light, lamp));
        _rightSound?.PlayAudio(Get<AudioSource>()!);
        if (lights.Count == _lamps.Length) StoryStarts.Instance.Start(["done", _objective]);
    }

    void PutOut()
    {
        if (lights.Count == 0) return;
        foreach (var light in lights) light.Destroy();
        lights.Clear();
        _wrongSound?.PlayAudio(Get<AudioSource>()!);
    }
}
