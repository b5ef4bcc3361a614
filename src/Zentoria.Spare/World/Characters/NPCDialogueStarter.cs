/*
 * Starts one authored dialogue with one NPC when triggered, whatever the source; the
 * NPCDialogueManager instance must exist by then.
 */
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Characters;

public sealed class NPCDialogueStarter : TriggerableAction
{
    [Authored] DialogueNodeData _dialogue = null!;
    [Authored] NPCData _npc = null!;
    [Authored] bool _forceOpen = false;

    public override void Trigger(SceneObject? source) => NPCDialogueManager.Instance!.StartDialogueWithNPC(_dialogue, _npc, _forceOpen);
}
