using Zentoria.Engine.Audio;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Text;
using Zentoria.Engine.World.Components;
using Zentoria.Engine.World.Drawing;
using Zentoria.Engine.World.People;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Postcard;
using Zentoria.Story.Sequences;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Bubbles;
using Zentoria.World.Cameras;
using Zentoria.World.Characters;
using Zentoria.World.Directions;
using Zentoria.World.Maps;
using Zentoria.World.Puzzles;
using Zentoria.World.Vehicles;
using Zentoria.World.Walking;

namespace Zentoria.World.Plays;

/// <summary>Turns the steps that a talk file has for a scene into actions for the people of a map.</summary>
/// <param name="gestures">What stands behind a step <c>do</c>.</param>
/// <param name="map">The object of the map, with its people.</param>
public sealed class PlayWriter(TalkPlace place, TalkPlace gestures, SceneObject map, SceneObject player, PlayStage stage)
{
    const string you = "you";
    const float withinReach = 2;
    const float closeBy = 4;
    const float runningPace = 2.4f;
    const float ridingPace = 4;
    const float cardSeconds = 1;
    const float changeOfCardSeconds = 2;

    static readonly Vector2[] besidePlayer = [new(1.2f, 0), new(-1.2f, 0), new(1.2f, -1), new(-1.2f, -1)];

    readonly MapPeople people = map.Get<MapPeople>()!;
    readonly MapCompanions companions = map.Get<MapCompanions>()!;
    readonly TileMap ground = map.Get<TileMap>()!;
    readonly CameraTargetFollowerWithinConstraintArea camera = App.Current.Scenes.FindComponent<CameraTargetFollowerWithinConstraintArea>()!;
    readonly List<BaseAction> actions = [];

    /// <summary>Who comes or goes in the scene, and whether they are there at the step that is being written.</summary>
    readonly Dictionary<string, bool> isHere = [];
    /// <summary>Who was told where to stand or to look, and is not turned to whoever speaks.</summary>
    readonly HashSet<string> isPlaced = [];
    /// <summary>To whom a step has turned the player, who then looks after them.</summary>
    string? watched;
    readonly Dictionary<string, string> clothes = [];
    readonly Dictionary<string, PersonExpression> feelings = [];
    string lastSpeaker = you;
    bool isLookingAway;

    /// <param name="elsewhere">A spot to which the player is brought for the scene.</param>
    public List<BaseAction> Write(TalkStep[] written, string? elsewhere = null) =>
        elsewhere is null ? Write(written) : [.. BringTo(elsewhere), .. Write(written), new DarkenAction(stage, isDark: true), .. BringBack(elsewhere)];

    List<BaseAction> Write(TalkStep[] written)
    {
        var steps = written.SelectMany(Unfold).ToArray();
        BringCompany(steps);
        for (var i = 0; i < steps.Length; i++)
        {
            var step = steps[i];
            if (ActorOf(step) is { } who && !(isLookingAway && who == player)) Watch(who, step);
            if (step.Deed.Length > 0) Do(step.Deed, step.Along);
            else if (step.Bubble && IsThere(step.Who!))
                actions.Add(new ShowSpeechBubbleAction(people.Find(step.Who!).Get<BubbleSpeaker>()!, new GameTextBasedBubbleDialogue(place.Text(step.Text!))));
            else
            {
                // What somebody says without a pause is one dialogue.
                var said = steps.Skip(i).TakeWhile(x => x.Who == step.Who && x.Bubble == step.Bubble).ToArray();
                i += said.Length - 1;
                Say(step.Who!, Array.ConvertAll(said, x => place.Text(x.Text!)));
            }
        }
        actions.Add(new LookAction(camera, player));
        return actions;
    }

    /// <summary>Whoever is not here and does something without having appeared has come along with the player.</summary>
    void BringCompany(TalkStep[] steps) => actions.AddRange(steps.Select(static x => x.Deed)
        .Where(static x => x is [_, "walks" or "runs" or "rides" or "turns" or "appears" or "hops" or "spins" or "looks", ..])
        .DistinctBy(static x => x[0]).Where(x => x[1] != "appears" && !IsPlayer(x[0]) && !people.IsHere(x[0]))
        .Select((x, i) => Arrive(x[0], () => Join(x[0], i))));

    void Watch(SceneObject who, TalkStep step)
    {
        var speaks = step is { Who: not null, Bubble: false } || step.Deed is ["talk", ..];
        actions.Add(new WatchAction(camera, ground, who, speaks, hasBubble: step.Bubble, GoalOf(step)));
        isLookingAway = false;
    }

