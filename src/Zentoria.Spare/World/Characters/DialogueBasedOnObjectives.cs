/*
 * Pairs a dialogue with the objective that must be completed for it.
 */
using Zentoria.Story.Quests;

namespace Zentoria.World.Characters;

public sealed class DialogueBasedOnObjectives : ConditionalDialogue
{
    [Authored] public QuestObjective Objective = null!;
}
