using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Words;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Lessons.Exercices;

/// <summary>Words are put on the cards that show their meaning.</summary>
public sealed class FlashCardAssociationExercice(DictionaryEntry[] entries, ILessonTopic topic) : Exercice(topic, isSkipable: false)
{
    public readonly DictionaryEntry[] Entries = entries;

    readonly AssociationExerciceFlashCardElement[] flashCards = Array.ConvertAll(entries, static x => new AssociationExerciceFlashCardElement(x));

    public override string DescriptionKey => "Exercice/AssociateFlashCard/Description";

    /// <summary>Shuffles the cards, unless some of them are matched already. Beside their words there would be nothing to read.</summary>
    public override void Prepare()
    {
        if (IsStarted()) return;
        do flashCards.Shuffle(); while (Entries.Length > 1 && flashCards.Select(static x => x.Entry).SequenceEqual(Entries));
    }

    public bool IsStarted() => Array.Exists(flashCards, static x => x.IsAssociationDone);

    public AssociationExerciceFlashCardElement GetFlashCard(int index) => flashCards[index];

    public bool AssociateElementWithFlashCard(DictionaryEntry element, int flashCardIndex) => AssociateElementWithFlashCard(element, GetFlashCard(flashCardIndex));

    /// <summary>Puts a word on a card, and tells whether they belong together.</summary>
    public bool AssociateElementWithFlashCard(DictionaryEntry element, AssociationExerciceFlashCardElement flashCard)
    {
        if (!flashCard.AssociateWithWord(element)) return false;
        if (!IsFinished() && Array.TrueForAll(flashCards, static x => x.IsAssociationDone)) Finish(notify: true);
        return true;
    }

    public override void AutoFinish()
    {
        foreach (var card in flashCards)
            if (!card.IsAssociationDone) AssociateElementWithFlashCard(card.Entry, card);
    }
}

public sealed class AssociationExerciceFlashCardElement(DictionaryEntry entry)
{
    readonly DictionaryEntry entry = entry;

    public DictionaryEntry Entry => this.entry;
    public bool IsAssociationDone { get; set; }

    public bool AssociateWithWord(DictionaryEntry entry)
    {
        if (entry != this.entry) return false;
        IsAssociationDone = true;
        return true;
    }
}
