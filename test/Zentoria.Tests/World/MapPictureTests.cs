using System.Numerics;
using System.Text.RegularExpressions;
using SkiaSharp;
using Xunit;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Maps;
using Zentoria.Game.Words;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Directions;
using Zentoria.World.Maps;

namespace Zentoria.Tests.World;

/// <summary>What only the picture of a map tells: all maps, with every thing where it is drawn.</summary>
public sealed class MapPictureTests
{
    const int tile = 16;
    const float leastSeen = .3f;
    const float nearby = 1.6f;
    const float onHouse = 2.2f;
    const float railing = .15f;
    const float widestGap = .7f;

    /// <summary>So far before their middle somebody is in the way, and so wide is the player.</summary>
    const float knees = .4f, passage = .4f;

    static readonly Regex board =
        new(@"/(signpost|sign_|platform_sign|notice_board|wish_board|blackboard|arrivals_board|key_board|bus_stop|milestone|telescope)");
    static readonly Regex snowy = new(@"_snow(_\d)?$");
    static readonly string[] summerly =
        ["tshirt", "jinbei", "running_vest", "cycling_jersey", "yukata", "shorts", "cycling_shorts", "skirt", "sandals", "sun_hat"];
    static readonly string[] gifts = ["item", "secret", "done", "skin", "stamp"];

    static IEnumerable<(string Map, MapRoom Room, TalkPlace? Place)> Rooms =>
        from name in WorldSystem.Instance.Maps.Names
        from room in WorldSystem.Instance.Maps.Load(name).Rooms
        select (name, room, Asset<TalkBook>("talks").PlaceOfScene(name));

    /// <summary>Of things in a row one is enough. What only a talk knows of must at least lie beside something.</summary>
    [Fact]
    public void WhatThereIsToFindIsSeen()
    {
        using var game = new TestGame("empty", 320, 180);
        var words = Asset<SpriteVocabularyListData>("vocabulary/sights");
        var unseen = new List<string>();
        foreach (var (map, room, place) in Rooms)
        {
            var drawn = Drawing.AllOf(room);
            foreach (var thing in room.Things.Where(static x => x.Talks.Any(static x => x.Kind != "says") && !x.Places[0].IsPerson))
            {
                var name = $"{map}: {thing.Talks[0].Key} at {At(room, thing.Places[0].At)}";
                if (thing.Places[0].File != "")
                {
                    if (thing.Opacity < .2f || drawn.Where(x => x.Thing == thing).All(x => x.PartSeen(drawn) < leastSeen)) unseen.Add($"{name} is hidden");
                }
                else if (thing.Talks.Any(x => Begins(place!, x).Any(gifts.Contains)) && !drawn.Any(x => x.IsNear(thing.Places[0].At, nearby)))
                    unseen.Add($"{name} is nowhere to be seen");
            }
            unseen.AddRange(from x in drawn
                            where x.Thing is { Motion: null, Talks.Count: 0 } && words.GetWordKey(new Sprite("world/" + x.Place.File)) is { Length: > 0 }
                                && x.PartSeen(drawn) < leastSeen
                            select $"{map}: {x.Place.File} at {At(room, x.Place.At)} can be named, but is hidden");
        }
        Assert.True(unseen.Count == 0, string.Join("\n", unseen));
    }

    /// <summary>Nobody who drinks coffee in a café walks past its window. Whoever leaves one spot may turn up at another.</summary>
    [Fact]
    public void NobodyIsInTwoPlacesAtOnce()
    {
        using var game = new TestGame("empty", 320, 180);
        var people = from x in Rooms
                     from somebody in x.Room.Things.Where(static x => x.Places.Count > 0 && x.Places[0].IsPerson).SelectMany(static x => x.Places,
                         static (x, place) => (Look: place.File["people/".Length..], place.At, x.Limits))
                         .Concat(x.Room.Spots.Where(static x => x.LooksAs is not (null or "rival_bare")).Select(static x => (Look: x.LooksAs!, x.At, x.Limits)))
                     select (Town: x.Place?.Key ?? x.Map, x.Map, x.Room, somebody.Look, somebody.At, somebody.Limits);
        var twice = from alike in people.GroupBy(static x => (x.Town, x.Look))
                    from one in alike
                    from other in alike
                    where (one.Map, one.At) != (other.Map, other.At) && string.CompareOrdinal(one.Map + one.At, other.Map + other.At) < 0
                        && !TakeTurns(one.Limits, other.Limits)
                    select $"{one.Look} is in {one.Map} at {At(one.Room, one.At)} and in {other.Map} at {At(other.Room, other.At)}";
        Assert.True(!twice.Any(), string.Join("\n", twice));

        static bool TakeTurns(MapLimits one, MapLimits other) =>
            one.Until is not null && other.From is not null || other.Until is not null && one.From is not null;
    }

