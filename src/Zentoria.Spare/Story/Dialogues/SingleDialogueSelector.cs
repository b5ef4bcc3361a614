namespace Zentoria.Story.Dialogues;

public sealed class SingleDialogueSelector : Component, IDialogueSelector
{
    [Authored] DialogueNodeData? _dialogue = null;

    public DialogueNodeData? GetDialogue() => _dialogue;
}
