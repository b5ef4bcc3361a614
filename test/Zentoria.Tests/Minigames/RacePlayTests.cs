using Xunit;
using Zentoria.Engine.Input;
using Zentoria.Interface.Screens;
using Zentoria.Minigames.Races;
using Zentoria.Online.Leaderboards;
using Zentoria.Save.Storage;
using Zentoria.Story.Talks;
using Zentoria.Tests.World;
using Zentoria.Toolkit.Variables;
using Zentoria.World.Interaction;
using Zentoria.World.Skins;
using Zentoria.World.Walking;

namespace Zentoria.Tests.Minigames;

public sealed class RacePlayTests
{
    [Theory]
    [InlineData("konpira", "firstStep", "raceSteps", 7, 480, "running_vest")]
    [InlineData("konpira", "firstStep", "raceSteps", 7, 480, "running_vest", WalkOptions.Speed.Fast)]
    [InlineData("roadKibitsu", "startingArch", "raceKings", 9, 150, "clipped_trousers")]
    [InlineData("dunes", "raceRing", "raceDunes", 6, 75, "tunic")]
    public void WhoRunsWellBeatsEverybody(string place, string start, string race, int rings, int best, string prize,
        WalkOptions.Speed pace = WalkOptions.Speed.Slow)
    {
        using var game = new TestGame(place);
        SaveStorage.Current.CreateSaveSlot("a");
        var scores = Asset<BackEndLeaderboardSaveDataHolder>("saves/rankings");
        var clothes = Asset<SkinsUnlockedSavedDataHolder>("saves/clothes");
        scores.Load("a");
        game.SeeSceneOut();
        var board = Asset<LeaderboardData>("rankings/" + race);
        var feet = new Feet(game, new Hands(game, Way.Keyboard), game.SeeSceneOut);
        WalkOptions.Instance.WalkSpeed.SetValue((int)pace);
        feet.GoTo(game.App.Scenes.FindComponents<IInteractable>().First(x => x.Transform.Object.Name == start), static () => false);
        StoryStarts.Instance.Start(["game", race]);
        game.Frames(5);
        feet.GoTo(race + "/1");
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
        // Walking faster is no merit.
        Assert.True(scores.GetScore(board) < best && scores.GetScore(board) > best * .75, $"{scores.GetScore(board)} s");
        Assert.True(clothes.IsUnlocked(Asset<SkinElementData>("skins/elements/" + prize)));
        game.Frames(2);
        Assert.Null(game.FindOrNone("Ranking/Clock"));
    }

    [Fact]
    public void StepsAreHeardOnFootOnly()
    {
        using var game = new TestGame("roadKibitsu");
        game.SeeSceneOut();
        new Feet(game, new Hands(game, Way.Keyboard), game.SeeSceneOut).GoTo("raceKings/1");
        Assert.True(Ride() > 1);
        StoryStarts.Instance.Start(["game", "raceKings"]);
        game.Seconds(.5);
        Assert.Equal(0, Ride());
        game.App.Scenes.FindComponent<RaceRings>()!.Object.Destroy();
        game.Frames(2);
        Assert.True(Ride() > 1);

        int Ride()
        {
            var before = game.Sounds.Entries.Count;
            game.Hold(Key.A, .6);
            game.Hold(Key.D, .6);
            return game.Sounds.Entries.Skip(before).Count(static x => x.Clip.Address.StartsWith("effects/step_"));
        }
    }
}
