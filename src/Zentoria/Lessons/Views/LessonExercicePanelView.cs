using Zentoria.Interface.Navigation;
using Zentoria.Interface.Widgets;
using Zentoria.Lessons.Exercices;
using Zentoria.Lessons.Running;

namespace Zentoria.Lessons.Views;

/// <summary>Where one kind of exercise is done; hidden during all others.</summary>
public abstract class LessonExercicePanelView<T> : WidgetWithContent where T : Exercice
{
    protected LessonDataContainer _data = null!;

    protected override void OnCreated()
    {
        _data = GetInParents<LessonDataContainer>()!;
        _data.CurrentLessonState.Where(static x => x == LessonState.Exercice).Subscribe(_ => OnExerciceStarted()).AddTo(this);
    }

    public abstract void Init(T exercice);

    void OnExerciceStarted()
    {
        var exercice = _data.CurrentExercice.Value as T;
        Show(exercice is not null);
        if (exercice is null) return;
        foreach (var answers in Object.GetAllInChildren<UseAfterReading>()) answers.Restart();
        Init(exercice);
    }
}
