using System.Numerics;
using Xunit;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.Maps;
using Zentoria.Story.Talks;
using Zentoria.Tests.Road;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Characters;
using Zentoria.World.Directions;
using Zentoria.World.Interaction;
using Zentoria.World.Maps;
using Zentoria.World.Plays;
using Zentoria.World.Things;

namespace Zentoria.Tests.World;

public class ReachTests
{
    const float step = .3f;
    const float arm = 1.3f;

    /// <summary>Nobody leaves through a door behind crates.</summary>
    [Fact]
    public void EveryWayOutIsReached()
    {
        using var game = new TestGame("takamatsu", 320, 180);
        Assert.Empty(
            from map in WorldSystem.Instance.Maps.Names.Select(WorldSystem.Instance.Maps.Load)
            let ground = Ground(map)
            from exit in map.Rooms.SelectMany(static x => x.Areas)
            where exit.Kind == MapAreaKind.Exit && !ground.Any(exit.Bounds.Grown(step).Contains)
            select $"{map.Name}: {exit.Scene}/{exit.Spot}");
    }

    /// <summary>What hangs too high, floats too far out or is always hidden by something nearer is looked at by nobody.</summary>
    [Fact]
    public void EverythingToLookAtIsMetSomewhere()
    {
        using var game = new TestGame("takamatsu", 320, 180);
        var missed = new List<string>();
        foreach (var map in WorldSystem.Instance.Maps.Names)
        {
            game.App.Scenes.LoadNow(map, SceneLoadMode.Single);
            var things = game.App.Scenes.FindComponents<WorldInteractable>(includeInactive: true)
                .Where(static x => x is not NPCInteractable && x.Get<CircleCollider>() is not null).ToArray();
            var met = new HashSet<string>();
            foreach (var feet in Ground(WorldSystem.Instance.Maps.Load(map)))
            {
                var near = things.Where(x => Center(x).DistanceTo(feet) < arm + x.Get<CircleCollider>()!.Radius).ToArray();
                // What is not there at present competes with nothing.
                met.UnionWith(near.Where(static x => !x.Object.Active).Select(static x => x.Object.Name));
                if (near.Where(static x => x.Object.Active).MinBy(x => Center(x).DistanceTo(feet)) is { } nearest) met.Add(nearest.Object.Name);
            }
            missed.AddRange(things.Where(x => !met.Contains(x.Object.Name))
                .Select(x => $"{map}: {x.Object.Name} {x.Transform.Position.X:0.0} {x.Transform.Position.Y:0.0}"));
        }
        Assert.True(missed.Count == 0, string.Join("\n", missed));
    }

    /// <summary>Whoever comes into their row passes a neighbour, and turns to the seat that the task is about.</summary>
    [Theory]
    [InlineData(6.7f, Direction2D.Up, "seat14A")]
    [InlineData(8.8f, Direction2D.Up, "seat14A")]
    [InlineData(6.7f, Direction2D.Down, "razezu")]
    public void WhatTheTaskIsAboutIsMeantByWhoeverLooksAtIt(float x, Direction2D looksTo, string expected)
    {
        using var game = new TestGame("takamatsu");
        Journey.Do(Journey.StepsUntil("sitDown"));
        game.App.Scenes.LoadNow("plane", SceneLoadMode.Single);
        game.Get<MapPlays>("Map").Enabled = false;
        var player = game.Find("Player");
        player.Get<PersonRenderer>()!.Posture = MapPosture.Stands;
        player.Transform.Position = new Vector3(x, -6.4f, 0);
        player.Get<DirectionDataContainer>()!.SetDirection(looksTo.ToVector2());
        game.Seconds(1);
        Assert.Equal(expected, player.Get<Interactor>()!.Target.Value?.Transform.Object.Name);
    }

    /// <summary>The camel waits beside the ring where the race begins.</summary>
    [Theory]
    [InlineData(1.4f, Direction2D.Right, "Way")]
    [InlineData(1.4f, Direction2D.Left, "raceRing")]
    [InlineData(1.4f, Direction2D.Down, "raceRing")]
    [InlineData(2.5f, Direction2D.Right, "raceRing")]
    public void WhoeverStandsOnTheRingMeansItUnlessTheyLookAtTheCamelBeforeThem(float away, Direction2D looksTo, string expected)
    {
        using var game = new TestGame("takamatsu");
        Journey.Do(Journey.StepsUntil("windWords"));
        Asset<HeardTalksSavedDataHolder>("saves/heardTalks").Add("dunes/camelRises");
        game.App.Scenes.LoadNow("dunes", SceneLoadMode.Single);
        game.SeeSceneOut();
        var (player, ring) = (game.Find("Player"), game.Find("raceRing").Transform.Position);
        player.Transform.Position = ring + new Vector3(.1f, .2f, 0);
        game.Find("camel").Transform.Position = ring + new Vector3(away, 0, 0);
        player.Get<DirectionDataContainer>()!.SetDirection(looksTo.ToVector2());
        game.Seconds(1);
        Assert.Equal(expected, player.Get<Interactor>()!.Target.Value?.Transform.Object.Name);
    }

    /// <summary>Where one gets to on foot from anywhere somebody stands.</summary>
    static HashSet<Vector2> Ground(MapScene map)
    {
        var ground = new HashSet<Vector2>();
        foreach (var room in map.Rooms)
        {
            var floor = new MapFloor(room, StoryConditions.Instance.IsNow);
            var next = new Stack<Vector2>(map.AllSpots().Where(x => !x.Spot.Afloat && room.Bounds.Contains(x.Spot.At)).Select(x => Snap(x.Spot.At)));
            while (next.TryPop(out var feet))
                if (floor.IsFree(feet) && ground.Add(feet))
                    foreach (var way in new[] { Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY }) next.Push(Snap(feet + way * step));
        }
        return ground;

        static Vector2 Snap(Vector2 at) => new(MathF.Round(MathF.Round(at.X / step) * step, 2), MathF.Round(MathF.Round(at.Y / step) * step, 2));
    }

    static Vector2 Center(WorldInteractable thing) => thing.Transform.Position.ToVector2() + thing.Get<CircleCollider>()!.Offset;
}
