/*
 * Pairs a dialogue with the kanji count needed for it.
 */
namespace Zentoria.World.Characters;

public sealed class DialogueAndKanji : ConditionalDialogue
{
    [Authored] public int KanjiNumber = 0;
}
