namespace Zentoria.World.Vehicles;

/// <summary>An object is there only while the player rides, or only while they do not.</summary>
public sealed class PassengerCarrierPlayerRelatedObjectActivator : Component
{
    [Authored] PassengerCarrier[] _carriers = [];
    [Authored] SceneObject _object = null!;
    [Authored] bool _shouldBeActiveIfPlayerIsInside = false;

    protected override void OnStart() => Observable.Merge(_carriers.Select(static x => (Observable<int>)x.Passengers.CountValue)).EndOfFrame()
        .Subscribe(_ => _object.Active = _carriers.Any(static x => x.ContainsPlayer()) == _shouldBeActiveIfPlayerIsInside).AddTo(this);
}
