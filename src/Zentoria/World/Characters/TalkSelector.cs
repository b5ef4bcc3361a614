using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;

namespace Zentoria.World.Characters;

/// <summary>Says what the talks have for now.</summary>
public sealed class TalkSelector(TalkPlace place, TalkBlock block) : Component, IDialogueSelector
{
    public DialogueNodeData? GetDialogue() => Choose(place, block);

    public static DialogueNodeData? Choose(TalkPlace place, TalkBlock block) => block.LineNow is { } line ? place.Talk(line.Talk) : null;
}

/// <summary>Whoever stays behind after a scene says what they would say now in another corner of the same place.</summary>
public sealed class GuestTalks(TalkPlace? place, string who) : Component, IDialogueSelector
{
    public DialogueNodeData? GetDialogue() => place?.Blocks
        .Where(x => x is { Kind: "person", Options: ["at", not "gift"], IsThere: true } && x.Key == who)
        .Select(x => TalkSelector.Choose(place, x)).FirstOrDefault(static x => x is not null);
}
