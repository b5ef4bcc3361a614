using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Input;
using Zentoria.Exams;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Story.Talks;
using Zentoria.Testing;

namespace Zentoria.Tests.Exams;

/// <summary>Battles as a player sees them.</summary>
public sealed class BattleScreenTests : IDisposable
{
    readonly TestGame game = new("tottoriCafe");

    public void Dispose() => game.Dispose();

    static BattleDataContainer Battle => BattleManager.Instance!.Get<BattleDataContainer>()!;
    static TestDataContainer Test => Battle.Get<TestDataContainer>()!;

    BattleSavedDataHolder Saved => game.App.Services.Get<ContentLibrary>().Get<BattleSavedDataHolder>("saves/battles");

    void Begin(string battle)
    {
        StoryStarts.Instance.Start(["battle", battle]);
        game.Until(() => Battle.BattleStateProp.Value == BattleState.Introduction);
        game.Seconds(1);
    }

    void Choose(bool right)
    {
        var answer = (MultipleChoiceAnswer)Test.CurrentQuestion.Value!.Answer;
        game.Click("Choice" + (Enumerable.Range(0, answer.ChoiceCount).First(x => answer.IsCorrect(x) == right) + 1));
    }

    [Fact]
    public void ABattleIsWonByChoosingRightAnswersAndLostByLeavingIt()
    {
        Begin("firstRival");
        game.Screenshot("battle-introduction");
        game.Click("Start");
        game.Screenshot("battle-question");
        Choose(right: false);
        game.Screenshot("battle-mistake");
        game.Click("Correction/Next");
        while (Battle.BattleStateProp.Value == BattleState.Test)
        {
            Choose(right: true);
            game.Seconds(.6);
        }
        game.Seconds(2);
        game.Screenshot("battle-won");
        Assert.Equal(2, Saved.GetStars("firstRival"));

        game.Click("Retry");
        game.Click("Start");
        game.Tap(Key.Escape);
        game.Seconds(.5);
        game.Click("Popup/Confirm");
        game.Seconds(2);
        Assert.Equal((BattleState.EndDialogue, false), (Battle.BattleStateProp.Value, Battle.HasWon));
        game.Screenshot("battle-lost");
        game.Click("Leave");
        Assert.Null(game.FindOrNone("Seats"));
        Assert.True(StoryConditions.Instance.IsTrue(["won", "firstRival"]));
    }
}
