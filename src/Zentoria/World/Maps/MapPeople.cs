using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World.Components;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;
using Zentoria.World.Directions;
using Zentoria.World.Skins;
using Zentoria.World.Walking;

namespace Zentoria.World.Maps;

/// <summary>
/// Puts people into the world: those who have something to say on the spots that their talks name, and passers-by where the map
/// has them. They come and go with the story.
/// </summary>
[Requires(typeof(TileMap))]
public sealed class MapPeople : Component
{
    [Authored] TalkBook _talks = null!;
    [Authored] CastTable _people = null!;
    [Authored] Template _speaker = null!;
    [Authored] Template _passerBy = null!;

    StoryPresence presence = null!;

    protected override void OnCreated()
    {
        var map = Get<TileMap>()!.Scene;
        var place = _talks.PlaceOfScene(map.Name);
        presence = new StoryPresence(this);
        foreach (var (_, spot) in map.AllSpots())
            if (place is not null) AddSpeakers(place, spot);
        foreach (var thing in map.Rooms.SelectMany(static x => x.Things).Where(static x => x.IsPasserBy))
            foreach (var where in thing.Places) AddPasserBy(place, thing, where);
    }

    /// <summary>Spot <c>station/midori</c> is hers alone, <c>station</c> anybody's whose talks name it.</summary>
    void AddSpeakers(TalkPlace place, MapSpot spot)
    {
        var (name, owner) = spot.Name.Split('/') is [var shared, var one] ? (shared, one) : (spot.Name, null);
        foreach (var block in place.Blocks)
        {
            if (block.Kind != "person" || block.Options is not ["at", var at] || at != name) continue;
            if (owner is null ? HasOwnSpot(block.Key, name) : block.Key != owner) continue;
            AddSpeaker(place, block, spot);
        }
    }

    bool HasOwnSpot(string person, string spot) => Get<TileMap>()!.Scene.AllSpots().Any(x => x.Spot.Name == $"{spot}/{person}");

    void AddSpeaker(TalkPlace place, TalkBlock block, MapSpot spot)
    {
        var person = _speaker.Build();
        person.Get<NPCDataContainer>()!.SetData(block.Title is { } title
            ? _people.Somebody(block.Key, place.Text(title), spot.LooksAs ?? block.Key)
            : ContentLibrary.Current.Get<NPCData>("people/" + (spot.LooksAs ?? block.Key)));
        person.AddComponent(new TalkSelector(place, block));
        if (DrawingOf(block.Key) is { } animal) person.AddComponent(new CreatureRenderer(animal));
        var renderer = person.Get<PersonRenderer>()!;
        (renderer.Enabled, renderer.Nearer, renderer.HasShadow) = (!spot.Hidden, spot.Nearer, spot.Shadow && !spot.Sits);
        var limits = block.When.Where(static x => x.Talk == "").ToArray();
        Add(person, block.Key, spot.At, spot.Facing, () => StoryConditions.Instance.IsNow(spot.Limits) && limits.All(static x => StoryConditions.Instance.AreTrue(x.All)));
    }

    /// <summary>Animals with a talk are drawn as things are: <c>pilgrimDog</c> as <c>pilgrim_dog</c>.</summary>
    static string? DrawingOf(string person)
    {
        var drawing = "world/props/" + string.Concat(person.Select(static x => char.IsUpper(x) ? "_" + char.ToLowerInvariant(x) : x.ToString()));
        return ArtLibrary.Instance.Exists(drawing) ? drawing : null;
    }

    void AddPasserBy(TalkPlace? place, MapThing thing, MapPlace where)
    {
        var person = _passerBy.Build();
        var name = where.File["people/".Length..];
        person.Get<NPCDataContainer>()!.SetData(_people.Somebody(name, GameText.FromText(""), name, thing.Size));
        var stroll = person.Get<RandomWalkerAI>()!;
        stroll.Enabled = thing.Motion is not null;
        if (thing.Motion is { } motion) stroll.StayWithin(motion.By with { Y = motion.By.X / 2 });
        var renderer = person.Get<PersonRenderer>()!;
        (renderer.Nearer, renderer.HasShadow) = (thing.Nearer, thing.Shadow);
        if (place is not null) MapTalks.AddBubbles(person, place, thing);
        Add(person, name, where.At, thing.Facing, () => StoryConditions.Instance.IsNow(thing.Limits));
    }

    void Add(SceneObject person, string name, Vector2 at, MapFacing facing, Func<bool> isThere)
    {
        person.Name = name;
        person.Get<DirectionDataContainer>()!.InitDirection = facing.ToDirection();
        presence.Add(person, at, isThere);
    }
}
