using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Engine.Scenes;
using Zentoria.Exams;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Battles.Views;

namespace Zentoria.Tests.Exams;

/// <summary>Whoever forgets much gets on, too.</summary>
public sealed class BattleChanceTests
{
    /// <summary>They search longer than others, and longest for what they do not find.</summary>
    const double slowness = 1.5, slownessWithoutAnswer = 2;

    static BattleData[] Battles => Asset<BattleDataList>("battles/all").Value;

    /// <summary>What one knows is not spread evenly over the questions.</summary>
    [Theory]
    [InlineData(2 / 3d, .6)]
    [InlineData(.6, .4)]
    public void NobodyIsHeldUpForLong(double known, double leastChance)
    {
        using var exam = new ExamGame();
        var hearts = exam.Game.Add("battles/manager").GetAllInChildren<BattleHeartView>(includeInactive: true).Count();
        Assert.All(Battles, battle =>
        {
            var config = battle.TestConfig;
            Assert.InRange(config.InitLife, 1, hearts);
            var chance = Enumerable.Range(0, config.InitLife).Sum(mistakes => Chance(config.WordMaxTestedNumber, mistakes, 1 - known));
            Assert.True(chance >= leastChance, $"{battle.Key}: {chance:0 %} of the tries are won");
        });
    }

    [Fact]
    public void TwoRightAnswersOfThreeWinEveryBattleInItsTime()
    {
        using var exam = new ExamGame();
        foreach (var word in exam.Game.Words.GetValues())
        {
            exam.Game.Reviews.AddNewWord(word.Key, save: false);
            exam.Game.Discoveries.UnlockWord(word.Key, save: false);
        }
        foreach (var form in Asset<UnlockableConjugationFormArrayData>("dictionary-forms/all").Value) exam.Game.Conjugations.Unlock(form, save: false);
        var root = exam.Game.Add("battles/manager");
        exam.Game.Frames(2);
        var (battle, test, timer) = (root.Get<BattleDataContainer>()!, root.Get<TestDataContainer>()!, root.Get<BattleTimer>()!);
        foreach (var data in Battles)
        {
            battle.StartBattle(data);
            battle.StartIntroduction();
            battle.StartTest();
            var (asked, left) = (0, 1f);
            Patience.While(() => battle.BattleStateProp.Value == BattleState.Test, () =>
            {
                var answer = test.CurrentQuestion.Value!.Answer;
                var isKnown = asked++ % 3 != 0;
                Wait(Learner.SecondsFor(answer) * (isKnown ? slowness : slownessWithoutAnswer));
                left = timer.TimeLeftPrc.Value;
                test.AnswerCurrentQuestion(isKnown ? answer.GetFirstAnswer() : "", waitBeforeGoingToNextQuestion: false);
                if (isKnown) Wait(.75);
                else test.GoToNextQuestion();
            });
            Assert.True(battle.HasWon, $"{data.Key}: lost after {asked} of {battle.CurrentTest!.TotalQuestions} questions, with {left:0 %} of the time left");
            battle.FinishBattle();
        }

        void Wait(double seconds)
        {
            for (; seconds > 0; seconds -= .25) exam.Game.App.RunFrame(.25);
        }
    }

    /// <summary>To do exactly so many of them wrong.</summary>
    static double Chance(int questions, int mistakes, double chanceOfMistake) =>
        Enumerable.Range(0, mistakes).Aggregate(Math.Pow(chanceOfMistake, mistakes) * Math.Pow(1 - chanceOfMistake, questions - mistakes), (x, i) => x * (questions - i) / (i + 1));
}
