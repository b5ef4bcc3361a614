using System.Numerics;

namespace Zentoria.Engine.Content.Maps;

/// <summary>Reads one map file: a head, then rooms with their ground, things, spots and areas.</summary>
sealed class MapReader(string scene, string file, MapTables tables)
{
    readonly List<RoomDraft> rooms = [];
    readonly List<MapHour> hours = [];
    int month = 4;
    bool isShoeless;
    MapWeather? weather;

    public MapScene Read(IEnumerable<string> lines)
    {
        var number = 0;
        foreach (var text in lines)
        {
            number++;
            if (text.AsSpan().Trim() is not [not ';', ..]) continue;
            var line = new MapLine(file, number, text.Trim());
            if (line.Take("=="))
                rooms.Add(Room(line));
            else if (rooms.Count == 0)
                Head(line);
            else if (line.Text[0] == '|')
                rooms[^1].Rows.Add((line.Text.Trim('|'), line));
            else
                Row(line, rooms[^1]);
        }
        return new MapScene(scene, month, weather, hours,
            [.. rooms.Select(room => room.Finish(isInFlower: month is > 2 and < 11))]) { IsShoeless = isShoeless };
    }

    RoomDraft Room(MapLine line)
    {
        if (!line.Take("room")) throw line.Fault("a room begins with == room NAME at X Y");
        var name = line.Word("the room's name");
        // A room that does not say where it lies has a place of its own far below the others.
        var corner = line.Take("at") ? new Vector2(line.Number("x"), line.Number("y")) : new Vector2(0, -200 * rooms.Count);
        return new RoomDraft(name, corner, tables);
    }

    void Head(MapLine line)
    {
        if (line.Take("month"))
            month = (int)line.Number("the month");
        else if (line.Take("weather"))
            weather = new MapWeather(line.Word("the weather"), Limits(line));
        else if (line.Take("shoeless"))
            isShoeless = true;
        else if (line.Take("hour"))
        {
            hours.Add(new MapHour(line.Number("the hour"), Limits(line)));
        }
        else
            throw line.Fault($"before the first room stand only month, hour, weather and shoeless, not '{line.Text}'");
    }

    void Row(MapLine line, RoomDraft room)
    {
        var word = line.Word("a word");
        if (word.Contains('/'))
            ThingReader.Read(line, word, room, tables);
        else if (word == "at")
            room.Shift = new Vector2(line.Number("x"), line.Number("y"));
        else if (word == "night")
            Night(line, room);
        else if (word == "spot")
            Spot(line, room);
        else if (Enum.TryParse<MapAreaKind>(word, true, out var kind))
            Area(line, kind, room);
        else
            throw line.Fault($"'{word}' begins no row of a map");
    }

    static void Night(MapLine line, RoomDraft room)
    {
        while (!line.Take("fill"))
            line.Word("'fill #RRGGBB'");
        var colour = line.Colour();
        room.Nights.Add(new MapNight(colour, Limits(line)));
    }

    static MapLimits Limits(MapLine line)
    {
        var limits = default(MapLimits);
        while (!line.AtEnd)
            if (!line.TakeLimit(ref limits)) throw line.Fault($"'{line.Peek()}' means nothing here");
        return limits;
    }

    static void Spot(MapLine line, RoomDraft room)
    {
        var name = line.Word("the spot's name");
        var at = new Vector2(line.Number("x"), line.Number("y")) + room.Shift;
        var facing = MapFacing.Down;
        var limits = default(MapLimits);
        line.TakeFacing(ref facing);
        var spot = new MapSpot(name, room.Place(at), facing, default);
        while (!line.AtEnd)
        {
            if (line.TakeLimit(ref limits)) continue;
            spot = line.Word("") switch
            {
                "as" => spot with { LooksAs = line.Word("whose looks") },
                "holds" => spot with { Holds = line.Word("the drawing of a thing") },
                "order" => spot with { Nearer = line.Number("the order") + room.Shift.Y - at.Y },
                "size" => spot with { Size = line.Number("the size") },
                "sits" => spot with { Posture = MapPosture.Sits },
                "kneels" => spot with { Posture = MapPosture.Kneels },
                "afloat" => spot with { Afloat = true },
                "hidden" => spot with { Hidden = true },
                "no" when line.Take("shadow") => spot with { Shadow = false },
                var word => throw line.Fault($"'{word}' says nothing about a spot"),
            };
        }
        // At different times somebody may stand there otherwise.
        if (room.Spots.Any(other => other.Name == name && (other.Limits == default || limits == default))) throw line.Fault($"there are two spots '{name}'");
        room.Spots.Add(spot with { Limits = limits });
    }

    void Area(MapLine line, MapAreaKind kind, RoomDraft room)
    {
        var name = line.AtNumber ? "" : line.Word("a name");
        var corner = new Vector2(line.Number("x"), line.Number("y")) + room.Shift;
        if (kind is MapAreaKind.Look or MapAreaKind.Sign && line.AtEnd)
        {
            room.Things.Add(new MapThing(MapLayer.Flat, [new MapPlace("", room.Place(corner))], default)
            {
                Talks = [new MapTalk(kind.ToString().ToLowerInvariant(), name)],
            });
            return;
        }
        var (wide, high) = line.Extent();
        var box = room.Box(corner.X, corner.Y, corner.X + wide, corner.Y + high);
        var area = new MapArea(kind, name, box, default);
        if (kind == MapAreaKind.Exit) area = Exit(line, area);
        room.Areas.Add(area with { Limits = Limits(line) });
    }

    MapArea Exit(MapLine line, MapArea area)
    {
        if (!line.Take(">")) throw line.Fault("an exit is exit X Y WIDTH x HEIGHT > SCENE, or > SCENE/SPOT, or > /SPOT");
        var target = line.Word("where the exit leads").Split('/');
        return area with
        {
            Scene = target[0] == "" ? scene : target[0],
            Spot = target.Length > 1 ? target[1] : $"from{char.ToUpperInvariant(scene[0])}{scene[1..]}",
            OneWay = line.Take("one") && line.Take("way"),
            AnySide = line.Take("any") && line.Take("side"),
        };
    }
}
