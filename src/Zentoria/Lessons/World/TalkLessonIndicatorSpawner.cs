using Zentoria.Dictionary.Curriculum;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;
using Zentoria.World.Characters;

namespace Zentoria.Lessons.World;

/// <summary>Marks somebody while talking to them leads to a lesson that the player has not completed.</summary>
public sealed class TalkLessonIndicatorSpawner : Component, IMarkSpawner
{
    [Authored] Template _indicatorTemplate = null!;
    [Authored] TalkBook _talks = null!;
    [Authored] LessonDataList _lessons = null!;
    [Authored] LessonsSavedDataHolder _lessonSavedData = null!;

    TalkPlace? place;
    LessonData? shown;
    SceneObject? indicator;

    public bool IsMarking => indicator is not null;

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

    /// <summary>It may take a word or two before it is offered.</summary>
    LessonData? FindLesson(DialogueNodeData talk)
    {
        LessonData? found = null;
        if (place!.BlockOf(talk) is not { } said) return null;
        return place.StartsBehind(said).Concat(place.EndsAwaiting(said, by: Object.Name)).Any(IsToLearn) ? found : null;

        bool IsToLearn(string[] start)
        {
            if (start is not ["lesson", var key] || _lessons.GetLesson(key) is not { } lesson || _lessonSavedData.IsLessonFinished(lesson)) return false;
            found = lesson;
            return true;
        }
    }
}
