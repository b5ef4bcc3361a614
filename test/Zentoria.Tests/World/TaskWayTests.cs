using R3;
using System.Numerics;
using Xunit;
using Zentoria.Checks;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Content;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Interface.SceneLoading;
using Zentoria.Story.Inventory;
using Zentoria.Story.Quests;
using Zentoria.Story.Sequences;
using Zentoria.Story.Talks;
using Zentoria.Tests.Road;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Interaction;
using Zentoria.World.Maps;
using Zentoria.World.TapToWalk;
using Zentoria.World.Things;
using Zentoria.World.Vehicles;
using Zentoria.World.Walking;

namespace Zentoria.Tests.World;

public sealed class TaskWayTests
{
    /// <summary>Wherever the story goes on in another place, a mark lies before the way there, and a click on it leads out.</summary>
    [Fact]
    public void AMarkLeadsFromEachPlaceToTheNext()
    {
        var (book, troubles) = (Array.Empty<(string Step, string Place)>(), new List<string>());
        using (var game = new TestGame("empty"))
        {
            var plans = Asset<QuestBook>("quests/book");
            book = [.. plans.Quests.Where(static x => !x.IsOptional).SelectMany(static x => x.GetObjectives()).Select(x => (x.Key, plans.PlanOf(x)!.Place))];
        }
        // People are flown and driven to the first places.
        foreach (var ((_, from), (step, place)) in book.Zip(book.Skip(1))
            .Where(static x => x.First.Place != x.Second.Place && x.First.Place is not ("plane" or "airport")))
        {
            var journey = new Journey();
            journey.Begin(from, () => Journey.Do(Journey.StepsUntil(step)));
            using var game = journey.Continue();
            game.SeeSceneOut();
            WalkOptions.Instance.ClickToMoveEnabled.Value = true;
            game.Seconds(1);
            if (game.App.Scenes.FindComponents<SpriteRenderer>()
                .FirstOrDefault(static x => x.Sprite?.Path == "world/marks/way" && x.Object.Parent!.Parent!.Name.StartsWith("To ")) is not { } mark)
            {
                troubles.Add($"{from}: no mark leads to {step} in {place}.");
                continue;
            }
            var at = mark.Object.Transform.Position.ToVector2();
            var player = game.Find("Player");
            var into = Vector2.Transform(Vector2.UnitX, Matrix3x2.CreateRotation(float.DegreesToRadians(mark.Object.Transform.Rotation)));
            player.Transform.Position = new Vector3(at - into * 3, 0);
            game.Frames(10);
            // Somebody who strolls past may stand before it.
            bool IsLeaving() => SceneLoader.Instance is { IsBusy: true } || game.App.Scenes.Active.Path != from;
            for (var i = 0; i < 3 && !IsLeaving(); i++)
            {
                game.Devices.Click(WorldCamera.Current!.WorldToScreen(at));
                for (var seconds = 0; seconds < 8 && !IsLeaving(); seconds++) game.Seconds(1);
            }
            if (!IsLeaving()) troubles.Add($"{from}: a click on the mark to {step} in {place} does not lead there.");
        }
        Assert.True(troubles.Count == 0, string.Join("\n", troubles));
    }

    /// <summary>What is done out on the water is marked in no place, but nobody looks for it in the museum.</summary>
    [Theory]
    [InlineData("kurashikiMuseum")]
    [InlineData("kurashikiCafe")]
    public void WhoeverIsInAHouseIsLedOutToWhatIsDoneOutside(string house)
    {
        var journey = new Journey();
        journey.Begin(house, static () => Journey.Do(Journey.StepsUntil("lightTheCanal")));
        using var game = journey.Continue();
        game.SeeSceneOut();
        game.Seconds(1);
        Assert.Contains(game.App.Scenes.FindComponents<SpriteRenderer>(),
            static x => x.Sprite?.Path == "world/marks/way" && x.Object.Parent!.Parent!.Name.StartsWith("To kurashiki", StringComparison.Ordinal));
    }

    /// <summary>On the way past the door that is meant, its mark comes to lie under the task, then under the menu's button.</summary>
    [Fact]
    public void NothingCoversTheWay()
    {
        var journey = new Journey();
        journey.Begin("kurashiki", static () => Journey.Do(Journey.StepsUntil("cakeWords")));
        using var game = journey.Continue();
        game.SeeSceneOut();
        var door = game.Find("Map").Children.First(static x => x.Name.StartsWith("To kurashikiDenim", StringComparison.Ordinal)).Transform.Position;
        var (hidden, covers) = (new List<float>(), new List<CanvasHit>());
        for (var aside = -14f; aside <= 14; aside += .5f)
        {
            game.Find("Player").Transform.Position = door + new Vector3(aside, -7, 0);
            game.Seconds(.3);
            if (!game.App.Scenes.FindComponents<SpriteRenderer>()
                .Exists(x => x.Sprite?.Path == "world/marks/way" && x.Object.ActiveInHierarchy && IsSeen(x.Transform.Position.ToVector2()))) hidden.Add(aside);
        }
        Assert.Empty(hidden);

        bool IsSeen(Vector2 place)
        {
            EventSystem.Instance.Raycast(WorldCamera.Current!.WorldToScreen(place), covers);
            return WorldCamera.Current.Sees(place) && covers.Count == 0;
        }
    }

