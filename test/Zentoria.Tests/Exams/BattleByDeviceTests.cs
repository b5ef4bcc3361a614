using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Words;
using Zentoria.Exams;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Views;
using Zentoria.Interface.Keyboards;
using Zentoria.Story.Talks;
using Zentoria.Tests.Input;

namespace Zentoria.Tests.Exams;

/// <summary>A battle with one kind of device alone: won with a mistake, tried again and lost, left by fleeing.</summary>
public sealed class BattleByDeviceTests : IDisposable
{
    readonly InputGame game = new();

    public void Dispose() => game.Dispose();

    static BattleDataContainer Battle => BattleManager.Instance!.Get<BattleDataContainer>()!;

    void Answer(Hands hands, bool right, Way way)
    {
        var answer = (MultipleChoiceAnswer)Battle.Get<TestDataContainer>()!.CurrentQuestion.Value!.Answer;
        hands.Use(Enumerable.Range(1, answer.ChoiceCount).Select(static x => "Choice" + x)
            .First(x => game.Play.Get<QuestionMultipleAnswerButton>(x).HasCorrectAnswer == right));
        game.Play.Seconds(1.3);
        if (!right)
        {
            game.Play.Screenshot($"battle-{way}");
            hands.Use("Next");
            // Impatient, but that is no answer.
            if (way != Way.Mouse) hands.ConfirmAtOnce();
        }
        // Nobody has read the next one sooner.
        game.Play.Seconds(1);
    }

    void Fight(Hands hands, int mistakes, Way way)
    {
        hands.Use("Ready/Start");
        game.Play.Seconds(.4);
        // Whoever still presses on through the talk has not read the question yet.
        if (way != Way.Mouse) hands.ConfirmAtOnce();
        game.Play.Seconds(.7);
        Patience.While(() => Battle.BattleStateProp.Value == BattleState.Test, () => Answer(hands, right: mistakes-- <= 0, way));
        game.Play.Seconds(1);
    }

    [Theory]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void ABattleIsWonLostAndFled(Way way)
    {
        game.Show("battles/manager");
        var hands = new Hands(game, way);
        StoryStarts.Instance.Start(["battle", "firstRival"]);
        game.Play.Until(() => Battle.BattleStateProp.Value == BattleState.Introduction);
        game.Play.Seconds(.5);

        Fight(hands, mistakes: 1, way);
        Assert.Equal((true, 2), (Battle.HasWon, Battle.CurrentTest!.GetStars()));
        hands.Use("Retry");
        game.Play.Seconds(.3);
        Fight(hands, mistakes: 5, way);
        Assert.Equal((BattleState.EndDialogue, false), (Battle.BattleStateProp.Value, Battle.HasWon));
        hands.Use("Retry");
        game.Play.Seconds(.3);
        hands.Use("Flee");
        game.Play.Seconds(1);
        Assert.False(Battle.IsRunning);
    }

    [Theory]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Gamepad)]
    public void AnAnswerIsWrittenWithoutAKeyboard(Way way)
    {
        foreach (var word in Asset<JapaneseWordDictionary>("dictionary/words").GetValues())
            Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord(word.Key, save: false);
        foreach (var form in Asset<UnlockableConjugationFormArrayData>("dictionary-forms/all").Value)
            Asset<ConjugationSaveDataHolder>("dictionary-saves/conjugations").Unlock(form, save: false);
        game.Show("battles/manager");
        var hands = new Hands(game, way);
        StoryStarts.Instance.Start(["battle", "cranes"]);
        game.Play.Until(() => Battle.BattleStateProp.Value == BattleState.Introduction);
        game.Play.Seconds(.5);
        hands.Use("Ready/Start");
        game.Play.Seconds(.5);
        var question = Battle.Get<TestDataContainer>()!.CurrentQuestion.Value!;
        foreach (var kana in question.Answer.GetFirstAnswer())
            hands.Use(game.Play.Find("Keys").GetAllInChildren<KeyboardCharKey>().First(x => x.Value == kana).Object.Name);
        game.Play.Screenshot($"battle-writing-{way}");
        hands.Use("AnswerKeys/Validate");
        Assert.Equal((1, 0), (question.CorrectAnswerCount, question.WrongAnswerCount));
    }
}
