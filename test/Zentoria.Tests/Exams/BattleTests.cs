using R3;
using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Engine.Scenes;
using Zentoria.Exams;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Exams.Battles.World;
using Zentoria.Interface.Screens;
using Zentoria.Story.Talks;
using Zentoria.Tests.Dictionary;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Exams;

/// <summary>The game's own battles, fought without their screen being drawn.</summary>
public sealed class BattleTests : IDisposable
{
    readonly ExamGame exam = new();
    readonly SceneObject root;
    readonly List<string> told = [];

    public BattleTests()
    {
        Saved.Load(DictionaryGame.Slot);
        Asset<LostBattlesSavedDataHolder>("saves/lostBattles").Load(DictionaryGame.Slot);
        exam.Game.Reviews.Load(DictionaryGame.Slot);
        root = exam.Game.Add("battles/manager");
        BattleEvents.Instance.OnBattleFinished.Subscribe(x => told.Add($"{(x.Won ? "won" : "lost")} {x.Battle.Key}"));
        exam.Game.Frames(2);
    }

    public void Dispose() => exam.Dispose();

    BattleDataContainer Battle => root.Get<BattleDataContainer>()!;
    TestDataContainer Test => root.Get<TestDataContainer>()!;
    BattleSavedDataHolder Saved => Asset<BattleSavedDataHolder>("saves/battles");
    UIScreen Screen => Asset<UIScreen>("screens/battle");
    BattleState State => Battle.BattleStateProp.Value;

    void Begin()
    {
        StoryStarts.Instance.Start(["battle", "firstRival"]);
        Battle.StartIntroduction();
    }

    void Answer(bool right)
    {
        Test.AnswerCurrentQuestion(right ? Test.CurrentQuestion.Value!.Answer.GetFirstAnswer() : "", waitBeforeGoingToNextQuestion: false);
        if (right) exam.Game.Frames(35);
        else Test.GoToNextQuestion();
    }

    void Play(bool right)
    {
        Battle.StartTest();
        Patience.While(() => State == BattleState.Test, () => Answer(right));
    }

    [Fact]
    public void AVictoryStaysOneThroughALostRematchUntilTheScreenCloses()
    {
        Begin();
        Assert.Equal(8, Battle.CurrentTest!.TotalQuestions);
        Play(right: true);
        Assert.True(Battle.HasWon);
        Assert.Equal(3, Saved.GetStars("firstRival"));
        Battle.RetryCurrrentBattle();
        Play(right: false);
        Assert.False(Battle.HasWon);
        Screen.Close();
        Begin();
        Battle.FinishBattle();
        Assert.Equal(["won firstRival", "lost firstRival"], told);
        Assert.False(Screen.IsInStack.Value);
        Assert.True(StoryConditions.Instance.IsTrue(["won", "firstRival"]));
        Assert.False(StoryConditions.Instance.IsTrue(["begunBattle", "firstRival"]));
    }

    [Fact]
    public void ALongRestBeforeTheLastAnswerTakesNoPoints()
    {
        Begin();
        Battle.StartTest();
        var test = Battle.CurrentTest!;
        while (test.GetUniqueQuestionFinishedCount() < test.TotalQuestions - 1) Answer(right: true);
        var before = test.ScoreSoFar;
        exam.Game.Frames((int)(test.GetDurationSeconds() * .8 * 60));
        Answer(right: true);
        Assert.Equal(before, test.GetScore());
    }

    [Fact]
    public void WhoeverFleesHasLostSoFar()
    {
        Begin();
        Battle.FleeBattle();
        Assert.Equal((BattleState.EndDialogue, false), (State, Battle.HasWon));
        Battle.FinishBattle();
        Assert.Equal(["lost firstRival"], told);
        Assert.True(StoryConditions.Instance.IsTrue(["begun", "firstRival"]));
        Assert.False(StoryConditions.Instance.IsTrue(["won", "firstRival"]));
    }

    [Fact]
    public void TheFourthMistakeEndsTheFirstBattle()
    {
        Begin();
        Battle.StartTest();
        for (var i = 0; i < 3; i++) Answer(right: false);
        Assert.Equal(BattleState.Test, State);
        Answer(right: false);
        Assert.Equal((BattleState.EndDialogue, false), (State, Battle.HasWon));
    }

    [Fact]
    public void WhoeverHasAHeartLeftCanStillWin()
    {
        foreach (var config in Asset<BattleDataList>("battles/all").Value.Select(static x => x.TestConfig).Distinct())
            Assert.True(BattleScoreUtils.GetScoreFromBattle(1, 1, config.WordMaxTestedNumber, config.WordMaxTestedNumber, config.InitLife - 1)
                > 0, config.Name);
    }

