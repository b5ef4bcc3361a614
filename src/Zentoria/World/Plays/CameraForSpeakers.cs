using Zentoria.Engine.Animation;
using Zentoria.Engine.World.Components;
using Zentoria.Story.Sequences;
using Zentoria.Toolkit.Utilities;
using Zentoria.World.Cameras;
using Zentoria.World.Characters;
using Zentoria.World.Maps;

namespace Zentoria.World.Plays;

/// <summary>
/// Shows whoever speaks from outside the picture, and afterwards the player again. A scripted scene shows who begins, and goes back, by itself.
/// </summary>
[Requires(typeof(CameraTargetFollowerWithinConstraintArea))]
public sealed class CameraForSpeakers : Component
{
    const string playerTag = "Player";
    const float head = 1.8f;
    const float duration = .8f;

    readonly SerialDisposable watching = new();
    CameraTargetFollowerWithinConstraintArea follower = null!;
    bool isAway;

    static bool IsScenePlaying => ActionSequenceEvents.Instance.IsActionSequenceRelatedToPlayerRunning;

    protected override void OnCreated() => follower = Get<CameraTargetFollowerWithinConstraintArea>()!;

    protected override void OnStart()
    {
        watching.AddTo(this);
        NPCDialogueManager.OnDialogueStarted.Where(static _ => !IsScenePlaying).Select(static x => x.Npc).Merge(NPCDialogueManager.OnSpeakerJoined)
            .Subscribe(Watch).AddTo(this);
        NPCDialogueManager.OnDialogueFinished.Where(_ => isAway).Subscribe(_ => Return()).AddTo(this);
    }

    void Watch(NPCData speaker)
    {
        if (App.Current.Scenes.FindComponent<TileMap>() is not { } map || map.Get<MapPeople>()!.FigureOf(speaker) is not { } who) return;
        if (isAway || IsScenePlaying && who.Tag != playerTag)
        {
            watching.Disposable = new WatchAction(follower, map, who, speaks: true).PerformAction(null).Subscribe();
            return;
        }
        var place = who.Transform.Position.ToVector2();
        if (who.Tag == playerTag || !map.Room.Bounds.Contains(place) || WillBeSeen(place + new Vector2(0, head))) return;
        isAway = true;
        follower.SetTarget(who, duration, Ease.InOutSine);
    }

    /// <summary>Room for the box of the talk may push out of the picture whoever is still in it, and the portrait hide them.</summary>
    bool WillBeSeen(Vector2 face)
    {
        var view = follower.ViewOnceCovered(CameraRoomForTalks.BoxHeight);
        return view.Contains(face) && (face.X > view.Min.X + CameraRoomForTalks.PortraitWidth || face.Y > view.Min.Y + CameraRoomForTalks.PortraitHeight);
    }

    void Return()
    {
        isAway = false;
        if (!IsScenePlaying && App.Current.Scenes.FindByTag(playerTag) is { } player)
            follower.SetTarget(player, duration, Ease.InOutSine);
    }
}
