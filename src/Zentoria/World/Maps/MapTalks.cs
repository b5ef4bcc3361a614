using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.Maps;
using Zentoria.Story.Talks;
using Zentoria.World.Bubbles;
using Zentoria.World.Characters;
using Zentoria.World.Interaction;
using Zentoria.World.Things;

namespace Zentoria.World.Maps;

/// <summary>Lets the player look at the things of a map about which there is something to think, to read or to hear.</summary>
[Requires(typeof(TileMap))]
public sealed class MapTalks : Component
{
    const float personHeight = 2;

    // Where one thing has two talks, the second is found so far beside the first.
    const float apart = .9f;

    // What hangs on a wall is met from the floor below it, across the furniture there.
    const float highest = 4;
    const float aboveFeet = .5f;
    const float step = .2f;

    const float heightOfPassage = 2.2f;

    [Authored] TalkBook _talks = null!;
    [Authored] Template _thing = null!;
    [Authored] Template _creature = null!;

    StoryPresence presence = null!;
    MapFloor floor = null!;

    protected override void OnCreated()
    {
        var map = Get<TileMap>()!.Scene;
        if (_talks.PlaceOfScene(map.Name) is not { } place) return;
        presence = new StoryPresence(this);
        foreach (var room in map.Rooms)
        {
            floor = new MapFloor(room, StoryConditions.Instance.IsNow);
            foreach (var thing in room.Things)
                foreach (var where in thing.Places) Add(place, thing, where);
        }
    }

    /// <summary>What somebody or something says in passing. Some of it waits until the player can follow.</summary>
    public static void AddBubbles(SceneObject speaker, TalkPlace place, MapThing thing)
    {
        foreach (var talk in thing.Talks.Where(static x => x.Kind == "says"))
            foreach (var block in place.Blocks.Where(x => x.Kind == "bubbles" && (x.Key == talk.Key || (x.Options is ["of", var who] && who == talk.Key))))
            {
                var conditions = block.When.SelectMany(static x => x.All).ToArray();
                speaker.Get<BubbleSpeaker>()!.DefaultDialogues.AddRange(
                    block.Texts.Select(x => new GameTextBasedBubbleDialogue(place.Text(x), () => StoryConditions.Instance.AreTrue(conditions))));
            }
    }

    void Add(TalkPlace place, MapThing thing, MapPlace where)
    {
        var beside = Vector2.Zero;
        foreach (var talk in thing.Talks)
        {
            if (talk.Kind == "says" || place.Block(talk.Kind, talk.Key) is not { } block) continue;
            AddThing(place, block, thing, where, beside);
            beside.X += apart;
        }
        if (thing.IsPasserBy || !thing.Talks.Any(static x => x.Kind == "says")) return;
        var creature = _creature.Build();
        AddBubbles(creature, place, thing);
        var size = (where.IsPerson ? new Vector2(1, personHeight) : SizeOf(new Sprite("world/" + where.File))) * (thing.Size ?? 1);
        creature.Get<BubbleSpeaker>()!.SpeakAbove(size.Y);
        var touch = creature.GetInChildren<BoxCollider>(includeInactive: true)!;
        (touch.Size, touch.Offset) = (size, new Vector2(0, size.Y / 2));
        if (thing.Motion is { Kind: MapMotionKind.Wanders }) creature.AddComponent(new GoesAlong(Get<TileMap>()!, where));
        RideAlongIfMoving(creature, thing, where.At);
        Place(creature, where.File, where.At, () => StoryConditions.Instance.IsNow(thing.Limits));
    }

    void AddThing(TalkPlace place, TalkBlock block, MapThing thing, MapPlace where, Vector2 beside)
    {
        var it = _thing.Build();
        if (where.File != "" && !where.IsPerson && !IsWriting(thing, where)) Depict(it, thing, where);
        var (isBoard, isHouse) = (thing.Trait == MapTrait.Board, thing.IsHouse);
        if (block.Texts.Length > 0)
        {
            it.AddComponent(new ObjectInteractable { IsBoard = isBoard, IsHouse = isHouse }).OverrideMessages(Array.ConvertAll(block.Texts, place.Text));
            if (block.Starts.Length > 0) it.AddComponent(new StoryStartAfterInteraction(block));
        }
        else
        {
            it.AddComponent(new TalkSelector(place, block));
            it.AddComponent(new ObjectWithDialogueInteractable { IsBoard = isBoard, IsHouse = isHouse }).Describe(block.Title is { } title ? place.Text(title) : null, isInfoBox: false);
        }
        RideAlongIfMoving(it, thing, where.At + beside);
        if (thing.Layer == MapLayer.Wall) it.Get<CircleCollider>()!.Offset = new Vector2(0, -HeightAboveFeet(where.At + beside));
        Place(it, block.Key, where.At + beside, () => StoryConditions.Instance.IsNow(thing.Limits) && block.IsThere);
    }

    static void RideAlongIfMoving(SceneObject it, MapThing thing, Vector2 home)
    {
        if (thing.Motion is { Kind: MapMotionKind.Moves or MapMotionKind.Drifts or MapMotionKind.Rounds } motion) it.AddComponent(new RideAlong(home, motion));
    }

    /// <summary>What is painted on the road is no picture of the road.</summary>
    static bool IsWriting(MapThing thing, MapPlace where) => thing.Writes is not null && where.File.StartsWith("tiles/", StringComparison.Ordinal);

    float HeightAboveFeet(Vector2 at)
    {
        for (var height = aboveFeet; height < highest; height += step)
            if (floor.IsFree(at - new Vector2(0, height))) return height - aboveFeet;
        return 0;
    }

    /// <summary>The map draws it already; here it only says what the marker hangs above and where a tap means it.</summary>
    static void Depict(SceneObject it, MapThing thing, MapPlace where)
    {
        var picture = it.Get<SpriteRenderer>()!;
        picture.Sprite = new Sprite("world/" + where.File);
        if (thing.Tint is { } colour) picture.Color = colour;
        var from = IsGate(thing, where.At) ? heightOfPassage : 0;
        var touch = it.GetInChildren<BoxCollider>(includeInactive: true)!;
        touch.Size = SizeOf(picture.Sprite) * (thing.Size ?? 1) - new Vector2(0, from);
        touch.Offset = new Vector2(0, from + touch.Size.Y / 2);
        if (thing.Trait == MapTrait.Step) touch.Object.AddComponent<GroundMark>();
    }

    static Vector2 SizeOf(Sprite drawing) => new Vector2(drawing.Size.Width, drawing.Size.Height) / Sprite.PixelsPerUnit;

    /// <summary>Whether one walks through between its posts: a tap there means the way.</summary>
    static bool IsGate(MapThing thing, Vector2 at)
    {
        var posts = thing.Feet.Where(static x => x.Kind == MapFeetKind.Solid).Select(static x => x.Box).ToArray();
        var (left, right) = (posts.Count(x => x.Max.X < at.X), posts.Count(x => x.Min.X > at.X));
        return left > 0 && right > 0 && left + right == posts.Length;
    }

    void Place(SceneObject thing, string name, Vector2 at, Func<bool> isThere)
    {
        thing.Name = name;
        presence.Add(thing, at, isThere);
    }
}
