using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.Drawing;
using Zentoria.World.Directions;

namespace Zentoria.World.Vehicles;

/// <summary>Who sits in a vehicle.</summary>
public interface IPassenger
{
    SceneObject Object { get; }

    int SeatIndex { get; }

    DirectionDataContainer? DirectionData { get; }

    void SetSortingLayer(WorldLayer sortingLayerId);

    bool IsPlayer { get; }

    void Board(PassengerCarrier carrier);
}

/// <summary>Somebody who can ride.</summary>
public class PotentialPassenger : Component, IPassenger
{
    [Authored] int _seatIndex = 0;
    [Authored] bool _isPlayer = false;

    readonly Subject<PassengerCarrier> onBoardEvent = new();
    readonly Subject<PassengerCarrier> onUnboardEvent = new();
    WorldLayer defaultLayerId;
    WorldLayer layer;

    public Observable<PassengerCarrier> OnBoardEvent => onBoardEvent;
    public Observable<PassengerCarrier> OnUnBoardEvent => onUnboardEvent;
    public PassengerCarrier? CurrentCarrier { get; private set; }
    public int SeatIndex => _seatIndex;
    public bool IsPlayer => _isPlayer;
    public DirectionDataContainer? DirectionData { get; private set; }

    /// <summary>Found each time, as animals get theirs only later.</summary>
    List<WorldRenderer> Renderers => Object.GetAllInChildren<WorldRenderer>(includeInactive: true);

    protected override void OnCreated()
    {
        DirectionData = Get<DirectionDataContainer>();
        defaultLayerId = layer = Renderers.FirstOrDefault()?.SortingLayer ?? default;
    }

    public void Board(PassengerCarrier carrier)
    {
        onBoardEvent.OnNext(carrier);
        CurrentCarrier = carrier;
    }

    public void Unboard(PassengerCarrier carrier)
    {
        CurrentCarrier = null;
        onUnboardEvent.OnNext(carrier);
    }

    /// <summary>Switched off and on, a renderer finds out whether it is now drawn together with a vehicle.</summary>
    public void SetSortingLayer(WorldLayer sortingLayerId)
    {
        foreach (var renderer in Renderers)
        {
            // The mark of where somebody walks to lies on the ground, and stays there.
            if (renderer.SortingLayer == layer) renderer.SortingLayer = sortingLayerId;
            if (!renderer.Enabled) continue;
            renderer.Enabled = false;
            renderer.Enabled = true;
        }
        layer = sortingLayerId;
    }

    public void RestoreDefaultSortingLayer() => SetSortingLayer(defaultLayerId);
}
