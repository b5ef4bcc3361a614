using Xunit;
using Zentoria.Dictionary.Review;
using Zentoria.Engine.Canvas;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Save.Manager;
using Zentoria.Toolkit.Console;
using Zentoria.Toolkit.Options;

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
        Assert.True(reviews.GetNewWordsLearntTodayCount() > GameOptions.Instance.NumberOfReviewPerDay.Value);
        OpenMenu();
        Assert.Contains($"{reviews.GetNewWordsLearntTodayCount()}", game.Get<Text>("Paper/Description").Value);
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

    void OpenMenu()
    {
        Asset<Zentoria.Interface.Screens.UIScreen>("screens/menu").Open();
        game.Seconds(.5);
    }
}
