using Zentoria.Story.Dialogues;

namespace Zentoria.World.Characters;

/// <summary>The first dialogue whose condition holds, or else the usual one. Asking changes nothing.</summary>
public abstract class ConditionalDialogueSelector<T> : Component, IDialogueSelector where T : ConditionalDialogue
{
    [Authored] DialogueNodeData? _defaultDialogue = null;

    protected abstract T[] Entries { get; }

    protected abstract bool Matches(T entry);

    public DialogueNodeData? GetDialogue() => Array.Find(Entries, Matches) is { } entry ? entry.Dialogue : _defaultDialogue;
}
