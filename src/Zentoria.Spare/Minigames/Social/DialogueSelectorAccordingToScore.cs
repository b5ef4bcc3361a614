using Zentoria.World.Characters;

namespace Zentoria.Minigames.Social;

/// <summary>Whoever comments on a score has most to say about the highest one reached.</summary>
public abstract class DialogueSelectorAccordingToScore : ConditionalDialogueSelector<DialogueAndScore>
{
    [Authored] DialogueAndScore[] _dialogueAndScores = [];

    protected override DialogueAndScore[] Entries => [.. _dialogueAndScores.OrderByDescending(static x => x.MinScore)];
}
