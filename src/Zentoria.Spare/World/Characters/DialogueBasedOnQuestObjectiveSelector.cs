/*
 * Offers the first entry whose objective is completed, or else the default; when several are
 * completed, the one placed earlier in the array wins.
 */
using Zentoria.Story.Quests;

namespace Zentoria.World.Characters;

public sealed class DialogueBasedOnQuestObjectiveSelector : ConditionalDialogueSelector<DialogueBasedOnObjectives>
{
    [Authored] QuestSaveDataHolder _questData = null!;
    [Authored] DialogueBasedOnObjectives[] _dialogueBasedOnObjectives = [];

    protected override DialogueBasedOnObjectives[] Entries => _dialogueBasedOnObjectives;

    protected override bool Matches(DialogueBasedOnObjectives entry) => _questData.IsObjectiveCompleted(entry.Objective);
}
