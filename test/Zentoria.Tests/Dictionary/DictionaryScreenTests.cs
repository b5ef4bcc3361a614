using System.Globalization;
using System.Text;
using Xunit;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Kanjidex.Lists;
using Zentoria.Dictionary.Lists;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.Storage;
using Zentoria.Interface.Charts;
using Zentoria.Interface.Features;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Screens;
using Zentoria.Japanese.Model;

namespace Zentoria.Tests.Dictionary;

/// <summary>What the pages of the dictionary offer, with one kind of device alone.</summary>
public sealed class DictionaryScreenTests : IDisposable
{
    const int words = 60, reviewed = 30;

    readonly TestGame game = new("tottoriCafe", 1920, 1080);

    public DictionaryScreenTests()
    {
        foreach (var feature in new[] { "kanjidex", "radicals" })
            Asset<FeaturesSavedDataHolder>("saves/features").UnlockFeature(Asset<FeatureData>("features/" + feature), save: false);
        foreach (var word in Enumerable.Range(5, words).Select(Key))
        {
            Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord(word, save: false);
            Reviews.AddNewWord(word, save: false);
        }
        for (var day = 0; day < 3; day++)
        {
            ((TestClock)game.App.Services.Get<TimeProvider>()).Now += TimeSpan.FromDays(2);
            foreach (var word in Enumerable.Range(5, reviewed)) Reviews.NotifySuccess(Key(word), isSuccess: word % 3 != 0, save: false);
        }
        Asset<UIScreen>("screens/dictionary").Open();
        game.Seconds(.5);
    }

