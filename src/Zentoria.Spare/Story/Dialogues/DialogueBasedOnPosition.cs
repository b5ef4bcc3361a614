namespace Zentoria.Story.Dialogues;

public sealed class DialogueBasedOnPosition
{
    [Authored] public Transform Position = null!;
    [Authored] public DialogueNodeData? Dialogue = null;
}
