using Zentoria.Dictionary.Curriculum;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Physics;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Sound;
using Zentoria.Story.Sequences;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Bubbles;
using Zentoria.World.Interaction;
using Zentoria.World.Maps;
using Zentoria.World.Positions;
using Zentoria.World.Puzzles;
using Zentoria.World.TapToWalk;

namespace Zentoria.World.Plays;

/// <summary>
/// Plays the small scenes that the talks have for a map, each once: when one arrives, steps on a spot, something has happened, or
/// a talk calls for it.
/// </summary>
[Requires(typeof(TileMap)), Requires(typeof(MapPeople)), Requires(typeof(MapCompanions))]
public sealed class MapPlays : Component
{
    const float aroundSpot = 1.5f;
    const float secondsUntilCovered = 2.5f;

    [Authored] TalkBook _talks = null!;
    [Authored] HeardTalksSavedDataHolder _heard = null!;
    [Authored] SceneObject _player = null!;
    [Authored] Template _play = null!;
    [Authored] LessonDataList _lessons = null!;

    readonly Queue<TalkBlock> called = [];
    readonly List<(TalkBlock Scene, Bounds? Where)> ready = [];
    TalkPlace? place;
    MapScene map = null!;
    Interactor interactor = null!;
    (ActionSequenceStarter Sequence, TalkBlock Scene)? playing;
    bool isArriving = true;

    protected override void OnCreated()
    {
        map = Get<TileMap>()!.Scene;
        place = _talks.PlaceOfScene(map.Name);
        interactor = _player.Get<Interactor>()!;
    }

    protected override void OnStart()
    {
        if (place is null) return;
        StoryStarts.Instance.StartWith("scene", key =>
        {
            if (place.Block("scene", key) is not { } scene) return;
            called.Enqueue(scene);
            // Lessons are begun anew by whoever gives them.
            if (!IsLesson(scene)) _heard.Call(NameOf(scene));
        });
        foreach (var scene in place.Blocks.Where(x => x.Kind == "scene" && _heard.Called.Contains(NameOf(x)))) called.Enqueue(scene);
        StoryConditions.Instance.Changed.Subscribe(_ => Refresh()).AddTo(this);
        ActionSequenceEvents.Instance.OnActionSequenceFinished.Where(x => ReferenceEquals(x.Sequence, playing?.Sequence)).Subscribe(_ => Finish()).AddTo(this);
        Refresh();
    }

    protected override void OnFrame()
    {
        if (playing is not null || !interactor.Enabled.Value || SceneLoader.Instance is { IsBusy: true } || !IsPlayerSeen()) return;
        if (called.TryDequeue(out var scene)) PlayCalled(scene);
        else if (FindReady() is { } next) Play(next, elsewhere: null);
        isArriving = false;
    }

    void PlayCalled(TalkBlock scene)
    {
        if (GoWhereItIsSet(scene)) return;
        var isElsewhere = SpotOf(scene) is { } spot && !Around(spot).Contains(_player.Transform.Position.ToVector2());
        Play(scene, isElsewhere ? SpotOf(scene) : null);
    }

    /// <summary>A talk in a house may call a scene whose spots are outside: everybody goes there, and it is played on arrival.</summary>
    bool GoWhereItIsSet(TalkBlock scene)
    {
        if (HasItsSpots(map, scene)) return false;
        if (WorldSystem.Instance.Maps.Names.FirstOrDefault(
            x => _talks.PlaceOfScene(x) == place && HasItsSpots(WorldSystem.Instance.Maps.Load(x), scene)) is not { } elsewhere) return false;
        StoryStarts.Instance.Start(["go", elsewhere]);
        return true;
    }

    /// <summary>Not yet in the first moment on a map.</summary>
    bool IsPlayerSeen() => WorldCamera.Current is { } view && view.Sees(_player.Transform.Position.ToVector2());

    TalkBlock? FindReady()
    {
        var at = _player.Transform.Position.ToVector2();
        foreach (var (scene, where) in ready)
            if (where is not { } box || box.Contains(at)) return scene;
        return null;
    }