    /// <summary>Whoever stands at the upper edge with their head, and so their mark, outside the picture.</summary>
    [Fact]
    public void WhoeverIsMeantIsMarkedOrPointedTo()
    {
        var journey = new Journey();
        journey.Begin("kibitsu", static () => Journey.Do(Journey.StepsUntil("weddingWords")));
        using var game = journey.Continue();
        game.SeeSceneOut();
        var razezu = game.Find("razezu").Transform;
        var lost = new List<float>();
        for (var below = 2f; below <= 10; below += .25f)
        {
            game.Find("Player").Transform.Position = razezu.Position - new Vector3(0, below, 0);
            game.Seconds(1.2);
            if (game.FindOrNone("TaskArrow") is null && !WorldCamera.Current!.Sees(razezu.Position.ToVector2() + new Vector2(0, 2.6f))) lost.Add(below);
        }
        Assert.Empty(lost);
    }

    /// <summary>Of whoever sits beyond the hedge one sees little but the feet.</summary>
    [Fact]
    public void TheArrowLeadsRoundWhatStandsBeforeSomebodyWhoIsAlmostSeen()
    {
        var journey = new Journey();
        journey.Begin("daisen", static () => Journey.Do(Journey.StepsUntil("whatHeKept")));
        using var game = journey.Continue();
        game.SeeSceneOut();
        game.Find("Player").Transform.Position = new Vector3(71, -47, 0);
        game.Seconds(1.2);
        const float endOfHedge = 79.2f;
        Assert.True(game.Find("TaskArrow").Transform.Position.X > endOfHedge);
    }

    /// <summary>A click in its very first moment, or on what is hidden in it, would take the player away from the others.</summary>
    [Fact]
    public void TheArrowLeadsNobodyOutOfAScene()
    {
        var journey = new Journey();
        journey.Begin("takamatsu", static () => Journey.Do(Journey.StepsUntil("cardHome")));
        using var game = journey.Continue();
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        game.Find("Player").Transform.Position -= new Vector3(25, 0, 0);
        game.Seconds(1);
        ClickArrow(game);
        StoryStarts.Instance.Start(["scene", "phoneCall"]);
        game.Until(static () => ActionSequenceEvents.Instance.ShouldPreventPlayerMovementInput, .1);
        Assert.False(game.Get<ClickToMoveController>("Player").IsMoving);
    }

    /// <summary>They would glide there without a step, and no key would hold them.</summary>
    [Fact]
    public void WhoeverDoesNotWalkByClicksIsNotMovedByTheArrow()
    {
        var journey = new Journey();
        journey.Begin("takamatsu", static () => Journey.Do(Journey.StepsUntil("cardHome")));
        using var game = journey.Continue();
        game.SeeSceneOut();
        (WalkOptions.Instance.ClickToMoveEnabled.Value, WalkOptions.Instance.IsClickToMoveChosen.Value) = (false, true);
        var player = game.Find("Player").Transform;
        player.Position -= new Vector3(25, 0, 0);
        game.Seconds(1);
        var stood = player.Position;
        ClickArrow(game);
        game.Seconds(1);
        Assert.Equal(stood, player.Position);
    }

    [Theory]
    [InlineData("ritsurin", "rowAcross", "boatRitsurin")]
    [InlineData("kourakuen", "peachBoat", "boatPeach")]
    public void OverTheWaterTheArrowLeadsOnBoard(string scene, string step, string boat)
    {
        var journey = new Journey();
        journey.Begin(scene, () => Journey.Do(Journey.StepsUntil(step)));
        using var game = journey.Continue();
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        // It may be out of sight at first.
        for (var clicks = 0; clicks < 3 && !IsOnBoard(); clicks++)
        {
            game.Seconds(2);
            game.Devices.Click(WorldCamera.Current!.WorldToScreen(game.Find("TaskArrow").Transform.Position.ToVector2()));
            for (var seconds = 0; seconds < 15 && !IsOnBoard(); seconds++) game.Seconds(1);
        }
        Assert.True(IsOnBoard(), $"{game.Find("Player").Transform.Position} beside the boat at {game.Find(boat).Transform.Position}");

        bool IsOnBoard() => game.Get<PassengerCarrier>(boat).ContainsPlayer();
    }

