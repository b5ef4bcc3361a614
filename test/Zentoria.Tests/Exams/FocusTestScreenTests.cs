using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Kanjidex.Lists;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Platform;
using Zentoria.Exams;
using Zentoria.Exams.Focus;
using Zentoria.Exams.Generation;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Models;
using Zentoria.Interface.Screens;
using Zentoria.Japanese.Model;

namespace Zentoria.Tests.Exams;

/// <summary>Tests that the player puts together.</summary>
public sealed class FocusTestScreenTests : IDisposable
{
    readonly TestGame game = new("tottoriCafe", 1920, 1080);

    public FocusTestScreenTests()
    {
        foreach (var word in Asset<JapaneseWordDictionary>("dictionary/words").GetWordsUpToPrefecture(1, 8, includeProperNoun: false))
            Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord(word.Key, save: false);
        Asset<UIScreen>("screens/focusTest").Open();
        game.Seconds(.5);
    }

    public void Dispose() => game.Dispose();

    LanguageTest? Prepared => Asset<LanguageTestVariable>("exams/current-test").Value;

    [Fact]
    public void PickedWordsAreAskedAndAskedAgain()
    {
        foreach (var row in game.Find("Words/Content").Children.Where(static x => x.ActiveInHierarchy).Take(3)) row.Get<Toggle>()!.IsOn = true;
        game.Frames(2);
        game.Screenshot("focus-vocabulary");
        var picked = Assert.IsType<FocusVocabularyTest>(Start()).Config.WordsToTest!;
        Assert.Equal(picked.ToHashSet<object>(), Prepared!.GetQuestions().Select(static x => (object)x.Topic).ToHashSet());
        game.Click("DontKnow");
        game.Seconds(.5);
        game.Click("Stop");
        game.Seconds(.5);
        Assert.Equal(1, Asset<FocusTestSavedDataHolder>("saves/focusTests").TotalFocusTestCount);
        game.Click("Again");
        game.Seconds(.5);
        Assert.Equal(3, Assert.IsType<FocusVocabularyTest>(Prepared).TotalQuestions);
    }

    [Fact]
    public void WhatWasPickedIsStillPickedInAnotherLanguage()
    {
        PickFirst("Words/Content");
        Choose<FocusTestTypeSelectionDropdown>(2);
        PickFirst("Cells/Content");
        Asset<UIScreen>("screens/focusTest").Close();
        game.Seconds(.5);
        LanguageOptions.Instance.Language.SetValue("fr");
        game.Frames(2);
        Asset<UIScreen>("screens/focusTest").Open();
        game.Seconds(.5);

        Assert.True(game.Get<Toggle>("Cells/Content").IsOn);
        PickFirst("Cells/Content");
        Assert.Single(Assert.IsType<FocusKanjiTest>(Start()).Config.KanjiToTest!);
        game.Tap(Key.Escape);
        game.Seconds(.5);
        Choose<FocusTestTypeSelectionDropdown>(0);
        Assert.True(game.Get<Toggle>("Words/Content").IsOn);
        var shown = game.Get<DictionaryEntryDataContainer>("Rows/Content").Value!;
        Assert.Same(Asset<JapaneseWordDictionary>("dictionary/words").Get(shown.Key), shown);
        PickFirst("Words/Content");
        var words = Assert.IsType<FocusVocabularyTest>(Start()).Config.WordsToTest!;
        Assert.Same(Asset<JapaneseWordDictionary>("dictionary/words").Get(words[0].Key), Assert.Single(words));

        void PickFirst(string list)
        {
            game.Get<Toggle>(list).IsOn = true;
            game.Frames(2);
        }
    }

    [Fact]
    public void WhatGrowsInATestHasGrownInTheListBehindIt()
    {
        var row = game.Find("Words/Content").Children.First(static x => x.ActiveInHierarchy);
        var (word, reviews) = (row.Get<DictionaryEntryDataContainer>()!.Value!, Asset<LearningWordsSaveDataHolder>("dictionary-saves/reviews"));
        reviews.AddNewWord(word.Key, save: false);
        ((TestClock)game.App.Services.Get<TimeProvider>()).Now += TimeSpan.FromMinutes(1);
        var plant = row.GetInChildren<DictionaryEntryMasteryPointsDisplayer>()!.Object.Get<Image>()!;
        var seed = plant.Sprite;
        reviews.NotifySuccess(word.Key, isSuccess: true, save: false);
        Assert.NotEqual(seed, plant.Sprite);
    }

