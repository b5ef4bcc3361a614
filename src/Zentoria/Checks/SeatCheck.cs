using Zentoria.Engine.Content.Maps;

namespace Zentoria.Checks;

/// <summary>Finds people who are drawn upright where one sits, or whose legs the seat covers.</summary>
static class SeatCheck
{
    /// <summary>So far before or behind it, somebody is still on it.</summary>
    const float reach = .5f;

    readonly record struct Guest(Vector2 At, float Nearer, MapPosture Posture, MapFacing Facing, MapLimits Limits);

    public static IEnumerable<string> FindProblems(MapScene map) =>
        from room in map.Rooms
        let guests = GuestsOf(room).ToArray()
        from thing in room.Things.Where(static x => x is { Trait: MapTrait.Seat or MapTrait.Cushion, Layer: MapLayer.Thing or MapLayer.Flat })
        from place in thing.Places
        from guest in guests
        where IsOn(guest, place) && (thing.Limits == default || thing.Limits == guest.Limits)
        let remedy = RemedyFor(guest, thing, place)
        where remedy is not null
        let at = new Vector2(guest.At.X - room.Bounds.Min.X, room.Bounds.Max.Y - guest.At.Y)
        select FormattableString.Invariant($"whoever is at {at.X:0.##} {at.Y:0.##} stands in {place.File} instead of sitting on it. {remedy}");

    static IEnumerable<Guest> GuestsOf(MapRoom room)
    {
        foreach (var spot in room.Spots) yield return new Guest(spot.At, spot.Nearer, spot.Posture, spot.Facing, spot.Limits);
        foreach (var thing in room.Things.Where(static x => x is { IsPasserBy: true, Motion: null }))
            foreach (var place in thing.Places) yield return new Guest(place.At, thing.Nearer, thing.Posture, thing.Facing, thing.Limits);
    }

    static bool IsOn(Guest guest, MapPlace seat)
    {
        var away = Vector2.Abs(guest.At - seat.At);
        return away.X < new Sprite("world/" + seat.File).Size.Width / 2 / Sprite.PixelsPerUnit && away.Y < reach;
    }

    static string? RemedyFor(Guest guest, MapThing thing, MapPlace place)
    {
        var posture = thing.Trait == MapTrait.Cushion ? MapPosture.Kneels : MapPosture.Sits;
        if (guest.Posture != posture) return $"Write '{posture.ToString().ToLowerInvariant()}'.";
        var isCovered = thing.Layer == MapLayer.Thing && guest.Facing != MapFacing.Up && place.At.Y - thing.Nearer < guest.At.Y - guest.Nearer;
        return isCovered ? "Give one of them an 'order'." : null;
    }
}
