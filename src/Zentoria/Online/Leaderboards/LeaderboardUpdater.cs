using Zentoria.Interface.Colours;
using Zentoria.Interface.Toasts;
using Zentoria.Online.BackEnd;
using Zentoria.Toolkit.Clocks;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Online.Leaderboards;

/// <summary>Takes the scores for one ranking: keeps the best, and sends it once there is a server to hear of it.</summary>
public sealed class LeaderboardUpdater : Component, IScoreUploader
{
    const float messageSeconds = 2;

    [Authored] LeaderboardData _leaderboard = null!;
    [Authored] BackEndLeaderboardSaveDataHolder _leaderboardSavedData = null!;
    [Authored] bool _checkRefreshOnStart = true;
    [Authored] MicroMessageBlueprint _microMessage = null!;
    [Authored] bool _showSuccessMessage = true;
    [Authored] GameText _successMessage = new();
    [Authored] GameColor _successColor = null!;
    [Authored] bool _showErrorMessage = true;
    [Authored] GameText _errorMessage = new();
    [Authored] GameColor _errorColor = null!;
    [Authored] GameText _unknownError = new();

    protected override void OnStart()
    {
        if (_checkRefreshOnStart) _leaderboardSavedData.OnDataLoaded.Subscribe(_ => SendWhatIsLeft()).AddTo(this);
    }

    public void UploadScore(int score) => SendScoreToLeaderboard(score);

    public void SendScoreToLeaderboard(int score)
    {
        _leaderboardSavedData.UpdateScore(_leaderboard, score);
        if (!_leaderboard.IsScoreHighEnoughToBeRegistered(score)) return;
        BackEndManager.Instance.MarkLeaderboardDirty(_leaderboard.Key);
        BackEndManager.Instance.SendLeaderboardScore(_leaderboard, score).Take(1).Subscribe(answer =>
        {
            if (answer is not null) OnUploaded(score);
        }, result =>
        {
            if (result.Exception is { } error) OnFailed(error);
        }).AddTo(this);
    }

    void SendWhatIsLeft()
    {
        if (_leaderboardSavedData.IsScoreDirty(_leaderboard)) SendScoreToLeaderboard(_leaderboardSavedData.GetScore(_leaderboard));
    }

    void OnUploaded(int score)
    {
        // A worse score says nothing about the best one, which may still have to be sent.
        if (score == _leaderboardSavedData.GetScore(_leaderboard)) _leaderboardSavedData.MarkLeaderboardScoreAsDirty(_leaderboard, dirty: false);
        BackEndManager.Instance.MarkLeaderboardDirty(_leaderboard.Key);
        if (_showSuccessMessage) Tell(_successMessage, _successColor);
    }

    void OnFailed(Exception error)
    {
        // Without a network the score waits quietly for the next time.
        if (!_showErrorMessage || error is BackEndCustomError { Code: BackEndErrorCode.NoAnswer }) return;
        var reason = error is BackEndCustomError refusal ? refusal.BackEndError.CodeName : _unknownError;
        Tell(_errorMessage.ToString().Replace("#ERROR", reason, StringComparison.Ordinal), _errorColor);
    }

    void Tell(string text, GameColor color) =>
        MicroMessageManager.Instance?.Create(_microMessage).SetText(text).SetTextColor(color.Color).Show(messageSeconds);
}
