using Zentoria.Dictionary.Curriculum;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;

namespace Zentoria.Lessons.World;

/// <summary>Marks somebody while talking to them leads to a lesson that the player has not completed.</summary>
public sealed class TalkLessonIndicatorSpawner : Component
{
    [Authored] Template _indicatorTemplate = null!;
    [Authored] TalkBook _talks = null!;
    [Authored] LessonDataList _lessons = null!;
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;

    TalkPlace? place;
    LessonData? shown;
    SceneObject? indicator;

    protected override void OnStart()
    {
        place = _talks.PlaceOfScene(Object.Scene!.Path);
        if (place is null) return;
        StoryConditions.Instance.Changed.Quiet(1).Prepend(Unit.Default).Subscribe(_ => Refresh()).AddTo(this);
    }

    void Refresh()
    {
        var lesson = Get<IDialogueSelector>()!.GetDialogue() is { } talk ? FindLesson(talk) : null;
        if (lesson == shown) return;
        indicator?.Destroy();
        shown = lesson;
        indicator = lesson is null ? null : LessonIndicator.Spawn(_indicatorTemplate, Object, lesson);
    }

    LessonData? FindLesson(DialogueNodeData talk) => place!.StartsBehind(talk)
        .Where(static x => x is ["lesson", _]).Select(x => _lessons.GetLesson(x[1])).FirstOrDefault(x => x is not null && !_lessonSavedData.IsLessonFinished(x));
}
