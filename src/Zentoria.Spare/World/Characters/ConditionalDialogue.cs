/*
 * Base for entries that tie a dialogue to a condition.
 */
using Zentoria.Story.Dialogues;

namespace Zentoria.World.Characters;

public abstract class ConditionalDialogue
{
    [Authored] public DialogueNodeData? Dialogue = null;
}
