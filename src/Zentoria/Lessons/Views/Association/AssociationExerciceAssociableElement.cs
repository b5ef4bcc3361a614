using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Exams.Views;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Navigation;
using Zentoria.Lessons.Running;
using IEnumerator = System.Collections.IEnumerator;

namespace Zentoria.Lessons.Views.Association;

/// <summary>A word or card that can be chosen. A right pair stays marked, a wrong one for a moment.</summary>
[Requires(typeof(ReactiveSelectableButton))]
[Requires(typeof(AnswerLook))]
public abstract class AssociationExerciceAssociableElement : Component
{
    const float secondsWrong = 1;

    readonly Subject<Unit> onSelected = new();
    ReactiveSelectableButton selectableButton = null!;
    AnswerLook look = null!;
    BaseUINavigationTarget target = null!;

    public Observable<Unit> OnSelected => onSelected;
    public bool IsSelected => IsActiveAndEnabled && selectableButton.IsSelected.Value;

    protected override void OnCreated()
    {
        selectableButton = Get<ReactiveSelectableButton>()!;
        look = Get<AnswerLook>()!;
        target = Get<BaseUINavigationTarget>()!;
        selectableButton.IsSelected.Changes.Subscribe(OnSelectionChanged).AddTo(this);
        GetInParents<LessonDataContainer>()!.CurrentExercice.Changes.Subscribe(_ => Free()).AddTo(this);
        GetInParents<AssociationExerciceAssociationHandler>()!.OnAssociationDone.Where(IsNamedBy).Subscribe(x => OnAssociated(x.IsCorrect)).AddTo(this);
    }

    /// <summary>An element that was hidden while it showed a mistake would stay locked.</summary>
    protected override void OnEnabled()
    {
        if (target.IsResting) Free();
    }

    public void Deselect() => selectableButton.Select(false, forceNotify: false);

    protected abstract bool IsNamedBy(AssociationExerciceResponse response);

    void OnSelectionChanged(bool isSelected)
    {
        look.Show(isSelected ? AnswerState.Selected : AnswerState.Free);
        if (isSelected) onSelected.OnNext(Unit.Default);
    }

    void OnAssociated(bool isCorrect)
    {
        Deselect();
        look.Show(isCorrect ? AnswerState.Right : AnswerState.Wrong);
        selectableButton.Disable();
        if (!isCorrect) StartRoutine(FreeAfterAMoment());
    }

    IEnumerator FreeAfterAMoment()
    {
        target.IsResting = true;
        yield return Wait.Seconds(secondsWrong);
        Free();
    }

    void Free()
    {
        target.IsResting = false;
        selectableButton.Enable();
        Deselect();
        look.Show(AnswerState.Free);
    }
}

public sealed class AssociationExerciceWordAssociableElement : AssociationExerciceAssociableElement
{
    public DictionaryEntry? Word => Get<AssociationExerciceWordElementDataContainer>()!.DictionaryEntry.Value;

    protected override bool IsNamedBy(AssociationExerciceResponse response) => response.WordElement == this;
}

public sealed class AssociationExerciceFlashCardAssociableElement : AssociationExerciceAssociableElement
{
    [Authored] SceneObject? _wayOfLine = null;

    /// <summary>Leads past the cards that lie between it and the words.</summary>
    public RectTransform? WayOfLine => _wayOfLine?.Rect();

    public int FlashCardIndex => Get<AssociationExerciceFlashCardElementDataContainer>()!.Index;

    protected override bool IsNamedBy(AssociationExerciceResponse response) => response.FlashCardElement == this;
}
