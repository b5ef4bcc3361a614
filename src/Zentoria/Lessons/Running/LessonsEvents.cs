using Zentoria.Dictionary.Curriculum;
using Zentoria.Lessons.Exercices;

namespace Zentoria.Lessons.Running;

/// <summary>Tells the whole game what happens in lessons, wherever they are played.</summary>
public sealed class LessonsEvents
{
    static readonly AppLocal<LessonsEvents> instance = new(static () => new LessonsEvents());

    readonly Subject<(bool Success, LessonData Lesson)> _onLessonFinished = new();
    readonly Subject<Unit> _onCurrentExerciceFinished = new();
    readonly Subject<Unit> _onExerciceStarted = new();
    readonly Subject<Unit> _onCurrentExerciceJustFinished = new();
    readonly Subject<(LessonData Lesson, Exercice? RelatedExercice)> _onIntroScreenDisplayed = new();

    public static LessonsEvents Instance => instance.Value;

    /// <summary>With success when the lesson was completed, without when it was left.</summary>
    public Observable<(bool Success, LessonData Lesson)> OnLessonFinished => _onLessonFinished;

    /// <summary>A moment after the right answer, when the lesson goes on.</summary>
    public Observable<Unit> OnCurrentExerciceFinished => _onCurrentExerciceFinished;
    public Observable<Unit> OnExerciceStarted => _onExerciceStarted;

    /// <summary>With the right answer.</summary>
    public Observable<Unit> OnCurrentExerciceJustFinished => _onCurrentExerciceJustFinished;

    /// <summary>A page is shown, mostly before an exercise.</summary>
    public Observable<(LessonData Lesson, Exercice? RelatedExercice)> OnIntroScreenDisplayed => _onIntroScreenDisplayed;

    public void LessonFinished(bool success, LessonData lesson) => _onLessonFinished.OnNext((success, lesson));

    public void ExerciceFinished() => _onCurrentExerciceFinished.OnNext(Unit.Default);

    public void StartExercice() => _onExerciceStarted.OnNext(Unit.Default);

    public void ExerciceJustFinished() => _onCurrentExerciceJustFinished.OnNext(Unit.Default);

    public void IntroScreenDisplayed(LessonData lesson, Exercice? relatedExercice) => _onIntroScreenDisplayed.OnNext((lesson, relatedExercice));
}
