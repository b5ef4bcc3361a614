using Zentoria.Dictionary.Curriculum;
using Zentoria.Interface.Widgets;
using Zentoria.Story.Dialogues;
using Zentoria.Story.Talks;

namespace Zentoria.Lessons.Views;

/// <summary>A tick on the answer that begins a lesson one has had. Teachers go on offering it, and it would look as if it had not counted.</summary>
public sealed class LearntLessonMark : WidgetWithContent
{
    [Authored] TalkBook _talks = null!;
    [Authored] LessonsSavedDataHolder _lessons = null!;

    protected override void OnStart()
    {
        var place = _talks.PlaceOfScene(Object.Scene!.Path);
        GetInParents<DialogueAnswerDataContainer>()!.Property.Subscribe(answer => Show(
            answer?.GetNextDialogue(DialogueAnswerStatus.Default) is { } next && place?.BlockOf(next) is { } talk
            && talk.Starts.Any(start => start is ["lesson", var key] && _lessons.IsLessonFinished(key)))).AddTo(this);
    }
}
