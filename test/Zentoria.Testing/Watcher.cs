/*
 * Checks the staging of scenes and talks at the end of each frame. Watch hooks Look into the frame
 * steps and listens for sequences that start and end. Look follows the current line of dialogue in
 * line, while walks, heads and beyond keep what earlier looks saw of feet, people and texts. When
 * a scene ends, EndScene compares its script with the lines shown and sets aftermath, which
 * LookBack then works off while the player is free. Findings go through Report, which lets each
 * fault pass once and holds back those in StagingFault.Known.
 */
using R3;
using System.Numerics;
using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.Core;
using Zentoria.Engine.Physics;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.Text;
using Zentoria.Engine.World;
using Zentoria.Engine.World.Components;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Sound;
using Zentoria.Interface.Transitions;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Sequences;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Cameras;
using Zentoria.World.Characters;
using Zentoria.World.Directions;
using Zentoria.World.Interaction;
using Zentoria.World.Maps;
using Zentoria.World.Plays;
using Zentoria.World.TapToWalk;
using Zentoria.World.Vehicles;

namespace Zentoria.Testing;

/// <summary>
/// Looks at the picture while the story is played: whoever speaks has to be seen, every text of a scene is shown and fits, and
/// nothing of a scene outlives it. What still moves is not judged. What it finds fails the test, unless
/// <c>known-staging.tsv</c> says why it may be so.
/// </summary>
sealed class Watcher
{
    /// <summary>
    /// Most checks run on every sixth frame only; distances between two looks, as in FollowFeet,
    /// are measured over this span and change their meaning with it.
    /// </summary>
    public const int Pace = 6;

    /// <summary>
    /// Must stay below Pace, as it is compared with a remainder of Pace.
    /// </summary>
    const int framesToBeShown = 4;
    const int framesOfAftermath = 150;
    const int framesOfLookingBack = 120;
    const int framesBetweenTexts = 60;
    const float textTolerance = 4;
    /// <summary>
    /// Heights above the feet, in the units of the map: the face must be seen, and the crown must
    /// be clear of the bars.
    /// </summary>
    const float face = 1.8f;
    const float crown = 2.05f;
    const float elbowRoom = .5f;
    const float fewSteps = 7;
    const int stepsThroughWall = 3;
    const float doorway = 1.8f;
    const float earshot = 6;

    /// <summary>
    /// Stands in place of a person for what a scene leaves behind. EndScene gives no warning about
    /// such known faults, as they can only be found after it has run.
    /// </summary>
    const string afterwards = "afterwards";

    static readonly string[] covers = ["TalkBox", "Face", "Portrait"];

    readonly TestGame game;
    readonly MovingThings things;
    /// <summary>
    /// Keys of the lines that stood long enough, gathered until a scene has been checked to its
    /// end.
    /// </summary>
    readonly HashSet<string> shown = [];
    readonly HashSet<StagingFault> seen = [];
    readonly List<Text> beyond = [];
    /// <summary>
    /// Where each person was at the last look, for how many looks they have walked through
    /// something, and what they already stood in when they set out.
    /// </summary>
    readonly Dictionary<SceneObject, (Vector2 At, int Steps, string? Began)> walks = [];
    (GameText Text, NPCData Speaker, string Scene, int Frames, HashSet<string>? Wrong)? line;
    (string Scene, int Frames, HashSet<string>? Left)? aftermath;
    (Vector3? Place, float? Covered) picture;
    (string Map, Dictionary<SceneObject, (string Name, Vector2 At, float Reach)> Seen) heads = ("", []);

    Watcher(TestGame game) => (this.game, things) = (game, new(game));

    static TalkBook Talks => Asset<TalkBook>("talks");
    static UIScreenStack Stack => Asset<UIScreenStack>("screens/stack");