    [Fact]
    public void AGrammarTestAsksOneThingInManySentences()
    {
        Choose<FocusTestTypeSelectionDropdown>(1);
        game.Screenshot("focus-grammar");
        var test = Assert.IsType<FocusGrammarTest>(Start());
        Assert.All(test.GetQuestions(), x => Assert.Same(test.TestedElement, x.Topic));
        Assert.NotEmpty(test.GetQuestions());
    }

    [Fact]
    public void AKanjiTestAsksWordsWithThePickedKanji()
    {
        Choose<FocusTestTypeSelectionDropdown>(2);
        var cells = game.Find("Cells/Content").Children.Where(static x => x.ActiveInHierarchy).Take(3).ToArray();
        foreach (var cell in cells) cell.Get<Toggle>()!.IsOn = true;
        game.Frames(2);
        // The picked ones stand beside the others, where a click leaves one out again.
        game.Click("Signs/Kanji");
        game.Frames(2);
        Assert.Equal([false, true, true], cells.Select(static x => x.Get<Toggle>()!.IsOn));
        cells = cells[1..];
        game.Screenshot("focus-kanji");
        var kanji = Array.ConvertAll(cells, static x => x.Get<KanjiModelReactiveDataContainer>()!.Value!.KanjiEntry.Kanji);
        Assert.All(Assert.IsType<FocusKanjiTest>(Start()).GetQuestions(), x => Assert.Contains(((DictionaryEntry)x.Topic).Word.Word, kanji.Contains));
        Assert.Equal(kanji, Prepared is FocusKanjiTest test ? test.Config.KanjiToTest : null);
    }

    [Fact]
    public void AFormIsNeverTurnedIntoItself()
    {
        foreach (var form in Asset<UnlockableConjugationFormArrayData>("dictionary-forms/all").Value)
            Asset<ConjugationSaveDataHolder>("dictionary-saves/conjugations").Unlock(form, save: false);
        Choose<FocusTestTypeSelectionDropdown>(3);
        var data = game.Find("Forms").GetInParents<FocusTestDataContainer>()!;
        var forms = game.Find("FormRows/Content").Children.Where(static x => x.ActiveInHierarchy)
            .Select(static x => x.Get<UnlockableConjugationFormDataContainer>()!.Value!).ToArray();
        data.AddConjugationForm(forms[0], isOrigin: true);
        data.AddConjugationForm(forms[0], isOrigin: false);
        game.Frames(2);
        Assert.False(game.Get<Button>("Start").Interactable);
        data.AddConjugationForm(forms[1], isOrigin: false);
        game.Frames(2);
        game.Screenshot("focus-conjugation");
        Assert.NotEmpty(Assert.IsType<FocusConjugationTest>(Start()).GetQuestions());
    }

