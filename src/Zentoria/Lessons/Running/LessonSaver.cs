using Zentoria.Dictionary.Curriculum;
using Zentoria.Lessons.Exercices;
using Zentoria.Story.Talks;

namespace Zentoria.Lessons.Running;

/// <summary>Saves each step of a lesson, and how it ended once its words and forms are unlocked.</summary>
[Requires(typeof(LessonDataContainer))]
public sealed class LessonSaver : Component
{
    const int framesForUnlockers = 2;

    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;

    LessonDataContainer? lessonData;

    protected override void OnStart()
    {
        lessonData = Get<LessonDataContainer>()!;
        // The exercises are those of now: the next lesson may begin within these frames.
        LessonsEvents.Instance.OnLessonFinished.Select(x => (x.Success, x.Lesson, Sequence: GetSequenceOf(x.Lesson))).DelayFrame(framesForUnlockers)
            .Subscribe(x => Save(x.Success, x.Lesson, x.Sequence)).AddTo(this);
        LessonsEvents.Instance.OnCurrentExerciceJustFinished
            .Subscribe(_ => SaveStep(lessonData.LessonData!, lessonData.ExerciceSequence!)).AddTo(this);
    }

    /// <summary>The exercises of a lesson on the screen; nothing for one that was played elsewhere.</summary>
    ExerciceSequence? GetSequenceOf(LessonData lesson) => lessonData!.LessonData == lesson ? lessonData.ExerciceSequence : null;

    void SaveStep(LessonData lesson, ExerciceSequence sequence) =>
        _lessonSavedData.SaveStep(lesson, sequence.GetFinishedCount(), sequence.Count);

    void Save(bool success, LessonData lesson, ExerciceSequence? sequence)
    {
        if (success) _lessonSavedData.CompleteLesson(lesson, save: true);
        else if (sequence is not null)
        {
            _lessonSavedData.SaveLessonProgress(lesson, sequence.GetFinishedCount(), sequence.Count);
            StoryConditions.Instance.NotifyChange();
        }
    }
}
