using Xunit;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Scenes;
using Zentoria.Exams;
using Zentoria.Game.Slots;
using Zentoria.Interface.Localization;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Texts;
using Zentoria.Interface.Tutorials;
using Zentoria.Japanese.Model;
using Zentoria.Save.Manager;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;
using Zentoria.Story.Dialogues;
using Zentoria.Tests.Exams;
using Zentoria.Tests.Game.Saves;
using Zentoria.Tests.Interface;
using Zentoria.Tests.Road;
using Zentoria.Toolkit.Containers;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;
using Zentoria.Toolkit.Variables;

namespace Zentoria.Tests.Game;

public sealed class JourneyTests : IDisposable
{
    readonly TestGame game = new(ZentoriaGame.FirstScene, 640, 360);

    public void Dispose() => game.Dispose();

    [Fact]
    public void ANewPlayerTakesANameGoesBackToTheTitleAndGoesOn()
    {
        // Somebody else on this device wanted large text, but no lessons and no help.
        TextFontOptions.Instance.FontSize.Assume((int)TextFontOptions.Size.Big);
        GameOptions.Instance.SkipLessons.Assume(true);
        TutorialOptions.Instance.Enable.Assume(false);
        OptionsManager.SetOptionValueInPrefs("dialogueHintButton", "False", DataType.Boolean);
        // The new player chose this on the title.
        GameOptions.Instance.SkipProperNounInLessons.Value = true;
        game.Click("First");
        game.Seconds(.5);
        game.Click("Confirm");
        Assert.Equal((int)TextFontOptions.Size.Big, TextFontOptions.Instance.FontSize.Value);
        Assert.False(GameOptions.Instance.SkipLessons.Value);
        Assert.True(TutorialOptions.Instance.Enable.Value);
        Assert.True(DialogueOptions.Instance.DisplayDialogueHintButton.Value);
        Assert.True(GameOptions.Instance.SkipProperNounInLessons.Value);
        ListenUntil("Names/Own");
        game.Click("Names/Own");
        game.Seconds(.5);
        Assert.Equal("", game.Get<InputField>("Sheet/NameField").Value);
        game.Type("Kenta");
        game.Click("KanaTab");
        game.Seconds(.5);
        game.Click("LettersTab");
        game.Seconds(.5);
        Assert.Equal("Kenta", game.Get<InputField>("Sheet/NameField").Value);
        game.Click("KanaTab");
        game.Seconds(.5);
        game.Type("kenta");
        Assert.Equal("けんた", game.Get<InputField>("KanaField").Value);
        game.Click("ConfirmKana");
        ListenUntil("Looks/Ready");
        // A hurried press settles nothing.
        game.Seconds(1.1);
        game.Click("Looks/Ready");
        ListenUntil("Corner/Menu");
        game.Until(() => game.IsShown, 30);

        ListenToTheFirstScene();
        game.Click("ToTitle");
        game.Seconds(.5);
        game.Click("Popup/Confirm");
        Arrive("Journeys/Continue");
        Assert.Equal("けんた", game.Get<Text>("Journey/Name").Value);
        Assert.DoesNotContain(game.App.Scenes.Loaded, static x => x.Path == "plane");

        game.Click("Journeys/Continue");
        Arrive("Corner/Menu");
        Assert.Null(game.FindOrNone("KanaTab"));
        Assert.Equal(1, SaveManager.Instance!.GetSaveSlotNumber());
    }

    [Fact]
    public void AJourneyBeginsWhereItShouldAlsoWhileAnotherSceneIsOnItsWay()
    {
        SceneLoader.Instance!.LoadScene("takamatsu", LoadingType.Fading, SceneLoadMode.Single, transitionIn: true, transitionOut: true);
        game.Frames(2);
        SaveManager.Instance!.StartNewGame();
        game.Until(() => game.App.Scenes.IsLoaded("introduction") && game.IsShown, 30);
    }