    /// <summary>です is its own dictionary form, and ではありません is a word as well as a form of it.</summary>
    [Fact]
    public void WhateverFormsAreChosenNothingIsAskedTwiceOrForItself()
    {
        string[] notYetLearnt = ["dDa", "dDatta"];
        var all = Asset<UnlockableConjugationFormArrayData>("dictionary-forms/all").Value;
        var learnt = Asset<ConjugationSaveDataHolder>("dictionary-saves/conjugations");
        foreach (var form in all.Where(x => !notYetLearnt.Contains(x.Key))) learnt.Unlock(form, save: false);
        Choose<FocusTestTypeSelectionDropdown>(3);
        var data = game.Find("Forms").GetInParents<FocusTestDataContainer>()!;
        var faults = new List<string>();
        var tests = 0;
        foreach (var type in all.Select(static x => x.ConjugableType).Distinct())
        {
            UnlockableConjugationForm?[] forms = [null, .. data.GetLearntForms(type)];
            foreach (var (shown, asked) in forms.SelectMany(_ => forms, static (x, y) => (x, y)))
            {
                data.SetConjugableType(null);
                data.SetConjugableType(type);
                if (shown is not null) data.AddConjugationForm(shown, isOrigin: true);
                if (asked is not null) data.AddConjugationForm(asked, isOrigin: false);
                if (!data.IsCurrentTestSettingValidProperty.Value) continue;
                tests++;
                var questions = FocusTestGenerationUtils.GenerateConjugationTest(10, [], type, [.. data.OriginConjugationForms],
                    [.. data.DestinationConjugationForms], Asset<ExamMaterial>("exams/material")).GetQuestions();
                var texts = Array.ConvertAll(questions, static x => $"{((IHint)x.Statement).Hint} {((IJapaneseWordRelated)x).JapaneseWord.Word}");
                if (texts.Length == 0 || texts.Distinct().Count() < texts.Length || Array.Exists(texts, static x => x.Split(' ')[0] == x.Split(' ')[^1]))
                    faults.Add($"{shown?.Key} to {asked?.Key}: {string.Join(", ", texts)}");
            }
        }
        Assert.True(tests > 200);
        Assert.Empty(faults);
    }

    [Fact]
    public void HoweverManyFormsAreChosenTheyStayAboveTheButton()
    {
        foreach (var form in Asset<UnlockableConjugationFormArrayData>("dictionary-forms/all").Value)
            Asset<ConjugationSaveDataHolder>("dictionary-saves/conjugations").Unlock(form, save: false);
        Choose<FocusTestTypeSelectionDropdown>(3);
        var data = game.Find("Forms").GetInParents<FocusTestDataContainer>()!;
        foreach (var form in data.GetLearntForms(data.ConjugableTypeProperty.Value))
            foreach (var isOrigin in new[] { true, false }) data.AddConjugationForm(form, isOrigin);
        game.Frames(3);
        game.Screenshot("focus-all-forms");

        var recap = game.Get<Text>("Recap");
        var (letters, button) = (Letters.PlaceOf(recap), Letters.PlaceOf(game.Find("Start").Rect()));
        if (recap.Object.GetInParents<RectMask>() is { } mask)
        {
            var window = Letters.PlaceOf(mask.Object.Rect());
            letters = (Vector2.Max(letters.Min, window.Min), Vector2.Min(letters.Max, window.Max));
        }
        Assert.True(letters.Max.Y <= button.Min.Y || letters.Min.Y >= button.Max.Y, $"{letters} on {button}");
    }

    [Fact]
    public void OnlyFormsThatThereAreCanBeAsked()
    {
        var all = Asset<UnlockableConjugationFormArrayData>("dictionary-forms/all").Value;
        foreach (var form in all) Asset<ConjugationSaveDataHolder>("dictionary-saves/conjugations").Unlock(form, save: false);
        var desu = Asset<ConjugableEntryType>("dictionary-forms/desu-type");
        var learnt = game.Find("Kind").GetInParents<FocusTestDataContainer>()!.GetLearntForms(desu).Select(static x => x.Key).ToArray();
        Assert.Contains("dDeshita", learnt);
        Assert.DoesNotContain("dStem", learnt);
    }

    [Fact]
    public void OneFormAloneCannotBeTurnedIntoAnother()
    {
        Asset<ConjugationSaveDataHolder>("dictionary-saves/conjugations").UnlockFirstForms();
        Choose<FocusTestTypeSelectionDropdown>(3);
        Assert.Single(game.Find("FormRows/Content").Children, static x => x.ActiveInHierarchy);
        Assert.False(game.Get<Button>("Start").Interactable);
    }

    LanguageTest? Start()
    {
        game.Click("Start");
        game.Seconds(.8);
        return Prepared;
    }

    void Choose<T>(int value) where T : Zentoria.Interface.Texts.DropDowns.BaseDropdown
    {
        game.Get<T>("Kind").SetDropdownValue(value);
        game.Seconds(.3);
    }
}