    void Do(string[] deed, bool along)
    {
        if (deed is ["talk", var key] && place.Block("talk", key)?.Speaker is { } asking) LookAt(asking);
        var goer = deed is [var going, "walks" or "runs" or "rides", ..] ? going : null;
        if (goer is not null) LookAt(goer);
        var action = Act(deed);
        action.RunInParallel = along;
        actions.Add(action);
        if (goer is not null && !along) LookAt(goer);
        if (deed is [var moved, "turns" or "walks" or "runs" or "rides" or "appears", ..] && IsPlayer(moved))
            watched = deed is [_, "turns", "to", var other] ? other : null;
        switch (deed)
        {
            case [var who, "turns", ..]:
                isPlaced.Add(who);
                break;
            case [var who, "walks" or "runs" or "rides", "to", var spot]:
                isPlaced.Add(who);
                if (!along) actions.Add(Face(Actor(who), spot, who));
                break;
            case [var who, "appears", var spot]:
                isPlaced.Add(who);
                if (!IsThing(who)) actions.Add(Face(Actor(who), spot, who));
                break;
        }
    }

    void Say(string speaker, GameText[] texts)
    {
        if (ListenerOf(speaker) is { } listener) actions.Add(new TurnToAction(Actor(speaker), listener, onlyOnFoot: true));
        LookAt(speaker);
        lastSpeaker = speaker;
        actions.Add(new StartNPCDialogueAction(DialogueNodeData.FromGameTexts(texts), Speaker(speaker)));
    }

    /// <summary>The player, too, looks at whoever speaks or goes, unless the scene has them look elsewhere.</summary>
    void LookAt(string who)
    {
        if (IsPlayer(who) || !IsThere(who) || who != watched && isPlaced.Any(IsPlayer)) return;
        actions.Add(new TurnToAction(player, Actor(who), onlyOnFoot: true));
    }

    /// <summary>Whoever stands close by already stays there.</summary>
    Vector2 Join(string who, int index)
    {
        var at = player.Transform.Position.ToVector2();
        if (people.LastSeen(who) is { } seen && seen.DistanceTo(at) < closeBy) return seen;
        var places = besidePlayer.Select((_, i) => at + besidePlayer[(index + i) % besidePlayer.Length]).ToArray();
        return places.FirstOrDefault(x => people.HasRoomFor(who, x), places[0]);
    }

    /// <summary>To whom somebody turns who speaks: the one who spoke before, or the player.</summary>
    SceneObject? ListenerOf(string speaker)
    {
        if (IsPlayer(speaker) || isPlaced.Contains(speaker) || !IsThere(speaker)) return null;
        return lastSpeaker != speaker && !IsPlayer(lastSpeaker) && IsThere(lastSpeaker) ? Actor(lastSpeaker) : player;
    }

    bool IsThere(string who) => isHere.TryGetValue(who, out var here) ? here : people.IsHere(who);

    /// <summary>Who is to be seen at this step.</summary>
    SceneObject? ActorOf(TalkStep step)
    {
        var who = step.Who ?? step.Deed switch
        {
            ["talk", var key] => place.Block("talk", key)?.Speaker,
            [var name, "walks" or "runs" or "rides" or "turns" or "hops" or "spins", ..] => name,
            _ => null,
        };
        return who is null ? null : Actor(who);
    }

    Func<Vector2>? GoalOf(TalkStep step) => step.Deed is [var who, "walks" or "runs" or "rides", "to", var spot] ? Spot(spot, who) : null;

    IEnumerable<BaseAction> BringTo(string spot) =>
        [new DarkenAction(stage, isDark: true), .. Party(spot).Select(x => new PlaceAction(x.Who, Spot(spot, x.Name))),
            .. Party(spot).Select(x => Face(x.Who, spot, x.Name)), new DarkenAction(stage, isDark: false)];

    IEnumerable<BaseAction> BringBack(string spot) => Party(spot).Select(static x =>
    {
        var home = x.Who.Transform.Position.ToVector2();
        return new PlaceAction(x.Who, () => home);
    });

    /// <summary>The player and everybody here who has a place of their own at that spot.</summary>
    IEnumerable<(string Name, SceneObject Who)> Party(string spot) => ground.Scene.AllSpots().Select(static x => x.Spot.Name.Split('/'))
        .Where(x => x is [var name, var who] && name == spot && people.IsHere(who)).Select(x => (x[1], people.Find(x[1]))).Prepend((you, player));

