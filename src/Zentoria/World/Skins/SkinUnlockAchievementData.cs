using Zentoria.Story.Achievements;

namespace Zentoria.World.Skins;

public sealed class SkinUnlockAchievementData : AchievementWithProgressData
{
    [Authored] SkinsUnlockedSavedDataHolder _savedData = null!;

    protected override Observable<Unit> Changes => _savedData.OnSkinElementUnlocked.AsUnitObservable().EndOfFrame();

    public override int GetCurrentValue() => _savedData.GetUnlockedSkinsCount();

    protected override int GetTotal() => _savedData.GetUnlockableSkinsCount();
}
