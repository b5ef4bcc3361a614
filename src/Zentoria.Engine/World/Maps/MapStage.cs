using System.Numerics;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World.Drawing;
using Zentoria.Engine.World.People;
using SkiaSharp;

namespace Zentoria.Engine.World.Maps;

/// <summary>Puts one room of a map on a <see cref="WorldView"/>: its ground, its things, and the hour of the day.</summary>
public sealed class MapStage : IDisposable
{
    /// <summary>The usual night.</summary>
    public static readonly SKColor Night = new(0x50, 0x71, 0x9B);

    const float noon = 12;

    readonly WorldView view;
    readonly MapScene scene;
    readonly List<(MapLimits Limits, string Drawing, WorldItem Item)> items = [];
    readonly HashSet<string> taken = [];
    readonly List<(MapLimits Limits, WorldLight Light)> lights = [];
    readonly GroundItem ground;
    readonly Func<MapLimits, bool> isNow;

    /// <param name="isNow">Whether the story stands between these limits; decides what is there.</param>
    /// <param name="withPassersBy">Off where people who stand or stroll about are objects of their own.</param>
    /// <param name="player">The name on the player's own door.</param>
    public MapStage(WorldView view, ArtLibrary art, PersonCatalog people, PersonSprites sprites, MapScene scene, MapRoom room, Func<MapLimits, bool> isNow,
        bool withPassersBy = true, string player = "")
    {
        (this.view, this.scene, Room, this.isNow) = (view, scene, room, isNow);
        ground = new GroundItem(art, room);
        var floor = new MapFloor(room, isNow);
        var glows = room.Things.All(thing => thing.Layer != MapLayer.Night);
        var order = 0;
        foreach (var thing in room.Things)
        {
            foreach (var place in thing.Places)
            {
                if (place.File == "" || place.File.StartsWith("tiles/", StringComparison.Ordinal) && thing.Layer == MapLayer.Night
                    || !withPassersBy && thing.IsPasserBy)
                    continue;
                if (thing.Layer == MapLayer.Night)
                    lights.Add((thing.Limits, new WorldLight(art) { Center = place.At, Width = thing.Wide, Intensity = thing.Opacity }));
                else if (thing.Layer == MapLayer.Flat && thing.Motion is null && thing.Limits == default && thing.Writes is null)
                    ground.AddFlat(thing, place);
                else if (Item(thing, place, ++order) is { } item) items.Add((thing.Limits, place.File, item));
            }
        }
        view.AddRange(items.Select(item => item.Item).Append(ground));
        view.Lights.AddRange(lights.Select(light => light.Light));
        Refresh();

        WorldItem? Item(MapThing thing, MapPlace place, int order)
        {
            if (thing.Writes == "#PLAYER") thing = thing with { Writes = player };
            if (!place.IsPerson) return new ThingItem(art, thing, place, floor, order, glows) { Frame = thing.Layer == MapLayer.View ? room.Bounds : null };
            return people.Look(place.File["people/".Length..]) is { } look
                ? new PersonItem(sprites, look) { Layer = LayerOf(thing.Layer), Order = order }.Placed(thing, place, floor)
                : null;
        }
    }

    public MapRoom Room { get; }

    /// <summary>Shows and hides what comes and goes with the story, and sets the light of the hour.</summary>
    public void Refresh()
    {
        foreach (var (limits, drawing, item) in items)
            item.Visible = isNow(limits) && !taken.Contains(drawing);
        foreach (var (limits, light) in lights)
            light.Visible = isNow(limits);
        SetLight(true);
    }

    /// <summary>Where a thing that wanders about is at this moment.</summary>
    public Vector2 WhereIs(MapPlace place) => items.Select(item => item.Item).OfType<ThingItem>().FirstOrDefault(item => item.Place == place)?.At ?? place.At;

    /// <summary>Takes a thing out of the picture, wherever it stands, until everything is put back.</summary>
    public void Take(string drawing)
    {
        taken.Add(drawing);
        Refresh();
    }

    public void PutBack()
    {
        taken.Clear();
        Refresh();
    }

    /// <summary>Gives the room the light of its hour, or none but the day's.</summary>
    /// <param name="hour">In place of the map's own.</param>
    public void SetLight(bool isLit, float? hour = null)
    {
        view.Hour = hour ?? scene.Hours.FirstOrDefault(hour => isNow(hour.Limits))?.Hour ?? noon;
        if (!isLit)
        {
            (view.IsNight, view.Shade) = (false, SKColors.White);
            return;
        }
        // Some are dim by day, too, which another hour of the day ends.
        var special = hour is null || MapHour.IsDark(view.Hour) ? Room.Nights.FirstOrDefault(night => isNow(night.Limits)) : null;
        view.IsNight = special is not null || MapHour.IsDark(view.Hour);
        view.Shade = special?.Colour ?? (view.IsNight ? Night : SKColors.White);
    }

    public void Dispose()
    {
        foreach (var (_, _, item) in items)
            view.Remove(item);
        view.Remove(ground);
        ground.Dispose();
        foreach (var (_, light) in lights)
            view.Lights.Remove(light);
    }

    internal static WorldLayer LayerOf(MapLayer layer) => layer switch
    {
        MapLayer.View => WorldLayer.Behind,
        MapLayer.Flat => WorldLayer.Flat,
        MapLayer.Wall => WorldLayer.Wall,
        MapLayer.Over => WorldLayer.Over,
        _ => WorldLayer.Standing,
    };
}