    [Fact]
    public void AJourneyIsOfferedWhateverIsDamaged()
    {
        Slots.Put("broken", "playerName", "{'N':'ゆ");
        Slots.Put("broken", "skin", "{'Skins':[{");
        Slots.Put("broken", "battles", "{'B':[{'K':'father'");
        Slots.PutText("broken", "duration.data", "none");
        Slots.Put("whole", "playerName", "{'N':'はな'}");
        Slots.Put("whole", "battles", "{'B':[{'K':'father','S':5000},{'K':'bizen','S':750}]}");
        game.App.Scenes.LoadNow(ZentoriaGame.FirstScene, SceneLoadMode.Single);
        game.Seconds(.5);
        var models = game.App.Scenes.FindComponents<ModelContainer>().Select(static x => x.GetValue<LoadGameViewModel>()).OfType<LoadGameViewModel>();
        Assert.Equal([("??", "0 <sprite name=\"Star\">"), ("はな", "4 <sprite name=\"Star\">")],
            models.OrderBy(static x => x.Name, StringComparer.Ordinal).Select(static x => (x.Name, x.ScoreText)));
        game.Screenshot("journeys");
    }

    [Theory]
    [InlineData("en")]
    [InlineData("fr")]
    public void HundredsOfHoursOnTheRoadAreReadInFull(string language)
    {
        Slots.Put("mine", "scene", "{'Scene':'airport'}");
        Slots.Put("mine", "duration", "{'D':1205088}");
        Slots.Put("mine", "options", $"{{'D':{{'GameLanguagePref':{{'V':'{language}','T':0}}}}}}");
        // So many that the list has a bar, which takes room.
        foreach (var other in "abc") Slots.Put(other.ToString(), "duration", "{'D':1205088}");
        LanguageOptions.Instance.Language.SetValue(language);
        game.App.Scenes.LoadNow(ZentoriaGame.FirstScene, SceneLoadMode.Single);
        game.Seconds(.5);
        AssertIsReadable("Journey/Time", 19);
        var words = game.Get<Text>("Journey/WordCount");
        words.Value = 1234.ToCultureString();
        game.Frames(1);
        AssertIsReadable("Journey/WordCount", 22);
        var delete = game.Find("Journey/Delete").Rect();
        Assert.True(words.Rect.ToWorld(words.Rect.Rect.Max).X < delete.ToWorld(delete.Rect.Min).X);
        SaveManager.Instance!.LoadSaveSlot("mine");
        Arrive("NameTag");
        Asset<UIScreen>("screens/records").Open();
        game.Seconds(.5);
        AssertIsReadable("Played/Number", 24);

        void AssertIsReadable(string name, float leastSize)
        {
            var text = game.Get<Text>(name);
            Assert.StartsWith("1", text.Value);
            Assert.InRange(text.Layout.FontSize, leastSize, text.FontSize);
            Assert.InRange(text.PreferredWidth * text.Layout.FontSize / text.FontSize, 1, text.Rect.Width + 1);
        }
    }

    [Fact]
    public void AllTotalsHaveTheirSeparator()
    {
        Slots.Put("mine", "scene", "{'Scene':'airport'}");
        SaveManager.Instance!.LoadSaveSlot("mine");
        Arrive("NameTag");
        var reviews = Asset<LearningWordsSaveDataHolder>("dictionary-saves/reviews");
        foreach (var word in Asset<JapaneseWordDictionary>("dictionary/words").Keys.Where(LearningWordsSaveDataHolder.IsImpactedByDueDate).Take(300))
            reviews.AddKnownWord(word, save: false);
        Asset<SmartTestSavedDataHolder>("dictionary-saves/smartTests").IncrementSmartTest(1234);
        Asset<UIScreen>("screens/records").Open();
        game.Seconds(.5);
        Assert.Matches(@"^1,\d{3}$", game.Get<Text>("Mastery/Number").Value);
        Assert.Contains(" 1,234 |", game.Get<Text>("Sheet/Tests").Value);
    }

    /// <summary>The rows that are scrolled away lie under the question, too.</summary>
    [Fact]
    public void KeysAnswerWhetherToDeleteAlsoOverALongList()
    {
        foreach (var slot in "abcde")
        {
            Slots.Put(slot.ToString(), "duration", "{'D':60}");
            Slots.Put(slot.ToString(), "playerName", "{'N':'ゆき'}");
        }
        game.App.Scenes.LoadNow(ZentoriaGame.FirstScene, SceneLoadMode.Single);
        game.Seconds(.5);
        game.Click("Journey/Delete");
        game.Seconds(.5);
        game.Screenshot("delete-journey");
        Assert.Contains("ゆき", game.Get<Text>("Popup/Description").Value);
        game.Tap(Key.LeftArrow);
        Assert.Equal("Cancel", game.Chosen?.Object.Name);
    }

