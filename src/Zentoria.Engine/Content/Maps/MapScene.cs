using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Physics;

namespace Zentoria.Engine.Content.Maps;

/// <summary>One scene as its map file describes it. All places are in the world's units: one is a tile, y goes up.</summary>
public sealed record MapScene(string Name, int Month, MapWeather? Weather, IReadOnlyList<MapHour> Hours, IReadOnlyList<MapRoom> Rooms)
{
    /// <summary>In houses with mats nobody wears shoes.</summary>
    public bool IsShoeless { get; init; }

    public MapRoom? RoomAt(Vector2 point) => Rooms.FirstOrDefault(room => room.Bounds.Contains(point));
}

/// <summary>What falls from the sky, and how long.</summary>
public sealed record MapWeather(string Kind, MapLimits Limits);

/// <summary>The hour of the day; with a limit it is only the first one.</summary>
public sealed record MapHour(float Hour, MapLimits Limits)
{
    public bool IsNight => IsDark(Hour);

    public static bool IsDark(float hour) => hour is >= 18.5f or < 5.5f;
}

/// <summary>After and before which objective or scene something is there. Of several ends, with spaces between them, the first one counts.</summary>
public readonly record struct MapLimits(string? From, string? Until);

/// <summary>One piece of ground with everything on it; the camera never leaves the room one is in.</summary>
public sealed record MapRoom(
    string Name, Bounds Bounds, MapGround Ground, IReadOnlyList<Bounds> Shut, IReadOnlyList<MapThing> Things,
    IReadOnlyList<MapSpot> Spots, IReadOnlyList<MapArea> Areas, IReadOnlyList<MapNight> Nights)
{
    public bool IsIndoors => Ground.Sign(0, 0) == GroundRules.Dark;

    public MapSpot? Spot(string name) => Spots.FirstOrDefault(spot => spot.Name == name);
}

/// <summary>The colour of a night that differs from the usual one, also by day.</summary>
public sealed record MapNight(SKColor Colour, MapLimits Limits);

public enum MapFacing { Down, Up, Left, Right }

/// <summary>On the feet, on a seat, or on the floor.</summary>
public enum MapPosture { Stands, Sits, Kneels }

/// <summary>Where somebody stands or arrives.</summary>
public sealed record MapSpot(string Name, Vector2 At, MapFacing Facing, MapLimits Limits)
{
    /// <summary>The looks of somebody who is not in the cast.</summary>
    public string? LooksAs { get; init; }

    /// <summary>The drawing of what whoever stands there has in their hands.</summary>
    public string? Holds { get; init; }

    /// <summary>Drawn as if it stood so much lower.</summary>
    public float Nearer { get; init; }

    public float Size { get; init; } = 1;
    public MapPosture Posture { get; init; }
    public bool Afloat { get; init; }
    public bool Hidden { get; init; }
    public bool Shadow { get; init; } = true;
}

public enum MapAreaKind { Exit, Boat, Start, Steps, Camera, Look, Sign }

/// <summary>A box of ground with a meaning. An exit names the scene and the spot it leads to.</summary>
public sealed record MapArea(MapAreaKind Kind, string Name, Bounds Bounds, MapLimits Limits)
{
    public string? Scene { get; init; }
    public string? Spot { get; init; }
    public bool OneWay { get; init; }
    /// <summary>Stairs that one takes from wherever one comes, such as a hatch in the floor.</summary>
    public bool AnySide { get; init; }
}
