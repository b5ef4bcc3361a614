using Xunit;
using Zentoria.Interface.Screens;
using Zentoria.Online.Leaderboards;
using Zentoria.Save.Storage;
using Zentoria.Story.Talks;
using Zentoria.Tests.World;
using Zentoria.Toolkit.Variables;
using Zentoria.World.Skins;

namespace Zentoria.Tests.Minigames;

public sealed class RacePlayTests
{
    [Theory]
    [InlineData("konpira", "raceSteps", 7, 480, "running_vest")]
    [InlineData("roadKibitsu", "raceKings", 9, 150, "clipped_trousers")]
    [InlineData("dunes", "raceDunes", 6, 75, "tunic")]
    public void WhoRunsWellBeatsEverybody(string place, string race, int rings, int best, string prize)
    {
        using var game = new TestGame(place);
        SaveStorage.Current.CreateSaveSlot("a");
        var scores = Asset<BackEndLeaderboardSaveDataHolder>("saves/rankings");
        var clothes = Asset<SkinsUnlockedSavedDataHolder>("saves/clothes");
        scores.Load("a");
        game.SeeSceneOut();
        var board = Asset<LeaderboardData>("rankings/" + race);
        var feet = new Feet(game, new Hands(game, Way.Keyboard), game.SeeSceneOut);
        feet.GoTo(race + "/1");
        StoryStarts.Instance.Start(["game", race]);
        game.Frames(5);
        feet.GoTo(race + "/2");
        var menu = Asset<UIScreen>("screens/menu");
        menu.Open();
        game.Frames(5);
        var time = Asset<TimeReactiveVariable>("minigames/raceTime").Value;
        game.Seconds(2);
        Assert.Equal(time, Asset<TimeReactiveVariable>("minigames/raceTime").Value);
        menu.Close();
        for (var ring = 3; ring <= rings; ring++) feet.GoTo($"{race}/{ring}");
        game.Until(() => scores.HasScore(board));
        Assert.True(scores.GetScore(board) < best, $"{scores.GetScore(board)} s");
        Assert.True(clothes.IsUnlocked(Asset<SkinElementData>("skins/elements/" + prize)));
        game.Frames(2);
        Assert.Null(game.FindOrNone("Ranking/Clock"));
    }
}
