using Zentoria.Dictionary.Words;
using Zentoria.Exams.Views;
using Zentoria.Interface.Buttons;
using Zentoria.Lessons.Running;
using IEnumerator = System.Collections.IEnumerator;

namespace Zentoria.Lessons.Views.Association;

/// <summary>A word or card that can be chosen. A right pair stays marked, a wrong one for a moment.</summary>
[Requires(typeof(ReactiveSelectableButton))]
[Requires(typeof(AnswerLook))]
public abstract class AssociationExerciceAssociableElement : Component
{
    const float secondsWrong = 1;

    readonly Subject<Unit> _onSelected = new();
    ReactiveSelectableButton _selectableButton = null!;
    AnswerLook _look = null!;
    bool _wasInWrongFeedbackRoutine;

    public Observable<Unit> OnSelected => _onSelected;
    public bool IsSelected => IsActiveAndEnabled && _selectableButton.IsSelected.Value;

    protected override void OnCreated()
    {
        _selectableButton = Get<ReactiveSelectableButton>()!;
        _look = Get<AnswerLook>()!;
        _selectableButton.IsSelected.Changes.Subscribe(OnSelectionChanged).AddTo(this);
        GetInParents<LessonDataContainer>()!.CurrentExercice.Changes.Subscribe(_ => Free()).AddTo(this);
        GetInParents<AssociationExerciceAssociationHandler>()!.OnAssociationDone.Where(IsNamedBy).Subscribe(x => OnAssociated(x.IsCorrect)).AddTo(this);
    }

    /// <summary>Hidden in the middle of its moment, it would stay locked.</summary>
    protected override void OnEnabled()
    {
        if (_wasInWrongFeedbackRoutine) Free();
    }

    protected abstract bool IsNamedBy(AssociationExerciceResponse response);

    void OnSelectionChanged(bool isSelected)
    {
        _look.Show(isSelected ? AnswerState.Selected : AnswerState.Free);
        if (isSelected) _onSelected.OnNext(Unit.Default);
    }

    void OnAssociated(bool isCorrect)
    {
        _selectableButton.Select(false, forceNotify: false);
        _look.Show(isCorrect ? AnswerState.Right : AnswerState.Wrong);
        _selectableButton.Disable();
        if (!isCorrect) StartRoutine(FreeAfterAMoment());
    }

    IEnumerator FreeAfterAMoment()
    {
        _wasInWrongFeedbackRoutine = true;
        yield return Wait.Seconds(secondsWrong);
        Free();
    }

    void Free()
    {
        _wasInWrongFeedbackRoutine = false;
        _selectableButton.Enable();
        _selectableButton.Select(false, forceNotify: false);
        _look.Show(AnswerState.Free);
    }
}

public sealed class AssociationExerciceWordAssociableElement : AssociationExerciceAssociableElement
{
    public DictionaryEntry? Word => Get<AssociationExerciceWordElementDataContainer>()!.DictionaryEntry.Value;

    protected override bool IsNamedBy(AssociationExerciceResponse response) => response.WordElement == this;
}

public sealed class AssociationExerciceFlashCardAssociableElement : AssociationExerciceAssociableElement
{
    public int FlashCardIndex => Get<AssociationExerciceFlashCardElementDataContainer>()!.Index;

    protected override bool IsNamedBy(AssociationExerciceResponse response) => response.FlashCardElement == this;
}
