using Zentoria.Save.Manager;
using Zentoria.Toolkit.Analytics;
using Zentoria.Toolkit.Console;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Achievements;

public sealed class AchievementUnlocker : TriggerableAction
{
    [Authored] AchievementData _achievement = null!;
    [Authored] AchievementSaveDataHolder _achievementSavedData = null!;

    public override void Trigger(SceneObject? source)
    {
        if (_achievement is IAchievementWithProgress counted && !counted.CanBeUnlocked()) return;
        _achievementSavedData.Unlock(_achievement, save: true);
    }

    public override bool HasNoEffect() => _achievementSavedData.IsUnlocked(_achievement);
}

/// <summary>Unlocks a counted achievement as soon as its count is reached.</summary>
public sealed class AchievementWithProgressUnlocker : Component
{
    const double secondsAfterStart = 1;

    [Authored] AchievementWithProgressData _achievement = null!;
    [Authored] AchievementSaveDataHolder _achievementSavedData = null!;
    [Authored] float _delaySec = 3;

    readonly SerialDisposable diposable = new();

    protected override void OnStart()
    {
        diposable.AddTo(this);
        var saves = SaveManager.Instance!;
        saves.OnDataLoaded.DelayInSec(_delaySec).Subscribe(_ => Listen()).AddTo(this);
        if (saves.DataLoadedAtLeastOnce) Later.Seconds(secondsAfterStart, Listen).AddTo(this);
    }

    void Listen()
    {
        if (!TryToUnlock()) diposable.Disposable = _achievement.CurrentValueProperty.EndOfFrame().Subscribe(_ => TryToUnlock());
    }

    bool TryToUnlock()
    {
        if (!_achievement.CanBeUnlocked()) return false;
        _achievementSavedData.Unlock(_achievement, save: true);
        diposable.Disposable = null;
        return true;
    }
}

public sealed class UnlockAchievementCommand : ConsoleCommand
{
    const string listArgument = ListArg;

    [Authored] AchievementSaveDataHolder _savedData = null!;
    [Authored] AchievementDataList _achievements = null!;

    public override string Help =>
        "Complete the achievement with the corresponding key.\n" +
        $"Ex: {CommandWord} key.\n";

    public override int Process(string[] args)
    {
        if (args is not [var key, ..]) return ConsoleResult.MissingArgument;
        if (key == listArgument) return ShowList("List of achievements:", _achievements.Value.Select(static x => x.Key));
        if (_achievements.Get(key) is null) return ConsoleResult.BadArgument;
        _savedData.Unlock(key, save: true);
        return ConsoleResult.Done;
    }
}

public sealed class AchievementLogger : Component
{
    [Authored] AchievementSaveDataHolder _savedData = null!;

    protected override void OnStart() => _savedData.OnAchievementUnlocked.DelayInSec(1)
        .Subscribe(static x => AnalyticsManager.CurrentPlatform.LogEvent("Achievement", x.Key)).AddTo(this);
}
