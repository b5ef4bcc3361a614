using System.Globalization;
using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Analytics;
using Zentoria.Toolkit.Clocks;
using Zentoria.Toolkit.Console;

namespace Zentoria.Minigames.Saves;

/// <summary>Keeps the best score at the end of a game, and reports how long it took.</summary>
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

/// <summary>Lets talks begin minigames and races, and ask whether they were found and for scores: <c>game dartfold</c>, <c>score dartfold 650</c>.</summary>
public sealed class TalkMinigames : Component
{
    [Authored] MinigameDataList _minigames = null!;
    [Authored] MinigameSavedDataHolder _savedData = null!;

    protected override void OnCreated()
    {
        StoryStarts.Instance.StartWith("game", Start);
        StoryConditions.Instance.AnswerFor("game", _savedData.IsGameUnlocked);
        StoryConditions.Instance.AnswerFor("gameScore", HasScore);
        _savedData.Changed.EndOfFrame().Subscribe(static _ => StoryConditions.Instance.NotifyChange()).AddTo(this);
    }

    void Start(string key)
    {
        if (_minigames.Get(key) is not { } game)
        {
            StoryStarts.Instance.Start(["race", key]);
            return;
        }
        _savedData.UnlockGame(game, save: true);
        _savedData.MarkGameAsPlayed(key);
        AdditionalSceneLoader.Instance.LoadAdditionalScene(game.ScenePath, transitionIn: true, transitionOut: true);
    }

    /// <param name="wanted">A minigame and the least score.</param>
    bool HasScore(string wanted)
    {
        var words = wanted.Split(' ');
        return _savedData.HasPlayedGame(words[0]) && _savedData.GetBestScore(words[0]) >= int.Parse(words[1], CultureInfo.InvariantCulture);
    }
}

public sealed class StartMinigameCommand : ConsoleCommand
{
    [Authored] MinigameDataList _minigames = null!;

    public override string Help => "Start a given minigame.\n" + $"Ex: {CommandWord} key.\n" + $"To check the list of minigames do: {CommandWord} {ListArg}\n";

    public override int Process(string[] args)
    {
        if (args is not [var key, ..]) return ConsoleResult.MissingArgument;
        if (key == ListArg) return ShowList("List of minigames:", _minigames.Value.Select(static x => x.Key));
        if (_minigames.Get(key) is not { } minigame) return ConsoleResult.BadArgument;
        AdditionalSceneLoader.Instance.LoadAdditionalScene(minigame.ScenePath, transitionIn: true, transitionOut: true);
        return ConsoleResult.Done;
    }
}

public sealed class UnlockMinigameCommand : ConsoleCommand
{
    [Authored] MinigameDataList _minigames = null!;
    [Authored] MinigameSavedDataHolder _savedMinigameData = null!;

    public override string Help => "Unlock a given minigame.\n" + $"Ex: {CommandWord} key.\n" + $"To check the list of minigames do: {CommandWord} {ListArg}\n";

    public override int Process(string[] args)
    {
        if (args is not [var key, ..]) return ConsoleResult.MissingArgument;
        if (key == ListArg) return ShowList("List of minigames:", _minigames.Value.Select(static x => x.Key));
        if (_minigames.Get(key) is not { } minigame) return ConsoleResult.BadArgument;
        _savedMinigameData.UnlockGame(minigame, save: true);
        return ConsoleResult.Done;
    }
}
