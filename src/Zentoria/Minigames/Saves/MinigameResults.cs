using Zentoria.Toolkit.Analytics;
using Zentoria.Toolkit.Clocks;

namespace Zentoria.Minigames.Saves;

/// <summary>Keeps the best score at the end of a game.</summary>
public sealed class ScoreSaver : Component
{
    [Authored] MinigameData _minigame = null!;
    [Authored] GameScoreVariable _score = null!;
    [Authored] MinigameSavedDataHolder _minigameSavedData = null!;
    [Authored] MinigameEvents _events = null!;
    [Authored] ZenModeReactiveVariable? _zenMode = null;

    protected override void OnStart() => _events.GameStateProperty.Changes.Where(static x => x == GameState.GameOver).Subscribe(_ =>
    {
        if (_zenMode is not { Value: true }) _minigameSavedData.SaveScoreIfBest(_minigame.Key, _score.Value, _minigame.IsHigherScoreBest);
    }).AddTo(this);
}

/// <summary>Sends a new best score to the ranking beside it.</summary>
[Requires(typeof(IScoreUploader))]
public sealed class MinigameScoreUploader : Component
{
    [Authored] MinigameData _minigame = null!;
    [Authored] MinigameSavedDataHolder _savedData = null!;
    [Authored] MinigameEvents _events = null!;
    [Authored] GameScoreVariable _score = null!;
    [Authored] ZenModeReactiveVariable? _zenMode = null;

    protected override void OnStart() => _events.GameStateProperty.Where(static x => x == GameState.GameOver).Subscribe(_ =>
    {
        if (_zenMode is { Value: true } || _score.Value <= 0 || !_savedData.IsBestScore(_minigame.Key, _score.Value, _minigame.IsHigherScoreBest)) return;
        Get<IScoreUploader>()!.UploadScore(_score.Value);
    }).AddTo(this);
}

public sealed class MinigameDurationLogger : Component
{
    [Authored] MinigameData _minigame = null!;
    [Authored] MinigameEvents _events = null!;
    [Authored] GameClock _clock = null!;

    protected override void OnStart() => _events.GameStateProperty.Changes.Where(static x => x == GameState.GameOver)
        .Subscribe(_ => AnalyticsManager.CurrentPlatform.LogEvent("game_" + _minigame.Key, (long)_clock.ElapsedTimeSeconds)).AddTo(this);
}
