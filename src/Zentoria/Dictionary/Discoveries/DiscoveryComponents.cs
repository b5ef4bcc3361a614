using Zentoria.Dictionary.Curriculum;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Dictionary.Discoveries;

/// <summary>New words bring new kana, whose voiced forms the player may know already.</summary>
public sealed class DakutenRefresherAfterLesson : Component
{
    [Authored] WordsSavedDataHolder _wordSavedData = null!;
    [Authored] LessonsSavedDataHolder _lessons = null!;
    [Authored] LessonData _dakutenLesson = null!;

    protected override void OnStart() =>
        _lessons.LessonCompletedObservable.Where(x => x == _dakutenLesson || x is WordLessonData).EndOfFrame().Subscribe(_ => Refresh()).AddTo(this);

    public void Refresh() => _wordSavedData.RefreshDakutenInKanaListIfNeeded();
}

public sealed class TriggerWhenAllHiraganaDiscovered : BaseTrigger
{
    [Authored] WordsSavedDataHolder _wordSavedData = null!;

    protected override void OnStart() => _wordSavedData.AreAllHiraganaUnlocked.Where(static x => x).Subscribe(_ => Trigger()).AddTo(this);
}
