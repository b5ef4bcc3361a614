using System.Numerics;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Physics;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.World.Components;
using Zentoria.Interface.Screens;
using Zentoria.Interface.Sound;
using Zentoria.Interface.Toasts;
using Zentoria.Story.Dialogues;
using Zentoria.World.Bubbles;
using Zentoria.World.Characters;
using Zentoria.World.Plays;
using Zentoria.World.Vehicles;

namespace Zentoria.Testing;

/// <summary>
/// What somebody finds around them who does nothing for a while: walls, people, things, all that is awake and so may listen, sounds.
/// Whatever happened before in this sitting, a fresh start of the same journey has to show the same.
/// </summary>
public sealed class Surroundings
{
    const float everywhere = 1000;
    const int looks = 4;
    const double secondsBetweenLooks = 1.7;
    const double secondsOfFading = .6;
    const double longestTalk = 60;

    /// <summary>Whom the player would turn to may have gone home meanwhile.</summary>
    static readonly string[] ofTarget = ["Marker", "InReach", "TaskArrow", "sandBall"];

    readonly HashSet<string> always;
    readonly HashSet<string> ever;

    Surroundings(IReadOnlyList<HashSet<string>> seen)
    {
        always = seen.Aggregate(static (all, now) => [.. all.Intersect(now)]);
        ever = seen.Aggregate(static (all, now) => [.. all.Union(now)]);
    }

    public static Surroundings Of(TestGame game)
    {
        var seen = new List<HashSet<string>>();
        WaitForSilence(game);
        for (var i = 0; i < looks; i++)
        {
            game.Seconds(secondsBetweenLooks);
            seen.Add(Look(game));
        }
        return new Surroundings(seen);
    }

    /// <summary>What comes and goes, or moves, does not count.</summary>
    public IEnumerable<string> DifferencesFrom(Surroundings fresh) =>
        always.Except(fresh.ever).Select(static x => "left behind: " + x).Concat(fresh.always.Except(ever).Select(static x => "missing: " + x))
            .Order(StringComparer.Ordinal);

    /// <summary>The music steps back for whoever talks in passing and for news, and comes again a moment later. A voice that never ends is a fault.</summary>
    static void WaitForSilence(TestGame game)
    {
        var silentSince = game.App.Time.Time;
        game.Until(() =>
        {
            if (AudioEvents.Instance.CurrentVoicesRunningCount > 0 || IsNewsShown(game)) silentSince = game.App.Time.Time;
            return game.App.Time.Time - silentSince > GameMusicVolumeBalancer.RestAfterVoice + secondsOfFading;
        }, longestTalk);
    }

    /// <summary>More may wait behind it.</summary>
    static bool IsNewsShown(TestGame game) => game.App.Scenes.FindComponent<MicroMessageDisplayView>() is not null;

    static HashSet<string> Look(TestGame game) =>
    [
        .. Colliders().Concat(Components(game)).Concat(Sounds())
            .Append($"time goes by at {game.App.Time.TimeScale}")
            .Append($"the hour is {game.App.Scenes.FindComponent<TileMap>()?.Hour}")
            .GroupBy(static x => x).Select(static x => x.Count() == 1 ? x.Key : $"{x.Count()} × {x.Key}"),
    ];

    /// <summary>
    /// People go home after a scene as soon as nobody looks, and stand in nobody's way until then. A boat left somewhere lies there, but as it likes.
    /// </summary>
    static IEnumerable<string> Colliders()
    {
        var found = new List<Collider>();
        PhysicsSystem.Current.OverlapCircle(Vector2.Zero, everywhere, LayerMask.All, found);
        return found.Where(static x => x.Get<WorldCamera>() is null && x.GetInParents<NPCDataContainer>() is null && x.GetInParents<PassengerCarrier>() is null)
            .Where(static x => !IsOfTarget(x.Object))
            .Select(static x =>
                FormattableString.Invariant(
                    $"{(x.IsTrigger ? "area" : "wall")} {x.Object.HierarchyName} from {x.Bounds.Min.X:0.0} {x.Bounds.Min.Y:0.0} to {x.Bounds.Max.X:0.0} {x.Bounds.Max.Y:0.0}"));
    }

    /// <summary>Screens, managers and speech bubbles are made when they are first needed, and kept.</summary>
    static IEnumerable<string> Components(TestGame game) => game.App.Scenes.FindComponents<Component>()
        .Where(x => x.Object.Scene != game.App.Scenes.Persistent && x.Object.GetInParents<UIScreenDisplayer>() is null
            && x.Object.GetInParents<SpeechBubbleDisplayer>() is null)
        .Where(static x => !IsOfTarget(x.Object) && x.Object.GetInParents<HullTurner>() is null && !IsAboutToLeave(x.Object))
        .Select(static x => $"{x.GetType().Name} on {x.Object.HierarchyName}");

    static bool IsOfTarget(SceneObject one) => one.HierarchyName.Split(" > ").Intersect(ofTarget).Any();

    /// <summary>Whoever came for a scene only, has nothing more to say and lets everybody pass; and what somebody still carries.</summary>
    static bool IsAboutToLeave(SceneObject one) => one.GetInParents<CarriedOn>() is not null ||
        one.GetInParents<NPCDataContainer>()?.Object is { } person && person.Get<IDialogueSelector>() is null && person.Get<Collider>() is { IsTrigger: true };

    static IEnumerable<string> Sounds() => AudioOutput.Current.Playing.Where(static x => x.Loop)
        .Select(static x => x.IsMuted ? $"{x.Clip.Address} muted" : FormattableString.Invariant($"{x.Clip.Address} at {x.Volume:0.00}"))
        .Concat(Enum.GetValues<AudioGroup>().Select(static x => FormattableString.Invariant($"{x} at {AudioOutput.Current.GetLevel(x):0.0}")));
}