    [Fact]
    public void WhoeverStandsInTheSnowIsDressedForIt()
    {
        using var game = new TestGame("empty", 320, 180);
        var cold = from x in Rooms
                   let scene = WorldSystem.Instance.Maps.Load(x.Map)
                   where scene.Month is 12 or 1 or 2
                       && x.Room.Things.Any(static x => x.Layer == MapLayer.Thing && x.Places.Any(static x => snowy.IsMatch(x.File)))
                   from look in x.Room.Things.Where(static x => x.IsPasserBy).SelectMany(static x => x.Places,
                       static (_, place) => place.File["people/".Length..])
                       .Concat(from spot in x.Room.Spots
                               where !spot.Hidden
                               from block in x.Place!.Blocks
                               where block is { Kind: "person", Options: ["at", var at] } && MapPeople.IsFor(block.Key, at, spot, scene)
                               select spot.LooksAs ?? block.Key)
                   from worn in WorldSystem.Instance.People.Look(look)?.Layers ?? []
                   where summerly.Contains(worn.Element)
                   select $"{look} wears {worn.Element} in {x.Map}";
        Assert.Empty(cold.Distinct());
    }

    /// <summary>In at the door takes no hours. Five minutes may lie between a street by night and its lit rooms.</summary>
    [Fact]
    public void ClocksOfOneTownAgree()
    {
        using var game = new TestGame("empty", 320, 180);
        var clocks = from x in Rooms
                     where x.Room.Things.Any(static x => x.Places.Any(static x => ArtLibrary.Instance.Exists($"world/{x.File}_hour")))
                     let scene = WorldSystem.Instance.Maps.Load(x.Map)
                     group (x.Map, Hours: string.Join(", ", scene.Hours.Select(static x => $"{MathF.Round(x.Hour * 2)} {x.Limits}"))) by x.Place?.Key ?? x.Map;
        Assert.All(clocks, static town => Assert.Single(town.Select(static x => x.Hours).Distinct()));
    }

    /// <summary>No sunny hill lies behind the window while the street is dark.</summary>
    [Fact]
    public void ByNightWindowsShowTheNight()
    {
        using var game = new TestGame("empty", 320, 180);
        var sunny = from x in Rooms
                    from hour in WorldSystem.Instance.Maps.Load(x.Map).Hours where hour.IsNight
                    from thing in x.Room.Things where !TakeTurns(thing.Limits, hour.Limits)
                    from place in thing.Places where ArtLibrary.Instance.Exists($"world/{place.File}_night")
                    select $"{x.Map}: {place.File} at {At(x.Room, place.At)}";
        Assert.Empty(sunny);

        static bool TakeTurns(MapLimits one, MapLimits other) =>
            one.Until is not null && one.Until == other.From || one.From is not null && one.From == other.Until;
    }

