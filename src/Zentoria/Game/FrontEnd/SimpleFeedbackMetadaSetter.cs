using System.Globalization;
using Zentoria.Engine.Platform;
using Zentoria.Interface.Localization;
using Zentoria.Online.BackEnd;
using Zentoria.Online.Surveys;
using Zentoria.Save.Player;
using Zentoria.Story.Quests;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Positions;

namespace Zentoria.Game.FrontEnd;

/// <summary>Answers the questions of a survey that the game can answer itself: where the player stands, and on what machine.</summary>
public sealed class SimpleFeedbackMetadaSetter : Component
{
    [Authored] QuestSaveDataHolder _questSavedData = null!;
    [Authored] GameDurationSavedDataHolder _gameDuration = null!;
    [Authored] PlayerPositionSavedDataHolder _playerPosition = null!;
    [Authored] PlayerIdSavedData _playerId = null!;
    [Authored] LanguageVariable _currentLanguage = null!;

    protected override void OnEnabled()
    {
        var survey = GetInParents<SurveyDataContainer>()!;
        var (place, system) = (_playerPosition.PlayerWordPosition, App.Current.Services.Get<ISystemInfo>());
        survey.AnswerQuestion("Quest", $"{_questSavedData.CurrentQuest.Value?.Key ?? "null"}_{_questSavedData.CurrentObjective.Value?.Key ?? "null"}");
        survey.AnswerQuestion("Version", Utils.ApplicationVersion);
        survey.AnswerQuestion("Position",
            _playerPosition.IsUnknow() ? "null" : string.Create(CultureInfo.InvariantCulture, $"({place.X:0.00}, {place.Y:0.00})"));
        survey.AnswerQuestion("Scene", string.Join(',', App.Current.Scenes.Loaded.Select(static x => x.Path)));
        survey.AnswerQuestion("PlayerId", _playerId.Id);
        survey.AnswerQuestion("Playtime", _gameDuration.Duration.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture));
        survey.AnswerQuestion("Device", $"{system.OperatingSystem}|{system.DeviceModel}");
        survey.AnswerQuestion("IsBeta", Utils.IsBeta.ToString());
        survey.AnswerQuestion("Language", _currentLanguage.Value?.Key ?? "");
        survey.AnswerQuestion("BackendId", BackEndManager.Instance.PlayerId);
    }
}
