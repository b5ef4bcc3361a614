using Zentoria.Game.Places;
using Zentoria.Interface.Localization;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Texts;
using Zentoria.Save.Cloud;
using Zentoria.Save.Player;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Game.Slots;

/// <summary>When one of the two journeys in conflict was last played.</summary>
public sealed class CloudConflictLastModifiedDateText : BasicText
{
    [Authored] bool _isLocalFiles = false;
    [Authored] GameText _lastModifiedText = new();
    [Authored] BaseCloudSaveData _cloudSaveData = null!;
    [Authored] LanguageVariable _currentLanguage = null!;

    protected override void OnEnabled()
    {
        if (_cloudSaveData.CurrentConflict is not { } conflict) return;
        var date = _isLocalFiles ? conflict.LocalFile.LastEdited : conflict.CloudFile.LastUploaded;
        SetText(_lastModifiedText.ToString().Replace("#VALUE", $"<b>{date.ToLocalizedString(_currentLanguage.Value!, "g")}</b>"));
    }
}

/// <summary>Where one of the two journeys in conflict is, and how long it has lasted.</summary>
public sealed class CloudConflictGameInfoText : BasicText
{
    const string unknownPlace = "??";

    [Authored] bool _isLocalFiles = false;
    [Authored] BaseCloudSaveData _cloudSaveData = null!;
    [Authored] GameDurationSavedDataHolder _playedTimeSavedData = null!;
    [Authored] SceneTagSaveData _sceneSavedData = null!;
    [Authored] LocationDataList _locations = null!;
    [Authored] GameText _gamePlayedTimeText = new();
    [Authored] LanguageVariable _currentLanguage = null!;

    protected override void OnEnabled()
    {
        if (_cloudSaveData.CurrentConflict is not { } conflict) return;
        var slot = conflict.LocalFile.SaveFolder;
        SetText(_isLocalFiles
            ? Describe(_playedTimeSavedData.ReadData(slot), _sceneSavedData.ReadData(slot))
            : Describe(_playedTimeSavedData.ReadDataFromArchive(conflict.CloudArchive), _sceneSavedData.ReadDataFromArchive(conflict.CloudArchive)));
    }

    string Describe(SerializableGameDurationSavedData? time, SerializableSceneTagSaveData? scene)
    {
        if (time is null) return "";
        var place = _locations.GetLocationFromSceneTag(scene?.Scene ?? "")?.GetLocationName(allowSuffix: true) ?? unknownPlace;
        var start = place == "" ? "" : place + ", ";
        return $"{start}{_gamePlayedTimeText} (<b>{TimeSpan.FromSeconds(time.D).ToLocalizedString(_currentLanguage.Value!)}</b>)";
    }
}