    /// <summary>
    /// Only a sequence with a PlayStage counts as a small scene; for other talks this is null.
    /// </summary>
    static ActionSequenceStarter? PlayedNow => ActionSequenceEvents.Instance.CurrentActionSequences.FirstOrDefault(static x => x.Get<PlayStage>() is not null);

    bool IsPlayerFree => game.IsShown && game.App.Scenes.FindByTag("Player")?.Get<Interactor>() is { Enabled.Value: true };

    /// <summary>
    /// Call it once for a game: each call adds another watcher with its own memory of what was
    /// seen.
    /// </summary>
    public static void Watch(TestGame game)
    {
        var watcher = new Watcher(game);
        game.App.Steps.Add(FramePhase.EndOfFrame, watcher.Look);
        // Whatever starts next may use bars, darkness or a stage of its own, so the look back at
        // the scene before is dropped.
        ActionSequenceEvents.Instance.OnActionSequenceStarted.Subscribe(_ => watcher.aftermath = null);
        ActionSequenceEvents.Instance.OnActionSequenceFinished.Subscribe(x => watcher.EndScene(x.Sequence, x.Canceled));
    }

    /// <summary>Stays the same while the camera rests, and is not about to make room for a talk. It sets out by less than a pixel at a time.</summary>
    public static (Vector3? Place, float? Covered) PictureOf(TestGame game) =>
        (WorldCamera.Current?.Transform.Position, game.App.Scenes.FindComponent<CameraTargetFollowerWithinConstraintArea>()?.CoveredBelow);

    /// <summary>Scenes are shown between two black bars.</summary>
    public static bool IsBehindBar(Vector2 place) =>
        CinemaMode.Instance?.Object.GetAllInChildren<ScaleAnimator>()
            .Any(x => x.Transform is RectTransform { LocalScale.Y: > .9f } bar && bar.Rect.Contains(bar.FromScreen(place))) == true;

    void Look()
    {
        FollowClicks();
        if (IsPlayerFree) LookBack();
        if (game.App.Time.FrameCount % framesBetweenTexts == 0 && game.IsShown) ReadTexts();
        if (game.App.Time.FrameCount % Pace == 0 && game.IsShown) FollowFeet();
        // Runs without a picture too, unlike feet and texts, because CountHeads has to forget in
        // the dark whom it saw before.
        if (game.App.Time.FrameCount % Pace == 0) CountHeads();
        if (game.App.Time.FrameCount % Pace == 0)
            foreach (var fault in things.OutOfSight(SceneOf())) Report(fault, game.App.Scenes.Active.Path);
        if (!game.IsShown || NPCDialogueManager.Instance is not { IsDialogueRunning: true, CurrentNPC: { } speaker } manager
            || manager.Get<GameTextDataContainer>()!.Value is not { } text)
        {
            EndLine();
            return;
        }
        // The same text from another speaker is a new line as well, since the faults belong to the
        // speaker.
        if (line?.Text.Key != text.Key || line?.Speaker != speaker)
        {
            EndLine();
            line = (text, speaker, SceneOf(), 0, null);
        }
        var (_, _, scene, frames, wrong) = line!.Value;
        var last = picture;
        picture = PictureOf(game);
        // Looks at frames 4, 10, 16 and so on, and only if no second screen lies on top and the
        // picture is the same as one frame before.
        if (frames % Pace == framesToBeShown && Stack.Count == 1 && picture == last)
        {
            var now = WrongWith(speaker);
            // Null means not judged yet, and empty means that one look found nothing, which clears
            // the line for good. If the first look finds "is outside the picture" and "talks to
            // nobody" and the second only the latter, only the latter stays.
            if (wrong is null) wrong = [.. now];
            else if (wrong.Count > 0) wrong.IntersectWith(now);
        }
        line = (text, speaker, scene, frames + 1, wrong);
    }

