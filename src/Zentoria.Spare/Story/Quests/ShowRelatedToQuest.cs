/*
 * Pairs a quest with whether something shows on its completion.
 */
namespace Zentoria.Story.Quests;

public sealed class ShowRelatedToQuest
{
    [Authored] public Quest Quest = null!;
    [Authored] public bool ShowOnCompleted = false;
}
