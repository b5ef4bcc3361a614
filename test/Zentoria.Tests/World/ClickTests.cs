using System.Numerics;
using R3;
using Xunit;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Game.Words;
using Zentoria.Interface.Screens;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Characters;
using Zentoria.World.Interaction;
using Zentoria.World.Plays;
using Zentoria.World.TapToWalk;
using Zentoria.World.Vehicles;
using Zentoria.World.Walking;

namespace Zentoria.Tests.World;

/// <summary>What only players with a mouse meet.</summary>
public sealed class ClickTests
{
    /// <summary>Ice leads elsewhere, and in narrow lanes somebody strolls.</summary>
    static readonly string[] unsteady = ["daisen", "thanksLane"];

    /// <summary>In the middle of these sits or stands somebody, or something smaller, and a click there means that.</summary>
    static readonly string[] covered = ["gatekeepers", "gulls", "postTimes", "fireflies", "barrelFour", "lostThings", "bathTub", "sewingMachine", "fanBench", "dumplings", "kettle", "siphons", "receptionFlowers", "mayorDesk", "waitingRow"];

    /// <summary>On a stage, behind a canal, before somebody, beside a boat.</summary>
    [Fact]
    public void AClickOnWhatOneSeesLeadsThere()
    {
        using var game = new TestGame("takamatsu") { IsDrawn = false };
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var quests = Asset<QuestSaveDataHolder>("saves/quests");
        foreach (var quest in Asset<QuestArrayDataHolder>("quests/all").Value.Where(static x => !x.IsOptional).TakeWhile(static x => x.Key != "roadKibitsu")) quests.CompleteQuest(quest, save: false);
        var missed = new List<string>();
        foreach (var map in WorldSystem.Instance.Maps.Names.Except(unsteady))
        {
            game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
            missed.AddRange(new Clicks(game).FindMissed(places: 1).Select(x => $"{map}: {x}"));
        }
        Assert.True(missed.Count == 0, string.Join("\n", missed));
    }

    [Fact]
    public void AClickInTheMomentInWhichASceneBeginsDoesNotStopIt()
    {
        using var game = new TestGame("kourakuen") { IsDrawn = false };
        game.SeeSceneOut();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        game.Seconds(1.2);
        StoryStarts.Instance.Start(["scene", "edgeOfThePhoto"]);
        game.Devices.Click(WorldCamera.Current!.WorldToScreen(game.Find("Player").Transform.Position.ToVector2() + new Vector2(-4, 1)));
        // After a few steps somebody speaks.
        game.Until(static () => !Asset<UIScreenStack>("screens/stack").IsEmpty, 20);
    }

    [Fact]
    public void AClickLeadsPastAWayOutThatIsNotMeant()
    {
        using var game = new TestGame("dunes") { IsDrawn = false };
        game.SeeSceneOut();
        StoryConditions.Instance.AnswerFor("open", static _ => true);
        StoryConditions.Instance.NotifyChange();
        WalkOptions.Instance.ClickToMoveEnabled.Value = true;
        var player = game.Find("Player");
        player.Transform.Position = new Vector3(28, -55, 0);
        game.Frames(5);
        game.Devices.Click(WorldCamera.Current!.WorldToScreen(new Vector2(16, -57)));
        game.Until(() => player.Transform.Position.ToVector2().DistanceTo(new(16, -57)) < 1, 10);
        Assert.Equal("dunes", game.App.Scenes.Active.Path);
    }

    /// <summary>Clicks on everything in a map from somewhere from where it is seen. Nothing of it begins.</summary>
    sealed class Clicks
    {
        const float step = .5f;
        const float width = .22f;
        const float tellingReach = 2.4f;
        const float reach = 1.4f;
        const int patience = 2400;
        const int framesAfterTalk = 66;
        const int framesAtRest = 25;

        static readonly Vector2 sight = new(13, 7);

        readonly TestGame game;
        readonly Random dice = new(1);
        readonly List<Collider> found = [];
        readonly SceneObject player;
        readonly ClickToMoveController walker;
        readonly MapScene map;
        readonly Vector2[] floor;
        string? met;

