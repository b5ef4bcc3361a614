/*
 * Pairs an objective with whether something shows on its completion.
 */
namespace Zentoria.Story.Quests;

public sealed class ShowRelatedToObjective
{
    [Authored] public QuestObjective Objective = null!;
    [Authored] public bool ShowOnCompleted = false;
}
