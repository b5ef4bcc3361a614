using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.People;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Bubbles;
using Zentoria.World.Characters;
using Zentoria.World.Directions;
using Zentoria.World.Plays;
using Zentoria.World.Skins;
using Zentoria.World.Vehicles;
using Zentoria.World.Walking;

namespace Zentoria.World.Maps;

/// <summary>
/// Puts people into the world: those who have something to say on the spots that their talks name, and passers-by where the map
/// has them. They come and go with the story.
/// </summary>
[Requires(typeof(TileMap))]
public sealed partial class MapPeople : Component
{
    const float head = 2;
    const float elbowRoom = 1;

    [Authored] TalkBook _talks = null!;
    [Authored] CastTable _people = null!;
    [Authored] Template _speaker = null!;
    [Authored] Template _passerBy = null!;
    [Authored] Template _visitor = null!;
    [Authored] Template _animal = null!;
    [Authored] SceneObject _player = null!;
    [Authored] UIScreenStack _screens = null!;

    readonly List<SceneObject> settled = [];
    readonly Dictionary<string, SceneObject> visitors = [];
    readonly HashSet<SceneObject> away = [];
    readonly Dictionary<SceneObject, MapSpot> homes = [];
    StoryPresence presence = null!;
    bool isAlone;

    protected override void OnCreated()
    {
        var map = Get<TileMap>()!.Scene;
        var place = _talks.PlaceOfScene(map.Name);
        presence = new StoryPresence(this) { Leaving = SeeOff };
        foreach (var (_, spot) in map.AllSpots())
            if (place is not null) Guard.Run(spot, x => AddSpeakers(place, x));
        foreach (var thing in map.Rooms.SelectMany(static x => x.Things).Where(static x => x.IsPasserBy))
            foreach (var where in thing.Places) Guard.Run(where, x => AddPasserBy(place, thing, x));
    }

    /// <summary>Whoever is here in the clothes they wear here, everybody else as the cast has them.</summary>
    public static NPCData? AsSeen(string who) =>
        App.Current.Scenes.FindComponent<MapPeople>() is { } people && people.IsHere(who)
            ? people.DataOf(who)
            : ContentLibrary.Current.Find<NPCData>("people/" + who);

    /// <summary>The same person in the clothes they wear here.</summary>
    public static NPCData AsSeen(NPCData npc) => AsSeen(PersonCatalog.PersonOf(npc.Key)) ?? npc;

    /// <summary>Somebody who lives here, or else could come for a while.</summary>
    public SceneObject Find(string who) => Settled(who) ?? (visitors.TryGetValue(who, out var visitor) ? visitor : visitors[who] = MakeVisitor(who));

    /// <summary>Whoever speaks, if they are to be seen on the map.</summary>
    public SceneObject? FigureOf(NPCData speaker)
    {
        var name = PersonCatalog.PersonOf(speaker.Key);
        return name == "player" ? _player : IsHere(name) ? Find(name) : null;
    }

    public NPCData DataOf(string who) => Find(who).Get<NPCDataContainer>()!.GetData()!;

    /// <summary>Where one still sees somebody who is just leaving.</summary>
    public Vector2? LastSeen(string who) => Object.GetAllInChildren<Farewell>().Find(x => x.Who == who)?.Transform.Position.ToVector2();

    public bool IsHere(string who) => Settled(who) is not null || visitors.TryGetValue(who, out var visitor) && visitor.Active;

    public bool HasRoomFor(string who, Vector2 place) =>
        !Object.GetAllInChildren<PersonRenderer>().Exists(x => x.Object.Name != who && PlaceOf(x.Object).DistanceTo(place) < elbowRoom);

    public void Appear(string who, Vector2 at)
    {
        var person = Find(who);
        if (person.Parent != Object) LeaveSeat(person);
        // They may have left while they walked, and would go on from here.
        person.Get<WalkManager>()?.Stop();
        person.Transform.Position = new Vector3(at, 0);
        person.Get<PersonRenderer>()!.Nearer = 0;
        away.Remove(person);
        presence.Refresh();
    }

    void LeaveSeat(SceneObject person)
    {
        person.SetParent(Object);
        person.Get<PotentialPassenger>()!.RestoreDefaultSortingLayer();
    }

    /// <summary>Takes somebody off the map until the player does not look any more.</summary>
    public void Leave(string who)
    {
        away.Add(Find(who));
        presence.Refresh();
    }

    /// <summary>Sends everybody away who has no name, for a scene that wants the place to itself.</summary>
    public void BeAlone(bool alone)
    {
        isAlone = alone;
        presence.Refresh();
    }

    public static bool IsSeen(Vector2 place) => WorldCamera.Current is { } view && view.Bounds.Grown(head).Contains(place);

    /// <summary>Whoever has to go while the player looks is seen going.</summary>
    void SeeOff(SceneObject person)
    {
        if (!IsSeen(PlaceOf(person)) || SceneLoader.Instance is { IsBusy: true } || Stage is { IsDark: true }) return;
        if (person.Parent != Object || person.Get<PersonRenderer>() is not { Enabled: true } look) return;
        var who = PersonCatalog.PersonOf(person.Name);
        Object.AddChild("Leaving").AddComponent(new Farewell(look, PlaceOf(_player), _screens, IsOver));

        // Nobody is seen twice: who is back for the next scene has not left. And in the dark everybody is gone at once.
        bool IsOver() => Stage is { IsPitchDark: true } || (Settled(who) ?? visitors.GetValueOrDefault(who)) is { Active: true } here && IsSeen(PlaceOf(here));
    }

    static Vector2 PlaceOf(SceneObject person) => person.Transform.Position.ToVector2();

    static PlayStage? Stage => App.Current.Scenes.FindComponent<PlayStage>();

