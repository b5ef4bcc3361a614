using Zentoria.Save.Holders;

namespace Zentoria.Story.Achievements;

public sealed class SerializableAchievementData
{
    /// <summary>Keys of the unlocked achievements.</summary>
    public string[]? K;
}

public sealed class AchievementSaveDataHolder : JsonBasedSaveData<SerializableAchievementData>
{
    [Authored] AchievementDataList _gameAchievements = null!;

    readonly Subject<AchievementData> onAchievementUnlocked = new();
    readonly HashSet<string> unlockedAchievements = [];

    public Observable<AchievementData> OnAchievementUnlocked => onAchievementUnlocked;

    public bool IsUnlocked(AchievementData achievement) => IsUnlocked(achievement.Key);

    public bool IsUnlocked(string key) => unlockedAchievements.Contains(key);

    /// <summary>The share that is unlocked, from 0 to 1. Achievements that only newer versions know count too.</summary>
    public float GetCompletionPercent() => _gameAchievements.Value is { Length: > 0 } all ? (float)unlockedAchievements.Count / all.Length : 0;

    public void Unlock(AchievementData achievement, bool save)
    {
        if (unlockedAchievements.Add(achievement.Key)) FinishUnlockProcess(achievement, save);
    }

    public void Unlock(string key, bool save)
    {
        if (unlockedAchievements.Add(key) && _gameAchievements.Get(key) is { } achievement) FinishUnlockProcess(achievement, save);
    }

    protected override void ClearContent() => unlockedAchievements.Clear();

    protected override void Load(SerializableAchievementData record)
    {
        var hasMarked = false;
        foreach (var key in record.K ?? [])
        {
            unlockedAchievements.Add(key);
            hasMarked |= MarkAchievementAsCompleted(key, saveInPlatform: false);
        }
        if (hasMarked) AchievementManager.CurrentPlatform.Save();
    }

    protected override SerializableAchievementData ToSerializableData() => new() { K = [.. unlockedAchievements] };

    void FinishUnlockProcess(AchievementData achievement, bool save)
    {
        onAchievementUnlocked.OnNext(achievement);
        MarkAchievementAsCompleted(achievement.Key, saveInPlatform: true);
        if (save) Save();
    }

    static bool MarkAchievementAsCompleted(string key, bool saveInPlatform)
    {
        var platform = AchievementManager.CurrentPlatform;
        if (platform.IsAchievementCompleted(key) || !platform.IsAchievementExisting(key)) return false;
        platform.MarkAchievementAsCompleted(key, saveInPlatform);
        return true;
    }
}

public static class AchievementSaveExtensions
{
    /// <summary>Unlocks an achievement in the file of any slot. The live state does not change.</summary>
    public static void UnlockAchievementIfNeeded(this AchievementSaveDataHolder holder, string folder, AchievementData achievement)
    {
        var unlocked = holder.ReadData(folder)?.K ?? [];
        if (!unlocked.Contains(achievement.Key)) holder.WriteData(folder, new() { K = [.. unlocked, achievement.Key] });
    }
}
