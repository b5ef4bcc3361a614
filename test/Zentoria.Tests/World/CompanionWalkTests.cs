using System.Numerics;
using Xunit;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Maps;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;
using Zentoria.World.Maps;

namespace Zentoria.Tests.World;

public sealed class CompanionWalkTests
{
    /// <summary>Also where the player turns the back to a wall, a table or a house.</summary>
    [Theory]
    [InlineData("buddhistSchoolHall")]
    [InlineData("buddhistSchoolDormitory")]
    [InlineData("hinaseClinic")]
    public void WhoeverComesAlongStopsWhereThereIsRoom(string map)
    {
        using var game = new TestGame(map, 320, 180);
        game.Seconds(.5);
        game.App.Scenes.FindComponent<MapCompanions>()!.Set("rival", true);
        var player = game.Find("Player");
        var rival = game.App.Scenes.FindComponent<MapPeople>()!.Find("rival");
        var room = WorldSystem.Instance.Maps.Load(map).RoomAt(player.Transform.Position.ToVector2())!;
        var floor = new MapFloor(room, StoryConditions.Instance.IsNow);
        var stuck = new List<string>();
        for (var x = room.Bounds.Min.X + 1.5f; x < room.Bounds.Max.X; x += 3)
            for (var y = room.Bounds.Min.Y + 1.5f; y < room.Bounds.Max.Y; y += .5f)
            {
                var at = new Vector2(x, y);
                if (!floor.IsFree(at) || floor.IsFree(at + Vector2.UnitY)) continue;
                player.Transform.Position = new Vector3(at, 0);
                player.Get<DirectionDataContainer>()!.SetDirection(Direction2D.Down);
                game.Seconds(1.5);
                // In a nook the two stand close together.
                if (!floor.IsFree(rival.Transform.Position.ToVector2()) && rival.Transform.Position.ToVector2().DistanceTo(at) > .12f)
                    stuck.Add($"{at}: {rival.Transform.Position}");
            }
        Assert.True(stuck.Count == 0, string.Join("\n", stuck));
    }

    /// <summary>Along the upper rail of the corridor there is no room right behind the player, but there is some in the garden.</summary>
    [Theory]
    [InlineData(-1, 1)]
    [InlineData(1, 0)]
    public void WhoeverComesAlongStaysOnThisSideOfARail(int right, int up)
    {
        using var game = new TestGame("kibitsu", 320, 180);
        game.SeeSceneOut();
        game.App.Scenes.FindComponent<MapCompanions>()!.Set("rival", true);
        var (player, rival) = (game.Find("Player").Transform, game.Find("rival").Transform);
        player.Position = new Vector3(44, -19.3f, 0);
        game.Seconds(1);
        new Hands(game, Way.Keyboard).Walk(new Vector2(right, up));
        for (var i = 0; i < 10; i++)
        {
            game.Seconds(.2);
            Assert.InRange(rival.Position.Y + (rival.Position.X - 44) / 4, -20.3f, -18.2f);
        }
        Assert.True((player.Position.X - 44) * right > 3);
        Assert.True(Vector3.Distance(rival.Position, player.Position) > .4f, "They stand in each other.");
    }

    /// <summary>Between the mason, his stone and the edge of the street there is little room for a dog.</summary>
    [Fact]
    public void NobodyStandsInTheDog()
    {
        using var game = new TestGame("marugame", 320, 180);
        game.SeeSceneOut();
        game.App.Scenes.FindComponent<MapCompanions>()!.Set("pilgrimDog", true);
        var (player, mason) = (game.Find("Player"), game.Find("ishio").Transform.Position);
        foreach (var beside in new[] { new Vector3(1.2f, 0, 0), new Vector3(1, -.6f, 0), new Vector3(1.4f, -.2f, 0) })
        {
            player.Transform.Position = mason + beside;
            player.Get<DirectionDataContainer>()!.SetDirection(Direction2D.Left);
            game.Seconds(1.5);
            var dog = game.Find("pilgrimDog").Transform.Position;
            Assert.True(Vector3.Distance(dog, mason) > .7f && Vector3.Distance(dog, player.Transform.Position) > .7f,
                $"{beside}: the dog is at {dog - mason} from the mason");
        }
    }
}