    IEnumerable<TalkStep> Unfold(TalkStep step)
    {
        if (step.Deed is not ["do", var name]) return [step];
        var gesture = gestures.Block("gesture", name)
            ?? throw new KeyNotFoundException($"Nobody knows how to do '{name}'. Describe it in {gestures.Key}.talk.");
        return gesture.Steps.SelectMany(Unfold).Select(x => x with { Along = x.Along || step.Along });
    }

    BaseAction Act(string[] words) => words switch
    {
        ["wait", var seconds] => new WaitAction(Number(seconds)),
        ["sound", var name] => new PlaySoundAction(stage.Get<AudioSource>()!, ContentLibrary.Current.Get<GameSound>("sounds/" + name)),
        ["music", "stop"] => new PlayMusicAction(stage, null),
        ["music", var name, .. var stays] => new PlayMusicAction(stage, new AssetReferenceAudio("music/" + name), stays is ["stays"]),
        ["talk", var key] => Talk(key),
        ["puzzle", var key] => new PuzzleAction(ContentLibrary.Current.Get<PuzzleData>("puzzles/" + key), stage),
        ["hour", var hour] => new SetHourAction(ground, Number(hour)),
        ["weather", var kind] => new WeatherAction(map.Get<Weather>()!, Enum.Parse<WeatherKind>(kind, ignoreCase: true), stage),
        ["look", you] => Look(player),
        ["look", var goal] => Look(ground.Scene.SpotCalled(goal) is { } spot ? stage.Sight(spot.At) : Actor(goal)),
        ["closer"] => new ComeCloserAction(camera.Get<CameraDistance>()!, stage),
        ["alone"] => new BeAloneAction(people, stage),
        ["dark"] => new DarkenAction(stage, isDark: true),
        ["light"] => new DarkenAction(stage, isDark: false),
        ["show", "nothing"] => new HoldUpAction(stage, null),
        ["show", var picture] => new HoldUpAction(stage, new Sprite(picture)),
        ["show", var picture, "for", var who] => new HoldUpAction(stage, new Sprite(picture), () => WrittenNameOf(who)),
        ["card", "opens"] => new PostcardAction(cardSeconds, () => stage.OpenCard()),
        ["card", "closes"] => new PostcardAction(0, PostcardView.Close),
        ["card", "loses", "stamp"] => new PostcardAction(changeOfCardSeconds, () => stage.OpenCard().LiftStamp()),
        ["card", "gets", "corner"] => new PostcardAction(changeOfCardSeconds, () => stage.OpenCard().AddCorner()),
        [var who, "follows"] => new CompanyAction(companions, who, isWith: true),
        [var who, "stays"] => new CompanyAction(companions, who, isWith: false),
        [var who, "walks", "to", var spot] => Walk(who, Spot(spot, who)),
        [var who, "runs", "to", var spot] => Walk(who, Spot(spot, who), runningPace),
        [var who, "rides", "to", var spot] => new RideAction(Walk(who, Spot(spot, who), ridingPace), stage, Actor(who), Spot(spot, who)),
        [var who, "walks", var x, var y] => Walk(who, Beside(Actor(who), x, y)),
        [var who, "turns", "to", var other] => new TurnToAction(Actor(who), Actor(other)),
        [var who, "turns", var side] => new SetDirectionAction(Actor(who).Get<DirectionDataContainer>()!, Enum.Parse<Direction2D>(side, ignoreCase: true)),
        [var who, "hops", .. var times] => new HopAction(Actor(who), times is [var count] ? (int)Number(count) : 1),
        [var who, "spins"] => new SpinAction(Actor(who).Get<DirectionDataContainer>()!),
        [var who, "looks", var look] => Dress(who, look),
        [var who, "feels", var feeling] => Feel(who, Enum.Parse<PersonExpression>(feeling, ignoreCase: true)),
        [var thing, "moves", var x, var y] => new MoveThingAction(stage, thing, new Vector2(Number(x), Number(y))),
        [var thing, "leaves"] when IsThing(thing) => new TakeThingAction(stage, thing),
        [var who, "leaves"] => Leave(who),
        [var thing, "appears", var holder, var x, var height] when IsThing(thing) && Number(height) is > 0 and < withinReach =>
            new PutThingAction(stage, thing, Beside(Actor(holder), x, height), Actor(holder)),
        [var thing, "appears", .. var where] when IsThing(thing) => new PutThingAction(stage, thing, Place(where, thing)),
        [you or "player", "appears", .. var where] => new PlaceAction(player, Place(where, you)),
        [var who, "appears", .. var where] => Arrive(who, Place(where, who)),
        _ => throw new FormatException($"'{string.Join(' ', words)}' is no step of a scene."),
    };

