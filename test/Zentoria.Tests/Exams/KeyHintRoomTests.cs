using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Words;
using Zentoria.Exams;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Questions;
using Zentoria.Input.Schemes;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Texts;
using Zentoria.Story.Talks;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Exams;

/// <summary>Whoever wants to see the keys still sees all there is to press, whatever is asked.</summary>
public sealed class KeyHintRoomTests : IDisposable
{
    readonly TestGame game = new("tottoriCafe");

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("en", TextFontOptions.Size.Medium)]
    [InlineData("fr", TextFontOptions.Size.Big)]
    public void HintsCoverNoAnswer(string language, TextFontOptions.Size size)
    {
        InputOptions.Instance.DisplayKeyboardHints.SetValue(true);
        LanguageOptions.Instance.Language.SetValue(language);
        TextFontOptions.Instance.FontSize.SetValue((int)size);
        var (words, forms) = (Asset<WordsSavedDataHolder>("dictionary-saves/discoveries"), Asset<ConjugationSaveDataHolder>("dictionary-saves/conjugations"));
        foreach (var word in Asset<JapaneseWordDictionary>("dictionary/words").GetValues()) words.UnlockWord(word.Key, save: false);
        foreach (var form in Asset<UnlockableConjugationFormArrayData>("dictionary-forms/all").Value) forms.Unlock(form, save: false);
        StoryStarts.Instance.Start(["battle", "firstRival"]);
        var battle = BattleManager.Instance!.Get<BattleDataContainer>()!;
        game.Until(() => battle.BattleStateProp.Value == BattleState.Introduction);
        game.Seconds(1);
        Assert.Empty(KeyHints.FindCovered(game));
        battle.StartTest();
        AskEverything(battle.Get<TestDataContainer>()!);
        battle.FinishBattle();
        game.Seconds(1);

        Asset<LanguageTestVariable>("exams/current-test").SetValue(new SimpleTest(0, [.. Questions().Take(2)]));
        Asset<UIScreen>("screens/test").Open();
        game.Seconds(1);
        AskEverything(game.Find("Panel").GetInParents<TestDataContainer>()!);
    }

    void AskEverything(TestDataContainer test)
    {
        var covered = new List<string>();
        foreach (var question in Questions())
        {
            test.SetQuestion(question);
            Look(question.GetType().Name);
            test.AnswerCurrentQuestion("x", waitBeforeGoingToNextQuestion: true);
            Look(question.GetType().Name + ", wrong");
        }
        Assert.Equal("", string.Join('\n', covered));

        void Look(string what)
        {
            game.Seconds(.7);
            covered.AddRange(KeyHints.FindCovered(game).Select(x => $"{what}: {x}"));
        }
    }

    /// <summary>Some of each kind, with the longest sentences.</summary>
    static IEnumerable<TestQuestion> Questions()
    {
        var material = Asset<ExamMaterial>("exams/material").GetKnown();
        var config = new BattleTestConfigData().With("questionTypes", Enum.GetValues<TestQuestionType>().Aggregate(static (x, y) => x | y));
        return new BattleTest(material.Words.Take(400), config, material).GetQuestions().GroupBy(static x => x.GetType())
            .SelectMany(static x => x.OrderByDescending(static question => question.Answer.GetFirstAnswer().Length).Take(3));
    }
}