    /// <summary>Whoever has been through one door knows where the next one like it leads.</summary>
    [Fact]
    public void DoorsAndSignpostsSayWhereTheyLead()
    {
        using var game = new TestGame("empty", 320, 180);
        var silent = new List<string>();
        foreach (var (map, room, _) in Rooms)
        {
            // What hangs on a house is read at its door.
            var read = room.Things.Where(static x => x.Talks.Any(static x => x.Kind == "sign")).Select(static x => x.Places[0].At).ToArray();
            silent.AddRange(from thing in room.Things
                where thing.Talks.Count == 0 && board.IsMatch(thing.Places[0].File) && !read.Any(x => x.DistanceTo(thing.Places[0].At) < onHouse)
                    select $"{map}: nobody can read {thing.Places[0].File} at {At(room, thing.Places[0].At)}");
            var doors = from thing in room.Things from place in thing.Places where place.File.Contains("_door") || place.File.Contains("door_")
                select (thing, place);
            foreach (var alike in doors.GroupBy(static x => x.place.File))
            {
                var ways = alike.Select(
                    x => (x.thing, x.place,
                        Exit: room.Areas.FirstOrDefault(
                            area => area.Kind == MapAreaKind.Exit && MathF.Abs(area.Bounds.Center.X - x.place.At.X) < 1
                                && MathF.Abs(area.Bounds.Max.Y - x.place.At.Y) < 1))).ToArray();
                if (ways.All(static x => x.Exit is null)) continue;
                if (ArtLibrary.Instance.Picture("world/" + alike.Key).HasLetters
                    && ways.Where(static x => x.Exit is not null).DistinctBy(static x => (x.Exit!.Scene, x.Exit.Spot)).Count() > 1)
                    silent.Add($"{map}: doors drawn as {alike.Key} lead to different places");
                silent.AddRange(from way in ways where way.Exit is null && way.thing.Talks.Count == 0
                    select $"{map}: of the doors {alike.Key}, the one at {At(room, way.place.At)} stays shut without a word");
            }
        }
        Assert.True(silent.Count == 0, string.Join("\n", silent));
    }

    /// <summary>Ships keep to the water, cars to the road, and nobody goes through a bench.</summary>
    [Fact]
    public void WhatGoesAlongFindsItsWayFree()
    {
        using var game = new TestGame("empty", 320, 180);
        var crashes = new List<string>();
        foreach (var (map, room, _) in Rooms)
            foreach (var thing in room.Things.Where(static x => x is { Layer: MapLayer.Thing, Motion.Kind: MapMotionKind.Moves or MapMotionKind.Drifts }))
                foreach (var place in thing.Places)
                {
                    var way = Enumerable.Range(0, 101).Select(x => place.At + thing.Motion!.By * x / 100).ToArray();
                    var grounds = way.Where(room.Bounds.Contains)
                        .Select(x => room.Ground.Kind((int)(x.X - room.Bounds.Min.X), (int)(room.Bounds.Max.Y - x.Y - .2f)).Steps).Distinct().ToArray();
                    if (grounds.Length > 1) crashes.Add($"{map}: {place.File} goes over {string.Join(" and ", grounds)}");
                    // What lies on a belt goes with it.
                    var hit = room.Things.FirstOrDefault(
                        x => x.Motion is null && x.Nearer <= 0 && thing.Nearer <= 0
                            && x.Feet.Any(feet => feet.Kind == MapFeetKind.Solid && way.Any(feet.Box.Contains)));
                    if (hit is not null) crashes.Add($"{map}: {place.File} goes through {hit.Places[0].File} at {At(room, hit.Places[0].At)}");
                }
        Assert.True(crashes.Count == 0, string.Join("\n", crashes));
    }

    /// <summary>Whoever comes along behind a gate walks into it from there, as the gate becomes see-through.</summary>
    [Fact]
    public void AGateIsOnlyInTheWayWhereItsPostsStand()
    {
        using var game = new TestGame("empty", 320, 180);
        var blocked = (from x in Rooms from thing in x.Room.Things
                      where thing.Feet.Count(static x => x.Kind == MapFeetKind.Solid) == 2 * thing.Places.Count
                          && thing.Feet.Any(static x => x.Kind == MapFeetKind.Hides)
                      select $"{x.Map}: nobody gets behind {thing.Places[0].File} at {At(x.Room, thing.Places[0].At)}").ToArray();
        Assert.True(blocked.Length == 0, string.Join("\n", blocked));
    }

