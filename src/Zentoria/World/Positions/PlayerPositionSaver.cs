using Zentoria.Interface.SceneLoading;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;
using Zentoria.World.Vehicles;

namespace Zentoria.World.Positions;

/// <summary>
/// Remembers where the player walks or rides, once a second at most, and writes it now and then and when the player leaves. While
/// a scene moves the player about, the place is where it began.
/// </summary>
[Requires(typeof(DirectionDataContainer))]
public sealed class PlayerPositionSaver : Component
{
    const double saveRate = 1;
    const double writeRate = 5;

    [Authored] PlayerPositionSavedDataHolder _playerData = null!;
    [Authored] GameSceneList _gameSceneList = null!;
    [Authored] SceneTagSaveData _journey = null!;
    [Authored] bool _autoSave = false;

    double lastSaveTime;
    double lastWriteTime;
    Vector2 lastPosition = new(float.PositiveInfinity);
    string currentSceneTag = "";
    bool isInit;
    bool isHeld;
    PotentialPassenger? passenger;
    DirectionDataContainer direction = null!;

    bool HasMoved => !(Position - lastPosition).IsZero();
    Vector2 Position => (passenger?.CurrentCarrier?.Transform ?? Transform).Position.ToVector2();

    protected override void OnCreated()
    {
        (passenger, direction) = (Get<PotentialPassenger>(), Get<DirectionDataContainer>()!);
        // The last place that was saved is that of the boat, on the water.
        passenger?.OnUnBoardEvent.Subscribe(_ => SavePosition()).AddTo(this);
    }

    protected override void OnStart()
    {
        RefreshSceneTag();
        _playerData.OnDataUnload.Subscribe(_ =>
        {
            SaveLastMove();
            isInit = false;
        }).AddTo(this);
    }

    protected override void OnFrame()
    {
        var now = App.Current.Time.Time;
        if (isHeld || now < lastSaveTime + saveRate) return;
        var writes = _autoSave && now >= lastWriteTime + writeRate;
        // The place where the player has stopped may be noted, but not written yet.
        if (!HasMoved && !(writes && lastWriteTime < lastSaveTime)) return;
        isInit = true;
        SavePosition(writes);
    }

    protected override void OnDisabled() => SaveLastMove();

    public void Hold(bool hold)
    {
        if (isHeld == hold) return;
        if (hold) SavePosition(true);
        isHeld = hold;
        if (!hold) SavePosition(true);
    }

    public void SavePosition() => SavePosition(true);

    public void SavePosition(bool save)
    {
        if (isHeld) return;
        if (currentSceneTag == "") RefreshSceneTag();
        // Another journey may have been opened by now, or while this place was being loaded.
        if (_journey.SceneTag is not "" && _journey.SceneTag != currentSceneTag) return;
        _playerData.UpdatePlayerPosition(Position, currentSceneTag, save, direction.CurrentDirection);
        (lastSaveTime, lastPosition) = (App.Current.Time.Time, Position);
        if (save) lastWriteTime = lastSaveTime;
    }

    void SaveLastMove()
    {
        if (isInit) SavePosition(true);
    }

    void RefreshSceneTag() => currentSceneTag = _gameSceneList.GetTag(Object.Scene!.Path) ?? "";
}
