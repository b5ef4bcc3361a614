using System.Globalization;
using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Talks;

namespace Zentoria.Minigames.Saves;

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