    /// <summary>Between a guest and the table or counter they sit at is room for their knees, not for whoever comes by.</summary>
    [Fact]
    public void NobodyPassesBetweenAGuestAndTheirTable()
    {
        using var game = new TestGame("empty", 320, 180);
        var open = (from x in Rooms
                    let walls = new MapFloor(x.Room, static _ => true).Walls()
                    from guest in x.Room.Things.Where(static x => x.IsPasserBy && x.Posture != MapPosture.Stands)
                        .SelectMany(static x => x.Places, static (x, place) => (place.At, x.Facing))
                        .Concat(x.Room.Spots.Where(static x => x is { Posture: not MapPosture.Stands, Hidden: false }).Select(static x => (x.At, x.Facing)))
                    let ahead = guest.Facing.ToDirection().ToVector2()
                    let table = Enumerable.Range(0, 15).Select(static x => knees + x * .05f)
                        .FirstOrDefault(distance => walls.Any(wall => wall.Contains(guest.At + ahead * distance)))
                    where table > knees + passage
                    select $"{x.Map}: {At(x.Room, guest.At)}, {table:0.0} from the table").ToArray();
        Assert.True(open.Length == 0, string.Join("\n", open));
    }

    /// <summary>Of a washing line not only the middle is in the way.</summary>
    [Fact]
    public void NobodyWalksThroughTheEndsOfWhatStandsThere()
    {
        using var game = new TestGame("empty", 320, 180);
        var open = (from x in Rooms
                    from drawn in Drawing.AllOf(x.Room).Where(static x => x.Thing is { Layer: MapLayer.Thing, Motion: null, Nearer: 0 })
                        .DistinctBy(static x => x.Place.File)
                    let feet = drawn.Feet
                    where feet is not null && drawn.Thing.Feet.Where(static box => box.Kind == MapFeetKind.Solid).Select(static box => box.Box)
                        .Where(box => box.Max.X > feet.Value.From && box.Min.X < feet.Value.To).ToArray() is { Length: > 0 } boxes
                        && Math.Max(boxes.Min(static box => box.Min.X) - feet.Value.From, feet.Value.To - boxes.Max(static box => box.Max.X)) > widestGap
                    select $"{x.Map}: {drawn.Place.File} at {At(x.Room, drawn.Place.At)}").ToArray();
        Assert.True(open.Length == 0, string.Join("\n", open));
    }

    /// <summary>Also who passes behind somebody has the bridge under their feet, and its railing behind their back.</summary>
    [Fact]
    public void WhoeverCrossesABridgeWalksOnIt()
    {
        using var game = new TestGame("empty", 320, 180);
        var steps = (from x in Rooms
                     let floor = new MapFloor(x.Room, static _ => true)
                     let bridges = Drawing.AllOf(x.Room).Where(static x => x.Thing.Places[0].File.Contains("bridge")).ToArray()
                     from arch in x.Room.Things.SelectMany(static x => x.Feet).Where(static x => x.Rise > 0)
                     from feet in Grid(arch.Box)
                     where floor.IsFree(feet)
                     let shown = feet + new Vector2(0, floor.Arch(feet).Height)
                     where x.Room.Shut.Any(shut => shut.Contains(shown))
                     select (Step: $"{x.Map}: {At(x.Room, shown)}",
                         IsOnIt: bridges.Any(x => x.Covers(shown)) && bridges.Any(x => x.Covers(shown + new Vector2(0, railing))))).ToArray();
        Assert.True(steps.Length > 50);
        var inTheAir = steps.Where(static x => !x.IsOnIt).Select(static x => x.Step).ToArray();
        Assert.True(inTheAir.Length == 0, string.Join("\n", inTheAir));

        static IEnumerable<Vector2> Grid(Bounds box)
        {
            for (var x = box.Min.X; x < box.Max.X; x += .2f)
                for (var y = box.Min.Y + .05f; y < box.Max.Y; y += .1f) yield return new(x, y);
        }
    }

    static IEnumerable<string> Begins(TalkPlace place, MapTalk talk) => place.Block(talk.Kind, talk.Key) is { } block
        ? block.Starts.Concat(block.When.Select(x => place.Block("talk", x.Talk)).OfType<TalkBlock>().SelectMany(place.StartsBehind))
            .Select(static x => x[0])
        : [];

