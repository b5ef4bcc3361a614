using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Physics;

namespace Zentoria.Engine.Content.Maps;

/// <summary>Layers in drawing order.</summary>
public enum MapLayer { View, Flat, Wall, Thing, Over, Night }

/// <summary>Something drawn on a map, once or repeated; without places it is only talked about.</summary>
public sealed record MapThing(MapLayer Layer, IReadOnlyList<MapPlace> Places, MapLimits Limits)
{
    public bool Mirror { get; init; }

    /// <summary>Null where nothing is said; people then have the size of their looks.</summary>
    public float? Size { get; init; }

    public float Opacity { get; init; } = 1;
    public SKColor? Tint { get; init; }

    /// <summary>A word written on it.</summary>
    public string? Writes { get; init; }

    /// <summary>The width of a pool of light.</summary>
    public float Wide { get; init; }

    /// <summary>Drawn as if it stood so much lower.</summary>
    public float Nearer { get; init; }

    public MapFacing Facing { get; init; }
    public MapPosture Posture { get; init; }
    public int Step { get; init; } = 1;
    public bool Shadow { get; init; } = true;
    public MapMotion? Motion { get; init; }
    public IReadOnlyList<MapTalk> Talks { get; init; } = [];

    /// <summary>Somebody who stands, sits or strolls about, rather than going along a way of the map's own.</summary>
    public bool IsPasserBy => Places.Count > 0 && Places[0].IsPerson && Motion is not { Kind: not MapMotionKind.Wanders };

    public MapTrait Trait { get; init; }

    /// <summary>What of it is in the way, for all its places.</summary>
    public IReadOnlyList<MapFeet> Feet { get; init; } = [];

    public bool IsHouse => Feet.Any(static x => x.Kind == MapFeetKind.Hides);
}

/// <summary>The foot point of a thing, and the drawing that stands there ("props/bench"; "people/…" for a person).</summary>
public readonly record struct MapPlace(string File, Vector2 At)
{
    public bool IsPerson => File.StartsWith("people/", StringComparison.Ordinal);
}

/// <summary>What is true of a drawing wherever it stands: what one does on it, what falls from it.</summary>
public enum MapTrait
{
    None,
    Seat,
    Cushion,
    /// <summary>There is something to read where the marker of a thing usually hangs.</summary>
    Plate,
    /// <summary>What is written on it is read from before it.</summary>
    Board,
    /// <summary>A click on it leads there, whatever there is to say about it.</summary>
    Step,
    Petals,
    Leaves,
    Rain,
    /// <summary>An animal drawn looking to the right; others look left, as the light falls.</summary>
    Rightwards,
}

public enum MapMotionKind
{
    /// <summary>There and back.</summary>
    Moves,
    /// <summary>There, then again from the beginning.</summary>
    Drifts,
    /// <summary>Along a belt: there, round its end, back and round the other end. By is how long it is and how far back the other side.</summary>
    Rounds,
    /// <summary>About its middle.</summary>
    Turns,
    /// <summary>Here and there, no farther than the length of <see cref="MapMotion.By"/>.</summary>
    Wanders,
}

public sealed record MapMotion(MapMotionKind Kind, Vector2 By, float Seconds);

/// <summary>What the talks have about a thing; the kind is "look", "sign" or "says".</summary>
public readonly record struct MapTalk(string Kind, string Key);

public enum MapFeetKind
{
    /// <summary>Nobody gets through.</summary>
    Solid,
    /// <summary>A house, or what else is as large: nobody would be seen behind it.</summary>
    Hides,
    /// <summary>One walks on it, over shut ground too.</summary>
    Walk,
}

/// <summary>A box of a thing that matters to feet; one stands up to <see cref="Rise"/> higher in the middle of it.</summary>
public readonly record struct MapFeet(MapFeetKind Kind, Bounds Box, float Rise);
