namespace Zentoria.Story.Achievements;

/// <summary>A service outside the game that also keeps achievements, such as that of a store.</summary>
public interface IAchievementPlatform
{
    bool IsAchievementCompleted(string key);
    void MarkAchievementAsCompleted(string key, bool save);
    bool IsAchievementExisting(string key);
    void Save();
}

public sealed class DummyAchievementPlatform : IAchievementPlatform
{
    public bool IsAchievementCompleted(string key) => false;

    public void MarkAchievementAsCompleted(string key, bool save) { }

    public bool IsAchievementExisting(string key) => true;

    public void Save() { }
}

/// <summary>Where a build for a store puts its platform.</summary>
public sealed class AchievementManager : AppWide<AchievementManager>
{
    IAchievementPlatform? platform;

    public static IAchievementPlatform CurrentPlatform => Instance.Platform;

    public IAchievementPlatform Platform
    {
        get => platform ?? new DummyAchievementPlatform();
        set => platform = value;
    }
}
