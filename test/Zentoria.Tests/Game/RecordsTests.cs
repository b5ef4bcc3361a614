using Xunit;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Scenes;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Tutorials;
using Zentoria.Save.Manager;
using Zentoria.Save.Player;
using Zentoria.Toolkit.Console;

namespace Zentoria.Tests.Game;

public sealed class RecordsTests : IDisposable
{
    readonly TestGame game = new(width: 1920, height: 1080);

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhoeverHasMetManyWordsIsAdvisedToRestOnceADayAndFindsHisTotalsInTheMenu()
    {
        SaveManager.Instance!.StartNewGame();
        game.Until(() => game.IsShown);
        Asset<ConsoleCommand>("console/unlockUntil").Process(["ritsurin"]);
        game.Until(() => game.IsShown && game.App.Scenes.Loaded.Any(static x => x.Path == "ritsurin"));
        Asset<BattleSavedDataHolder>("saves/battles").SaveBattleScore("father", 2345, save: true);
        var reviews = Asset<LearningWordsSaveDataHolder>("dictionary-saves/reviews");
        foreach (var word in Asset<JapaneseWordDictionary>("dictionary/words").GetWordsUpToPrefecture(3, 24, includeProperNoun: false))
            reviews.AddNewWord(word.Key, save: false);
        Assert.True(reviews.GetNewWordsLearntTodayCount() > 1000);
        // An explanation of the menu would lie over it.
        TutorialManager.Instance!.StartTutorial(Asset<TutorialData>("tutorials/menu"));
        OpenMenu();
        Assert.True(reviews.CanShowRestAdvicePopup());
        TutorialManager.Instance.FinishTutorial(Asset<TutorialData>("tutorials/menu"));
        Asset<UIScreen>("screens/menu").Close();
        game.Seconds(.5);

        OpenMenu();
        Assert.Contains($"{reviews.GetNewWordsLearntTodayCount():N0}", game.Get<Text>("Paper/Description").Value);
        game.Screenshot("rest");
        game.Click("Paper/Confirm");
        game.Seconds(.5);
        game.Screenshot("rest-quit");
        // Who stays after all is not asked again.
        game.Click("Paper/Cancel");
        game.Seconds(.5);
        Assert.False(reviews.CanShowRestAdvicePopup());

        game.Screenshot("menu");
        game.Click("Records");
        game.Seconds(.5);
        game.Screenshot("records");
        Assert.Equal(Asset<BattleSavedDataHolder>("saves/battles").GetTotalScore().ToString("N0"), game.Get<Text>("Battles/Number").Value);
    }

    [Theory]
    [InlineData("en", "13 (longest: 241)")]
    [InlineData("fr", "13 (record : 241)")]
    public void TotalsAreReadInFullAfterHundredsOfHours(string language, string daysInARow)
    {
        var (clock, days) = ((TestClock)game.App.Services.Get<TimeProvider>(), Asset<DailyPlaySessionsSavedDataHolder>("saves/dailySessions"));
        foreach (var length in new[] { 241, 13 })
        {
            clock.Now += TimeSpan.FromDays(300);
            days.AppendFromDate($"{clock.GetLocalNow().AddDays(1 - length):yyyyMMdd}", save: false);
        }
        Asset<GameDurationSavedDataHolder>("saves/duration").IncrementGameDuration((long)new TimeSpan(51, 10, 59, 58).TotalSeconds, save: false);
        LanguageOptions.Instance.Language.SetValue(language);
        game.App.Scenes.LoadNow("tottoriCafe", SceneLoadMode.Single);
        Asset<UIScreen>("screens/records").Open();
        game.Seconds(.5);
        Assert.Equal(daysInARow, game.Get<Text>("Days/Number").Value);
        Assert.All(game.Visible().Where(static x => x.Name == "Number"), static x => Assert.NotEqual('…', x.Get<Text>()!.Layout.Characters[^1].Character));
    }

    void OpenMenu()
    {
        Asset<UIScreen>("screens/menu").Open();
        game.Seconds(.5);
    }
}
