using Zentoria.Interface.SceneLoading;
using Zentoria.World.Positions;

namespace Zentoria.Game.Saves;

/// <summary>Gets players out of places that are gone, or that cannot be left any more.</summary>
public sealed partial class SaveIntegrityChecker
{
    void PlayerPositionIntegrity(string slot)
    {
        if (_playerPositionSavedData.ReadData(slot) is null) _playerPositionSavedData.TeleportToSceneAndPosition(slot, "", 0, 0);
    }

    /// <summary>Puts a player whose place is gone into the last place where they completed a quest.</summary>
    void SceneIntegrityCheck(string slot)
    {
        if (_sceneSavedData.ReadData(slot)?.Scene is { Length: > 0 } tag && _gameSceneList.Exists(tag)) return;
        if (_playerPositionSavedData.ReadData(slot)?.S is { Length: > 0 } place && _gameSceneList.Exists(place))
        {
            _sceneSavedData.SetSceneTag(slot, place);
            return;
        }
        var completed = _questSavedData.ReadData(slot)?.C ?? [];
        var last = _locationsData.Value.OrderByDescending(static x => x.PrefectureIndex).ThenBy(static x => x.IndexInPrefecture)
            .FirstOrDefault(x => !x.IsInDevelopment && x.Quests.Any(quest => completed.Contains(quest.Key)));
        if (last is null) _sceneSavedData.WriteWithDefaultValue(slot);
        else _sceneSavedData.SetSceneTag(slot, last.GetMainScene()!.Tag);
    }

    void PassengerCarrierSaveIntegrity(string slot)
    {
        if (_passengerCarrierSavedData.ReadData(slot)?.C is not { Length: > 0 }) return;
        var scene = _sceneSavedData.ReadData(slot)?.Scene;
        if (scene != _ritsurinScene.Tag && scene != _kourakuenScene.Tag && scene != _kurashikiScene.Tag) return;
        _passengerCarrierSavedData.WriteData(slot, new() { C = "" });
        var unknown = PlayerPositionSavedDataHolder.UnknownPosition;
        _playerPositionSavedData.TeleportToSceneAndPosition(slot, scene, unknown.X, unknown.Y);
    }

    /// <summary>Only for saves of earlier versions, in which these places had none.</summary>
    void LeavePlacesWithoutAWayOut(string slot)
    {
        KourakuenPositionIntegrity(slot);
        RoadToKurashiki1PositionIntegrity(slot);
        SandMuseumPositionIntegrity(slot);
    }

    void KourakuenPositionIntegrity(string slot) => LeaveAreas(slot, _kourakuenScene, PlayerPositionSavedDataHolder.UnknownPosition,
        (new(-11, 0), new(-6, -5)), (new(-96, 14), new(-78, -3)));

    void RoadToKurashiki1PositionIntegrity(string slot) => LeaveAreas(slot, _roadToKurashiki1Scene, new(104.5f, -28.75f),
        (new(109, -19.3f), new(131, -37.8f)), (new(94.5f, -32), new(131, -53.5f)));

    void SandMuseumPositionIntegrity(string slot) => LeaveAreas(slot, _sandMuseumScene, new(-3.5f, 110), (new(-12.5f, 130), new(39, 110)));

    void LeaveAreas(string slot, SceneReferenceHolder scene, Vector2 safe, params (Vector2 TopLeft, Vector2 BottomRight)[] areas) =>
        _playerPositionSavedData.TeleportToOtherPositionIfNotSafeArea(scene.Tag, areas, safe.X, safe.Y, slot);
}
