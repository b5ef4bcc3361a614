using Zentoria.Interface.Screens;
using Zentoria.Story.Dialogues;

namespace Zentoria.Story.Inventory;

/// <summary>Opens the bag within a talk when the player gives the answer that leads to a certain dialogue.</summary>
public sealed class InventoryDialoguePanelOpenerFromAnswer : Component
{
    [Authored] DialogueNodeData _trigger = null!;
    [Authored] UIScreen _inventoryDialogueScreen = null!;

    protected override void OnStart() => GetInParents<DialogueDataContainer>()!.OnDialogueAnswer
        .Where(x => x.Answer.GetNextDialogue(DialogueAnswerStatus.Default) == _trigger).Subscribe(_ => _inventoryDialogueScreen.Open()).AddTo(this);
}
