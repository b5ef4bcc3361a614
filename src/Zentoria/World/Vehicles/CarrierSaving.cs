using Zentoria.Interface.SceneLoading;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;
using Zentoria.World.Positions;

namespace Zentoria.World.Vehicles;

/// <summary>Remembers the vehicle while the player rides it. An empty one changes nothing about another.</summary>
public sealed class PlayerCarriedStatusSetter : Component
{
    [Authored] PassengerCarrierSavedDataHolder _carrierSavedData = null!;

    protected override void OnCreated()
    {
        var carrier = GetInParents<PassengerCarrier>()!;
        carrier.Passengers.CountValue.Changes.EndOfFrame().Subscribe(_ =>
        {
            if (carrier.ContainsPlayer()) _carrierSavedData.SetCarrier(carrier.Key);
            else if (_carrierSavedData.CarrierKey == carrier.Key) _carrierSavedData.Leave(carrier.Key, carrier.Transform.Position.ToVector2());
        }).AddTo(this);
    }
}

/// <summary>Puts a player who was last seen on board back there, with the vehicle.</summary>
public sealed class CarrierSpawnerFromSavedData : Component
{
    [Authored] PassengerCarrier _carrier = null!;
    [Authored] CarrierInteractable _relatedInteraction = null!;
    [Authored] GameSceneList _sceneList = null!;
    [Authored] PlayerPositionSavedDataHolder _positionSavedData = null!;
    [Authored] PassengerCarrierSavedDataHolder _carrierData = null!;
    [Authored] SpawnPointVariable _spawnPointVariable = null!;
    [Authored] string _tag = "Player";
    [Authored] bool _delayFrameForInit = false;

    protected override void OnStart()
    {
        if (_delayFrameForInit) Observable.YieldFrame(App.Current.EndOfFrame).Subscribe(_ => Init()).AddTo(this);
        else Init();
    }

    public void Init()
    {
        if (_positionSavedData.IsInitialized()) RefreshPositionFromSavedData();
    }

    public bool IsSavedPositionOk() => !_positionSavedData.IsUnknow() && _sceneList.GetTag(Object.Scene!.Path) == _positionSavedData.SceneTag;

    public void RefreshPositionFromSavedData()
    {
        if (IsSavedPositionOk())
        {
            if (_carrierData.CarrierKey != _carrier.Key) return;
            _carrier.Transform.Position = new Vector3(_positionSavedData.PlayerWordPosition, 0);
            _carrier.Get<DirectionDataContainer>()?.SetDirection(_positionSavedData.Facing);
            _relatedInteraction.Boarding();
        }
        else
        {
            TeleportToSafestPositionIfPossible();
            _carrierData.SetCarrier("");
        }
    }

    public void TeleportToSafestPositionIfPossible()
    {
        if (_spawnPointVariable.IsNotDefined())
            App.Current.Scenes.FindComponents<SpawnPointHandler>().Find(x => x.IsSafe && x is ITag tagged && tagged.Tag == _tag)?.Teleport();
    }
}
