using Xunit;
using Zentoria.Minigames;
using Zentoria.Minigames.Saves;
using Zentoria.Minigames.Social;
using Zentoria.Online.Leaderboards;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;
using Zentoria.Tests.Dictionary;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Minigames;

public sealed class ScoreTalkTests : IDisposable
{
    readonly DictionaryGame game = new();
    readonly DialogueNodeData usual = new();
    readonly DialogueAndScore[] dialogues = Array.ConvertAll(new[] { 0, 100, 50 }, static x => new DialogueAndScore { MinScore = x, Dialogue = new() });

    public void Dispose() => game.Dispose();

    string Said(DialogueSelectorAccordingToScore selector)
    {
        var said = selector.With("dialogueAndScores", dialogues).With("defaultDialogue", usual).GetDialogue();
        return said == usual ? "usual" : dialogues.Single(x => x.Dialogue == said).MinScore.ToString();
    }

    [Theory]
    [InlineData(-1, "usual", "usual")]
    [InlineData(0, "0", "usual")]
    [InlineData(50, "50", "0")]
    [InlineData(51, "50", "50")]
    [InlineData(1000, "100", "100")]
    public void PeopleSpeakOfTheBestThatWasReached(int score, string ofGame, string ofRanking)
    {
        var (minigame, minigames) = (Asset<MinigameData>("minigames/dartfold"), Asset<MinigameSavedDataHolder>("saves/minigames"));
        var (ranking, rankings) = (Asset<LeaderboardData>("rankings/dartfold"), Asset<BackEndLeaderboardSaveDataHolder>("saves/rankings"));
        minigames.SaveScoreIfBest(minigame.Key, score, isHigherScoreBest: true);
        if (score >= 0) rankings.UpdateScore(ranking, score);
        Assert.Equal(ofGame, Said(new DialogueSelectorAccordingToMinigameScore().With("minigame", minigame).With("minigameSavedData", minigames)));
        Assert.Equal(ofRanking, Said(new DialogueSelectorAccordingToLeaderboardScore().With("leaderboard", ranking).With("savedData", rankings)));
    }

    [Theory]
    [InlineData(481, false)]
    [InlineData(480, true)]
    [InlineData(300, true)]
    public void TalksAskForTheTimeOfARace(int seconds, bool isFast)
    {
        game.Add("managers/story");
        Asset<BackEndLeaderboardSaveDataHolder>("saves/rankings").UpdateScore(Asset<LeaderboardData>("rankings/raceSteps"), seconds);
        Assert.Equal(isFast, StoryConditions.Instance.IsTrue(["score", "raceSteps", "-480"]));
    }
}
