using R3;
using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Lists;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Game.LessonBook;
using Zentoria.Game.Places;
using Zentoria.Interface.Features;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tooltips;

namespace Zentoria.Tests.Dictionary;

/// <summary>What a word's own page tells, and what the player sets there.</summary>
public sealed class WordPageTests : IDisposable
{
    const string eat = "K00048", teFormOfEat = "<link=v:K00048te>", reading = "<voffset=";

    readonly TestGame game = new("tottoriCafe", 1920, 1080);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Way.Mouse, "en")]
    [InlineData(Way.Keyboard, "en")]
    [InlineData(Way.Gamepad, "fr")]
    public void FormsAreLockedUntilTheyAreLearntAndAWordLosesItsOwnFurigana(Way way, string language)
    {
        LanguageOptions.Instance.Language.SetValue(language);
        Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord(eat, save: false);
        Asset<LearningWordsSaveDataHolder>("dictionary-saves/reviews").AddNewWord(eat, save: false);
        Asset<FuriganaSaveDataHolder>("dictionary-saves/furigana").ChangeOption((int)FuriganaMode.WordByWord);
        var forms = Asset<ConjugationSaveDataHolder>("dictionary-saves/conjugations");
        forms.UnlockFirstForms();
        Asset<UIScreen>("screens/dictionary").Open();
        game.Seconds(.5);
        var hands = new Hands(game, way);

        Assert.Null(game.FindOrNone("Forms"));
        // Readings can be hidden before there are any tables.
        foreach (var isHidden in new[] { true, false }) game.Get<Toggle>("OwnFurigana/Hide").IsOn = isHidden;
        Asset<FeaturesSavedDataHolder>("saves/features").UnlockFeature(Asset<FeatureData>("features/conjugationTable"), save: false);
        game.Frames(4);
        Assert.DoesNotContain(Texts("Forms"), static x => x.Contains(teFormOfEat));
        forms.Unlock(Asset<UnlockableConjugationForm>("dictionary-forms/vTe"), save: false);
        var list = game.Find("WordsPage").GetInChildren<WordListDataContainer>()!;
        list.SelectWord(list.SelectedWord.Value, forceNotify: true);
        game.Frames(2);
        game.Screenshot($"word-page-{way}");
        Assert.Contains(Texts("Forms"), static x => x.Contains(teFormOfEat));
        Assert.Contains(WordsIn("Sentences"), static x => x.Contains(reading));
        hands.Use("OwnFurigana/Hide");
        game.Screenshot($"word-page-hidden-{way}");
        Assert.DoesNotContain(WordsIn("Sentences").Concat(WordsIn("Forms")), static x => x.Contains(reading));
    }

    /// <summary>A place where nobody has been is not given away.</summary>
    [Theory]
    [InlineData("", "This is still waiting on your road")]
    [InlineData("roadKurashiki1", " teaches this (Niwase)")]
    public void ALockSaysWhoTeachesTheForm(string found, string expected)
    {
        Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord(eat, save: false);
        Asset<FeaturesSavedDataHolder>("saves/features").UnlockFeature(Asset<FeatureData>("features/conjugationTable"), save: false);
        Asset<LocationSaveDataHolder>("saves/places").Unlock(found, save: false);
        Asset<UIScreen>("screens/dictionary").Open();
        game.Seconds(.5);
        var said = "";
        using var opened = TooltipManager.Instance!.TooltipOpenedObservable.Subscribe(x => said = x.Text!);
        game.Find("Forms").GetAllInChildren<LockedFormTooltipButton>()
            .First(static x => x.GetInParents<ConjugatedEntryDataContainer>()!.Value!.Form.Tag == "te").TriggerAction();
        game.Seconds(.3);
        game.Screenshot($"word-page-lock-{found}");
        Assert.EndsWith(expected, said);
    }

    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void WordsOfTheSentenceAreExplainedWithoutAPointer(Way way)
    {
        Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord(eat, save: false);
        Asset<UIScreen>("screens/dictionary").Open();
        game.Seconds(.5);
        var explained = 0;
        using var opened = TooltipManager.Instance!.TooltipOpenedObservable.Subscribe(_ => explained++);
        new Hands(game, way).Use("Japanese/Word");
        game.Seconds(.3);
        Assert.Equal(1, explained);
    }

    [Fact]
    public void AWordOpenedAgainShowsWhatThePlayerHasLearntMeanwhile()
    {
        Asset<DictionaryEntryVariable>("dictionary/shown-word").SetValue(Asset<JapaneseWordDictionary>("dictionary/words").Get(eat));
        Assert.Contains("ます", OpenAndRead());
        Asset<FeaturesSavedDataHolder>("saves/features").UnlockFeature(Asset<FeatureData>("features/verbDictionaryForm"), save: false);
        Assert.DoesNotContain("ます", OpenAndRead());

        string OpenAndRead()
        {
            var screen = Asset<UIScreen>("screens/word");
            screen.Open();
            game.Seconds(.5);
            var text = Texts("Written").Single();
            screen.Close();
            game.Seconds(.5);
            return text;
        }
    }

    /// <summary>The word itself, wherever it is written.</summary>
    IEnumerable<string> WordsIn(string below) =>
        Texts(below).SelectMany(static x => x.Split("<link=")).Where(static x => x.StartsWith("v:" + eat, StringComparison.Ordinal))
            .Select(static x => x.Split("</link>")[0]);

    IEnumerable<string> Texts(string below) => game.Find(below).GetAllInChildren<Text>().Where(static x => x.IsActiveAndEnabled).Select(static x => x.Value);
}
