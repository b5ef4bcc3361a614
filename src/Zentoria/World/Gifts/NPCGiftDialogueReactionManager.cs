using Zentoria.Story.Dialogues;
using Zentoria.World.Characters;
using Zentoria.World.Maps;

namespace Zentoria.World.Gifts;

public sealed class SpecificDialogueForNPCType
{
    [Authored] DialogueNodeData _dialogue = null!;
    [Authored] NPCType _type = null!;

    public DialogueNodeData Dialogue => _dialogue;
    public NPCType Type => _type;
}

/// <summary>Whoever was offered a present says something about it.</summary>
[Requires(typeof(NPCDialogueManager))]
public sealed class NPCGiftDialogueReactionManager : Component
{
    [Authored] SpecificDialogueForNPCType[] _customDialoguesForType = [];
    [Authored] DialogueNodeData _defaultNotInterestedDialogue = null!;
    [Authored] NPCGiftSaveData _giftSavedData = null!;

    NPCDialogueManager npcDialogueManager = null!;

    protected override void OnStart()
    {
        npcDialogueManager = Get<NPCDialogueManager>()!;
        _giftSavedData.OnGiftDone.Subscribe(React).AddTo(this);
    }

    void React(NPCGiftDoneEventData done)
    {
        if ((done.Accepted ? (done.Receiver as IWithDialogue)?.Dialogue : Refusal(done.Gift)) is not { } dialogue) return;
        if (npcDialogueManager.IsDialogueRunning) npcDialogueManager.ContinueCurrentDialogueWith(dialogue);
        else npcDialogueManager.StartDialogueWithNPC(dialogue, MapPeople.AsSeen(done.Gift.NPC), forceOpen: false);
    }

    /// <summary>Nobody received it, so all who could speak for this person are asked, first about this very thing.</summary>
    DialogueNodeData Refusal(NPCItemGift gift) =>
        _giftSavedData.Receivers.Where(x => x.NPC == gift.NPC && (x.Item is null || x.Item == gift.Item)).OrderBy(static x => x.Item is null)
            .OfType<IWithDialogue>().Select(static x => x.SecondaryDialogue).FirstOrDefault(static x => x is not null)
        ?? Array.Find(_customDialoguesForType, x => x.Type == gift.NPC.Type)?.Dialogue
        ?? _defaultNotInterestedDialogue;
}
