using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Components;
using Zentoria.Interface.Screens;
using Zentoria.Save.Manager;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Bubbles;
using Zentoria.World.Directions;
using Zentoria.World.Interaction;
using Zentoria.World.Walking;

namespace Zentoria.Tests.World;

public sealed class PassersByTests
{
    [Fact]
    public void TheySayWhatThePlayerCanFollow()
    {
        using var game = new TestGame("takamatsu");
        game.Seconds(1);
        var lines = game.App.Scenes.FindComponents<BubbleSpeaker>().SelectMany(static x => x.DefaultDialogues).OfType<GameTextBasedBubbleDialogue>()
            .Where(static x => x.GetGameText().Key.StartsWith("takamatsu/bubbles/cityTalk", StringComparison.Ordinal)).ToArray();
        Assert.NotEmpty(lines);
        Assert.DoesNotContain(lines, static x => x.IsInTime);
        Asset<LessonsSavedDataHolder>("saves/lessons").CompleteLesson(Asset<LessonDataList>("lessons/all").GetLesson("p1g9")!, save: false);
        Assert.All(lines, static x => Assert.True(x.IsInTime));
    }

    /// <summary>The player stands beside or behind whoever speaks, in the open and close below the upper edge of the picture. The tail still ends at the speaker.</summary>
    [Theory]
    [InlineData("konpira", 0, 1)]
    [InlineData("konpira", 0, 1.8f)]
    [InlineData("konpira", -1, .3f)]
    [InlineData("konpira", 1.2f, 1)]
    [InlineData("tottoriNewspaper", 0, 1)]
    [InlineData("tottoriNewspaper", -1, .6f)]
    public void NobodyTalksOverThePlayersFace(string map, float x, float y)
    {
        using var game = new TestGame(map);
        game.SeeSceneOut();
        game.Seconds(1);
        var player = game.Find("Player").Transform;
        foreach (var speaker in game.App.Scenes.FindComponents<Greeter>().Where(static x => x.IsPasserBy).Take(6))
        {
            player.Position = speaker.Transform.Position + new Vector3(x, y, 0);
            game.Seconds(.5);
            player.Position = speaker.Transform.Position + new Vector3(x, y, 0);
            SayGoodDay(speaker);
            game.Seconds(.6);
            Assert.True(speaker.GetInChildren<SpeechBubbleDisplayer>()!.IsOpen);
            Assert.False(IsFaceCovered(player));
            Assert.InRange(TailEnd(speaker).X - speaker.Transform.Position.X, -.5f, .5f);
        }
    }

    /// <summary>Wherever the story goes on. The player stands before whoever waits for them, or before or beside the speaker.</summary>
    [Fact]
    public void NobodyTalksOverTheFaceOfWhoeverWaits()
    {
        Vector3 before = new(0, -1.2f, 0), left = new(-1.2f, .8f, 0), right = new(1.2f, .8f, 0);
        using var game = new TestGame("takamatsu");
        var (faults, looks) = (new List<string>(), 0);
        foreach (var (task, scene, people) in game.MeetWhoeverWaits())
            foreach (var one in people.Select(x => game.Find(x).Transform).Where(static x => x.Object.Get<PersonRenderer>() is { Enabled: true }))
                foreach (var speaker in game.App.Scenes.FindComponents<Greeter>()
                    .Where(x => x.IsPasserBy && Vector3.Distance(x.Transform.Position, one.Position) < 6))
                {
                    var at = speaker.Transform.Position;
                    // Whom they did not see at their first word they heed at the next.
                    one.Object.Get<PersonRenderer>()!.Enabled = false;
                    SayGoodDay(speaker);
                    game.Frames(2);
                    speaker.Get<BubbleSpeaker>()!.Cancel();
                    one.Object.Get<PersonRenderer>()!.Enabled = true;
                    foreach (var place in new[] { one.Position + before, at + before, at + left, at + right })
                        faults.AddRange(Listen(speaker, one, place).Select(x => $"{task} in {scene}: {speaker.Object.Name} {x}"));
                }
        Assert.Empty(faults);
        Assert.True(looks > 200, $"{looks} looks");

        IEnumerable<string> Listen(Greeter speaker, Transform one, Vector3 place)
        {
            var player = game.Find("Player").Transform;
            player.Position = place;
            SayGoodDay(speaker);
            game.Seconds(.5);
            if (speaker.Get<BubbleSpeaker>()!.IsSpeaking) looks++;
            if (IsFaceCovered(one)) yield return $"covers {one.Object.Name}";
            if (IsFaceCovered(player)) yield return "covers the player";
            if (Math.Abs(speaker.GetInChildren<SpeechBubbleDisplayer>()!.Transform.LocalPosition.X) > 4) yield return "is far from the bubble";
            speaker.Get<BubbleSpeaker>()!.Cancel();
        }
    }