        public Clicks(TestGame game)
        {
            this.game = game;
            player = game.App.Scenes.FindByTag("Player")!;
            walker = player.Get<ClickToMoveController>()!;
            map = game.Get<TileMap>("Map").Scene;
            game.Get<MapPlays>("Map").Enabled = false;
            player.Get<Interactor>()!.OnInteractionStarted.Subscribe(x => met ??= x.Transform.Object.Name);
            foreach (var way in game.Find("Map").Children.Where(static x => x.Name.StartsWith("To ", StringComparison.Ordinal))) way.Active = false;
            game.Frames(2);
            floor = [.. Explore()];
        }

        public IEnumerable<string> FindMissed(int places)
        {
            var things = game.App.Scenes.FindComponents<IInteractable>().Where(static x => x is not AutoInteractor and not VocabularyInteractable).ToArray();
            foreach (var thing in things) thing.Transform.Object.AddComponent(new Halt());
            foreach (var thing in things)
            {
                var place = Interactor.PositionOf(thing);
                if (covered.Contains(thing.Transform.Object.Name) || !floor.Any(x => x.DistanceTo(place) < (thing.Priority > 0 ? tellingReach : reach))) continue;
                var seen = floor.Where(x => Vector2.Abs(x - place) is var away && away.X < sight.X && away.Y < sight.Y).ToArray();
                for (var i = 0; i < places; i++)
                    if (Click(thing, seen[dice.Next(seen.Length)]) is { } missed) yield return missed;
            }
        }

        string? Click(IInteractable thing, Vector2 from)
        {
            walker.Cancel();
            player.Transform.Position = new Vector3(from, 0);
            game.Frames(framesAfterTalk);
            // Behind oneself nothing is clicked.
            if (player.GetAllInChildren<BoxCollider>().Exists(x => x.Bounds.Contains(MiddleOf(thing)))) return null;
            game.Devices.MoveTo(WorldCamera.Current!.WorldToScreen(MiddleOf(thing)));
            game.Frames(1);
            if (!WorldCamera.Current.Sees(MiddleOf(thing)) || EventSystem.Instance.IsPointerOverInterface()) return null;
            met = null;
            // Somebody who strolls about may stand in the way for a while.
            for (var clicks = 0; met is null && clicks < 2 && WorldCamera.Current.Sees(MiddleOf(thing)); clicks++)
            {
                game.Devices.Click(WorldCamera.Current.WorldToScreen(MiddleOf(thing)));
                for (var (frames, rest) = (0, 0); met is null && rest < framesAtRest && frames < patience; frames++)
                {
                    game.Frames(1);
                    rest = walker.IsMoving ? 0 : rest + 1;
                }
            }
            // Through the door below a sign one comes into another room.
            return met == thing.Transform.Object.Name || met is null && !floor.Any(x => x.DistanceTo(player.Transform.Position.ToVector2()) < 1) ? null : $"{thing.Transform.Object.Name} from {from.X:0.0} {from.Y:0.0}: {met ?? $"nothing at {player.Transform.Position}"}";
        }

        Vector2 MiddleOf(IInteractable thing)
        {
            var at = thing.Transform.Position.ToVector2();
            if (thing is CarrierInteractable) return at + new Vector2(0, .7f);
            if (thing.Image is not { } picture) return thing is NPCInteractable ? at + Vector2.UnitY : at;
            var size = map.Rooms.SelectMany(static x => x.Things).FirstOrDefault(x => x.Places.Any(y => y.At.DistanceTo(at) < .01f && "world/" + y.File == picture.Path))?.Size ?? 1;
            return at + new Vector2(0, picture.Size.Height / Sprite.PixelsPerUnit / 2 * size);
        }

        HashSet<Vector2> Explore()
        {
            var ground = new HashSet<Vector2>();
            var next = new Stack<Vector2>([Snap(player.Transform.Position.ToVector2())]);
            while (next.TryPop(out var feet))
                if (IsFree(feet) && ground.Add(feet))
                    foreach (var way in new[] { Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY }) next.Push(Snap(feet + way * step));
            return ground;

            static Vector2 Snap(Vector2 at) => new(MathF.Round(at.X / step) * step, MathF.Round(at.Y / step) * step);
        }

        bool IsFree(Vector2 place)
        {
            if (!game.Get<TileMap>("Map").Floor.IsFree(place)) return false;
            PhysicsSystem.Current.OverlapCircle(place, width, LayerMask.Of(0, 2), found);
            return found.TrueForAll(x => x.IsTrigger || x.Object == player);
        }
    }

    sealed class Halt : Component, IInteractionAnimator
    {
        public Observable<Unit> Animate(Interactor interactor) => Observable.Never<Unit>();
    }
}