    LookAction Look(SceneObject at)
    {
        isLookingAway = at != player;
        return new LookAction(camera, at);
    }

    AppearAction Arrive(string who, Func<Vector2> at)
    {
        isHere[who] = true;
        return new AppearAction(people, who, at);
    }

    ChangeLookAction Dress(string who, string look)
    {
        clothes[who] = look;
        return new ChangeLookAction(Actor(who), look);
    }

    FeelAction Feel(string who, PersonExpression expression)
    {
        feelings[IsPlayer(who) ? you : who] = expression;
        return new FeelAction(Actor(who).Get<PersonRenderer>()!, expression, stage);
    }

    LeaveAction Leave(string who)
    {
        isHere[who] = false;
        return new LeaveAction(people, who);
    }

    WayAction Walk(string who, Func<Vector2> to, float pace = 1) => new(Actor(who).Get<WalkManager>()!, ground, to, pace, Actor(who) == player ? null : player);

    StartNPCDialogueAction Talk(string key) =>
        new(place.Talk(key) ?? throw new KeyNotFoundException($"'{place.Key}' has no talk '{key}'."), Speaker(place.Block("talk", key)!.Speaker ?? you));

    /// <summary>The player's is written as they have just written it themselves.</summary>
    string WrittenNameOf(string who) =>
        IsPlayer(who) && NPCDialogueManager.Instance?.Get<DialogueDataContainer>() is { WrittenName: not "" } answer
            ? TextMarkup.Escape(answer.WrittenName) : Speaker(who).DisplayName.ToString();

    NPCData Speaker(string who) =>
        feelings.TryGetValue(IsPlayer(who) ? you : who, out var expression) ? CalmSpeaker(who).Feeling(expression) : CalmSpeaker(who);

    NPCData CalmSpeaker(string who) => who == you ? ContentLibrary.Current.Get<NPCData>("people/player")
        : clothes.TryGetValue(who, out var look) ? ContentLibrary.Current.Get<NPCData>("people/" + look) : people.DataOf(who);

    SceneObject Actor(string who) => IsPlayer(who) ? player : people.Find(who);

    static bool IsPlayer(string who) => who is you or "player";

    /// <summary>A drawing that is nobody's.</summary>
    bool IsThing(string name) =>
        ArtLibrary.Instance.Exists("world/props/" + name) && place.Block("person", name) is null
            && ContentLibrary.Current.Find<NPCData>("people/" + name) is null;

    /// <summary>A spot of the map, or where somebody stands, and how far beside it.</summary>
    Func<Vector2> Place(string[] where, string guest) => where switch
    {
        [var spot] => Spot(spot, guest),
        [var who, var x, var y] => Beside(Actor(who), x, y),
        _ => throw new FormatException($"'{string.Join(' ', where)}' is no place."),
    };

    /// <summary>Where several have their place at one spot, each takes their own.</summary>
    Func<Vector2> Spot(string name, string guest)
    {
        // A boat lies where one has left it.
        if (VehicleCalled(name) is { } vehicle) return () => vehicle.Transform.Position.ToVector2();
        var at = SpotFor(name, guest).At;
        return () => at;
    }

    MapSpot SpotFor(string name, string guest) =>
        ground.Scene.SpotCalled($"{name}/{guest}")
            ?? ground.Scene.SpotCalled(name) ?? throw new KeyNotFoundException($"The map '{ground.Scene.Name}' has no spot '{name}'.");

    SceneObject? VehicleCalled(string name) => map.Children.FirstOrDefault(x => x.Name == name && x.Get<PassengerCarrier>() is not null);

    BaseAction Face(SceneObject who, string spot, string guest) =>
        VehicleCalled(spot) is { } vehicle ? new TakeSeatAction(who, vehicle) : new SettleInAction(who, SpotFor(spot, guest));

    static Func<Vector2> Beside(SceneObject who, string x, string y)
    {
        var by = new Vector2(Number(x), Number(y));
        return () => who.Transform.Position.ToVector2() + by;
    }

    static float Number(string text) => AuthoredNumber.Read<float>(text);
}
