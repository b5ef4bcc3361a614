using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Lessons.Exercices;

namespace Zentoria.Lessons.Views.Association;

/// <summary>A place for one word.</summary>
public sealed class AssociationExerciceWordElementDataContainer : Component
{
    readonly ObservableValue<DictionaryEntry?> dictionaryEntry = new();

    public ReadOnlyValue<DictionaryEntry?> DictionaryEntry => dictionaryEntry;

    public void SetWord(DictionaryEntry? entry) => dictionaryEntry.SetValue(entry, forceNotify: true);
}

/// <summary>A place for one card.</summary>
public sealed class AssociationExerciceFlashCardElementDataContainer : Component
{
    readonly ObservableValue<AssociationExerciceFlashCardElement?> flashCard = new();

    public int Index { get; private set; }
    public ReadOnlyValue<AssociationExerciceFlashCardElement?> FlashCard => flashCard;

    public void SetFlashCard(AssociationExerciceFlashCardElement? card, int index)
    {
        Index = index;
        flashCard.SetValue(card, forceNotify: true);
    }
}

[Requires(typeof(AssociationExerciceWordElementDataContainer))]
public sealed class AssociationExerciceWordElementView : Component
{
    [Authored] Text _text = null!;

    public void Show(bool show)
    {
        Object.Active = show;
        if (show) RefreshView(Get<AssociationExerciceWordElementDataContainer>()!.DictionaryEntry.Value);
    }

    public void RefreshView(DictionaryEntry? entry)
    {
        if (entry is not null) _text.Value = entry.Word.Word;
    }
}

/// <summary>Shows the picture of a word, or its meaning when there is none.</summary>
[Requires(typeof(AssociationExerciceFlashCardElementDataContainer))]
public sealed class AssociationExerciceFlashCardElementView : Component
{
    [Authored] Text _meaning = null!;
    [Authored] Image _image = null!;

    public void Show(bool show)
    {
        Object.Active = show;
        if (show) RefreshView(Get<AssociationExerciceFlashCardElementDataContainer>()!.FlashCard.Value);
    }

    public void RefreshView(AssociationExerciceFlashCardElement? card)
    {
        if (card is null) return;
        _image.Object.Active = card.IsPictured;
        _meaning.Object.Active = !card.IsPictured;
        if (card.IsPictured) _image.Sprite = card.Entry.Image;
        else _meaning.Value = card.Entry.Meaning;
    }
}