    static void SayGoodDay(Greeter speaker) => speaker.Get<BubbleSpeaker>()!.Speak(
        new GameTextBasedBubbleDialogue(new GameText("greetDay", Asset<GameTextDictionaryVariable>("japanese-texts/all"))));

    static Vector2 TailEnd(Greeter speaker) =>
        speaker.Object.GetAllInChildren<Image>().Single(static x => x.Object.Name == "Tip").Transform.ToWorld(new Vector2(39, 0));

    static bool IsFaceCovered(Transform one)
    {
        var hits = new List<CanvasHit>();
        EventSystem.Instance.Raycast(WorldCamera.Current!.WorldToScreen(one.Position.ToVector2() + new Vector2(0, 1.8f)), hits);
        return hits.Exists(static x => x.Object?.Name == "Balloon");
    }

    /// <summary>Whoever is spoken to from behind turns round, and strollers stop for it.</summary>
    [Theory]
    [InlineData("takamatsu")]
    [InlineData("okayama")]
    [InlineData("ritsurin")]
    public void WhoeverIsGreetedLooksAtThePlayer(string map)
    {
        using var game = new TestGame(map);
        game.SeeSceneOut();
        Asset<LessonsSavedDataHolder>("saves/lessons").CompleteLesson(Asset<LessonDataList>("lessons/all").GetLesson("p0g3")!, save: false);
        game.Seconds(1);
        var player = game.Find("Player");
        var standing = game.App.Scenes.FindComponents<Greeter>()
            .Where(static x => x.IsPasserBy && x.Object.ActiveInHierarchy && x.Get<PersonRenderer>() is { Posture: MapPosture.Stands }).ToArray();
        Assert.NotEmpty(standing);
        foreach (var one in standing)
        {
            var looks = one.Get<DirectionDataContainer>()!;
            player.Transform.Position = one.Transform.Position - new Vector3(looks.CurrentDirection.ToVector2(), 0);
            game.Seconds(.1);
            if (player.Get<Interactor>()!.Target.Value is not null || Greeter.Near(player.Transform.Position.ToVector2()) != one) continue;
            player.Get<InteractionController>()!.Interact();
            game.Seconds(1);
            Assert.True(looks.CurrentDirection.IsFacing(one.Transform.Position.ToVector2(), player.Transform.Position.ToVector2()),
                $"{one.Object.Name} at {one.Transform.Position} looks away.");
            Assert.True(player.Get<DirectionDataContainer>()!.CurrentDirection.IsFacing(player.Transform.Position.ToVector2(),
                one.Transform.Position.ToVector2()));
        }
    }

