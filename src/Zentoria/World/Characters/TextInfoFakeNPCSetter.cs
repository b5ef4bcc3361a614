using Zentoria.Story.Dialogues;

namespace Zentoria.World.Characters;

/// <summary>What is merely told is thought by the player.</summary>
[Requires(typeof(DialogueManager)), Requires(typeof(NPCReactiveDataContainer))]
public sealed class TextInfoFakeNPCSetter : Component
{
    [Authored] NPCData _playerNPC = null!;

    protected override void OnStart()
    {
        var npcData = Get<NPCReactiveDataContainer>()!;
        var dialogues = Get<DialogueManager>()!;
        dialogues.OnInfoDialogueStarted.Subscribe(_ => npcData.SetValue(_playerNPC)).AddTo(this);
        dialogues.OnInfoDialogueFinished.Subscribe(_ => npcData.SetValue(null)).AddTo(this);
    }
}
