using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.ControlHints;
using Zentoria.Toolkit.Audio;
using Zentoria.World.Interaction;

namespace Zentoria.World.Vehicles;

/// <summary>Heard when the player gets on and off.</summary>
[Requires(typeof(AudioSource))]
public sealed class PlayerCarrierSoundHandler : Component
{
    [Authored] GameSound? _embarkSound = null;

    protected override void OnCreated()
    {
        var source = Get<AudioSource>()!;
        var passengers = GetInParents<PassengerCarrier>()!.Passengers;
        passengers.Added.Select(static x => x.Value).Merge(passengers.Removed.Select(static x => x.Value)).Where(static x => x.IsPlayer).Subscribe(_ =>
        {
            source.Stop();
            _embarkSound?.PlayAudio(source);
        }).AddTo(this);
    }
}

/// <summary>Shows what the player can do on board.</summary>
public sealed class PassengerCarrierPlayerUIEnabler : Component
{
    [Authored] UICanvas _canvas = null!;

    protected override void OnCreated()
    {
        var carrier = GetInParents<PassengerCarrier>()!;
        carrier.Passengers.CountValue.EndOfFrame().Subscribe(_ => _canvas.Object.Active = carrier.ContainsPlayer()).AddTo(this);
    }
}

/// <summary>Lets the player get off; shown wherever there is a place for it. Beside a lamp its key means the lamp.</summary>
[Requires(typeof(ButtonControlMapper))]
public sealed class PassengerDisembarkButton : BasicButton
{
    [Authored] InteractorTargetReactiveVariable _currentTarget = null!;
    [Authored] SceneObject _key = null!;

    DisembarkationSpotSensor sensor = null!;

    protected override void OnCreated()
    {
        sensor = GetInParents<DisembarkationSpotSensor>()!;
        sensor.DetectedSpot.Subscribe(x => Show(x is not null)).AddTo(this);
        _currentTarget.CurrentTarget.Subscribe(x => Get<ButtonControlMapper>()!.Enabled = _key.Active = x is null).AddTo(this);
    }

    public void Show(bool show) => Object.Active = show;

    protected override void ClickAction() => sensor.NearestSpot?.DisembarkAll(sensor.Carrier);
}
