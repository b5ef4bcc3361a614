namespace Zentoria.Story.Dialogues;

public sealed class DialogueBasedOnPosition
{
    [Authored] internal Transform Position = null!;
    [Authored] internal DialogueNodeData? Dialogue = null;
}