    /// <summary>Also those that no lesson teaches.</summary>
    [Fact]
    public void AJourneyTellsHowManyWordsItsPlayerKnows()
    {
        Slots.Put("mine", "scene", "{'Scene':'airport'}");
        Slots.Put("mine", "lessons", "{'C':['p0g1']}");
        Slots.Put("mine", "heardTalks", "{'T':['plane/meal','word/B00008','word/B00009']}");
        game.App.Scenes.LoadNow(ZentoriaGame.FirstScene, SceneLoadMode.Single);
        game.Seconds(.5);
        var told = game.Get<Text>("Journey/WordCount").Value;
        SaveManager.Instance!.LoadSaveSlot("mine");
        Arrive("NameTag");
        var count = Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").WordCount;
        Assert.InRange(count, 3, 100);
        Assert.Equal($"{count}", told);
    }

    [Fact]
    public void WhatWasSaidLastOnOneJourneyNamesNobodyOnTheNext()
    {
        var rival = Asset<CharacterNameSavedDataHolder>("saves/rivalName");
        foreach (var slot in new[] { "first", "second" })
        {
            Slots.Put(slot, "playerName", "{'N':'ゆき'}");
            Slots.Put(slot, "rivalName", "{'N':'ハル'}");
            Slots.Put(slot, "scene", "{'Scene':'airport'}");
        }
        SaveManager.Instance!.LoadSaveSlot("first");
        Arrive("NameTag");
        Asset<ReactiveDialogueNodeDataHolder>("dialogues/ended").SetValue(Asset<DialogueNodeData>("talks/airport/sora"));
        Assert.Equal(new LocalizedString("Rival/Sora"), rival.CharacterName);

        SaveManager.Instance.LoadSaveSlot("second");
        game.Frames(5);
        Arrive("NameTag");
        Assert.Equal("ハル", rival.CharacterName);
    }

    [Fact]
    public void AnswersCountInTheJourneyInWhichTheyWereGiven()
    {
        var reviews = Asset<LearningWordsSaveDataHolder>("dictionary-saves/reviews");
        var word = Asset<JapaneseWordDictionary>("dictionary/words").Get("K00005")!;
        foreach (var slot in new[] { "second", "first" })
        {
            Slots.Put(slot, "playerName", "{'N':'ゆき'}");
            Slots.Put(slot, "lessons", "{'C':['p0g1']}");
            Slots.Put(slot, "scene", "{'Scene':'tottoriCafe'}");
            Open(slot);
        }
        Asset<LanguageTestVariable>("exams/current-test").SetValue(new SimpleTest(1, new SimpleQuestion(word), new SimpleQuestion(word)));
        Asset<UIScreen>("screens/test").Open();
        game.Seconds(1);
        game.Find("Panel").GetInParents<TestDataContainer>()!.AnswerCurrentQuestion("umi", waitBeforeGoingToNextQuestion: true);
        Asset<UIScreen>("screens/test").Close();

        Open("second");
        Assert.Equal(0, reviews.Get(word.Key)!.HistoryCount);
        Open("first");
        Assert.Equal(1, reviews.Get(word.Key)!.HistoryCount);

        void Open(string slot)
        {
            SaveManager.Instance!.LoadSaveSlot(slot);
            game.Frames(5);
            Arrive("Corner/Menu");
            ((TestClock)game.App.Services.Get<TimeProvider>()).Now += TimeSpan.FromMinutes(10);
        }
    }

