using System.Numerics;
using Xunit;
using Zentoria.Engine.Input;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Tests.Road;
using Zentoria.World.Skins;
using Zentoria.World.TapToWalk;
using Zentoria.World.Walking;

namespace Zentoria.Tests.World;

public sealed class IcePlayTests
{
    [Fact]
    public void OneSlidesToTheNextThingInTheWayAndSoAcrossThePond()
    {
        using var game = new TestGame("daisen");
        game.SeeSceneOut();
        var player = game.Find("Player").Transform;
        player.Position = new Vector3(47, -42, 0);
        game.Frames(5);
        Slide(Key.D, 63.8f, -42);
        Slide(Key.W, 63.8f, -39.2f);
        Slide(Key.D, 65.8f, -39.2f);
        Slide(Key.W, 65.8f, -33.2f);
        game.Hold(Key.D, .8);
        Assert.True(player.Position.X > 68);

        void Slide(Key key, float x, float y)
        {
            game.Hold(key, .3);
            game.Seconds(3);
            Assert.True(Math.Abs(player.Position.X - x) < .1f && Math.Abs(player.Position.Y - y) < .1f, $"{key}: {player.Position}");
        }
    }

    [Fact]
    public void NobodyWalksWhileSliding()
    {
        using var game = new TestGame("daisen");
        game.SeeSceneOut();
        var player = game.Find("Player");
        player.Transform.Position = new Vector3(50, -42, 0);
        game.Frames(5);
        var before = game.Sounds.Entries.Count;
        game.Hold(Key.D, .3);
        for (var i = 0; i < 8; i++)
        {
            game.Seconds(.1);
            Assert.True(player.Get<WalkManager>()!.IsSliding);
            Assert.Equal(0, player.Get<WalkAnimator>()!.FrameProperty.Value);
        }
        Assert.DoesNotContain(game.Sounds.Entries.Skip(before), static x => x.Clip.Address.StartsWith("effects/step_"));
    }

    [Fact]
    public void TheSwirlSendsOneBackToTheShore()
    {
        using var game = new TestGame("daisen");
        game.SeeSceneOut();
        var player = game.Find("Player").Transform;
        player.Position = new Vector3(57, -37, 0);
        game.Frames(5);
        game.Hold(Key.W, .3);
        game.Seconds(8);
        Assert.True((player.Position - game.Find("Landing").Transform.Position).Length() < .2f, $"{player.Position}");
        game.Hold(Key.A, .5);
        Assert.True(player.Position.X < 46, "The player cannot walk after the spin.");
    }

    /// <summary>Before the hedge is open, the only way to the far shore is the pond.</summary>
    [Theory]
    [InlineData("footprints", true)]
    [InlineData("whatHeKept", false)]
    public void AWayLeadsOverIceOnlyWhereNoDryOneDoes(string task, bool isOverIce)
    {
        var journey = new Journey();
        journey.Begin("daisen", () => Journey.Do(Journey.StepsUntil(task)));
        using var game = journey.Continue();
        game.SeeSceneOut();
        var map = game.Get<TileMap>("Map");
        var finder = new WayFinder(game.Get<Collider>("Player"), LayerMask.Of(0, 2), moveableTag: "", round: 0);
        var razezu = new Vector2(73.5f, -36.25f);
        var ways = new Dictionary<Vector2, bool>();
        for (var place = new Vector2(1, -10); place.X < 48; place = place.Y > -50 ? place - new Vector2(0, 1.5f) : new Vector2(place.X + 1.5f, -10))
            if (map.Floor.IsFree(place)) ways[place] = IsOverIce(place, finder.FindNear(place, razezu, 1.2f, 2.5f)!);
        Assert.NotEmpty(ways);
        Assert.DoesNotContain(ways, x => x.Value != isOverIce);

        bool IsOverIce(Vector2 from, Queue<Vector2> way) => way.Prepend(from).Zip(way).Any(leg =>
            Enumerable.Range(0, 100).Any(x => Vector2.Lerp(leg.First, leg.Second, x / 100f) is var at && map.Room.Ground.Kind((int)at.X, (int)-at.Y).Steps == "ice"));
    }
}
