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

    public bool AssociateElementWithFlashCard(DictionaryEntry element, int flashCardIndex) =>
        AssociateElementWithFlashCard(element, GetFlashCard(flashCardIndex));

    /// <summary>Puts a word on a card, and tells whether they belong together.</summary>
    public bool AssociateElementWithFlashCard(DictionaryEntry element, AssociationExerciceFlashCardElement flashCard)
    {
        if (Array.Find(flashCards, x => !x.IsAssociationDone && x.Awaits(element)) is { } own) flashCard.ExchangeWordWith(own);
        if (!flashCard.AssociateWithWord(element)) return false;
        if (!IsFinished() && Array.TrueForAll(flashCards, static x => x.IsAssociationDone)) Finish(notify: true);
        return true;
    }

    public override void AutoFinish()
    {
        foreach (var card in flashCards) card.IsAssociationDone = true;
        if (!IsFinished()) Finish(notify: true);
    }
}

public sealed class AssociationExerciceFlashCardElement(DictionaryEntry entry)
{
    DictionaryEntry word = entry;

    /// <summary>What the card shows.</summary>
    public DictionaryEntry Entry { get; } = entry;
    public bool IsAssociationDone { get; set; }

    /// <summary>Where the picture alone does not tell the word, its meaning is written out.</summary>
    public bool IsPictured => Entry.IsImageElligibleForTest;

    public bool Awaits(DictionaryEntry entry) => entry == word;

    public bool AssociateWithWord(DictionaryEntry entry)
    {
        if (!Awaits(entry)) return false;
        IsAssociationDone = true;
        return true;
    }

    /// <summary>Where each of two cards would be right for the word of the other, either may lie on either.</summary>
    public void ExchangeWordWith(AssociationExerciceFlashCardElement other)
    {
        if (Shows(other.word) && other.Shows(word)) (word, other.word) = (other.word, word);
    }

    bool Shows(DictionaryEntry entry)
    {
        if (entry == Entry) return true;
        return IsPictured ? Entry.AlsoPicturedKeys.Contains(entry.Key) : !Entry.GetSenses().Except(entry.GetSenses()).Any();
    }
}
