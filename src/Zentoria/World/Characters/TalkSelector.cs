using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;

namespace Zentoria.World.Characters;

/// <summary>Chooses as the talks are written: of all lines that are true now, the lowest counts.</summary>
public sealed class TalkSelector(TalkPlace place, TalkBlock block) : Component, IDialogueSelector
{
    public DialogueNodeData? GetDialogue() => Choose(place, block);

    public static DialogueNodeData? Choose(TalkPlace place, TalkBlock block) =>
        Array.FindLast(block.When, static x => x.Talk != "" && StoryConditions.Instance.AreTrue(x.All)) is { } line ? place.Talk(line.Talk) : null;
}

/// <summary>Whoever stays behind after a scene says what they would say now in another corner of the same place.</summary>
public sealed class GuestTalks(TalkPlace? place, string who) : Component, IDialogueSelector
{
    public DialogueNodeData? GetDialogue() => place?.Blocks
        .Where(x => x is { Kind: "person", Options: ["at", not "gift"] } && x.Key == who
            && x.When.All(static x => x.Talk != "" || StoryConditions.Instance.AreTrue(x.All)))
        .Select(x => TalkSelector.Choose(place, x)).FirstOrDefault(static x => x is not null);
}
