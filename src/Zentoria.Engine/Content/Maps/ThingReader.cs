using System.Numerics;

namespace Zentoria.Engine.Content.Maps;

/// <summary>Reads a row "file x y layer more".</summary>
static class ThingReader
{
    public static void Read(MapLine line, string file, RoomDraft room, MapTables tables)
    {
        var at = new Vector2(line.Number("x"), line.Number("y")) + room.Shift;
        var word = line.Word("the layer");
        if (word == "edge") return;     // edges come by themselves
        var ground = word == "ground";
        if (!Enum.TryParse<MapLayer>(ground ? "flat" : word, true, out var layer))
            throw line.Fault($"there is no layer '{word}'; there are {string.Join(", ", Enum.GetNames<MapLayer>()).ToLowerInvariant()}");

        var thing = new MapThing(layer, [], default);
        var limits = default(MapLimits);
        var facing = MapFacing.Down;
        List<MapTalk> talks = [];
        (float Across, float Down) repeated = (1, 1), every = (1, 1), solid = default;
        var free = false;
        while (!line.AtEnd)
        {
            if (line.TakeLimit(ref limits)) continue;
            if (line.TakeFacing(ref facing))
            {
                if (line.AtNumber && line.Peek(1) != "x") thing = thing with { Step = (int)line.Number("the step") };
                continue;
            }
            if (line.AtNumber)
            {
                if (line.Peek(1) == "wide")
                    thing = thing with { Wide = line.Number("the width") };
                else
                    repeated = line.Extent();
                continue;
            }
            switch (line.Word(""))
            {
                case "middle" or "wide": break;
                case "mirror": thing = thing with { Mirror = true }; break;
                case "free": free = true; break;
                case "size": thing = thing with { Size = line.Number("the size") }; break;
                case "opacity": thing = thing with { Opacity = line.Number("the opacity") }; break;
                case "order": thing = thing with { Nearer = line.Number("the order") + room.Shift.Y - at.Y }; break;
                case "tint": thing = thing with { Tint = line.Colour() }; break;
                case "writes": thing = thing with { Writes = line.Word("what is written on it") }; break;
                case "no" when line.Take("shadow"): thing = thing with { Shadow = false }; break;
                case "sits": thing = thing with { Posture = MapPosture.Sits }; break;
                case "kneels": thing = thing with { Posture = MapPosture.Kneels }; break;
                case "solid": solid = line.Extent(); break;
                case "every":
                    every.Across = every.Down = line.Number("the distance");
                    if (line.AtNumber && line.Peek(1) != "x") every.Down = line.Number("the distance downwards");
                    break;
                case "moves": thing = thing with { Motion = Way(line, MapMotionKind.Moves) }; break;
                case "drifts": thing = thing with { Motion = Way(line, MapMotionKind.Drifts) }; break;
                case "rounds": thing = thing with { Motion = Way(line, MapMotionKind.Rounds) }; break;
                case "turns" when line.Take("in"): thing = thing with { Motion = new(MapMotionKind.Turns, default, line.Number("the seconds")) }; break;
                case "wanders": thing = thing with { Motion = new(MapMotionKind.Wanders, new(line.Number("how far"), 0), 0) }; break;
                case ("look" or "sign" or "says") and var kind: talks.Add(new MapTalk(kind, line.Word("what the talks call it"))); break;
                case var unknown: throw line.Fault($"'{unknown}' says nothing about a thing");
            }
        }

        if (ground && tables.TrySign(file.Split('|')[0].Replace("tiles/", ""), out var sign))
        {
            room.Paint.Add((sign, (int)MathF.Round(at.X - .5f), (int)MathF.Round(at.Y - 1), (int)repeated.Across, (int)repeated.Down));
            return;
        }
        var points = new List<Vector2>();
        for (var row = 0; row < repeated.Down; row++)
            for (var column = 0; column < repeated.Across; column++)
                points.Add(at + new Vector2(column * every.Across, row * every.Down));
        room.Things.Add(thing with
        {
            Places = [.. points.Select(point => new MapPlace(Variant(file, point), room.Place(point)))],
            Limits = limits, Facing = facing, Talks = talks, Trait = tables.Trait(file),
            Feet = free || file.StartsWith("people/", StringComparison.Ordinal) ? [] : Feet(thing, file, points, solid, room, tables),
        });
    }

    static MapMotion Way(MapLine line, MapMotionKind kind)
    {
        var by = new Vector2(line.Number("how far sideways"), -line.Number("how far down"));
        return line.Take("in") ? new MapMotion(kind, by, line.Number("the seconds")) : throw line.Fault("a way is X Y in SECONDS");
    }

    /// <summary>"a|b" mixes drawings; one without a folder is a tile.</summary>
    static string Variant(string file, Vector2 point)
    {
        var files = file.Split('|');
        var chosen = files[Math.Abs((int)(point.X * 7 + point.Y * 13)) % files.Length];
        return chosen.Contains('/') ? chosen : "tiles/" + chosen;
    }

    static List<MapFeet> Feet(
        MapThing thing, string file, List<Vector2> points, (float Wide, float Deep) solid, RoomDraft room, MapTables tables)
    {
        var feet = new List<MapFeet>();
        var solids = tables.Solids(file);
        if (thing.Layer is not (MapLayer.Thing or MapLayer.Wall) && !solids.Any(box => box.Kind == MapFeetKind.Walk)) return feet;
        var size = thing.Size ?? 1;
        foreach (var point in points)
        {
            if (solid.Wide > 0)
            {
                Add(MapFeetKind.Solid, point.X, solid.Wide, point.Y - solid.Deep, point.Y);
                continue;
            }
            foreach (var box in solids)
            {
                var middle = point.X + (thing.Mirror ? -box.X : box.X) * size;
                var bottom = point.Y + box.Y * size;
                Add(box.Kind, middle, box.Wide * size, bottom - box.Deep * size, bottom, box.Rise * size);
                if (box.Hides > box.Deep) Add(MapFeetKind.Hides, middle, box.Wide * size, bottom - box.Hides * size, bottom);
            }
        }
        return feet;

        void Add(MapFeetKind kind, float middle, float wide, float top, float bottom, float rise = 0) =>
            feet.Add(new MapFeet(kind, room.Box(middle - wide / 2, top, middle + wide / 2, bottom), rise));
    }
}
