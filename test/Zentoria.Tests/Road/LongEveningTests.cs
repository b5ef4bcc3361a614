using System.Numerics;
using R3;
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Save.Holders;
using Zentoria.Save.Manager;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;

namespace Zentoria.Tests.Road;

/// <summary>Everything follows everything in one sitting: what one comes back from leaves nothing behind, and a second journey goes like a first.</summary>
public sealed class LongEveningTests
{
    const int times = 3;

    readonly Journey journey = new(prepare: TestGame.ShareNothing);

    public static TheoryData<string> AllTrips => [.. Trips.All];

    [Theory]
    [MemberData(nameof(AllTrips))]
    public void WhatIsOverLeavesNothingBehind(string trip)
    {
        journey.BeginAfterTheEnd();
        journey.Clock.Now += TimeSpan.FromDays(2);
        using var game = journey.Continue();
        var player = new Traveller(game, Way.Keyboard);
        var trips = new Trips(game, player);
        // What is made once and kept is made now.
        var counts = Enumerable.Range(0, 3).Select(_ =>
        {
            for (var i = 0; i < times; i++) trips.Make(trip);
            return Census.Take(game.App, game, player);
        }).ToArray();
        var more = Census.Growth(counts[0], counts[1], times).Join(Census.Growth(counts[1], counts[2], times), static x => (x.Type, FieldOf(x.Where)),
            static x => (x.Type, FieldOf(x.Where)), static (_, x) => x)
            // Lists have room for more than they hold, people who stroll touch this and that, and each sentence asked for the first time is taken apart for
            // good.
            .Where(static x => !x.Type.EndsWith("[]", StringComparison.Ordinal) && x.Type is not ("Contact" or "JapaneseSentenceBlock"))
            .Select(static x => $"{x.More} more {x.Type}: {x.Where}").ToArray();
        Assert.True(more.Length == 0, $"After '{trip}' there are each time:\n{string.Join("\n", more)}");
        Assert.True(counts[^1].Gone.Count == 0, $"After '{trip}' somebody holds what is no more:\n{string.Join("\n", counts[^1].Gone)}");
    }

    /// <summary>That of the most: tables read once and the last question shown may well be of the same type.</summary>
    static string FieldOf(string where) => where.Split(" +")[0];

    /// <summary>Somebody else takes over while a place is being loaded.</summary>
    [Theory]
    [InlineData(.2)]
    [InlineData(1.2)]
    [InlineData(2)]
    public void AJourneyBeginsWhereItWasLeftAlsoWhenAnotherIsOnItsWay(double seconds)
    {
        journey.Begin("konpira");
        Vector3 place;
        using (var before = journey.Continue())
        {
            new Traveller(before, Way.Keyboard).Attend();
            before.Hold(Key.A, 1);
            place = before.Find("Player").Transform.Position;
            SaveManager.Instance!.CloseSlot();
        }
        using var game = journey.Start("takamatsu");
        game.Seconds(2);
        StoryStarts.Instance.Start(["go", "ritsurin"]);
        game.Seconds(seconds);
        Assert.False(game.IsShown);
        SaveManager.Instance!.LoadSaveSlot(Journey.Slot);
        game.Until(() => game.App.Scenes.Active.Path == "konpira" && game.IsShown, 30);
        game.Seconds(2);
        Assert.Equal(place, game.Find("Player").Transform.Position);
    }

    /// <summary>Two who play in turn.</summary>
    [Fact]
    public void ASecondJourneyGoesLikeAFirst()
    {
        // The steps follow so fast that scenes begin where the story never has the player.
        Faults.Allow("is cut off by a bar");
        Assert.Equal(Play(isSecond: false), Play(isSecond: true));
    }

    static List<string> Play(bool isSecond)
    {
        var journey = new Journey();
        journey.Begin("takamatsu");
        using var game = journey.Start("title");
        var player = new Traveller(game, Way.Keyboard);
        var seen = new List<string>();
        if (isSecond)
        {
            SaveStorage.Current.CreateSaveSlot("other");
            Asset<CharacterNameSavedDataHolder>("saves/playerName").WriteData("other", new() { N = "Ken" });
            Asset<SceneTagSaveData>("saves/scene").SetSceneTag("other", "takamatsu");
            Live("other");
            SaveManager.Instance!.CloseSlot();
            SceneLoader.Instance!.LoadScene(ZentoriaGame.FirstScene, LoadingType.Fading, SceneLoadMode.Single, transitionIn: false, transitionOut: false);
            game.Until(() => game.App.Scenes.Active.Path == ZentoriaGame.FirstScene && game.IsShown, 30);
            seen.Clear();
        }
        Live(Journey.Slot);
        return [.. seen.Order(),
            .. Asset<SaveDataList>("saves/all").Value.Where(static x => x.Name is not ("account" or "playerId" or "duration" or "dailySessions"))
                .Select(static x => $"{x.Name}: {x.ReadSaveFileContent(Journey.Slot)}")];

        void Live(string slot)
        {
            SaveManager.Instance!.LoadSaveSlot(slot);
            game.Until(() => game.App.Scenes.Active.Path != ZentoriaGame.FirstScene && game.IsShown, 60);
            player.Attend();
            using var screens = Asset<UIScreenStack>("screens/stack").Stack.Added.Subscribe(x => seen.Add($"screen {x.Value.Name}"));
            foreach (var start in new[] { "item bowl", "item harmonica", "item note", "item notebook", "feature dictionary", "feature focusTest",
                "secret snowman", "stamp kagawa" })
            {
                StoryStarts.Instance.Start(start.Split(' '));
                game.Seconds(4);
                if (!Asset<UIScreenStack>("screens/stack").IsEmpty) player.Hands.GoBack();
                game.Seconds(1);
            }
            var lessons = Asset<LessonsSavedDataHolder>("saves/lessons");
            foreach (var lesson in Asset<LessonDataList>("lessons/all").Value.OfType<WordLessonData>()) lessons.CompleteLesson(lesson, save: true);
            foreach (var quest in Journey.MainQuests)
                foreach (var step in Asset<Quest>("quests/book/" + quest).GetObjectives().Select(static x => x.Key).ToArray())
                {
                    Journey.Do($"{quest}/{step}");
                    game.Frames(3);
                }
            player.Attend();
            game.Seconds(10);
        }
    }
}