    [Fact]
    public void TheClockEndsTheTestButWaitsWhileAnAnswerIsShown()
    {
        Begin();
        Battle.StartTest();
        var seconds = (int)Battle.CurrentTest!.GetDurationSeconds();
        var timer = root.Get<BattleTimer>()!;
        Test.AnswerCurrentQuestion("", waitBeforeGoingToNextQuestion: false);
        exam.Game.Frames(60 * 30);
        Assert.InRange(timer.TimeLeftPrc.Value, 0.99f, 1);
        Test.GoToNextQuestion();
        exam.Game.Frames(60 * (seconds - 2));
        Assert.Equal(BattleState.Test, State);
        exam.Game.Frames(60 * 4);
        Assert.Equal((BattleState.EndDialogue, 1f), (State, timer.TimeLeftPrc.Value));
    }

    [Fact]
    public void WhatIsDueComesFromManyLessons()
    {
        foreach (var word in exam.Game.Words.GetValues()) exam.Game.Reviews.AddNewWord(word.Key, save: false);
        foreach (var battle in Asset<BattleDataList>("battles/all").Value.Where(static x => x.Prefecture > 1))
        {
            var due = BattleTestGenerationUtils.GetWordsForBattle(battle, exam.Game.Words, [], exam.Game.Reviews)
                .Where(x => x.Prefecture != battle.Prefecture).ToArray();
            Assert.All(due.CountBy(static x => (x.Prefecture, x.Group)), static x => Assert.InRange(x.Value, 1, 2));
        }
    }

    [Fact]
    public void EveryBattleCanAskAllItsQuestions()
    {
        foreach (var word in exam.Game.Words.GetValues())
        {
            exam.Game.Reviews.AddNewWord(word.Key, save: false);
            exam.Game.Discoveries.UnlockWord(word.Key, save: false);
        }
        foreach (var form in Asset<UnlockableConjugationFormArrayData>("dictionary-forms/all").Value) exam.Game.Conjugations.Unlock(form, save: false);
        foreach (var battle in Asset<BattleDataList>("battles/all").Value)
        {
            Battle.StartBattle(battle);
            Battle.StartIntroduction();
            Assert.Equal((battle.Key, battle.TestConfig.WordMaxTestedNumber), (battle.Key, Battle.CurrentTest!.TotalQuestions));
        }
    }

    [Fact]
    public void ADamagedFileOfWonBattlesIsKeptBeforeANewOneIsWritten()
    {
        var storage = Zentoria.Save.Storage.SaveStorage.Current;
        storage.WriteFile(DictionaryGame.Slot, "battles.data", "no battles"u8.ToArray());
        var battle = Asset<BattleDataList>("battles/all").Get("father")!;
        Saved.UnlockBattleIfNeeded(DictionaryGame.Slot, battle);
        Assert.True(Saved.IsBattleUnlocked(DictionaryGame.Slot, battle));
        Assert.Contains(storage.ListFiles(DictionaryGame.Slot, ""), static x => x.StartsWith("battles.data.bak", StringComparison.Ordinal));
    }

    [Fact]
    public void TheWorldNoticesTheFirstDefeatAndTheFirstVictory()
    {
        var battle = Asset<BattleDataList>("battles/all").Get("firstRival")!;
        var (defeat, victory, prize) = (new SceneObject("Defeat"), new SceneObject("Victory"), new SceneObject("Prize"));
        var (afterDefeat, afterVictory) = (defeat.AddComponent<Bell>(), victory.AddComponent<Bell>());
        defeat.AddComponent<TriggerAfterBattleFailed>().With("battle", battle).With("battleSavedData", Saved);
        victory.AddComponent<TriggerAfterFirstBattleVictory>().With("battle", battle).With("battleSavedData", Saved);
        victory.AddComponent<ObjectSpawnerRelativeToBattleCompletion>().With("battle", battle).With("battleSavedData", Saved).With("content", prize)
            .With("isActiveAfterCompletion", true);
        foreach (var thing in new[] { defeat, victory, prize }) exam.Game.App.Scenes.Active.Add(thing);
        Assert.False(prize.Active);
        for (var i = 0; i < 2; i++)
        {
            Begin();
            Battle.FleeBattle();
            Battle.FinishBattle();
            exam.Game.Frames(4);
        }
        Assert.Equal((1, 0), (afterDefeat.Rings, afterVictory.Rings));
        Begin();
        Play(right: true);
        Battle.FinishBattle();
        exam.Game.Frames(4);
        Assert.Equal((1, 1, true), (afterDefeat.Rings, afterVictory.Rings, prize.Active));
    }
}
