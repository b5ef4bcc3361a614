using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.People;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Story.Sequences;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Bubbles;
using Zentoria.World.Characters;
using Zentoria.World.Directions;
using Zentoria.World.Following;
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
public sealed class MapPeople : Component
{
    const float head = 2;
    const float elbowRoom = 1;

    [Authored] TalkBook _talks = null!;
    [Authored] CastTable _people = null!;
    [Authored] Template _speaker = null!;
    [Authored] Template _passerBy = null!;
    [Authored] Template _visitor = null!;
    [Authored] Template _animal = null!;
    [Authored] StraysSavedDataHolder _strays = null!;
    [Authored] SceneObject _player = null!;
    [Authored] UIScreenStack _screens = null!;

    readonly List<SceneObject> settled = [];
    readonly Dictionary<string, SceneObject> visitors = [];
    readonly HashSet<SceneObject> away = [];
    readonly Dictionary<SceneObject, MapSpot> homes = [];
    StoryPresence presence = null!;
    bool isAnybodyAstray;
    bool haveStraysChanged;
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

    /// <summary>Whoever continues the journey finds everybody where they left them.</summary>
    protected override void OnStart()
    {
        foreach (var stray in _strays.On(Get<TileMap>()!.Scene.Name)) Guard.Run(stray, PutBack);
        EndScene();
    }

    protected override void OnFrame()
    {
        if (isAnybodyAstray && !ActionSequenceEvents.Instance.IsActionSequenceRelatedToPlayerRunning && IsSeen(_player.Transform.Position.ToVector2()))
            SendHome();
    }

    /// <summary>Whoever is here in the clothes they wear here, everybody else as the cast has them.</summary>
    public static NPCData? AsSeen(string who) =>
        App.Current.Scenes.FindComponent<MapPeople>() is { } people && people.IsHere(who)
            ? people.DataOf(who)
            : ContentLibrary.Current.Find<NPCData>("people/" + who);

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
        !Object.GetAllInChildren<PersonRenderer>().Exists(x => x.Object.Name != who && x.Transform.Position.ToVector2().DistanceTo(place) < elbowRoom);

