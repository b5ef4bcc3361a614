using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;

namespace Zentoria.World.Characters;

/// <summary>Chooses as the talks are written: of all lines that are true now, the lowest counts.</summary>
public sealed class TalkSelector(TalkPlace place, TalkBlock block) : Component, IDialogueSelector
{
    public DialogueNodeData? GetDialogue() =>
        Array.FindLast(block.When, static x => x.Talk != "" && StoryConditions.Instance.AreTrue(x.All)) is { } line ? place.Talk(line.Talk) : null;
}
