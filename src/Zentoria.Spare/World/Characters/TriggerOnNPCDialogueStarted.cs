/*
 * Fires whenever a dialogue with one NPC starts, whichever dialogue it is.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.World.Characters;

public sealed class TriggerOnNPCDialogueStarted : BaseTrigger
{
    [Authored] NPCData _npc = null!;

    protected override void OnStart() => NPCDialogueManager.OnDialogueStarted.Where(x => x.Npc == _npc).Subscribe(_ => Trigger()).AddTo(this);
}
