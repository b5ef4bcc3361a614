using Zentoria.Interface.SceneLoading;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;

namespace Zentoria.World.Positions;

/// <summary>Remembers where the player walks, once a second at most, and writes it when the player leaves.</summary>
public sealed class PlayerPositionSaver : Component
{
    const double saveRate = 1;

    [Authored] PlayerPositionSavedDataHolder _playerData = null!;
    [Authored] GameSceneList _gameSceneList = null!;
    [Authored] bool _autoSave = false;

    double lastSaveTime;
    Vector2 lastPosition = new(float.PositiveInfinity);
    string currentSceneTag = "";
    bool isInit;

    bool HasMoved => !(Position - lastPosition).IsZero();
    Vector2 Position => Transform.Position.ToVector2();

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
        if (App.Current.Time.Time < lastSaveTime + saveRate || !HasMoved) return;
        isInit = true;
        SavePosition(_autoSave);
    }

    protected override void OnDisabled() => SaveLastMove();

    public void SavePosition() => SavePosition(true);

    public void SavePosition(bool save)
    {
        if (currentSceneTag == "") RefreshSceneTag();
        _playerData.UpdatePlayerPosition(Position, currentSceneTag, save);
        (lastSaveTime, lastPosition) = (App.Current.Time.Time, Position);
    }

    void SaveLastMove()
    {
        if (isInit && HasMoved) SavePosition(true);
    }

    void RefreshSceneTag() => currentSceneTag = _gameSceneList.GetTag(Object.Scene!.Path) ?? "";
}
