using Zentoria.Dictionary.Curriculum;
using Zentoria.Lessons.Exercices;

namespace Zentoria.Lessons.Running;

/// <summary>Tells the whole game what happens in lessons, wherever they are played.</summary>
public sealed class LessonsEvents : AppWide<LessonsEvents>
{
    readonly Subject<(bool Success, LessonData Lesson)> onLessonFinished = new();
    readonly Subject<Unit> onCurrentExerciceFinished = new();
    readonly Subject<Unit> onExerciceStarted = new();
    readonly Subject<Unit> onCurrentExerciceJustFinished = new();
    readonly Subject<(LessonData Lesson, Exercice? RelatedExercice)> onIntroScreenDisplayed = new();

    /// <summary>With success when the lesson was completed, without when it was left.</summary>
    public Observable<(bool Success, LessonData Lesson)> OnLessonFinished => onLessonFinished;

    /// <summary>A moment after the right answer, when the lesson goes on.</summary>
    public Observable<Unit> OnCurrentExerciceFinished => onCurrentExerciceFinished;
    public Observable<Unit> OnExerciceStarted => onExerciceStarted;

    /// <summary>At the very moment of the right answer.</summary>
    public Observable<Unit> OnCurrentExerciceJustFinished => onCurrentExerciceJustFinished;

    /// <summary>A page is shown, mostly before an exercise.</summary>
    public Observable<(LessonData Lesson, Exercice? RelatedExercice)> OnIntroScreenDisplayed => onIntroScreenDisplayed;

    public void LessonFinished(bool success, LessonData lesson) => onLessonFinished.OnNext((success, lesson));

    public void ExerciceFinished() => onCurrentExerciceFinished.OnNext(Unit.Default);

    public void StartExercice() => onExerciceStarted.OnNext(Unit.Default);

    public void ExerciceJustFinished() => onCurrentExerciceJustFinished.OnNext(Unit.Default);

    public void IntroScreenDisplayed(LessonData lesson, Exercice? relatedExercice) => onIntroScreenDisplayed.OnNext((lesson, relatedExercice));
}
