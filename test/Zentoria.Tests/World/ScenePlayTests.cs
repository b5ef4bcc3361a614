using System.Numerics;
using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Story.Sequences;
using Zentoria.Story.Talks;
using Zentoria.Testing;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Interaction;
using Zentoria.World.Maps;
using Zentoria.World.Plays;

namespace Zentoria.Tests.World;

public class ScenePlayTests
{
    [Fact]
    public void AnArrivalIsPlayedOnceAndWhoJoinsComesAlong()
    {
        using var game = new TestGame("buddhistSchool");
        game.SeeSceneOut();
        Assert.True(StoryConditions.Instance.IsTrue(["heard", "isItBroken"]));
        Assert.True(StoryConditions.Instance.IsTrue(["with", "rival"]));
        game.Hold(Key.W, 1);
        Assert.InRange(DistanceToRival(game), .5f, 2);
        game.Screenshot("companion");

        game.App.Scenes.LoadNow("buddhistSchool", SceneLoadMode.Single);
        game.Seconds(1);
        Assert.True(game.Get<Interactor>("Player").Enabled.Value);
        Assert.InRange(DistanceToRival(game), .5f, 2);
    }

    static float DistanceToRival(TestGame game) => game.Find("Player").Transform.Position.ToVector2().DistanceTo(game.Find("rival").Transform.Position.ToVector2());

    /// <summary>A spot or a person that is missing would end a scene early.</summary>
    [Fact]
    public void EverySceneCanBePlayedSomewhere()
    {
        using var game = new TestGame("takamatsu");
        var book = ContentLibrary.Current.Get<TalkBook>("talks");
        var faults = new Dictionary<string, string>();
        var played = new HashSet<string>();
        foreach (var map in WorldSystem.Instance.Maps.Names)
        {
            game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
            var place = book.PlaceOfScene(map)!;
            var (people, stage) = (game.Get<MapPeople>("Map"), game.Find("Map").AddChild("Stage"));
            foreach (var scene in place.Blocks.Where(x => x.Kind == "scene"))
            {
                try
                {
                    _ = new PlayWriter(place, game.Get<TileMap>("Map").Scene, people, game.Get<MapCompanions>("Map"), game.Find("Player"), stage).Write(scene.Steps).Count();
                    played.Add($"{place.Key}/{scene.Key}");
                }
                catch (Exception error)
                {
                    faults[$"{place.Key}/{scene.Key}"] = error.Message;
                }
            }
        }
        Assert.Equal("", string.Join("\n", faults.Where(x => !played.Contains(x.Key))));
    }

    /// <summary>A misspelt name would throw in the middle of a talk.</summary>
    [Fact]
    public void TalksGiveWhatTheyAskFor()
    {
        using var game = new TestGame("takamatsu");
        var blocks = WorldSystem.Instance.Maps.Names.Select(x => ContentLibrary.Current.Get<TalkBook>("talks").PlaceOfScene(x)!).Distinct().SelectMany(x => x.Blocks).ToArray();
        foreach (var start in blocks.SelectMany(x => x.Starts).Where(x => x[0] is "skin" or "feature")) StoryStarts.Instance.Start(start);
        var asked = blocks.SelectMany(x => x.When).SelectMany(x => x.All).Where(x => x[0] is "wears" or "owns" or "feature" or "kanji").ToArray();
        Assert.NotEmpty(asked);
        foreach (var condition in asked) StoryConditions.Instance.IsTrue(condition);
        Assert.True(StoryConditions.Instance.IsTrue(["owns", "conductorCap"]));
        Assert.True(StoryConditions.Instance.IsTrue(["from", "map"]));
    }
}
