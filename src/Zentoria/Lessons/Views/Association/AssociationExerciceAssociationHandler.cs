using Zentoria.Interface.Navigation;
using Zentoria.Lessons.Exercices;
using Zentoria.Lessons.Running;

namespace Zentoria.Lessons.Views.Association;

/// <summary>How a pair was judged.</summary>
public sealed record AssociationExerciceResponse(
    bool IsCorrect, AssociationExerciceFlashCardAssociableElement FlashCardElement, AssociationExerciceWordAssociableElement WordElement,
    bool IsFlashCardSelectedLast);

/// <summary>Judges a word and a card as soon as both are chosen.</summary>
public sealed class AssociationExerciceAssociationHandler : Component
{
    [Authored] AssociationExerciceFlashCardAssociableElement[] _flashCardElements = [];
    [Authored] AssociationExerciceWordAssociableElement[] _wordElements = [];

    readonly Subject<AssociationExerciceResponse> onAssociationDone = new();
    LessonDataContainer data = null!;

    public Observable<AssociationExerciceResponse> OnAssociationDone => onAssociationDone;
    public FlashCardAssociationExercice? CurrentExercice => data.CurrentExercice.Value as FlashCardAssociationExercice;

    protected override void OnCreated()
    {
        data = GetInParents<LessonDataContainer>()!;
        foreach (var card in _flashCardElements) card.OnSelected.DelayFrame(1).Subscribe(_ => OnFlashCardSelected(card)).AddTo(this);
        foreach (var word in _wordElements) word.OnSelected.DelayFrame(1).Subscribe(_ => OnWordSelected(word)).AddTo(this);
    }

    public void OnFlashCardSelected(AssociationExerciceFlashCardAssociableElement card)
    {
        if (Array.Find(_wordElements, static x => x.IsSelected) is { } word) AssociationWordAndFlashCard(word, card, isFlashCardSelectedLast: true);
        else ChooseInstead(card, _flashCardElements);
    }

    public void OnWordSelected(AssociationExerciceWordAssociableElement word)
    {
        if (Array.Find(_flashCardElements, static x => x.IsSelected) is { } card) AssociationWordAndFlashCard(word, card, isFlashCardSelectedLast: false);
        else ChooseInstead(word, _wordElements);
    }

    public void AssociationWordAndFlashCard(AssociationExerciceWordAssociableElement word, AssociationExerciceFlashCardAssociableElement card,
        bool isFlashCardSelectedLast)
    {
        if (CurrentExercice is not { } exercice || word.Word is not { } entry) return;
        var isCorrect = exercice.AssociateElementWithFlashCard(entry, card.FlashCardIndex);
        // For another try. The card rests in a moment; left then, it would be chosen again as soon as it can be used.
        if (!isCorrect) UINavigator.Instance?.Select(word.Get<IUINavigationTarget>(), fromNavigation: false, force: false);
        onAssociationDone.OnNext(new AssociationExerciceResponse(isCorrect, card, word, isFlashCardSelectedLast));
    }

    /// <summary>Whoever takes a second card of one side has changed their mind about the first.</summary>
    static void ChooseInstead(AssociationExerciceAssociableElement chosen, AssociationExerciceAssociableElement[] side)
    {
        foreach (var other in side)
            if (other != chosen) other.Deselect();
    }
}
