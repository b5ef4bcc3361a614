using System.Globalization;
using Zentoria.Engine.Audio;
using Zentoria.Save.Player;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Audio;
using Zentoria.World.Things;

namespace Zentoria.World.Vehicles;

/// <summary>
/// The lamps below it are to be lit one after the other. The last one ends an objective; a wrong one puts all of them out. Those that
/// burn still do so when the player comes back.
/// </summary>
[Requires(typeof(AudioSource))]
public sealed class LampsInOrder : Component
{
    const double flickerSec = .6;

    [Authored] string _objective = "";
    [Authored] GameSound? _rightSound = null;
    [Authored] GameSound? _wrongSound = null;
    [Authored] JsonStringDictionarySavedData _savedTexts = null!;

    List<Lamp> lamps = [];
    int burning;

    protected override void OnStart()
    {
        lamps = Object.GetAllInChildren<Lamp>(includeInactive: true);
        burning = StoryConditions.Instance.HasHappened(_objective) ? lamps.Count : ReadBurning();
        foreach (var lamp in lamps.Take(burning)) lamp.Burns = true;
    }

    int ReadBurning() =>
        int.TryParse(_savedTexts.Get(_objective), NumberStyles.None, CultureInfo.InvariantCulture, out var count) && count < lamps.Count ? count : 0;

    public void Light(Lamp lamp)
    {
        lamp.Burns = true;
        var isRight = lamp == lamps[burning];
        if (isRight) burning++;
        else PutOut(lamp);
        _savedTexts.Set(_objective, burning.ToString(CultureInfo.InvariantCulture), save: true);
        (isRight ? _rightSound : _wrongSound)?.PlayAudio(Get<AudioSource>()!);
        if (burning == lamps.Count) StoryStarts.Instance.Start(["done", _objective]);
    }

    /// <summary>The wrong one flickers, also when none burns yet: one sees that it is a lamp for later.</summary>
    void PutOut(Lamp wrong)
    {
        foreach (var lamp in lamps.Take(burning)) lamp.Burns = false;
        burning = 0;
        Observable.Timer(TimeSpan.FromSeconds(flickerSec)).Subscribe(_ => wrong.Burns = false).AddTo(this);
    }
}

/// <summary>Is lit from a boat.</summary>
public sealed class Lamp : WorldInteractable
{
    [Authored] SceneObject _light = null!;

    public bool Burns { get => _light.Active; set => _light.Active = value; }

    public override bool IsReady => !Burns;

    protected override Observable<Unit> Interact()
    {
        GetInParents<LampsInOrder>()!.Light(this);
        return Observable.Return(Unit.Default);
    }
}
