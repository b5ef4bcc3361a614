using Zentoria.Lessons.Running;

namespace Zentoria.Lessons.World;

/// <summary>Marks whoever teaches a lesson until the player has completed it.</summary>
[Requires(typeof(LessonStarter))]
public class LessonVisualIndicatorSpawner : Component
{
    [Authored] Template _indicatorTemplate = null!;
    [Authored] bool _hideIfLessonNotStarted = false;

    LessonStarter lessonStarter = null!;
    SceneObject? indicator;

    protected override void OnCreated()
    {
        lessonStarter = Get<LessonStarter>()!;
        LessonsEvents.Instance.OnLessonFinished.Where(x => x.Lesson == lessonStarter.GetLessonData()).Subscribe(x => OnLessonFinished(x.Success)).AddTo(this);
    }

    protected override void OnStart() => RefreshDisplayStatus();

    public void RefreshDisplayStatus()
    {
        if (lessonStarter.IsLessonFinished()) DestroyIndicator();
        else SpawnIndicatorIfNeeded();
    }

    public virtual bool CanDisplayIndicator() => !_hideIfLessonNotStarted || lessonStarter.IsLessonStarted();

    void OnLessonFinished(bool success)
    {
        if (success) DestroyIndicator();
        else RefreshDisplayStatus();
    }

    void SpawnIndicatorIfNeeded()
    {
        if (indicator is null && CanDisplayIndicator()) indicator = LessonIndicator.Spawn(_indicatorTemplate, Object, lessonStarter.GetLessonData());
    }

    void DestroyIndicator()
    {
        indicator?.Destroy();
        indicator = null;
    }
}
