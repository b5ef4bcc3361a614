using System.Numerics;
using Xunit;
using Zentoria.Engine.Input;
using Zentoria.Engine.World.Components;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;
using Zentoria.Tests.Road;
using Zentoria.World.Characters;
using Zentoria.World.Interaction;

namespace Zentoria.Tests.World;

public sealed class TaskMarkTests
{
    /// <summary>What Igusa asks for ends in a talk within the scene that hers begins.</summary>
    [Theory]
    [InlineData("roadKurashiki2", "firstMat", "igusa", true)]
    [InlineData("roadKurashiki2", "houseWords", "igusa", false)]
    // She opens a scene that leads to another, and only a talk in that one ends it.
    [InlineData("bizenKiln", "openTheKiln", "homura", true, "bizen")]
    [InlineData("roadKibitsu", "callAudience", "clappers", true)]
    [InlineData("roadKibitsu", "kingsHill", "clappers", false)]
    // He lets one ride to where it ends.
    [InlineData("dunes", "camelTaxi", "rakuta", true)]
    // The bride has what the groom needs, the shop what the rival asks for.
    [InlineData("kibitsu", "riceBall", "bride", true)]
    [InlineData("kibitsu", "riceBall", "groom", false)]
    [InlineData("dunes", "borderFee", "shopLady", true)]
    // The lesson at breakfast waits for the night.
    [InlineData("takamatsuGuesthouse", "breakfast", "futon", true)]
    // Three pictures are to be searched for.
    [InlineData("roadKibitsu", "threePictures", "cardInFlowers", false)]
    public void WhatTheTaskWaitsForIsMarked(string map, string next, string name, bool isMarked, string? won = null)
    {
        var journey = new Journey();
        journey.Begin(map, () => Journey.Do([.. Journey.StepsUntil(next)]));
        using var game = journey.Continue();
        // The journey does tasks without their battles.
        StoryConditions.Instance.AnswerFor("won", key => key == won);
        StoryConditions.Instance.NotifyChange();
        game.Seconds(1);
        Assert.Equal(isMarked,
            game.App.Scenes.FindComponents<TaskMarkSpawner>().Any(x => x.Object.Name == name && x.Object.Children.Any(static y => y.Name == "TaskMark")));
    }

    /// <summary>Through the whole story; some talks lead there by a small scene, and some tasks end with a quest beside it.</summary>
    [Fact]
    public void WhoeverHasTheNextPartOfTheStoryIsMarkedAndNotInBlue()
    {
        using var game = new TestGame("takamatsu");
        var (faults, seen) = (new List<string>(), 0);
        foreach (var (task, scene, people) in game.MeetWhoeverWaits())
            foreach (var person in people)
            {
                seen++;
                var signs = game.Find(person).Children.Where(static x => x.Name is "TaskMark" or "LessonMark" or "BattleMark")
                    .Select(static x => x.GetInChildren<SpriteRenderer>()!.Sprite!.Name).ToArray();
                if (signs.All(static x => x.EndsWith("task_aside", StringComparison.Ordinal))) faults.Add($"{task}: {person} in {scene}, {string.Join(", ", signs)}");
            }
        Assert.Empty(faults);
        Assert.True(seen > 100, $"{seen} people");
    }

    /// <summary>A picture is wide, and who goes up to its mark stands before one edge of it.</summary>
    [Fact]
    public void BelowItsMarkAThingIsInReach()
    {
        var journey = new Journey();
        journey.Begin("kurashikiMuseum", () => Journey.Do([.. Journey.StepsUntil("oldFriend")]));
        using var game = journey.Continue();
        game.SeeSceneOut();
        game.Seconds(1);
        var sign = game.Find("paintingSea/TaskMark/Sign").Transform.Position;
        foreach (var aside in new[] { -.4f, 0, .4f })
        {
            game.Find("Player").Transform.Position = new Vector3(sign.X + aside, game.Find("paintingSea").Transform.Position.Y - 3, 0);
            game.Hold(Key.W, .5);
            game.Frames(5);
            Assert.Equal("paintingSea", game.Get<Interactor>("Player").Target.Value?.Transform.Object.Name);
        }
    }

    /// <summary>Nothing but the player's hand tells that this talk ends the task.</summary>
    [Theory]
    [InlineData("ritsurin", "quietGarden", "giveBell", "shizuka", "windBell")]
    [InlineData("marugameWorkshop", "windlessDay", "giveFanBell", "fuuko", "windBell")]
    [InlineData("kourakuen", "craneDance", "giveFish", "chiwa", "fish")]
    [InlineData("kurashikiDenim", "bluePatch", "givePatch", "ai", "patch")]
    [InlineData("hinase", "ironPlate", "giveEggs", "nagisa", "egg")]
    [InlineData("dunes", "sandLetters", "giveSand", "rakuta", "sandBottle")]
    public void WhoIsToGetSomethingIsMarkedOnceThePlayerHasIt(string map, string quest, string task, string name, string present)
    {
        var journey = new Journey();
        journey.BeginAfterTheEnd(map);
        using var game = journey.Continue();
        game.SeeSceneOut();
        StoryStarts.Instance.Start(["quest", quest]);
        Journey.Do(Asset<Quest>("quests/book/" + quest).GetObjectives().Select(static x => x.Key).TakeWhile(x => x != task).Select(x => $"{quest}/{x}"));
        var mark = game.Get<TaskMarkSpawner>(name);
        game.Seconds(1);
        Assert.False(mark.IsMarking);
        StoryStarts.Instance.Start(["item", present]);
        game.Seconds(1);
        Assert.True(mark.IsMarking);
        // Some also wait for a battle, and teach.
        var signs = mark.Object.Children.Where(static x => x.Name is "TaskMark" or "LessonMark" or "BattleMark")
            .Select(static x => x.GetInChildren<SpriteRenderer>()!.Transform.Position).ToArray();
        Assert.DoesNotContain(signs.SelectMany((one, i) => signs.Skip(i + 1).Select(other => Vector3.Distance(one, other))), static x => x < .8f);
    }

    /// <summary>The map counts them, and they want to be found.</summary>
    [Theory]
    [InlineData("hinase", "harmonica", "hotPlate", true)]
    [InlineData("hinase", "lowTide", "hotPlate", false)]
    public void WhoHasANewTaskIsMarked(string map, string next, string name, bool isMarked)
    {
        var journey = new Journey();
        journey.Begin(map, () => Journey.Do(Journey.StepsUntil(next)));
        using var game = journey.Continue();
        game.SeeSceneOut();
        game.Seconds(1);
        Assert.Equal(isMarked,
            game.Find(name).GetAllInChildren<SpriteRenderer>().Any(static x => x.Sprite?.Name.EndsWith("task_aside", StringComparison.Ordinal) == true));
    }

    /// <summary>Twins with a stall in every town must not be taken for the story.</summary>
    [Fact]
    public void WhatIsBesideTheStoryIsMarkedInBlue()
    {
        var journey = new Journey();
        journey.Begin("tottori", () => Journey.Do([.. Journey.StepsUntil("nightTrainGuest"), "twinShops/konpiraStall", "twinShops/bizenStall"]));
        using var game = journey.Continue();
        game.SeeSceneOut();
        game.Seconds(1);
        var signs = game.App.Scenes.FindComponents<TaskMarkSpawner>().SelectMany(static x => x.Object.Children).Where(static x => x.Name == "TaskMark")
            .Select(static x => x.GetInChildren<SpriteRenderer>()!.Sprite!.Name).ToArray();
        Assert.Contains(signs, static x => x.EndsWith("task_aside", StringComparison.Ordinal));
    }
}