    /// <summary>And in no other. Whatever one does not touch there stays as each journey has it.</summary>
    [Fact]
    public void WhatIsChosenOnTheTitleHoldsInTheNextJourney()
    {
        var (saves, language, words, furigana) = (SaveManager.Instance!, LanguageOptions.Instance.Language, GameOptions.Instance.WordTooltip,
            Asset<FuriganaSaveDataHolder>("dictionary-saves/furigana"));
        Slots.Put("first", "playerName", "{'N':'ゆき'}");
        Slots.Put("second", "playerName", "{'N':'ゆき'}");
        saves.LoadSaveSlot("first");
        language.SetValue("fr");
        words.SetValue(false);
        furigana.ChangeOption(1);
        saves.LoadSaveSlot("second");
        language.SetValue("en");
        words.SetValue(true);
        furigana.ChangeOption(0);

        saves.CloseSlot();
        furigana.ChangeOption(2);
        Assert.Equal(("fr", false, 2), In("first"));
        Assert.Equal(("en", true, 0), In("second"));
        saves.CloseSlot();
        words.SetValue(false);
        Assert.Equal(("en", false, 0), In("second"));
        saves.CloseSlot();
        language.SetValue("fr");
        language.SetValue("en");
        Assert.Equal(("en", false, 2), In("first"));
        Assert.Equal(("en", false, 0), In("second"));

        (string, bool, int) In(string slot)
        {
            saves.LoadSaveSlot(slot);
            return (language.Value, words.Value, furigana.OptionProperty.Value);
        }
    }

    [Fact]
    public void AnExplanationEndsWithItsJourney()
    {
        var (tutorials, saved, how) = (TutorialManager.Instance!, Asset<TutorialsSavedDataHolder>("saves/tutorials"), Asset<TutorialData>("tutorials/move"));
        SaveManager.Instance!.LoadSaveSlot("first");
        tutorials.StartTutorial(how);
        SaveManager.Instance.LoadSaveSlot("second");
        Assert.Equal((null, null, false, false),
            (tutorials.CurrentTutorial.Value, tutorials.CurrentTutorialStep.Value, TutorialStatusData.Instance.IsTutorialRunning.Value,
                saved.IsTutorialCompleted(how)));
    }

    /// <summary>The clock over its gate goes on between visits, but not from one journey to the next.</summary>
    [Fact]
    public void TheNightAtTheCastleBeginsAtFiveOnEveryJourney()
    {
        var time = Asset<TimeReactiveVariable>("world/gateTime");
        foreach (var slot in new[] { "first", "second" })
        {
            Slots.Put(slot, "playerName", "{'N':'ゆき'}");
            Slots.Put(slot, "scene", "{'Scene':'castle'}");
            SaveManager.Instance!.LoadSaveSlot(slot);
            Journey.Do(Journey.StepsUntil("nightWords"));
            game.Frames(5);
            Arrive("GateClock/Digits");
            Assert.Equal(17 * 60, time.Value.TotalSeconds, 5.0);
            // However long it takes, it does not get to 24:00.
            time.SetValue(TimeSpan.FromSeconds(23 * 60 + 58.99));
            game.Seconds(1);
            var last = time.Value;
            game.Seconds(1);
            Assert.Equal(last, time.Value);
            SaveManager.Instance.CloseSlot();
            game.App.Scenes.LoadNow(ZentoriaGame.FirstScene, SceneLoadMode.Single);
            // It was left at dawn.
            time.SetValue(TimeSpan.FromMinutes(6));
        }
    }

    [Fact]
    public void AnotherJourneyHasNoKanaChosenYet()
    {
        var chosen = Asset<KanaReactiveVariable>("calligraphy/chosen");
        SaveManager.Instance!.LoadSaveSlot("first");
        chosen.SetValue(new Kana("み"));
        SaveManager.Instance.LoadSaveSlot("second");
        Assert.Null(chosen.Value);
    }

    /// <summary>As after a move to another device: what it chooses by itself is no choice of the player.</summary>
    [Fact]
    public void AJourneyKeepsItsOptionsWhereThereAreNoPreferencesYet()
    {
        Slots.Put("french", "playerName", "{'N':'ゆき'}");
        Slots.Put("french", "options",
            "{'D':{'GameLanguagePref':{'V':'fr','T':0},'SecondaryLanguagePref':{'V':'ja','T':0},'useSecondaryLanguage':{'V':'True','T':1}}}");
        SaveManager.Instance!.LoadSaveSlot("french");
        Assert.Equal(("fr", "ja", true),
            (LanguageOptions.Instance.Language.Value, LanguageOptions.Instance.SecondaryLanguage.Value, LanguageOptions.Instance.UseSecondaryLanguage.Value));
    }