    /// <param name="elsewhere">Where the player is brought for it, and back from.</param>
    void Play(TalkBlock scene, string? elsewhere)
    {
        var stage = SceneObject.Instantiate(_play, Object);
        stage.Name = scene.Key;
        var sequence = stage.Get<ActionSequenceStarter>()!;
        playing = (sequence, scene);
        var actions = new PlayWriter(place!, _talks.PlaceCalled("gestures")!, Object, _player, stage.Get<PlayStage>()!).Write(scene.Steps, elsewhere);
        // A scene that asks something cannot be skipped.
        sequence.OverrideAllowSkip(!scene.Steps.Any(static x => x.Deed is ["talk", ..]) && !actions.Exists(static x => x is PuzzleAction));
        foreach (var action in actions.Append(new SettleAction(actions))) sequence.AddAction(action);
        if (isArriving && scene.Steps is [{ Do: "dark" }, ..]) stage.Get<PlayStage>()!.DarkenAtOnce();
        Get<MapCompanions>()!.Pause(true);
        // What was said in passing would hang over it.
        foreach (var speaker in Object.GetAllInChildren<BubbleSpeaker>()) speaker.Cancel();
        // Who leaves the game in the middle goes on from where the scene began, and sees it again.
        _player.Get<PlayerPositionSaver>()!.Hold(elsewhere is not null || scene.Steps.Any(static x => x.Deed is ["you", ..]));
        // Whoever still walks to where they clicked would walk on in the scene.
        _player.Get<ClickToMoveController>()?.Cancel();
        sequence.Trigger(_player);
    }

    /// <summary>Ends the scene. One that went wrong counts as seen too, or it would begin again at once.</summary>
    void Finish()
    {
        var (sequence, scene) = playing!.Value;
        var stage = sequence.Get<PlayStage>()!;
        playing = null;
        Get<MapCompanions>()!.Pause(false);
        Get<MapPeople>()!.EndScene();
        if (_player.Get<PersonRenderer>() is { Posture: MapPosture.Stands } standing) standing.Nearer = 0;
        GameMusicPlayer.Instance?.UnMute();
        stage.Close(scene.Starts.Any(static x => x is ["battle" or "picture", ..]) ? secondsUntilCovered : 0);
        Get<TileMap>()!.Hour = null;
        _player.Get<PlayerPositionSaver>()!.Hold(false);
        if (stage.IsGivenUp)
        {
            _heard.CallOff(NameOf(scene));
            return;
        }
        _heard.Add(NameOf(scene));
        StoryConditions.Instance.NotifyChange();
        foreach (var start in scene.Starts) StoryStarts.Instance.Start(start);
    }

    void Refresh()
    {
        ready.Clear();
        foreach (var scene in place!.Blocks)
            if (scene.Kind == "scene" && IsReady(scene)) ready.Add((scene, SpotOf(scene) is { } spot ? Around(spot) : null));
    }

    /// <summary>Scenes without conditions are only called, and lessons only begun by whoever gives them.</summary>
    bool IsReady(TalkBlock scene)
    {
        if (scene.When.Length == 0 || IsLesson(scene) || _heard.HasHeard(NameOf(scene))) return false;
        return AreTrue(scene) && IsSetHere(scene);
    }

    string NameOf(TalkBlock scene) => $"{place!.Key}/{scene.Key}";

    bool IsLesson(TalkBlock scene) => _lessons.GetLesson(scene.Key) is not null;

    static bool AreTrue(TalkBlock scene) =>
        StoryConditions.Instance.AreTrue(scene.When.SelectMany(static x => x.All).Where(static x => x[0] is not ("enter" or "spot")));

    static string? SpotOf(TalkBlock scene) => scene.When.SelectMany(static x => x.All).FirstOrDefault(static x => x[0] == "spot")?[1];

    /// <summary>A place has several maps, and its talks do not say on which of them a scene is played.</summary>
    public bool IsSetHere(TalkBlock scene)
    {
        if (!HasItsSpots(map, scene)) return false;
        if (SpotsOf(scene).Any()) return true;
        var people = scene.Steps.Select(static x => x.Who ?? x.Deed[0]).ToHashSet();
        var homes = place!.Blocks.Where(x => x.Kind == "person" && people.Contains(x.Key) && x.Options is ["at", not "gift"]).ToArray();
        if (homes.Length > 0) return homes.Any(x => map.SpotCalled($"{x.Options[1]}/{x.Key}") is not null || map.SpotCalled(x.Options[1]) is not null);
        return map.Name == place.Key;
    }

    static IEnumerable<string> SpotsOf(TalkBlock scene) => scene.Steps.Select(static x => x.Deed)
        .Where(static x => x is [_, "appears", _] or [_, "walks" or "runs" or "rides", "to", _]).Select(static x => x[^1]).Append(SpotOf(scene))
        .OfType<string>();

    static bool HasItsSpots(MapScene map, TalkBlock scene) =>
        SpotsOf(scene).All(x => map.AllSpots().Any(y => y.Spot.Name == x || y.Spot.Name.StartsWith(x + "/", StringComparison.Ordinal)));

    Bounds Around(string spot)
    {
        foreach (var area in map.Rooms.SelectMany(static x => x.Areas))
            if (area.Kind == MapAreaKind.Start && area.Name == spot) return area.Bounds;
        return Bounds.Around(map.SpotCalled(spot)!.At, new Vector2(aroundSpot));
    }
}