    /// <summary>A scene has the player to itself. The walk of a click would take its first steps away, or stop it for good.</summary>
    void FollowClicks()
    {
        if (ActionSequenceEvents.Instance.ShouldPreventPlayerMovementInput
            && game.App.Scenes.FindByTag("Player")?.Get<ClickToMoveController>() is { IsMoving: true })
            Report(new StagingFault(SceneOf(), "player", "still follows a click"), game.App.Scenes.Active.Path);
    }

    /// <summary>What was wrong all the time.</summary>
    void EndLine()
    {
        if (line is not { } last) return;
        line = null;
        // Frames counts the looks at this line, so it needs five, which is just when the first
        // judgement can fall. A line that was never judged has null in Wrong and reports nothing.
        if (last.Frames > framesToBeShown) shown.Add(last.Text.Key);
        foreach (var what in last.Wrong ?? []) Report(new StagingFault(last.Scene, last.Speaker.Key, what), last.Text.Key);
    }

    void EndScene(ActionSequenceStarter sequence, bool isCanceled)
    {
        // Comes first, so that the last line of the scene is in shown before the script is
        // compared with it.
        EndLine();
        if (sequence.Get<PlayStage>() is not { } stage || Talks.PlaceOfScene(game.App.Scenes.Active.Path) is not { } place
            || place.Block("scene", sequence.Object.Name) is not { } scene) return;
        var name = $"{place.Key}/{scene.Key}";
        // Set before the next return, so that a scene that was cancelled, given up or skipped is
        // still looked back at; only its unheard lines are excused.
        aftermath = (name, 0, null);
        if (isCanceled || stage.IsGivenUp || sequence.LastSequenceWasSkipped) return;
        // Bubbles are left out, as shown is filled from the dialogue manager's lines alone.
        foreach (var step in scene.Steps)
            if (step is { Who: { } who, Text: { } text, Bubble: false } && !shown.Contains(text))
                Report(new StagingFault(name, who, "is never heard"), text);
        // Another journey may still meet it.
        foreach (var known in StagingFault.Known.Keys.Where(x => x.Scene == name && !seen.Contains(x) && x.Who != afterwards))
            TestContext.Current.AddWarning($"'{known}' did not happen. If it never does, take the line out of known-staging.tsv.");
        // The next scene must not count lines heard in this one.
        shown.Clear();
    }

    /// <summary>Whoever goes through a door in that moment sees darkness, too; what remains of a scene stays.</summary>
    void LookBack()
    {
        if (aftermath is not { } after) return;
        var (scene, frames, left) = after;
        // Frames count only while the player is free. The first 150 are for clearing up; then 21
        // looks, from frame 150 to frame 270, keep only what was there at each of them.
        if (frames >= framesOfAftermath && frames % Pace == 0)
        {
            var now = Remains();
            if (left is null) left = [.. now];
            else if (left.Count > 0) left.IntersectWith(now);
        }
        aftermath = (scene, frames + 1, left);
        if (frames < framesOfAftermath + framesOfLookingBack) return;
        aftermath = null;
        foreach (var what in left ?? []) Report(new StagingFault(scene, afterwards, $"{what} left"), game.App.Scenes.Active.Path);
    }

    /// <summary>
    /// These words become part of the fault, as in "bars left", and have to match
    /// known-staging.tsv.
    /// </summary>
    IEnumerable<string> Remains()
    {
        if (game.App.Scenes.FindComponent<PlayStage>() is not null) yield return "stage";
        if (CinemaMode.Instance?.GetInChildren<ScaleAnimator>() is { Transform.LocalScale.Y: > .01f }) yield return "bars";
        if (ScreenFader.Instance?.GetInChildren<CanvasGroup>() is { Alpha: > .01f }) yield return "darkness";
        // Silence is either a muted source, or music that is chosen but has no clip to play.
        if (GameMusicPlayer.Instance is { } music && (music.AudioSource.Mute || music.GetCurrentMusic() is not null && music.AudioSource.Clip is null))
            yield return "silence";
        if (game.App.Scenes.FindComponent<TileMap>() is { Hour: not null }) yield return "hour";
    }