    /// <summary>Without them, titles are in the language of the journey, whichever the title had.</summary>
    [Fact]
    public void JapaneseTitlesAreChosenApartFromTheLanguage()
    {
        var (saves, language) = (SaveManager.Instance!, LanguageOptions.Instance.Language);
        var row = new SceneObject("Row");
        row.AddComponent<Toggle>();
        var japaneseTitles =
            row.AddComponent(new EnableAndApplySecondaryLanguageOptionToggle().With("secondaryLanguage", Asset<Language>("languages/japanese")));
        game.App.Scenes.Persistent.Add(row);
        Slots.Put("french", "playerName", "{'N':'ゆき'}");
        Slots.Put("japanese", "playerName", "{'N':'ゆき'}");
        saves.LoadSaveSlot("french");
        language.SetValue("fr");
        saves.LoadSaveSlot("japanese");
        language.SetValue("en");
        japaneseTitles.TriggerAction();
        Assert.Equal("en ja", In("japanese"));

        saves.CloseSlot();
        japaneseTitles.TriggerAction();
        Assert.Equal("fr fr", In("french"));
        saves.CloseSlot();
        language.SetValue("en");
        Assert.Equal("en ja", In("japanese"));
        saves.CloseSlot();
        japaneseTitles.TriggerAction();
        japaneseTitles.TriggerAction();
        Assert.Equal("fr ja", In("french"));

        string In(string slot)
        {
            saves.LoadSaveSlot(slot);
            return $"{Asset<LanguageVariable>("languages/main").Value!.Key} {Asset<LanguageVariable>("languages/secondary").Value!.Key}";
        }
    }

    /// <summary>Turns the pages of the introduction.</summary>
    void ListenUntil(string thing)
    {
        game.Until(() =>
        {
            if (game.FindOrNone("Introduction/Continue") is not null) game.Click("Introduction/Continue");
            return game.FindOrNone(thing) is not null;
        }, seconds: 60);
        game.Seconds(.5);
    }

    /// <summary>The menu opens once the story has said what it begins with.</summary>
    void ListenToTheFirstScene()
    {
        for (var i = 0; i < 60 && game.FindOrNone("ToTitle") is null; i++)
        {
            if (game.FindOrNone("Talk/Continue") is not null) game.Click("Talk/Continue");
            else if (game.FindOrNone("Panel/Next") is not null) game.Click("Panel/Next");
            else game.Tap(Key.Escape);
            game.Seconds(.5);
        }
    }

    [Fact]
    public void EveryJourneyCanBeLetGo()
    {
        ReturnWithJourneys(2);
        Assert.Equal(2, Rows());
        foreach (var left in new[] { 1, 0 })
        {
            game.Click("Journey/Delete");
            game.Seconds(.5);
            game.Click("Popup/Confirm");
            game.Seconds(.5);
            Assert.Equal(left, SaveManager.Instance!.GetSaveSlotNumber());
            Assert.Equal(left, Rows());
        }
        Assert.NotNull(game.FindOrNone("Welcome"));
    }

    [Theory]
    [InlineData(7, true)]
    [InlineData(8, false)]
    public void ThereIsRoomForEightJourneys(int journeys, bool canBegin)
    {
        ReturnWithJourneys(journeys);
        game.Click("Journeys/New");
        game.Seconds(.5);
        Assert.Equal(canBegin, game.FindOrNone("Popup/Confirm") is not null);
        Assert.Equal(!canBegin, game.Get<Text>("Popup/Description").Value.Contains('8'));
        game.Click("Popup/Cancel");
        Assert.Equal(journeys, SaveManager.Instance!.GetSaveSlotNumber());
    }

    /// <summary>Waits until a new scene with this in it is uncovered.</summary>
    void Arrive(string thing)
    {
        game.Until(() => game.FindOrNone(thing) is not null && SceneLoader.Instance is { IsBusy: false }, seconds: 30);
        game.Seconds(1);
    }

    /// <summary>The title as it is after other days of play.</summary>
    void ReturnWithJourneys(int count)
    {
        for (var i = 0; i < count; i++) Assert.True(SaveStorage.Current.CreateSaveSlot($"journey{i}"));
        game.App.Scenes.LoadNow("title", SceneLoadMode.Single);
        game.Frames(5);
    }

    int Rows() => game.Find("Journeys").GetInChildren<LoadGameListView>()?.Get<RecyclingList>()!.RowCount ?? 0;
}
