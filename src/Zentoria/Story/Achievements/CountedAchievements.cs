using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Review;
using Zentoria.Save.Player;
using Zentoria.Story.Quests;

namespace Zentoria.Story.Achievements;

public sealed class DailyLoginAchievementData : AchievementWithProgressData
{
    [Authored] DailyPlaySessionsSavedDataHolder _playSessionSavedData = null!;

    protected override Observable<Unit> Changes => _playSessionSavedData.OnDataLoaded;

    public override int GetCurrentValue() => _playSessionSavedData.GetMaxConsecutiveDaysPlayed();
}

public sealed class QuestCompletedCountAchievementData : AchievementWithProgressData
{
    [Authored] bool _includingOptionals = false;
    [Authored] bool _includingMainQuests = false;
    [Authored] QuestSaveDataHolder _savedData = null!;

    protected override Observable<Unit> Changes =>
        _savedData.OnQuestCompleted.Where(x => x.IsOptional ? _includingOptionals : _includingMainQuests).AsUnitObservable();

    public override int GetCurrentValue() => _savedData.GetCompletedQuestsCount(_includingMainQuests, _includingOptionals);

    protected override int GetTotal() => _savedData.GetQuestsCount(_includingMainQuests, _includingOptionals);
}

public sealed class SmartTestPerformedAchievementData : AchievementWithProgressData
{
    [Authored] SmartTestSavedDataHolder _savedData = null!;

    protected override Observable<Unit> Changes => _savedData.OnSmartTestDone.EndOfFrame();

    public override int GetCurrentValue() => _savedData.SmartTestCount;
}

public sealed class KanjiUnlockAchievementData : AchievementWithProgressData
{
    [Authored] WordsSavedDataHolder _wordSavedData = null!;

    protected override Observable<Unit> Changes => _wordSavedData.OnWordUnlocked.AsUnitObservable().EndOfFrame();

    public override int GetCurrentValue() => _wordSavedData.GetKanjiUnlockedNumber();
}

public sealed class WordUnlockAchievementData : AchievementWithProgressData
{
    [Authored] WordsSavedDataHolder _wordSavedData = null!;

    protected override Observable<Unit> Changes => _wordSavedData.OnWordUnlocked.AsUnitObservable().EndOfFrame();

    public override int GetCurrentValue() => _wordSavedData.WordCount;
}

public sealed class WordMasteryAchievementData : AchievementWithProgressData
{
    [Authored] LearningWordsSaveDataHolder _wordSavedData = null!;

    protected override Observable<Unit> Changes => _wordSavedData.OnDueDateChanged.AsUnitObservable().EndOfFrame();

    public override int GetCurrentValue() => _wordSavedData.GetElementsCount(LearningStatus.Mastered, allowOverlap: true);
}
