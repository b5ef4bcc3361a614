using Zentoria.Dictionary.Words;
using Zentoria.Lessons.Running;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Lessons.Views;

/// <summary>The page of one word is shown before its exercise.</summary>
public sealed class TriggerOnWordLessonElementStarted : BaseTrigger
{
    [Authored] string _wordKey = "";

    protected override void OnStart()
    {
        if (HasNoEffect()) return;
        LessonsEvents.Instance.OnIntroScreenDisplayed.DelayFrame(1)
            .Where(x => x.RelatedExercice?.Topic is DictionaryEntry entry && entry.Key == _wordKey).Subscribe(_ => Trigger()).AddTo(this);
    }
}