    [Fact]
    public void WhoStandsBesideTheirGoalIsNotSentToTheBoat()
    {
        var journey = new Journey();
        journey.Begin("ritsurin", static () => Journey.Do(Journey.StepsUntil("pierWords")));
        using var game = journey.Continue();
        game.SeeSceneOut();
        game.Find("Player").Transform.Position = game.Find("hajime").Transform.Position + new Vector3(1, 0, 0);
        game.Seconds(2);
        Assert.Null(game.FindOrNone("TaskArrow"));
    }

    /// <summary>Who has given a piece of what several have is not pointed to again.</summary>
    [Fact]
    public void TheArrowForgetsWhoHasGivenTheirPiece()
    {
        using var game = new TestGame("roadKibitsu");
        Journey.Do(Journey.StepsUntil("threePictures"));
        var task = Asset<QuestBook>("quests/book").PlanOf(Asset<Quest>("quests/book/roadKibitsu").GetObjective("threePictures")!)!;
        var goals = new TaskGoals(Asset<TalkBook>("talks"));
        Assert.Contains(goals.Find(TaskGoalKind.Later, task, "roadKibitsu"), static x => x.Person == "kazama");
        Asset<HeardTalksSavedDataHolder>("saves/heardTalks").Add("roadKibitsu/theRedMan");
        Assert.DoesNotContain(goals.Find(TaskGoalKind.Later, task, "roadKibitsu"), static x => x.Person == "kazama");
    }

    [Fact]
    public void WhereTheArrowLeadsTheButtonOffersWhatItIsAbout()
    {
        var journey = new Journey();
        journey.Begin("plane", static () =>
        {
            Journey.Do(Journey.StepsUntil("sitDown"));
            foreach (var scene in new[] { "firstLight", "lessonBookOpens", "dictionaryOpens", "dictionaryTour" })
                Asset<HeardTalksSavedDataHolder>("saves/heardTalks").Add($"plane/{scene}");
        });
        using var game = journey.Continue();
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var player = game.Find("Player");
        player.Transform.Position = new Vector3(30, -7, 0);
        game.Seconds(2);
        game.Devices.Click(WorldCamera.Current!.WorldToScreen(game.Find("TaskArrow").Transform.Position.ToVector2()));
        game.Frames(2);
        game.Until(() => !player.Get<ClickToMoveController>()!.IsMoving, 30);
        game.Frames(2);
        var interactor = player.Get<Interactor>()!;
        Assert.Equal("seat14A", interactor.Target.Value?.Transform.Object.Name);
        // Its back is drawn before the wall of the window, and means the seat, too.
        var back = game.Find("seat14A").Transform.Position.ToVector2() + new Vector2(-.5f, 1.6f);
        var met = new List<string>();
        using var meeting = interactor.OnInteractionStarted.Subscribe(x => met.Add(x.Transform.Object.Name));
        game.Devices.Click(WorldCamera.Current!.WorldToScreen(back));
        game.Until(() => met.Count > 0, 5);
        Assert.Equal(["seat14A"], met);
    }

    /// <summary>On whatever side of it one stands, be it nearer to its neighbour.</summary>
    [Fact]
    public void WhatATaskIsAboutComesBeforeTheThingsBesideIt()
    {
        using var game = new TestGame("takamatsu");
        var (book, saved, faults) = (Asset<QuestBook>("quests/book"), Asset<QuestSaveDataHolder>("saves/quests"), new List<string>());
        var goals = new TaskGoals(Asset<TalkBook>("talks"));
        var seen = 0;
        foreach (var quest in book.Quests.Where(static x => !x.IsOptional))
            foreach (var task in quest.GetObjectives())
            {
                foreach (var scene in WorldSystem.Instance.Maps.Names.Where(
                    x => goals.Find(TaskGoalKind.Now, book.NextStepOf(task, saved), x).Any(static x => x is { Person: null, IsGround: false })))
                {
                    Journey.HearScenesOnTheWay();
                    game.App.Scenes.LoadNow(scene, SceneLoadMode.Single);
                    game.SeeSceneOut();
                    foreach (var thing in game.App.Scenes.FindComponents<ObjectWithDialogueInteractable>().Where(static x => x.IsMarked))
                        LookAround(thing, task.Key);
                }
                saved.CompleteObjective(quest, task, autoSwitchToQuest: true);
                StoryConditions.Instance.NotifyChange();
            }
        Assert.Empty(faults);
        Assert.True(seen > 50, $"{seen} places");

        void LookAround(ObjectWithDialogueInteractable thing, string task)
        {
            var interactor = game.Find("Player").Get<Interactor>()!;
            for (var angle = 0; angle < 360; angle += 45)
            {
                var side = Vector2.Transform(Vector2.UnitX, Matrix3x2.CreateRotation(float.DegreesToRadians(angle)));
                interactor.Transform.Position = new Vector3(Interactor.PositionOf(thing) + side, 0);
                game.Frames(3);
                if (interactor.Target.Value is not { Priority: <= 0 } target || !interactor.IsPartOfTargetCandidate(thing)) continue;
                seen++;
                if (!target.IsMarked) faults.Add($"{task}: {target.Transform.Object.Name} before {thing.Object.Name}, at {angle}°");
            }
        }
    }