    [Theory]
    [InlineData("trainOkayama", "child_asleep")]
    [InlineData("okayamaLibrary", "reader_asleep")]
    public void NobodyAnswersInTheirSleep(string map, string who)
    {
        using var game = new TestGame(map);
        game.SeeSceneOut();
        Asset<LessonsSavedDataHolder>("saves/lessons").CompleteLesson(Asset<LessonDataList>("lessons/all").GetLesson("p0g3")!, save: false);
        var sleeper = game.Find(who);
        var before = sleeper.Get<DirectionDataContainer>()!.CurrentDirection;
        game.Find("Player").Transform.Position = sleeper.Transform.Position - Vector3.UnitY * .8f;
        game.Seconds(.2);
        game.Tap(Key.E);
        game.Devices.Click(WorldCamera.Current!.WorldToScreen(sleeper.Transform.Position.ToVector2() + Vector2.UnitY));
        game.Seconds(1);
        Assert.False(sleeper.Get<BubbleSpeaker>()!.IsSpeaking);
        Assert.Equal(before, sleeper.Get<DirectionDataContainer>()!.CurrentDirection);
    }

    [Fact]
    public void AWordOnASignIsKnownFromThenOn()
    {
        using var game = new TestGame("title");
        var words = Asset<WordsSavedDataHolder>("dictionary-saves/discoveries");
        var journeys = SaveManager.Instance!;
        journeys.StartNewGame();
        game.Until(words.IsInitialized);
        StoryStarts.Instance.Start(["word", "B00001"]);
        Assert.True(words.IsDiscovered("B00001"));
        Asset<LessonsSavedDataHolder>("saves/lessons").CompleteLesson(Asset<LessonDataList>("lessons/all").GetLesson("p0g1")!, save: true);

        var journey = journeys.GetSaveSlots().Single();
        journeys.CloseSlot();
        Assert.False(words.IsDiscovered("B00001"));
        journeys.LoadSaveSlot(journey);
        game.Until(words.IsInitialized);
        // The dictionary begins with what came last.
        Assert.Equal(("B00001", 9), (words.GetWords(includeBonus: true)[0].Key, words.WordCount));
    }

    /// <summary>Now and then somebody means to go where they stand already.</summary>
    [Fact]
    public void NobodyEndsTheirStrollForGood()
    {
        using var game = new TestGame("takamatsu");
        game.SeeSceneOut();
        var walkers = game.App.Scenes.FindComponents<RandomWalkerAI>().FindAll(static x => x.Enabled);
        Assert.NotEmpty(walkers);
        foreach (var walker in walkers) walker.StayWithin(Vector2.Zero);
        game.Seconds(30);
        var stood = walkers.ConvertAll(static x => x.Transform.Position);
        foreach (var walker in walkers) walker.StayWithin(new Vector2(2));
        game.Seconds(20);
        Assert.All(walkers.Zip(stood), static x => Assert.NotEqual(x.Second, x.First.Transform.Position));
    }

    /// <summary>Whoever comes to a wall turns away from it at once, and a menu ends nobody's walk.</summary>
    [Fact]
    public void NobodyWalksOnTheSpot()
    {
        using var game = new TestGame("takamatsu");
        game.SeeSceneOut();
        var walkers = game.App.Scenes.FindComponents<RandomWalkerAI>();
        var seen = walkers.ToDictionary(static x => x, static x => (x.Transform.Position, Since: 0));
        for (var tenths = 1; tenths <= 400; tenths++)
        {
            game.Seconds(.1);
            foreach (var walker in walkers)
            {
                var isOnTheSpot = IsWalking(walker) && Vector3.Distance(walker.Transform.Position, seen[walker].Position) < .01f;
                if (!isOnTheSpot) seen[walker] = (walker.Transform.Position, tenths);
                Assert.True(tenths - seen[walker].Since < 4, $"{walker.Object.Name} walks against something at {walker.Transform.Position}");
            }
        }
        game.Until(() => walkers.Count(IsWalking) > 1);
        var onTheirWay = walkers.FindAll(IsWalking);
        var menu = Asset<UIScreen>("screens/menu");
        menu.Open();
        game.Seconds(2);
        Assert.DoesNotContain(walkers, IsWalking);
        menu.Close();
        game.Frames(3);
        Assert.Contains(onTheirWay, IsWalking);

        static bool IsWalking(RandomWalkerAI x) => x.Get<DirectionDataContainer>()!.IsMoving.Value;
    }
}
