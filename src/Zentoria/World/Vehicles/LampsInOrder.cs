using System.Globalization;
using Zentoria.Engine.Audio;
using Zentoria.Save.Player;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;
using Zentoria.World.Things;

namespace Zentoria.World.Vehicles;

/// <summary>
/// Lights the lamp beside which the player stops with the vehicle. All of them in the right order end an objective; a wrong one
/// puts them out. Those that burn still do so when the player comes back.
/// </summary>
[Requires(typeof(PassengerCarrier)), Requires(typeof(AudioSource))]
public sealed class LampsInOrder : Component
{
    const float stopSec = .25f;
    // A wrong lamp counts only for whoever lets the vehicle rest: one stops for a moment, too, to turn the corner where it stands.
    const float restSec = .6f;
    const float sway = .1f;
    const double flickerSec = .6;
    const float reach = 5.2f;
    // A wrong lamp counts from so near only: the player may just rest on the way past it.
    const float beside = 1.5f;

    [Authored] string[] _lamps = [];
    [Authored] string _objective = "";
    [Authored] Template _light = null!;
    [Authored] GameSound? _rightSound = null;
    [Authored] GameSound? _wrongSound = null;
    [Authored] JsonStringDictionarySavedData _savedTexts = null!;

    readonly List<SceneObject> lights = [];
    PassengerCarrier carrier = null!;
    Vector2 place;
    DirectionDataContainer direction = null!;
    float lainSec;
    float restedSec;
    bool isSettled;

    protected override void OnCreated()
    {
        carrier = Get<PassengerCarrier>()!;
        direction = Get<DirectionDataContainer>()!;
    }

    protected override void OnStart()
    {
        (place, isSettled) = (Transform.Position.ToVector2(), true);
        var burning = StoryConditions.Instance.HasHappened(_objective) ? _lamps.Length : ReadBurning();
        var things = App.Current.Scenes.FindComponents<ObjectInteractable>();
        foreach (var lamp in _lamps.Take(burning))
            if (things.Find(x => x.Object.Name == lamp) is { } found) lights.Add(SceneObject.Instantiate(_light, found.Object));
    }

    int ReadBurning() =>
        int.TryParse(_savedTexts.Get(_objective), NumberStyles.None, CultureInfo.InvariantCulture, out var count) && count < _lamps.Length ? count : 0;

    /// <summary>It has stopped where it lies still, also while the player goes on steering against the bank.</summary>
    protected override void OnFrame()
    {
        if (Transform.Position.ToVector2().DistanceTo(place) > sway) (place, lainSec, restedSec, isSettled) = (Transform.Position.ToVector2(), 0, 0, false);
        if (isSettled) return;
        var (lay, time) = (lainSec, App.Current.Time.DeltaTime);
        lainSec += time;
        restedSec = direction.IsMoving.Value ? 0 : restedSec + time;
        isSettled = restedSec >= restSec;
        if (isSettled || lay < stopSec && lainSec >= stopSec) Stop();
    }

    void Stop()
    {
        if (!carrier.ContainsPlayer() || StoryConditions.Instance.HasHappened(_objective) || FindLamp() is not { } lamp) return;
        if (lamp.Name == _lamps[lights.Count])
        {
            isSettled = true;
            Light(lamp);
        }
        else if (isSettled && IsBeside(lamp) && !BurnsNearer(lamp)) PutOut(lamp);
    }

    /// <summary>Who stops again beside a lamp just lit does not mean the one on the other bank.</summary>
    bool BurnsNearer(SceneObject wrong) =>
        lights.Exists(x => x.Transform.Parent!.Position.ToVector2().DistanceTo(place) < wrong.Transform.Position.ToVector2().DistanceTo(place));

    bool IsBeside(SceneObject lamp)
    {
        var away = Vector2.Abs(lamp.Transform.Position.ToVector2() - Transform.Position.ToVector2());
        return Math.Min(away.X, away.Y) < beside;
    }

    /// <summary>The nearest that does not burn yet, unless one lies beside the next of the poem as well.</summary>
    SceneObject? FindLamp() => App.Current.Scenes.FindComponents<ObjectInteractable>()
        .Where(x => Array.IndexOf(_lamps, x.Object.Name) >= lights.Count && DistanceTo(x) < reach)
        .MinBy(x => (x.Object.Name != _lamps[lights.Count] || !IsBeside(x.Object), DistanceTo(x)))?.Object;

    float DistanceTo(Component lamp) => lamp.Transform.Position.ToVector2().DistanceTo(Transform.Position.ToVector2());

    void Light(SceneObject lamp)
    {
        lights.Add(SceneObject.Instantiate(_light, lamp));
        Remember();
        _rightSound?.PlayAudio(Get<AudioSource>()!);
        if (lights.Count == _lamps.Length) StoryStarts.Instance.Start(["done", _objective]);
    }

    /// <summary>The wrong one flickers, also when none burns yet: one sees that it is a lamp for later.</summary>
    void PutOut(SceneObject wrong)
    {
        var flicker = SceneObject.Instantiate(_light, wrong);
        Observable.Timer(TimeSpan.FromSeconds(flickerSec)).Subscribe(_ => flicker.Destroy()).AddTo(this);
        foreach (var light in lights) light.Destroy();
        lights.Clear();
        Remember();
        _wrongSound?.PlayAudio(Get<AudioSource>()!);
    }

    void Remember() => _savedTexts.Set(_objective, lights.Count.ToString(CultureInfo.InvariantCulture), save: true);
}
