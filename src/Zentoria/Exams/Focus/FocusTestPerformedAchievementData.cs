using Zentoria.Story.Achievements;

namespace Zentoria.Exams.Focus;

public sealed class FocusTestPerformedAchievementData : AchievementWithProgressData
{
    [Authored] FocusTestSavedDataHolder _savedData = null!;

    protected override Observable<Unit> Changes => _savedData.OnFocusTestDone.AsUnitObservable().EndOfFrame();

    public override int GetCurrentValue() => _savedData.TotalFocusTestCount;
}
