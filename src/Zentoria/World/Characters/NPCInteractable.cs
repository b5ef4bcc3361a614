using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World.Components;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Utilities;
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

    public NPCData NpcData { get; set; } = null!;

    /// <summary>A companion is always near and keeps the player from nothing else.</summary>
    public override int Priority => Get<TargetFollowWalkerAI>() is { IsFollowing: true } ? -1 : base.Priority;

    /// <summary>A button shows the person, not a picture; an animal has only that.</summary>
    public override Sprite? Image => GetInParents<CreatureRenderer>()?.Picture;

    protected override void OnCreated()
    {
        NpcData = GetInParents<NPCDataContainer>()!.GetData()!;
        directionData = GetInParents<DirectionDataContainer>();
    }

    public override void PreInteractionAction(Interactor interactor)
    {
        // Whoever sits keeps sitting as they do.
        if (_affectInteractableDirection && GetInParents<PersonRenderer>() is not { Posture: not MapPosture.Stands }) directionData?.SetDirection(interactor.Transform.Position.ToVector2() - Transform.Position.ToVector2());
    }

    protected override Observable<Unit> Interact() =>
        NPCDialogueManager.Instance!.StartNPCDialogueObservable(Get<IDialogueSelector>()!.GetDialogue(), NpcData, isExitable: true).AsUnitObservable();

    public override void CancelInteraction() => NPCDialogueManager.Instance?.StopDialogue();
}