    /// <summary>A present is fetched before it is brought, also from another place.</summary>
    [Fact]
    public void ArrowAndListLeadToThePresentFirst()
    {
        using var game = new TestGame("hinase");
        Journey.Do(Journey.StepsUntil("tribute"));
        Asset<LessonsSavedDataHolder>("saves/lessons").CompleteLesson(Asset<LessonData>("lessons/p2g39"), save: false);
        var (book, tribute) = (Asset<QuestBook>("quests/book"), Asset<Quest>("quests/book/castle").GetObjective("tribute")!);
        var task = book.PlanOf(tribute)!;
        var goals = new TaskGoals(Asset<TalkBook>("talks"));
        Assert.Equal((1, 0, "hinase"), (Count("hinase"), Count("castle"), book.PlaceOf(tribute)));
        Asset<InventorySaveDataHolder>("saves/bag").AddItem(Asset<ItemData>("items/fish"), 1, dontSave: true);
        StoryConditions.Instance.NotifyChange();
        Assert.Equal((0, 1, "castle"), (Count("hinase"), Count("castle"), book.PlaceOf(tribute)));

        int Count(string scene) => goals.Find(TaskGoalKind.Now, task, scene).Length;
    }

    /// <summary>The dog has come along into the theatre, and its purse with it.</summary>
    [Fact]
    public void WhoeverCameAlongIsNotSearchedForOutside()
    {
        using var game = new TestGame("konpiraTheatre");
        game.Get<MapCompanions>("Map").Set("pilgrimDog", isWith: true);
        Journey.Do("pilgrimDog/follow");
        game.Seconds(1);
        Assert.DoesNotContain(game.App.Scenes.FindComponents<SpriteRenderer>(), static x => x.Sprite?.Path == "world/marks/way" && x.Object.ActiveInHierarchy);
        var player = new Traveller(game, Way.Keyboard);
        player.TurnTo("pilgrimDog");
        Assert.True(StoryConditions.Instance.IsTrue(["done", "readPurse"]));
    }

    /// <summary>Kotone's corridor is the way, and only whoever stands at its end has walked it.</summary>
    [Fact]
    public void TheArrowLeadsThroughTheCorridor()
    {
        var journey = new Journey();
        journey.Begin("kibitsu", static () => Journey.Do(Journey.StepsUntil("longCorridor")));
        using var game = journey.Continue();
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        game.Seconds(2);
        game.Devices.Click(WorldCamera.Current!.WorldToScreen(game.Find("TaskArrow").Transform.Position.ToVector2()));
        var player = game.Find("Player").Transform;
        game.Until(() => player.Position.X > 46, 30);
        Assert.InRange(player.Position.Y, -22, -19);
        game.Until(() => ActionSequenceEvents.Instance.IsActionSequenceRelatedToPlayerRunning, 30);
    }

    /// <summary>It lay at the far end of its belt at first.</summary>
    [Fact]
    public void TheArrowKnowsWhereTheSuitcaseIs()
    {
        var journey = new Journey();
        journey.Begin("airport", static () => Journey.Do(Journey.StepsUntil("emptyBelt")));
        using var game = journey.Continue();
        game.SeeSceneOut();
        var (player, suitcase) = (game.Find("Player").Transform, game.Find("redSuitcase").Transform);
        player.Position = new Vector3(38, -10, 0);
        game.Until(() => suitcase.Position.X > 26.5f, 60);
        player.Position += new Vector3(.1f, 0, 0);
        game.Seconds(1.5);
        Assert.True(WorldCamera.Current!.Sees(suitcase.Position.ToVector2()));
        Assert.Null(game.FindOrNone("TaskArrow"));
    }

    [Fact]
    public void EveryTaskKnowsWhereItGoesOn()
    {
        using var game = new TestGame("takamatsu");
        Assert.Empty(new TaskCheck(ContentLibrary.Current).FindProblems());
    }

    /// <summary>At the edge of the picture.</summary>
    static void ClickArrow(TestGame game)
    {
        var arrow = game.App.Scenes.FindComponents<TaskGuide>()[0].Object.Children.First(static x => x.Name == "TaskArrow");
        Assert.True(arrow.ActiveInHierarchy);
        game.Devices.Click(WorldCamera.Current!.WorldToScreen(arrow.Transform.Position.ToVector2()));
    }
}
