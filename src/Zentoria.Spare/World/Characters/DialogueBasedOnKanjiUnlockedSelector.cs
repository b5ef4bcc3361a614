using Zentoria.Dictionary.Discoveries;

namespace Zentoria.World.Characters;

/// <summary>The first dialogue for which the player knows enough kanji; begin with the highest number.</summary>
public sealed class DialogueBasedOnKanjiUnlockedSelector : ConditionalDialogueSelector<DialogueAndKanji>
{
    [Authored] DialogueAndKanji[] _dialogues = [];
    [Authored] WordsSavedDataHolder _wordSavedData = null!;

    protected override DialogueAndKanji[] Entries => _dialogues;

    protected override bool Matches(DialogueAndKanji entry) => entry.KanjiNumber <= _wordSavedData.GetKanjiUnlockedNumber();
}
