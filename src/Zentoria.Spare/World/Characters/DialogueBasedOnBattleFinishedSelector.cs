/*
 * Picks between two authored dialogues by asking the saved data whether one battle has been won;
 * it asks anew at each call, and the result may be null.
 */
using Zentoria.Exams.Battles;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Story.Dialogues;

namespace Zentoria.World.Characters;

public sealed class DialogueBasedOnBattleFinishedSelector : Component, IDialogueSelector
{
    [Authored] BattleSavedDataHolder _battleSavedData = null!;
    [Authored] BattleData _battle = null!;
    [Authored] DialogueNodeData? _defaultDialogue = null;
    [Authored] DialogueNodeData? _afterWinningBattleDialogue = null;

    public DialogueNodeData? GetDialogue() => _battleSavedData.HasWonBattle(_battle) ? _afterWinningBattleDialogue : _defaultDialogue;
}