    LearningWordsSaveDataHolder Reviews => Asset<LearningWordsSaveDataHolder>("dictionary-saves/reviews");

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Way.Mouse, "en")]
    [InlineData(Way.Keyboard, "fr")]
    [InlineData(Way.Gamepad, "en")]
    public void WordsAreFiltered(Way way, string language)
    {
        LanguageOptions.Instance.Language.SetValue(language);
        var hands = new Hands(game, way);
        var list = game.Find("WordsPage").GetInChildren<WordListDataContainer>()!;
        var tag = list.FullWordList.Value.First(IsWanted).Tags[0];
        hands.Use("WordsPage/Filter");
        hands.Use("NextReview");
        Assert.True(Reviews.Get(list.WordList.Value[0].Key)!.ReviewDeadline < Reviews.Get(list.WordList.Value[^1].Key)!.ReviewDeadline);
        hands.Use("Kana");
        hands.Use("Kinds/Words");
        hands.Use("Level0");
        hands.Use("N5");
        hands.Use(game.Find("Tags").Children.Single(x => x.Get<WordTagDataContainer>()!.Value == tag));
        game.Seconds(.3);
        game.Screenshot($"filters-words-{way}");
        Assert.Equal(list.FullWordList.Value.Where(x => IsWanted(x) && x.Tags.Contains(tag)).OrderBy(static x => x.Reading), list.WordList.Value);

        bool IsWanted(DictionaryEntry word) =>
            word is { IsGrammar: false, IsProperNoun: false, JLPT: "N5", Tags.Length: > 0 } && Reviews.GetMasteryLevel(word.Key, isPrevious: false) == 0;
    }

    [Fact]
    public void AllWordsAreBackOnceTheLastOneOfAStateHasLeftIt()
    {
        var list = game.Find("WordsPage").GetInChildren<WordListDataContainer>()!;
        game.Click("States/New");
        game.Seconds(.3);
        Assert.Equal((words - reviewed, false), (list.WordList.Value.Length, game.Get<Toggle>("States/All").IsOn));
        foreach (var word in list.WordList.Value) Reviews.NotifySuccess(word.Key, isSuccess: true, save: false);
        game.Tap(Engine.Input.Key.Escape);
        game.Seconds(.5);
        Asset<UIScreen>("screens/dictionary").Open();
        game.Seconds(.5);
        Assert.Equal((words, true), (list.WordList.Value.Length, game.Get<Toggle>("States/All").IsOn));
    }

    [Theory]
    [InlineData(Way.Mouse, "en")]
    [InlineData(Way.Keyboard, "fr")]
    [InlineData(Way.Gamepad, "en")]
    public void KanjiAndTheirPartsAreFiltered(Way way, string language)
    {
        LanguageOptions.Instance.Language.SetValue(language);
        var hands = new Hands(game, way);
        hands.Use("KanjiTab");
        hands.Use("KanjiPage/Filter");
        hands.Use("ManyStrokes");
        hands.Use("Year2");
        hands.Use("Class3");
        hands.Use(Strokes("10"));
        hands.Use(Strokes("12"));
        game.Seconds(.3);
        game.Screenshot($"filters-kanji-{way}");
        var kanji = game.Find("KanjiPage").GetInChildren<KanjiListDataContainer>()!.List.Value.Select(static x => x.KanjiEntry).ToArray();
        Assert.All(kanji, static x => Assert.Equal(("2", 3), (x.SchoolGrade, x.FrequencyInt)));
        Assert.Equal([12, 10], kanji.Select(static x => x.Stroke).Distinct());

        hands.Use("PartsTab");
        hands.Use("PartsPage/Filter");
        hands.Use(Strokes("3"));
        game.Seconds(.3);
        game.Screenshot($"filters-parts-{way}");
        var parts = game.Find("PartsPage").GetInChildren<KanjiRadicalListDataContainer>()!.List.Value;
        Assert.NotEmpty(parts);
        Assert.All(parts, static x => Assert.Equal(3, x.Radical.Stroke));

        hands.Use(game.Find("KanjiCells").GetAllInChildren<OpenKanjiInfoPopupButton>().First().Object);
        game.Seconds(.5);
        game.Screenshot($"filters-part-kanji-{way}");
        Assert.Contains(parts[0].Radical.Key, game.Find("Paper").GetInChildren<KanjiModelReactiveDataContainer>()!.Value!.KanjiEntry.Radicals);
        hands.GoBack();
        game.Seconds(.5);
        Assert.Null(game.FindOrNone("Paper"));
        Assert.NotNull(game.FindOrNone("PartsPage/Choices"));
        // What can be clicked leads out of the whole dictionary.
        if (way == Way.Mouse) hands.Use("PartsPage/Filter");
        else hands.GoBack();
        game.Seconds(.5);
        Assert.Null(game.FindOrNone("PartsPage/Choices"));
        Assert.NotNull(game.FindOrNone("PartsPage"));
    }

    /// <summary>Another choice chooses another kanji beside it.</summary>
    [Fact]
    public void TheSchoolYearOfTheShownKanjiIsMarkedAmongTheFilters()
    {
        game.Click("KanjiTab");
        game.Click("KanjiPage/Filter");
        game.Seconds(.3);
        var list = game.Find("KanjiPage").GetInChildren<KanjiListDataContainer>()!;
        var years = list.List.Value.Where(static x => x.IsUnlocked).Select(static x => x.KanjiEntry.SchoolGrade).Distinct().ToArray();
        Assert.True(years.Length > 1);
        foreach (var year in years)
        {
            game.Click("Year" + year);
            game.Seconds(.3);
            game.Screenshot("kanji-year-" + year);
            Assert.Equal(year, list.SelectedElement.Value!.KanjiEntry.SchoolGrade);
            Assert.Equal([year], years.Where(x => game.FindOrNone($"Year{x}/OfChosen") is not null));
            game.Click("Year" + year);
            game.Seconds(.3);
        }
    }

    /// <summary>Half of the kanji had a lock that no word of the game opens: 山 beside サン.</summary>
    [Fact]
    public void NoReadingIsLockedForWhoeverHasMetAllWords()
    {
        var discoveries = Asset<WordsSavedDataHolder>("dictionary-saves/discoveries");
        game.Click("KanjiTab");
        game.Seconds(.3);
        var list = game.Find("KanjiPage").GetInChildren<KanjiListDataContainer>()!;
        Assert.NotEmpty(FindLocked());
        foreach (var word in Asset<JapaneseWordDictionary>("dictionary/words").GetValues()) discoveries.UnlockWord(word.Key, save: false);
        Assert.Empty(FindLocked());

        string FindLocked() => string.Concat(discoveries.GetAllKanjis(onlyIncludeUnlockedKanji: true).Where(kanji =>
        {
            list.Select(kanji);
            return game.FindOrNone("More/Lock") is not null;
        }).Select(static x => x.KanjiEntry.Kanji));
    }

    [Theory]
    [InlineData("WordLinks")]
    [InlineData("PartLinks")]
    [InlineData("SimilarLinks")]
    public void WhatAKanjiLeadsToIsMarkedWhileItIsExplained(string links)
    {
        const string mark = "<style=Selected>";
        game.Click("KanjiTab");
        game.Seconds(.3);
        var list = game.Find("KanjiPage").GetInChildren<KanjiListDataContainer>()!;
        var discoveries = Asset<WordsSavedDataHolder>("dictionary-saves/discoveries");
        list.Select(list.List.Value.First(x => x.IsUnlocked && x.KanjiEntry.SimilarKanjis.Any(discoveries.IsKanjiUnlocked)));
        game.Seconds(.3);
        new Hands(game, Way.Keyboard).Use(links + "/Word");
        game.Seconds(.3);
        game.Screenshot("kanji-explained-" + links);
        Assert.Contains(mark, game.Get<Text>(links).Value);
        game.Tap(Engine.Input.Key.Escape);
        game.Seconds(.3);
        game.Screenshot("kanji-explained-no-more-" + links);
        Assert.DoesNotContain(mark, game.Get<Text>(links).Value);
    }

    [Theory]
    [InlineData("WordsTab", "WordsPage")]
    [InlineData("KanjiTab", "KanjiPage")]
    [InlineData("PartsTab", "PartsPage")]
    public void WhoSearchesInVainIsToldSo(string tab, string page)
    {
        game.Click(tab);
        game.Click(page + "/Search");
        game.Type("xyz");
        game.Seconds(.3);
        game.Screenshot("nothing-" + page);
        Assert.Equal(new LocalizedString("Dictionary/NoResult"), game.Get<Text>(page + "/Nothing").Value);
        Assert.Null(game.FindOrNone(page + "/Known"));
    }

    /// <summary>The keyboard opens over the filters that were unfolded before.</summary>
    [Theory]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void WhatIsSearchedForStaysWholeWhileFiltersAreOpen(Way way)
    {
        var search = game.Get<InputField>("WordsPage/Search");
        search.Value = "neko";
        var hands = new Hands(game, way);
        hands.Use("WordsPage/Filter");
        hands.Use("WordsPage/Search");
        game.Seconds(.3);
        Assert.Equal("neko", search.Value);
        hands.GoBack();
        game.Seconds(.3);
        Assert.Equal(("neko", false), (search.Value, search.IsFocused));
        Assert.NotNull(game.FindOrNone("WordsPage/Choices"));
    }

    [Fact]
    public void WhoGoesDownAWordsPageStaysOnIt()
    {
        for (var i = 0; i < 8; i++) Move(Engine.Input.Key.DownArrow);
        Move(Engine.Input.Key.RightArrow);
        for (var i = 0; i < 12; i++) Move(Engine.Input.Key.DownArrow);
        Assert.Contains("WordsPage > Detail", game.Chosen!.Object.HierarchyName);

        void Move(Engine.Input.Key key)
        {
            game.Tap(key);
            game.Seconds(.15);
        }
    }

    [Theory]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Keyboard)]
    public void WhoEmptiesTheSearchTypesTheNextAtOnce(Way way)
    {
        var hands = new Hands(game, way);
        hands.Use("WordsPage/Search");
        game.Type("neko");
        hands.Use("Search/Clear");
        game.Seconds(.3);
        game.Type("inu");
        Assert.Equal("inu", game.Get<InputField>("WordsPage/Search").Value);
    }

    /// <summary>M and L are keys of other screens, too.</summary>
    [Fact]
    public void WhoGoesToTheSearchByKeysTypesAtOnce()
    {
        var search = game.Find("WordsPage/Search").Get<InputFieldUINavigationTarget>();
        game.Tap(Engine.Input.Key.DownArrow);
        UINavigator.Instance!.Select(search, fromNavigation: true, force: false);
        game.Frames(2);
        game.Type("ml");
        game.Seconds(.5);
        Assert.Equal("ml", game.Get<InputField>("WordsPage/Search").Value);
    }

    /// <summary>Its explanation shows the words, too, whatever was left open.</summary>
    [Fact]
    public void TheDictionaryOpensAtTheWords()
    {
        game.Click("KanaTab");
        game.Tap(Engine.Input.Key.Escape);
        game.Seconds(.5);
        Asset<UIScreen>("screens/dictionary").Open();
        game.Seconds(.5);
        Assert.NotNull(game.FindOrNone("WordsPage"));
    }

    [Fact]
    public void ArrowsMoveTheCaretOfASearchAndNothingElse()
    {
        game.Click("WordsPage/Search");
        game.Type("nko");
        game.Tap(Engine.Input.Key.LeftArrow);
        game.Tap(Engine.Input.Key.LeftArrow);
        game.Type("e");
        Assert.Equal(("neko", "Search"), (game.Get<InputField>("WordsPage/Search").Value, game.Chosen?.Object.Name));
    }

    [Fact]
    public void WhatWasTypedStaysWhenAGamepadGoesBack()
    {
        var search = game.Get<InputField>("WordsPage/Search");
        game.Click("WordsPage/Search");
        game.Type("neko");
        var hands = new Hands(game, Way.Gamepad);
        hands.GoBack();
        game.Seconds(.3);
        Assert.Equal(("neko", false), (search.Value, search.IsFocused));
        hands.GoBack();
        game.Seconds(.5);
        Assert.Null(game.FindOrNone("WordsPage/Search"));
    }

    /// <summary>From a slice of the pie to its words, to one of them, and back.</summary>
    [Theory]
    [InlineData(Way.Mouse, "en")]
    [InlineData(Way.Keyboard, "fr")]
    [InlineData(Way.Gamepad, "en")]
    public void TheGrowthOfOneWordIsFoundFromAllOfThem(Way way, string language)
    {
        LanguageOptions.Instance.Language.SetValue(language);
        var hands = new Hands(game, way);
        hands.Use("StatsTab");
        game.Seconds(.3);
        game.Screenshot($"filters-shares-{way}");
        hands.Use("Difficult");
        game.Seconds(.5);
        var list = game.Find("Status").GetInParents<WordListDataContainer>()!;
        Assert.NotEmpty(list.WordList.Value);
        Assert.All(list.WordList.Value, x => Assert.True(Reviews.GetLearningStatus(x.Key).HasFlag(LearningStatus.Difficult)));

        hands.Use(game.Find("Rows").GetAllInChildren<WordSelectionButton>().First().Object);
        game.Seconds(.3);
        game.Screenshot($"filters-word-{way}");
        Assert.Equal(list.WordList.Value[0], list.SelectedWord.Value);
        // A step for each of its three reviews, and on to today.
        Assert.Equal(8, Line().YValues.Length);
        hands.Use("Unselect");
        Assert.Null(list.SelectedWord.Value);

        hands.Use("Status");
        hands.Use(game.Find("Status").GetAllInChildren<DropDownRow>().First().Object);
        Assert.Equal(words, list.WordList.Value.Length);
        hands.GoBack();
        game.Seconds(.5);
        Assert.Null(game.FindOrNone("Status"));
        Assert.NotNull(game.FindOrNone("StatsPage"));
    }

    [Fact]
    public void AWordKnownForYearsIsInFullBloomAndNoMore()
    {
        for (var season = 0; season < 6; season++)
        {
            ((TestClock)game.App.Services.Get<TimeProvider>()).Now += TimeSpan.FromDays(150);
            Reviews.NotifySuccess(Key(5), isSuccess: true, save: false);
        }
        game.Click("StatsTab");
        game.Seconds(.3);
        game.Click("Legend/Mastered");
        game.Seconds(.5);
        game.Click("Rows/Word");
        game.Seconds(.3);
        var growth = game.Find("Status").GetInParents<UIScreenDisplayer>()!.Object;
        Assert.Equal(["5", "5"], growth.GetAllInChildren<Text>().Where(static x => x.Object.Name is "Latest" or "Most").Select(static x => x.Value));
    }

    /// <summary>After a mistake, too: a plant does not shrink.</summary>
    [Fact]
    public void TheChartCountsWhatTheRecordsAndThePlantsCount()
    {
        ((TestClock)game.App.Services.Get<TimeProvider>()).Now += TimeSpan.FromDays(9);
        foreach (var word in Enumerable.Range(5, reviewed)) Reviews.NotifySuccess(Key(word), isSuccess: false, save: false);
        game.Click("StatsTab");
        game.Seconds(.3);
        Assert.Equal($"{Reviews.GetTotalMasteryPoints()}", game.Get<Text>("Latest").Value);

        game.Click("WordByWord");
        game.Seconds(.5);
        var list = game.Find("Status").GetInParents<WordListDataContainer>()!;
        list.SelectWord(list.WordList.Value.First(static x => x.Key == Key(5)), forceNotify: false);
        var latest = list.Object.GetAllInChildren<Text>().First(static x => x.Object.Name == "Latest");
        Assert.Equal($"{Reviews.GetMasteryLevel(Key(5), isPrevious: false)}", latest.Value);
    }

    /// <summary>It said the day before the first word, and tomorrow; after a year of playing, next month.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(100)]
    [InlineData(500)]
    public void TheChartOfAllWordsLastsFromTheFirstWordUntilToday(int days)
    {
        var clock = (TestClock)game.App.Services.Get<TimeProvider>();
        clock.Now += TimeSpan.FromDays(days);
        Reviews.NotifySuccess(Key(5), isSuccess: true, save: false);
        game.Click("StatsTab");
        game.Seconds(.3);
        game.Screenshot($"growth-after-{days}");
        Assert.Equal((Day(Reviews.Get(Key(5))!.DiscoveredDate), Day(clock.Now.UtcDateTime)), (game.Get<Text>("From").Value, game.Get<Text>("Until").Value));

        static string Day(DateTime date) => date.ToString("dd/MM/yyyy", CultureInfo.InvariantCulture);
    }

    /// <summary>ゆ was said over the sentence, and a sentence over the next one.</summary>
    [Theory]
    [InlineData("Card/Write")]
    [InlineData("Others/Next")]
    public void ASentenceIsNoLongerSpokenOnceSomethingElseIsShown(string button)
    {
        var list = game.Find("WordsPage").GetInChildren<WordListDataContainer>()!;
        list.SelectWord(list.WordList.Value.First(static x => x.Word.Word[0].IsKana()), forceNotify: false);
        game.Seconds(3);
        new Hands(game, Way.Mouse).Use(game.Find("WordsPage").GetAllInChildren<ExempleSentenceAudioButton>().First().Object);
        game.Seconds(.3);
        var sentence = game.Sounds.Entries.Last(static x => x.Clip.Address.StartsWith("Sentences/", StringComparison.Ordinal));
        Assert.False(sentence.HasEnded);
        game.Click(button);
        game.Seconds(.5);
        Assert.True(sentence.WasCut);
    }

    /// <summary>Without room for the file, the player's mail application gets the table.</summary>
    [Theory]
    [InlineData(false, "file:///documents/Zentoria")]
    [InlineData(true, "mailto:")]
    public void TheTableOfWordsLeavesTheGame(bool isDiskFull, string opened)
    {
        if (isDiskFull) Faults.Expect("could not be written: No space left");
        var files = (MemoryFiles)game.App.Services.Get<IFiles>();
        if (isDiskFull) files.WriteError = new IOException("No space left on device");
        game.Click("StatsTab");
        game.Click("Export");
        Assert.StartsWith(opened, ((RecordingUrlOpener)game.App.Services.Get<IUrlOpener>()).Opened.Single());
        if (isDiskFull) return;
        Assert.Equal(words + 1, Encoding.UTF8.GetString(files.Read(files.ListFiles("/documents/Zentoria").Single())!).TrimEnd().Split('\n').Length);
        game.Until(() => game.App.Scenes.FindComponents<Text>().Any(static x => x is { IsActiveAndEnabled: true, Value: "Saved in documents/Zentoria" }), 30);
        game.Seconds(.5);
        game.Screenshot("filters-export");
    }

    static string Key(int word) => $"K{word:00000}";

    TimeSerie Line() =>
        game.Find("Status").GetInParents<UIScreenDisplayer>()!.GetInChildren<AxisDataContainer>()!.DrawSeries.OfType<LineChartSerie>()
            .Select(static x => x.Serie).OfType<TimeSerie>().Single();

    SceneObject Strokes(string count) => game.Find("Choices/Strokes").Children.Single(x => x.GetInChildren<Text>()!.Value == count);
}
