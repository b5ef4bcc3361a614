using Xunit;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Scenes;
using Zentoria.Exams;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Questions;
using Zentoria.Exams.Summary;
using Zentoria.Exams.Views;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Texts;
using Zentoria.Story.Talks;

namespace Zentoria.Tests.Exams;

/// <summary>Whoever asks for large letters gets larger ones, also where a word means much and was taken for another.</summary>
public sealed class LargeLettersTests : IDisposable
{
    readonly TestGame game = new("tottoriCafe");

    public void Dispose() => game.Dispose();

    static BattleDataContainer Battle => BattleManager.Instance!.Get<BattleDataContainer>()!;
    static TestDataContainer Test => Battle.Get<TestDataContainer>()!;

    [Theory]
    [InlineData("en")]
    [InlineData("fr")]
    public void EveryMeaningIsLargerThanInMediumOnes(string language)
    {
        LanguageOptions.Instance.Language.SetValue(language);
        StoryStarts.Instance.Start(["battle", "firstRival"]);
        game.Until(() => Battle.BattleStateProp.Value == BattleState.Introduction);
        game.Seconds(1);
        game.Click("Ready/Start");
        game.Seconds(.5);
        var words = Asset<JapaneseWordDictionary>("dictionary/words").GetValues().ToArray();
        Test.DontKnowAnswerOfQuestion();
        game.Seconds(1);
        Compare<TestQuestionAnswerTextView>(words, static x => TestQuestionAnswerTextView.GetText(new WordReadingWithoutExempleOpenQuestion(x)));
        Test.FinishTest();
        game.Seconds(1);
        Compare<TestResultMeaningTextView>(words, WithMistake);
        Battle.FinishBattle();

        Asset<LanguageTestVariable>("exams/current-test").SetValue(new SimpleTest(0, new WordReadingWithoutExempleOpenQuestion(words[0])));
        Asset<UIScreen>("screens/test").Open();
        game.Seconds(1);
        var running = game.Find("Panel").GetInParents<TestDataContainer>()!;
        running.DontKnowAnswerOfQuestion();
        game.Seconds(1);
        Compare<TestQuestionAnswerTextView>(words, static x => TestQuestionAnswerTextView.GetText(new WordReadingWithoutExempleOpenQuestion(x)));
        running.FinishTest();
        game.Seconds(1);
        Compare<TestSummaryMeaningTextView>(words, WithMistake);
    }

    static string WithMistake(DictionaryEntry word) => $"{word.Meaning}<br><s>{word.Word.Word}</s>";

    void Compare<T>(DictionaryEntry[] words, Func<DictionaryEntry, string> textOf) where T : Component
    {
        var medium = SizesIn<T>(TextFontOptions.Size.Medium, words, textOf);
        var large = SizesIn<T>(TextFontOptions.Size.Big, words, textOf);
        Assert.Empty(words.Where((_, i) => large[i] <= medium[i]).Select(static x => $"{x.Word.Word}: {x.Meaning}"));
    }

    float[] SizesIn<T>(TextFontOptions.Size size, DictionaryEntry[] words, Func<DictionaryEntry, string> textOf) where T : Component
    {
        TextFontOptions.Instance.FontSize.SetValue((int)size);
        game.Frames(5);
        var text = game.App.Scenes.FindComponents<T>().First(static x => x.Object.ActiveInHierarchy).Object.Get<Text>()!;
        text.Object.GetInParents<RecyclingList>()?.Refresh();
        game.Frames(2);
        return [.. words.Select(x =>
        {
            text.Value = textOf(x);
            return text.Layout.FontSize;
        })];
    }
}