    void Report(StagingFault fault, string detail)
    {
        // Known faults are added to seen too, which is how EndScene can tell those that did not
        // happen.
        if (seen.Add(fault) && !StagingFault.Known.ContainsKey(fault)) Faults.Report($"{fault}: {detail}");
    }

    /// <summary>The small scene that is played, or else the talk.</summary>
    string SceneOf()
    {
        // Gives "place/scene" for a small scene and "map: block" for a talk, the forms in which
        // the first column of known-staging.tsv must name them. Without a dialogue node nothing
        // follows the colon.
        var map = game.App.Scenes.Active.Path;
        var place = Talks.PlaceOfScene(map);
        if (PlayedNow is { } play) return $"{place?.Key}/{play.Object.Name}";
        var node = Asset<ReactiveDialogueNodeDataHolder>("dialogues/current").Value;
        return $"{map}: {(node is null ? null : place?.BlockOf(node)?.Key)}";
    }

    /// <summary>
    /// Callers that need the player append them.
    /// </summary>
    IEnumerable<SceneObject> People() =>
        game.App.Scenes.FindComponents<NPCDataContainer>().Select(static x => x.Object).Where(static x => x.Get<PersonRenderer>() is not null);

    IEnumerable<string> WrongWith(NPCData speaker)
    {
        var player = game.App.Scenes.FindByTag("Player");
        // Finding nothing here counts as a look without faults, and so clears the line.
        if (player is null || WorldCamera.Current is not { } camera) yield break;
        var people = People().ToArray();
        // Found by their data, or by an object named like the part of the key before the first
        // underscore: a key father_x finds father.
        var who = speaker.Key == "player"
            ? player
            : Array.Find(people, x => x.Get<NPCDataContainer>()!.GetData() == speaker || x.Name == speaker.Key.Split('_')[0]);
        // Whoever is only ever heard on the telephone has no more than a hand.
        if (who is null && WorldSystem.Instance.People.Look(speaker.Key)?.Layers.Any(static x => x.Element == "hand") == true) yield break;
        if (who is null)
        {
            yield return "is not there";
            yield break;
        }
        // Positions are those of the feet. Somebody at (10, 5) is looked for at (10, 6.8), where
        // the face is.
        var at = who.Transform.Position.ToVector2();
        var place = camera.WorldToScreen(at + new Vector2(0, face));
        if (!camera.Sees(at + new Vector2(0, face))) yield return "is outside the picture";
        foreach (var cover in covers)
            if (game.FindOrNone(cover) is { Transform: RectTransform box } && box.Rect.Contains(box.FromScreen(place))) yield return $"is behind the {cover}";
        // Measured higher than the face, so a head that is only partly cut off is found as well.
        if (IsBehindBar(camera.WorldToScreen(at + new Vector2(0, crown)))) yield return "is cut off by a bar";
        foreach (var other in people.Append(player))
            if (other != who && other.Transform.Position.ToVector2().DistanceTo(at) < elbowRoom) yield return $"stands in {other.Name}";
        // Asked only of those who stand, and only with the player within earshot; anybody near
        // enough and not behind them will do as a listener.
        if (who != player && who.Get<PersonRenderer>() is not { Posture: MapPosture.Sits } && at.DistanceTo(player.Transform.Position.ToVector2()) < earshot
            && !people.Append(player).Any(x => x != who && IsBefore(who, x.Transform.Position.ToVector2()))) yield return "talks to nobody";
    }

    static bool IsBefore(SceneObject who, Vector2 place)
    {
        var away = place - who.Transform.Position.ToVector2();
        // Somebody straight to the side gives 0 and counts; somebody right behind gives a clearly
        // negative number and does not. On the very same spot the direction is not a number, so
        // the comparison fails and they do not count.
        return away.Length() < earshot && Vector2.Dot(Vector2.Normalize(away), who.Get<DirectionDataContainer>()!.CurrentDirection.ToVector2()) > -.3f;
    }

