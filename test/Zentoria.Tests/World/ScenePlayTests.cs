using R3;
using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.People;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Sound;
using Zentoria.Interface.Widgets;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Sequences;
using Zentoria.Story.Talks;
using Zentoria.Tests.Road;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Characters;
using Zentoria.World.Directions;
using Zentoria.World.Interaction;
using Zentoria.World.Maps;
using Zentoria.World.Plays;
using Zentoria.World.Puzzles;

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

    [Fact]
    public void NobodyWaitsForAWalkerWhomTheStoryTakesAway()
    {
        using var game = new TestGame("misasa");
        game.Until(() =>
        {
            game.Tap(Key.Enter);
            return game.FindOrNone("razezu")?.Get<DirectionDataContainer>() is { IsMoving.Value: true };
        }, 60);
        game.Get<MapPeople>("Map").Leave("razezu");
        game.SeeSceneOut();
        Assert.True(game.Get<Interactor>("Player").Enabled.Value);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFaceShowsWhatIsFeltUntilTheSceneIsOver(bool isSkipped)
    {
        using var game = new TestGame("buddhistSchool");
        game.Until(() => NPCDialogueManager.Instance!.IsDialogueRunning, 20);
        Assert.Equal(PersonExpression.Surprised, game.Get<PortraitImage>("Face").Expression);
        Assert.Equal(PersonExpression.Surprised, game.Get<PersonRenderer>("rival").Expression);
        game.Seconds(.5);
        if (isSkipped) game.Tap(Key.Tab);
        game.SeeSceneOut();
        Assert.Equal((PersonExpression.Calm, null), (game.Get<PersonRenderer>("rival").Expression, game.Get<PersonRenderer>("rival").SpokenExpression));
    }

    [Fact]
    public void ASceneCanHaveThePlaceToItself()
    {
        using var game = new TestGame("kourakuen");
        game.SeeSceneOut();
        Assert.NotNull(game.FindOrNone("granny"));
        StoryStarts.Instance.Start(["scene", "tuesday"]);
        game.Until(static () => NPCDialogueManager.Instance!.IsDialogueRunning, 20);
        Assert.Null(game.FindOrNone("granny"));
        game.SeeSceneOut();
        Assert.NotNull(game.FindOrNone("granny"));
    }

    [Fact]
    public void AFaceShowsWhatATalkIsAbout()
    {
        using var game = new TestGame("trainOkayama");
        game.SeeSceneOut();
        game.Find("Player").Transform.Position = game.Find("teacher").Transform.Position + new System.Numerics.Vector3(1.2f, 0, 0);
        game.Seconds(.5);
        game.Get<Interactor>("Player").Interact(game.Find("teacher").GetInChildren<IInteractable>()!);
        game.Seconds(1);
        Assert.Equal(PersonExpression.Surprised, game.Get<PortraitImage>("Face").Expression);
        Assert.Equal(PersonExpression.Surprised, game.Get<PersonRenderer>("teacher").SpokenExpression);
        NPCDialogueManager.Instance!.StopDialogue();
        game.Seconds(1);
        Assert.Null(game.Get<PersonRenderer>("teacher").SpokenExpression);
    }

    /// <summary>The cyclist calls out where the road leaves the map.</summary>
    [Fact]
    public void WhatIsSaidAtTheEdgeOfThePictureCanBeRead()
    {
        using var game = new TestGame("roadKurashiki1");
        game.Until(() => game.FindOrNone("Balloon") is not null, 20);
        game.Seconds(.5);
        var bubble = game.Find("Balloon").Rect();
        Assert.InRange(bubble.ToScreen(bubble.Rect.Max).X, 0, 1280);
        Assert.InRange(bubble.ToScreen(bubble.Rect.Min).X, 0, 1280);
    }

    [Fact]
    public void TheMusicOfASceneEndsWithIt()
    {
        using var game = new TestGame("kurashiki");
        game.SeeSceneOut();
        StoryStarts.Instance.Start(["scene", "thirdCall"]);
        game.Until(static () => GameMusicPlayer.Instance!.GetCurrentMusic()?.Address == "music/reader");
        game.SeeSceneOut();
        Assert.NotEqual("music/reader", GameMusicPlayer.Instance!.GetCurrentMusic()?.Address);
    }

    [Fact]
    public void WhatIsGivenToKeepIsShownWhenNobodySpeaks()
    {
        using var game = new TestGame("hinase");
        game.SeeSceneOut();
        var popup = Asset<UIScreen>("screens/item");
        StoryStarts.Instance.Start(["item", "harmonica"]);
        StoryStarts.Instance.Start(["scene", "wrongWayRound"]);
        game.Seconds(4);
        Assert.False(popup.IsInStack.Value);
        game.Until(() =>
        {
            if (popup.IsInStack.Value) return true;
            game.Tap(Key.Enter);
            return false;
        }, 60);
        Assert.False(ActionSequenceEvents.Instance.IsActionSequenceRelatedToPlayerRunning);
    }

    /// <summary>She goes up the dune, and the player stood beside her.</summary>
    [Fact]
    public void WhoeverIsLookedAtIsLookedAfter()
    {
        using var game = new TestGame("dunes");
        game.SeeSceneOut();
        StoryStarts.Instance.Start(["scene", "upThere"]);
        game.SeeSceneOut();
        Assert.Equal(Direction2D.Up, game.Get<DirectionDataContainer>("Player").CurrentDirection);
    }

    /// <summary>A cup of tea, which nobody takes back from him.</summary>
    [Fact]
    public void WhatSomebodyHoldsStaysWithThemUntilNobodyLooks()
    {
        using var game = new TestGame("castle");
        game.SeeSceneOut();
        StoryStarts.Instance.Start(["scene", "forgetsToDrink"]);
        game.SeeSceneOut();
        game.Seconds(1);
        Assert.Same(game.Find("razezu"), game.Find("tea_cup").Parent);
        game.Find("razezu").Transform.Position += new System.Numerics.Vector3(40, 0, 0);
        game.Frames(3);
        Assert.Null(game.FindOrNone("tea_cup"));
    }

    [Fact]
    public void WhoeverSitsCanTalkToWhoeverSitsBesideThem()
    {
        using var game = new TestGame("buddhistSchool");
        Journey.Do(Journey.StepsUntil("dayOfListening"));
        game.SeeSceneOut();
        var seat = game.Get<TileMap>("Map").Scene.SpotCalled("besideTheAbbess")!;
        game.Find("Player").Transform.Position = new System.Numerics.Vector3(seat.At, 0);
        new SettleInAction(game.Find("Player"), seat).SkipAction();
        game.Seconds(.5);
        Assert.Equal("joukai", game.Get<Interactor>("Player").Target.Value?.Transform.Object.Name);
    }

    /// <summary>The mason works at the lower border of the map, where the box of a talk would lie over him.</summary>
    [Fact]
    public void WhoSpeaksIsSeenAboveTheBox()
    {
        using var game = new TestGame("marugame");
        game.SeeSceneOut();
        var mason = game.Find("ishio");
        game.Find("Player").Transform.Position = mason.Transform.Position + new System.Numerics.Vector3(1.2f, 0, 0);
        game.Seconds(.5);
        var before = HeightOf(mason);
        game.Get<Interactor>("Player").Interact(mason.GetInChildren<IInteractable>()!);
        game.Seconds(1);
        var box = game.Find("TalkBox").Rect();
        Assert.True(HeightOf(mason) > before);
        Assert.True(HeightOf(mason) > box.ToScreen(box.Rect.Max).Y);
    }

    static float HeightOf(SceneObject person) => WorldCamera.Current!.WorldToScreen(person.Transform.Position.ToVector2()).Y;

    static float DistanceToRival(TestGame game) =>
        game.Find("Player").Transform.Position.ToVector2().DistanceTo(game.Find("rival").Transform.Position.ToVector2());

    /// <summary>
    /// Every scene on the map where it is set: once skipped in the middle, once tapped through. Both must come to an end that
    /// leaves everybody in the same place. A step that nobody knows would end it early. What moves in it stays in sight.
    /// </summary>
    [Fact]
    public void EveryScenePlaysToItsEndAndCanBeSkipped()
    {
        using var game = new TestGame("takamatsu", 320, 180);
        var book = Asset<TalkBook>("talks");
        var toPlay = book.Places.SelectMany(place => place.Blocks.Where(x => x.Kind == "scene").Select(scene => (place.Key, Scene: scene)))
            .ToDictionary(x => (x.Key, x.Scene.Key), x => x.Scene);
        var heard = Asset<HeardTalksSavedDataHolder>("saves/heardTalks");
        // None begins by itself.
        foreach (var (place, scene) in toPlay.Keys) heard.Add($"{place}/{scene}");
        var faults = new List<string>();
        var things = new MovingThings(game);
        foreach (var map in WorldSystem.Instance.Maps.Names)
        {
            foreach (var scene in book.PlaceOfScene(map)!.Blocks.Where(x => x.Kind == "scene"))
            {
                game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
                if (!game.Get<MapPlays>("Map").IsSetHere(scene) || !toPlay.Remove((book.PlaceOfScene(map)!.Key, scene.Key))) continue;
                var skipped = Play(game, scene, isSkipped: true, static () => { });
                // What it leads on to would begin first.
                foreach (var next in scene.Starts.Where(static x => x[0] == "scene")) heard.CallOff($"{book.PlaceOfScene(map)!.Key}/{next[1]}");
                game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
                var hidden = new HashSet<StagingFault>();
                var played = Play(game, scene, isSkipped: false, () => hidden.UnionWith(things.OutOfSight($"{book.PlaceOfScene(map)!.Key}/{scene.Key}")));
                faults.AddRange(hidden.Except(StagingFault.Known.Keys).Select(static x => x.ToString()));
                if (played != skipped) faults.Add($"{map}/{scene.Key}: {played} when played, {skipped} when skipped");
            }
        }
        faults.AddRange(toPlay.Keys.Select(static x => $"{x} is set nowhere"));
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>Whoever closes the window does not wait for the end of a scene.</summary>
    [Fact]
    public void EverySceneCanBeLeftInTheMiddle()
    {
        using var game = new TestGame("empty");
        var book = Asset<TalkBook>("talks");
        var heard = Asset<HeardTalksSavedDataHolder>("saves/heardTalks");
        foreach (var place in book.Places)
            foreach (var scene in place.Blocks.Where(static x => x.Kind == "scene")) heard.Add($"{place.Key}/{scene.Key}");
        foreach (var map in WorldSystem.Instance.Maps.Names)
            foreach (var scene in book.PlaceOfScene(map)!.Blocks.Where(static x => x.Kind == "scene"))
            {
                game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
                if (!game.Get<MapPlays>("Map").IsSetHere(scene)) continue;
                game.Frames(2);
                StoryStarts.Instance.Start(["scene", scene.Key]);
                game.Until(() => ActionSequenceEvents.Instance.CurrentActionSequences is [{ } playing] && playing.Object.Name == scene.Key);
                var fault = Record.Exception(() => game.App.Scenes.LoadNow("empty", SceneLoadMode.Single));
                Assert.True(fault is null, $"{map}/{scene.Key}: {fault}");
                heard.CallOff($"{book.PlaceOfScene(map)!.Key}/{scene.Key}");
            }
    }

    /// <returns>Where those who took part are in the end.</returns>
    static string Play(TestGame game, TalkBlock scene, bool isSkipped, Action look)
    {
        var player = game.Find("Player");
        // It begins on the last of the stones that light up.
        if (scene.Key == "overTheGap") player.Transform.Position = game.Find("Moon").Transform.Position;
        string? end = null;
        game.App.RunFrame(.1);
        using var ends = ActionSequenceEvents.Instance.OnActionSequenceFinished.Where(x => x.Sequence.Object.Name == scene.Key)
            .Subscribe(x => end = x.Canceled ? $"{x.Sequence.Object.Name} ended early" : Places());
        foreach (var kind in scene.Starts.Select(static x => x[0]).Where(static x => x != "scene")) StoryStarts.Instance.StartWith(kind, static _ => { });
        StoryStarts.Instance.Start(["scene", scene.Key]);
        for (var time = 0; end is null; time++)
        {
            if (time > 3000) return "never ended";
            if (isSkipped && time == 12) ActionSequenceEvents.Instance.CurrentActionSequences[0].SkipCurrentSequence();
            if (time % 3 == 0) game.Devices.Tap(Key.Enter);
            // What is answered is no matter of the scene.
            if (time % 40 == 39)
            {
                DialogueManager.Instance!.CancelDialogue();
                if (Asset<PuzzleReactiveVariable>("puzzles/current").Value is { } puzzle) PuzzleEvents.Instance.NotifyPuzzleAnswer(puzzle, isSuccess: true);
            }
            game.App.RunFrame(.1);
            look();
        }
        return end;

        string Places() =>
            string.Join(" ", scene.Steps.Select(static x => x.Do?.Split(' ')).Where(static x => x is [_, "walks" or "appears" or "leaves", ..])
                .Select(static x => x![0]).Distinct()
            .Select(x => game.FindOrNone("Map/" + x) ?? (x is "player" or "you" ? player : null)).OfType<SceneObject>()
            .Select(static x => $"{x.Name} {x.Transform.Position.X:0.0} {x.Transform.Position.Y:0.0}"));
    }

    [Fact]
    public void ALessonOfAPlaceIsPlayedThereAndCounts()
    {
        using var game = new TestGame("takamatsu");
        game.SeeSceneOut();
        var lessons = Asset<LessonsSavedDataHolder>("saves/lessons");
        StoryStarts.Instance.Start(["lesson", "teaBowl"]);
        game.Until(() => game.App.Scenes.IsLoaded("ritsurinTeaHouse") && !SceneLoader.Instance!.IsBusy, 30);
        game.Until(() =>
        {
            if (game.FindOrNone("Answer1") is not null) game.Click("Answer1");
            game.Tap(Key.Enter);
            return lessons.IsLessonFinished("teaBowl");
        }, 60);
        game.Until(() => game.App.Scenes.IsLoaded("takamatsu"), 30);
    }

    /// <summary>A misspelt name would throw in the middle of a talk.</summary>
    [Fact]
    public void TalksGiveWhatTheyAskFor()
    {
        using var game = new TestGame("takamatsu");
        var blocks = WorldSystem.Instance.Maps.Names.Select(x => Asset<TalkBook>("talks").PlaceOfScene(x)!).Distinct().SelectMany(x => x.Blocks).ToArray();
        foreach (var start in blocks.SelectMany(x => x.Starts).Where(x => x[0] is "skin" or "wear" or "feature")) StoryStarts.Instance.Start(start);
        var asked = blocks.SelectMany(x => x.When).SelectMany(x => x.All).Where(x => x[0] is "wears" or "owns" or "feature" or "kanji").ToArray();
        Assert.NotEmpty(asked);
        foreach (var condition in asked) StoryConditions.Instance.IsTrue(condition);
        Assert.True(StoryConditions.Instance.IsTrue(["owns", "conductorCap"]));
        Assert.True(StoryConditions.Instance.IsTrue(["from", "map"]));
    }
}
