using Zentoria.Lessons.Running;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;

namespace Zentoria.Lessons.World;

/// <summary>Marks somebody while what he has to say leads to a lesson that the player has not completed.</summary>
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
        var lesson = Get<IDialogueSelector>()!.GetDialogue() is { } talk && place!.BlockOf(talk) is { } block ? FindLesson(block) : null;
        if (lesson == shown) return;
        indicator?.Destroy();
        shown = lesson;
        indicator = lesson is null ? null : LessonIndicator.Spawn(_indicatorTemplate, Object, lesson);
    }

    LessonData? FindLesson(TalkBlock talk) => Following(talk, []).SelectMany(static x => x.Starts)
        .Where(static x => x is ["lesson", _]).Select(x => _lessons.GetLesson(x[1])).FirstOrDefault(x => x is not null && !_lessonSavedData.IsLessonFinished(x));

    /// <summary>The talk and all that its answers lead to, the nearest first.</summary>
    List<TalkBlock> Following(TalkBlock talk, List<TalkBlock> found)
    {
        if (found.Contains(talk)) return found;
        found.Add(talk);
        foreach (var answer in talk.Answers)
            if (answer.Next is { } next && place!.Block("talk", next) is { } block) Following(block, found);
        return found;
    }
}