    public void Appear(string who, Vector2 at)
    {
        var person = Find(who);
        if (person.Parent != Object) LeaveSeat(person);
        // Whoever left on the way somewhere would walk on from here.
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

    /// <summary>For a scene that has the place to itself, everybody outside the cast is elsewhere.</summary>
    public void BeAlone(bool alone)
    {
        isAlone = alone;
        presence.Refresh();
    }

    /// <summary>
    /// After a scene everybody goes back to where the story has them, as soon as the player does not see it. Until then they are in nobody's way.
    /// </summary>
    public void EndScene()
    {
        isAnybodyAstray = haveStraysChanged = true;
        foreach (var person in visitors.Values) person.Get<Collider>()!.IsTrigger = true;
        foreach (var (person, home) in homes)
            if (person.Transform.Position.ToVector2() != home.At) person.Get<Collider>()!.IsTrigger = true;
    }

    void SendHome()
    {
        isAnybodyAstray = false;
        foreach (var (person, home) in homes)
        {
            if (!away.Contains(person) && person.Transform.Position.ToVector2() == home.At || IsCompanion(person)) continue;
            if (person.Active && IsSeen(person.Transform.Position.ToVector2()) || IsSeen(home.At))
            {
                isAnybodyAstray = true;
                continue;
            }
            haveStraysChanged = true;
            away.Remove(person);
            person.Transform.Position = new Vector3(home.At, 0);
            person.Get<Collider>()!.IsTrigger = false;
            SitDown(person, home);
            person.Get<DirectionDataContainer>()!.SetDirection(home.Facing.ToDirection());
        }
        foreach (var (who, visitor) in visitors)
        {
            // Whoever lives here since must not stand there again on moving out.
            if (Settled(who) is not null) away.Add(visitor);
            if (!visitor.Active || IsCompanion(visitor)) continue;
            if (IsSeen(visitor.Transform.Position.ToVector2())) isAnybodyAstray = true;
            else haveStraysChanged |= away.Add(visitor);
        }
        presence.Refresh();
        if (haveStraysChanged) _strays.Set(Get<TileMap>()!.Scene.Name, [.. FindStrays()]);
        haveStraysChanged = false;
    }

    IEnumerable<Stray> FindStrays()
    {
        foreach (var (person, home) in homes)
            if (away.Contains(person)) yield return new Stray { N = person.Name, A = true };
            else if (IsLeftStanding(person) && person.Transform.Position.ToVector2() != home.At) yield return Describe(person);
        foreach (var visitor in visitors.Values)
            if (IsLeftStanding(visitor)) yield return Describe(visitor);
    }

    bool IsLeftStanding(SceneObject person) => person.Active && person.Parent == Object && !IsCompanion(person);

    static Stray Describe(SceneObject person) => new()
    {
        N = person.Name,
        X = person.Transform.Position.X,
        Y = person.Transform.Position.Y,
        D = person.Get<DirectionDataContainer>()!.CurrentDirection,
        L = person.Get<NPCDataContainer>()!.GetData()?.Key,
        S = person.Get<PersonRenderer>()!.Nearer,
        P = person.Get<PersonRenderer>()!.Posture,
    };

    void PutBack(Stray stray)
    {
        if (stray.A)
        {
            if (IsHere(stray.N)) Leave(stray.N);
            return;
        }
        Appear(stray.N, new Vector2(stray.X, stray.Y));
        var person = Find(stray.N);
        if (stray.L is { } look && look != DataOf(stray.N).Key) ChangeLookAction.Dress(person, look);
        SitDown(person, stray.S, stray.P);
        person.Get<DirectionDataContainer>()!.SetDirection(stray.D);
    }

    static bool IsCompanion(SceneObject person) => person.Get<TargetFollowWalkerAI>() is { HasTarget: true };

    public static bool IsSeen(Vector2 place) => WorldCamera.Current is { } view && view.Bounds.Grown(head).Contains(place);

    /// <summary>Whoever has to go while one looks is seen going.</summary>
    void SeeOff(SceneObject person)
    {
        if (!IsSeen(person.Transform.Position.ToVector2()) || SceneLoader.Instance is { IsBusy: true } || Stage is { IsDark: true }) return;
        var who = PersonCatalog.PersonOf(person.Name);
        if (person.Get<PersonRenderer>() is { Enabled: true } look && person.Parent == Object) Object.AddChild("Leaving")
            .AddComponent(new Farewell(look, _player.Transform.Position.ToVector2(), _screens,
                () => Stage is { IsPitchDark: true }
                    || (Settled(who) ?? visitors.GetValueOrDefault(who)) is { Active: true } here && IsSeen(here.Transform.Position.ToVector2())));
    }

    static PlayStage? Stage => App.Current.Scenes.FindComponent<PlayStage>();

    SceneObject? Settled(string who) => settled.Find(x => x.Name == who && x.Active);

    SceneObject MakeVisitor(string who)
    {
        var drawing = DrawingOf(who);
        var place = _talks.PlaceOfScene(Get<TileMap>()!.Scene.Name);
        // An animal that has come along into a house is still the one from the street.
        var own = drawing is null ? null : place?.Blocks.FirstOrDefault(x => x is { Kind: "person", Title: not null } && x.Key == who);
        var visitor = (drawing is null ? _visitor : own is null ? _animal : _speaker).Build();
        visitor.Name = who;
        if (drawing is null) visitor.AddComponent(new GuestTalks(place, who));
        else if (own is not null) visitor.AddComponent(new TalkSelector(place!, own));
        visitor.Get<NPCDataContainer>()!.SetData(ContentLibrary.Current.Find<NPCData>("people/" + who)
            ?? _people.Somebody(who, own is null ? GameText.FromText("") : place!.Text(own.Title!), who));
        if (drawing is not null) visitor.AddComponent(new CreatureRenderer(drawing));
        away.Add(visitor);
        presence.Add(visitor, Vector2.Zero, () => !away.Contains(visitor) && Settled(who) is null);
        return visitor;
    }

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
        // Whoever hides in something is that thing, until found; the map draws it.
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

    /// <summary>Animals with a talk are drawn as things are: <c>pilgrimDog</c> as <c>pilgrim_dog</c>.</summary>
    public static string? DrawingOf(string person)
    {
        var drawing = "world/props/" + string.Concat(person.Select(static x => char.IsUpper(x) ? "_" + char.ToLowerInvariant(x) : x.ToString()));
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
        person.Get<Greeter>()!.Enabled = !name.EndsWith("_asleep", StringComparison.Ordinal);
    }

    void Add(SceneObject person, string name, Vector2 at, MapFacing facing, Func<bool> isThere)
    {
        person.Name = name;
        person.Get<DirectionDataContainer>()!.InitDirection = facing.ToDirection();
        settled.Add(person);
        presence.Add(person, at, () => !away.Contains(person) && isThere());
    }
}
