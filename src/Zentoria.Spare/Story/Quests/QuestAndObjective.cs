/*
 * Pairs an objective with the quest under which its completion is looked up.
 */
namespace Zentoria.Story.Quests;

public sealed class QuestAndObjective
{
    [Authored] public Quest Quest = null!;
    [Authored] public QuestObjective Objective = null!;
}
