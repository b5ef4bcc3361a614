/*
 * Fires whenever a dialogue with one NPC finishes, whichever dialogue it was and whether canceled
 * or not.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Characters;

public sealed class TriggerOnNPCAnyDialogueCompleted : BaseTrigger
{
    [Authored] NPCData _npc = null!;

    protected override void OnStart() => NPCDialogueManager.OnDialogueFinished.Where(x => x.Npc == _npc).Subscribe(_ => Trigger()).AddTo(this);
}
