using System.Numerics;
using Xunit;
using Zentoria.Engine.Content;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World.Maps;

namespace Zentoria.Engine.Tests.World;

public class MapFloorTests
{
    readonly MapLibrary maps = new(Path.Combine(ContentFolder.Find(), "maps"));

    [Fact]
    public void EverybodyWhoWalksArrivesOnFreeGround()
    {
        var stuck =
            from name in maps.Names
            from room in maps.Load(name).Rooms
            let floor = new MapFloor(room, limits => limits == default)
            from spot in room.Spots
            where spot.Name.StartsWith("from") && !spot.Afloat && spot.Posture == MapPosture.Stands
            where !new[] { -.2f, 0, .2f }.Any(x => new[] { -.2f, 0, .2f }.Any(y => floor.IsFree(spot.At + new Vector2(x, y))))
            select $"{name}: {spot.Name}";
        Assert.Empty(stuck);
    }

    [Fact]
    public void WallsCoverExactlyWhatIsShut()
    {
        var room = maps.Load("ritsurin").Rooms[0];
        var floor = new MapFloor(room, limits => limits.From is null);
        var walls = floor.Walls();
        var random = new Random(5);
        for (var i = 0; i < 3000; i++)
        {
            var point = room.Bounds.Min + room.Bounds.Size * new Vector2(random.NextSingle(), random.NextSingle());
            if (floor.IsFree(point)) Assert.DoesNotContain(walls, wall => wall.Grown(-.11f).Contains(point));
        }
        Assert.InRange(walls.Count, 10, 3000);
    }
}
