using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Save.Manager;
using Zentoria.Save.Versioning;
using Zentoria.Story.Changelog;
using Zentoria.Tests.Game.Saves;
using Zentoria.Toolkit.Options;

namespace Zentoria.Tests.Game;

public sealed class NewsTests : IDisposable
{
    readonly TestGame game = new(ZentoriaGame.FirstScene, 1920, 1080);

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheTitleTellsWhatIsNew()
    {
        game.Click("News");
        game.Seconds(.5);
        game.Screenshot("news");
        var text = game.Get<Text>("News/Description").Value;
        Assert.Matches("^<alpha=#FF><b><align=\"left\">1.00.08.00</align></b>\n.*22/12/2026.*\nThe whole road is open.\n\n\n.*1.00.07.00", text);
        game.Tap(Key.DownArrow);
        Assert.Equal("Confirm", game.Chosen?.Object.Name);
        var list = game.Get<ScrollView>("News/List");
        Assert.True(list.VerticalNormalizedPosition < 1);
        for (var i = 0; i < 20; i++) game.Tap(Key.DownArrow);
        Assert.Equal(0, list.VerticalNormalizedPosition, .01);
        game.Screenshot("news-end");
        game.Tap(Key.Enter);
        game.Seconds(.5);
        Assert.Null(game.FindOrNone("News/Description"));
    }

    [Fact]
    public void WhoeverComesFromAnEarlierVersionFindsAMarkUntilHeHasReadIt()
    {
        var unread = Asset<ChangelogRelatedBadgeData>("versions/unread");
        Slots.Put("old", "scene", "{'Scene':'takamatsu'}");
        Slots.Put("old", "playerName", "{'N':'ゆき'}");
        Slots.PutText("old", "version.data", "1.00.06.00");
        SaveManager.Instance!.LoadSaveSlot("old");
        Assert.Equal((1, "{'K':['1.00.07.00']}"), (unread.Property.Value, Slots.Read("old", "news")));
        game.Until(() => game.FindOrNone("Corner/Menu") is not null && game.IsShown);
        game.Seconds(4);
        game.Click("Corner/Menu");
        game.Seconds(.5);
        game.Screenshot("news-menu");
        game.Click("Game/News");
        game.Seconds(.5);
        Assert.Equal((0, "{'K':[]}"), (unread.Property.Value, Slots.Read("old", "news")));
    }

    [Fact]
    public void WhatWasReadOnTheTitleIsNoNewsOnTheJourney()
    {
        game.Click("News");
        game.Seconds(.5);
        Slots.PutText("old", "version.data", "1.00.06.00");
        SaveManager.Instance!.LoadSaveSlot("old");
        Assert.Equal((0, "{'K':[]}"), (Asset<ChangelogRelatedBadgeData>("versions/unread").Property.Value, Slots.Read("old", "news")));
    }

    [Fact]
    public void WhatAnUpdateBringsAfterwardsIsNews()
    {
        game.Click("News");
        game.Seconds(.5);
        var key = $"{Asset<ChangelogSavedDataHolder>("saves/news").Name}/chosenBefore";
        var read = LocalPrefs.Instance.GetString(key);
        LocalPrefs.Instance.SetString(key, read.Replace(BaseVersioning.GetApplicationVersion(), "1.00.06.00"));
        Slots.PutText("old", "version.data", "1.00.06.00");
        SaveManager.Instance!.LoadSaveSlot("old");
        Assert.Equal(1, Asset<ChangelogRelatedBadgeData>("versions/unread").Property.Value);
    }
}