    /// <summary>As the map file has it.</summary>
    static string At(MapRoom room, Vector2 at) => FormattableString.Invariant($"{at.X - room.Bounds.Min.X:0.#} {room.Bounds.Max.Y - at.Y:0.#}");

    /// <summary>A thing as it stands in the picture, small, but to the pixel.</summary>
    sealed record Drawing(MapThing Thing, MapPlace Place, SKBitmap Image, SKPointI Corner, float Order)
    {
        static readonly Dictionary<(string, float, bool), (SKBitmap Image, SKPointI Offset, SKSize Size)> images = [];

        SKRectI Box => SKRectI.Create(Corner, Image.Info.Size);

        public static Drawing[] AllOf(MapRoom room) =>
            [.. from thing in room.Things
                where thing.Layer is not MapLayer.Night and not MapLayer.Over
                from place in thing.Places
                where place.File != "" && !place.IsPerson
                select Draw(thing, place)];

        static Drawing Draw(MapThing thing, MapPlace place)
        {
            var size = thing.Size ?? 1;
            if (!images.TryGetValue((place.File, size, thing.Mirror), out var art))
            {
                var image = ArtLibrary.Instance.Image("world/" + place.File, tile / 64f * size, mirror: thing.Mirror);
                images[(place.File, size, thing.Mirror)] = art = (SKBitmap.FromImage(image.Image), new((int)image.Offset.X, (int)image.Offset.Y), image.Size);
            }
            var corner = new SKPointI((int)MathF.Round(place.At.X * tile - art.Size.Width / 2),
                (int)MathF.Round(-place.At.Y * tile - art.Size.Height)) + art.Offset;
            // What stands lower hides what stands higher; all that lies or hangs is behind it.
            return new(thing, place, art.Image, corner, thing.Layer == MapLayer.Thing ? 1e6f - place.At.Y + thing.Nearer : (int)thing.Layer);
        }

        public float PartSeen(Drawing[] all)
        {
            var before = all.Where(
                x => x.Order > Order && x.Thing.Motion is null && x.Thing.Opacity > .5f && (x.Thing.Limits == default || x.Thing.Limits == Thing.Limits)
                    && x.Box.IntersectsWith(Box)).ToArray();
            var (whole, seen) = (0, 0);
            for (var y = Box.Top; y < Box.Bottom; y++)
                for (var x = Box.Left; x < Box.Right; x++)
                {
                    if (!Covers(x, y)) continue;
                    whole++;
                    if (!Array.Exists(before, other => other.Covers(x, y))) seen++;
                }
            return whole == 0 ? 0 : (float)seen / whole;
        }

        /// <summary>From where to where it touches the ground, if it does so at both its ends: leaves under a tree are in nobody's way.</summary>
        public (float From, float To)? Feet => Opaque(Image.Height - tile / 2) is var feet && Opaque(0) is var all
            && Math.Max(feet.From - all.From, all.To - feet.To) <= tile / 8 ? ((float)(Corner.X + feet.From) / tile, (float)(Corner.X + feet.To) / tile) : null;

        (int From, int To) Opaque(int fromRow)
        {
            var columns = Enumerable.Range(0, Image.Width)
                .Where(x => Enumerable.Range(fromRow, Image.Height - fromRow).Any(y => Image.GetPixel(x, y).Alpha > 200)).ToArray();
            return columns.Length == 0 ? default : (columns[0], columns[^1] + 1);
        }

        public bool IsNear(Vector2 point, float distance)
        {
            var (x, y, reach) = ((int)(point.X * tile), (int)(-point.Y * tile), (int)(distance * tile));
            return Box.IntersectsWith(new SKRectI(x - reach, y - reach, x + reach, y + reach));
        }

        public bool Covers(Vector2 point) => Covers((int)(point.X * tile), (int)(-point.Y * tile));

        bool Covers(int x, int y) => Box.Contains(x, y) && Image.GetPixel(x - Corner.X, y - Corner.Y).Alpha > 60;
    }
}
