using Zentoria.Story.Dialogues;
using Zentoria.World.Bubbles;
using Zentoria.World.Directions;
using Zentoria.World.Following;
using Zentoria.World.Interaction;
using Zentoria.World.Skins;
using Zentoria.World.Things;

namespace Zentoria.World.Characters;

/// <summary>Somebody to talk to; what is said depends on the selector beside it.</summary>
public sealed class NPCInteractable : WorldInteractable
{
    [Authored] bool _affectInteractableDirection = true;

    DirectionDataContainer? directionData;

    /// <summary>As they are dressed now.</summary>
    public NPCData NpcData => GetInParents<NPCDataContainer>()!.GetData()!;

    /// <summary>A companion is always near and keeps the player from nothing else.</summary>
    public override int Priority => Get<TargetFollowWalkerAI>() is { IsFollowing: true } ? -1 : base.Priority;

    /// <summary>A companion from elsewhere has nothing to tell here.</summary>
    public override bool IsReady => Get<GuestTalks>() is null || Get<TargetFollowWalkerAI>() is not { IsFollowing: true };

    /// <summary>With a task, a lesson or a battle.</summary>
    public bool IsWaiting => Object.GetAll<IMarkSpawner>().Any(static x => x.IsMarking);

    /// <summary>A button shows the person, not a picture; an animal has only that.</summary>
    public override Sprite? Image => GetInParents<CreatureRenderer>()?.Picture;

    protected override void OnCreated() => directionData = GetInParents<DirectionDataContainer>();

    public override void PreInteractionAction(Interactor interactor)
    {
        if (_affectInteractableDirection) directionData?.TurnTo(interactor.StandsAt);
    }

    protected override Observable<Unit> Interact()
    {
        if (Get<IDialogueSelector>()!.GetDialogue() is { } dialogue)
        {
            var talk = NPCDialogueManager.Instance!.StartNPCDialogueObservable(dialogue, NpcData, isExitable: true).AsUnitObservable();
            if (Get<TargetFollowWalkerAI>() is not { IsFollowing: true } companion) return talk;
            companion.IsSpokenTo = true;
            return talk.Do(onDispose: () => companion.IsSpokenTo = false);
        }
        Get<Greeter>()?.Greet();
        return Observable.Return(Unit.Default);
    }

    public override void CancelInteraction() => NPCDialogueManager.Instance?.StopDialogue();
}