    SceneObject? Settled(string who) => settled.Find(x => x.Name == who && x.Active);

    SceneObject MakeVisitor(string who)
    {
        var place = _talks.PlaceOfScene(Get<TileMap>()!.Scene.Name);
        var visitor = DrawingOf(who) is { } drawing ? MakeAnimal(who, drawing, place) : MakeGuest(who, place);
        visitor.Name = who;
        away.Add(visitor);
        presence.Add(visitor, Vector2.Zero, () => !away.Contains(visitor) && Settled(who) is null);
        return visitor;
    }

    SceneObject MakeGuest(string who, TalkPlace? place)
    {
        var guest = _visitor.Build();
        guest.AddComponent(new GuestTalks(place, who));
        guest.Get<NPCDataContainer>()!.SetData(DataOfVisitor(who, GameText.FromText("")));
        return guest;
    }

    /// <summary>One that comes along into a house has the talks that it has in the street.</summary>
    SceneObject MakeAnimal(string who, string drawing, TalkPlace? place)
    {
        var talks = place?.Blocks.FirstOrDefault(x => x is { Kind: "person", Title: not null } && x.Key == who);
        var animal = (talks is null ? _animal : _speaker).Build();
        if (talks is not null) animal.AddComponent(new TalkSelector(place!, talks));
        animal.Get<NPCDataContainer>()!.SetData(DataOfVisitor(who, talks is null ? GameText.FromText("") : place!.Text(talks.Title!)));
        animal.AddComponent(new CreatureRenderer(drawing));
        return animal;
    }

    NPCData DataOfVisitor(string who, GameText name) => ContentLibrary.Current.Find<NPCData>("people/" + who) ?? _people.Somebody(who, name, who);

    void AddSpeakers(TalkPlace place, MapSpot spot)
    {
        foreach (var block in place.Blocks)
            if (block is { Kind: "person", Options: ["at", var at] } && IsFor(block.Key, at, spot, Get<TileMap>()!.Scene)) AddSpeaker(place, block, spot);
    }

    /// <summary>Spot <c>station/midori</c> is hers alone, <c>station</c> anybody's whose talks name it and who has none of their own.</summary>
    public static bool IsFor(string person, string at, MapSpot spot, MapScene map)
    {
        var own = $"{at}/{person}";
        return spot.Name == own || spot.Name == at && !map.AllSpots().Any(x => x.Spot.Name == own);
    }

    void AddSpeaker(TalkPlace place, TalkBlock block, MapSpot spot)
    {
        var person = _speaker.Build();
        var data = block.Title is { } title
            ? _people.Somebody(block.Key, place.Text(title), spot.LooksAs ?? block.Key)
            : ContentLibrary.Current.Get<NPCData>("people/" + (spot.LooksAs ?? block.Key));
        person.Get<NPCDataContainer>()!.SetData(data);
        person.AddComponent(new TalkSelector(place, block));
        // Animals are drawn as such; what somebody hides in, the map draws already.
        if (DrawingOf(spot.LooksAs ?? block.Key) is { } drawing)
        {
            person.AddComponent(new CreatureRenderer(drawing, isDrawn: !spot.Hidden));
            data.Drawing = new Sprite(drawing);
        }
        var renderer = person.Get<PersonRenderer>()!;
        (renderer.Enabled, renderer.Nearer, renderer.HasShadow) = (!spot.Hidden, spot.Nearer, spot.Shadow);
        homes[person] = spot;
        Add(person, block.Key, spot.At, spot.Facing,
            () => !(isAlone && block.Title is not null) && StoryConditions.Instance.IsNow(spot.Limits) && block.IsThere);
        renderer.Posture = spot.Posture;
        if (spot.Holds is { } thing) InHands.Give(person, thing);
    }

    /// <summary>As one does on that spot, which may mean to stand.</summary>
    public static void SitDown(SceneObject person, MapSpot spot) => SitDown(person, spot.Nearer, spot.Posture);

    static void SitDown(SceneObject person, float nearer, MapPosture posture)
    {
        var renderer = person.Get<PersonRenderer>()!;
        (renderer.Nearer, renderer.Posture) = (nearer, posture);
    }

    /// <summary>Animals with a talk are drawn as things are; people are not, and have none.</summary>
    public static string? DrawingOf(string person)
    {
        var drawing = "world/props/" + person.ToDrawingName();
        return ArtLibrary.Instance.Exists(drawing) ? drawing : null;
    }

    void AddPasserBy(TalkPlace? place, MapThing thing, MapPlace where)
    {
        var person = _passerBy.Build();
        var name = where.File["people/".Length..];
        person.Get<NPCDataContainer>()!.SetData(_people.PasserBy(name, thing.Size));
        var stroll = person.Get<RandomWalkerAI>()!;
        stroll.Enabled = thing.Motion is not null;
        if (thing.Motion is { } motion) stroll.StayWithin(motion.By with { Y = motion.By.X / 2 });
        var renderer = person.Get<PersonRenderer>()!;
        (renderer.Nearer, renderer.HasShadow) = (thing.Nearer, thing.Shadow);
        if (place is not null) MapTalks.AddBubbles(person, place, thing);
        Add(person, name, where.At, thing.Facing, () => !isAlone && StoryConditions.Instance.IsNow(thing.Limits));
        renderer.Posture = thing.Posture;
        person.Get<Greeter>()!.IsAsleep = name.EndsWith("_asleep", StringComparison.Ordinal);
    }

    void Add(SceneObject person, string name, Vector2 at, MapFacing facing, Func<bool> isThere)
    {
        person.Name = name;
        person.Get<DirectionDataContainer>()!.InitDirection = facing.ToDirection();
        settled.Add(person);
        presence.Add(person, at, () => !away.Contains(person) && isThere());
    }
}