    /// <summary>In a small scene everybody walks straight to a spot, and nothing holds them back. Whoever sat somewhere gets up first.</summary>
    void FollowFeet()
    {
        if (PlayedNow is not { } play || game.App.Scenes.FindComponent<TileMap>() is not { } map || game.App.Scenes.FindByTag("Player") is not { } player)
        {
            // Walks of one scene must not be measured against the places of the next.
            walks.Clear();
            return;
        }
        // Whoever is being carried moves with the vehicle and not on their feet.
        foreach (var who in People().Append(player).Where(static x => x.Get<PotentialPassenger>() is not { CurrentCarrier: not null }))
        {
            var at = who.Transform.Position.ToVector2();
            // At the first look the last place is the present one, so nobody counts as walking
            // yet, and what they stand in is kept as where they began.
            var (last, steps, began) = walks.GetValueOrDefault(who, (at, 0, null));
            // Less than .05 between two looks is standing, and 1.5 or more is being put somewhere
            // else.
            var isWalking = at.DistanceTo(last) is > .05f and < 1.5f;
            var wall = InTheWay(map.Room, at + new Vector2(0, .2f));
            // Getting up from a chair keeps wall equal to began, so steps stays 0. Walking from
            // free ground into a table gives 1, 2, 3 at successive looks; any look that is free or
            // at rest starts again at 0.
            steps = isWalking && wall is not null && wall != began ? steps + 1 : 0;
            walks[who] = (at, steps, isWalking && wall is not null ? began : wall);
            // Equal rather than at least, so that a long way through something is reported once.
            if (steps == stepsThroughWall)
                Report(new StagingFault($"{Talks.PlaceOfScene(game.App.Scenes.Active.Path)?.Key}/{play.Object.Name}", who.Name,
                    $"walks through {wall}"), $"{at}");
        }
    }

    /// <summary>Whoever goes goes through a door, in the dark, or when nobody looks. Behind a lesson somebody may go on a few steps.</summary>
    void CountHeads()
    {
        var map = game.App.Scenes.Active.Path;
        var isDark = !game.IsShown || game.FindOrNone("Dark")?.Get<CanvasGroup>() is { Alpha: > .8f }
            || ScreenFader.Instance?.GetInChildren<CanvasGroup>() is { Alpha: > .8f };
        if (isDark || map != heads.Map || WorldCamera.Current is not { } camera)
        {
            // After a change of map the new heads are still counted below. Without a camera Seen
            // is empty, so the loop that needs one has nothing to go through.
            heads = (map, []);
            if (isDark) return;
        }
        // Whoever goes home may be followed until one sees them there.
        var now = People().Select(static x => (Who: x, x.Name, Reach: fewSteps))
            .Concat(game.App.Scenes.FindComponents<Farewell>().Select(static x => (Who: x.Object, Name: x.Who, Reach: float.PositiveInfinity)))
            .ToDictionary(static x => x.Who, static x => (x.Name, At: x.Who.Transform.Position.ToVector2(), x.Reach));
        // A missing object is no fault if somebody of the same name, or of its beginning up to an
        // underscore, is near: father_x may turn into father, but not into fat. A Farewell has
        // endless reach and excuses its person anywhere on the map.
        foreach (var (who, (name, at, reach)) in heads.Seen)
            if (!now.ContainsKey(who) && WorldCamera.Current!.Sees(at + new Vector2(0, face / 2)) && !IsAtWayOut(at)
                && !now.Values.Any(x => (name + "_").StartsWith(x.Name + "_", StringComparison.Ordinal) && x.At.DistanceTo(at) < reach))
                Report(new StagingFault(PlayedNow is null && aftermath is { } after ? after.Scene : SceneOf(), name, "vanishes in plain sight"), $"{map} {at}");
        // Whoever is hidden may be drawn by the map.
        heads.Seen = now.Where(static x => x.Key.Get<PersonRenderer>()!.Enabled || x.Key.Get<SpriteRenderer>()?.Sprite is not null).ToDictionary();
    }

    static bool IsAtWayOut(Vector2 at)
    {
        // Any way out within 1.8 of the feet will do, as people are taken away shortly before they
        // reach the door.
        var near = new List<Collider>();
        PhysicsSystem.Current.OverlapCircle(at, doorway, LayerMask.Of(0), near);
        return near.Exists(WaysOut.Is);
    }

    static string? InTheWay(MapRoom room, Vector2 feet)
    {
        // Things that the story does not show at present are in nobody's way.
        var things = room.Things.Where(static x => StoryConditions.Instance.IsNow(x.Limits)).ToArray();
        bool Holds(MapThing thing, MapFeetKind kind) => thing.Feet.Any(x => x.Kind == kind && x.Box.Contains(feet));
        // A solid thing wins and gives its file as the name. Otherwise shut ground blocks, unless
        // a thing with walkable feet covers the spot. Null means that the way is free.
        return Array.Find(things, x => Holds(x, MapFeetKind.Solid))?.Places[0].File
            ?? (room.Shut.Any(x => x.Contains(feet)) && !things.Any(x => Holds(x, MapFeetKind.Walk)) ? "closed ground" : null);
    }

    /// <summary>A field follows the caret when there is more in it than it shows.</summary>
    static bool IsWhatOneTypes(Text text) => text.Object.GetInParents<InputField>() is { } field && field.DisplayedText == text.Value;

    /// <summary>Texts stay on the paper they are written on; the picture of a gamepad's button needs none.</summary>
    void ReadTexts()
    {
        // A copy, as beyond is emptied and filled again. A text must be too large in two readings
        // in a row, 60 frames apart, before it is reported.
        var before = beyond.ToHashSet();
        beyond.Clear();
        foreach (var text in game.App.Scenes.FindComponents<Text>())
        {
            // Left out are texts that do not simply run over, those that can be scrolled, and
            // those without a paper to measure against.
            if (text.Value.Length == 0 || text.Value.StartsWith("<sprite") || text.Overflow != TextOverflow.Overflow
                || text.Object.GetInParents<ScrollView>() is not null || IsWhatOneTypes(text) || Letters.PaperOf(text) is not { } paper) continue;
            if (!Letters.IsOn(Letters.PlaceOf(text), Letters.PlaceOf(paper), textTolerance))
            {
                beyond.Add(text);
                // Papers that are just being unfolded grow.
                if (before.Contains(text))
                    Report(new StagingFault("texts", $"{paper.Object.Name}/{text.Object.Name}", "is written beyond its paper"), text.Value);
            }
        }
    }
}

/// <summary>Something wrong with a scene, as one line of <c>known-staging.tsv</c> has it. The reason behind it says why it may stay.</summary>
public sealed record StagingFault(string Scene, string Who, string What)
{
    /// <summary>
    /// Read once, when the type is first used. As a record, a fault is known only if scene, person
    /// and words all match exactly.
    /// </summary>
    public static readonly IReadOnlyDictionary<StagingFault, string> Known = Read();

    public override string ToString() => $"{Scene}, {Who} {What}";

    static Dictionary<StagingFault, string> Read()
    {
        // The first line is the heading. Each other line needs four columns parted by tabs: scene,
        // who, what and the reason. A line with fewer, or the same three twice, throws.
        using var file = new StreamReader(typeof(StagingFault).Assembly.GetManifestResourceStream("known-staging.tsv")!);
        return file.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries).Skip(1).Select(static x => x.Split('\t'))
            .ToDictionary(static x => new StagingFault(x[0], x[1], x[2]), static x => x[3]);
    }
}
