using Zentoria.Save.Holders;
using Zentoria.Save.Versioning;

namespace Zentoria.Story.Changelog;

public sealed class ChangelogSaveDataSerializable
{
    /// <summary>Versions whose news the player has not seen.</summary>
    public string[]? K;
}

/// <summary>The news that wait for the player.</summary>
public sealed class ChangelogSavedDataHolder : JsonBasedSaveData<ChangelogSaveDataSerializable>
{
    readonly ObservableValue<bool> hasChangelogToSeeProperty = new();
    readonly HashSet<string> changelogsNotSeen = [];

    public ReadOnlyValue<bool> HasChangelogToSeeProperty => hasChangelogToSeeProperty;

    public void MarkAllSeen()
    {
        ChooseForNextSlot("", BaseVersioning.GetApplicationVersion());
        changelogsNotSeen.Clear();
        RefreshAndSave();
    }

    public void AddToNeedToSeeList(ChangelogData changelogData)
    {
        changelogsNotSeen.Add(changelogData.VersionString);
        RefreshAndSave();
    }

    public void MarkAsSeen(ChangelogData changelogData)
    {
        changelogsNotSeen.Remove(changelogData.VersionString);
        RefreshAndSave();
    }

    public bool IsChangelogNeedToBeSeen(ChangelogData changelogData) => IsChangelogNeedToBeSeen(changelogData.VersionString);

    public bool IsChangelogNeedToBeSeen(string changelogKey) => changelogsNotSeen.Contains(changelogKey);

    /// <summary>After an update there are news again.</summary>
    protected override void Choose(string what, string? value)
    {
        if (value == BaseVersioning.GetApplicationVersion()) MarkAllSeen();
    }

    protected override void ClearContent() => changelogsNotSeen.Clear();

    protected override void Load(ChangelogSaveDataSerializable record)
    {
        changelogsNotSeen.UnionWith(record.K ?? []);
        Refresh();
    }

    protected override ChangelogSaveDataSerializable ToSerializableData() => new() { K = [.. changelogsNotSeen] };

    void RefreshAndSave()
    {
        Refresh();
        Save();
    }

    void Refresh() => hasChangelogToSeeProperty.SetValue(changelogsNotSeen.Count > 0);
}

public static class ChangelogSaveExtensions
{
    /// <summary>Marks the news of a version as new in the file of any slot. The live state does not change.</summary>
    public static void ChangelogAddition(this ChangelogSavedDataHolder changelogSavedData, ChangelogDataArrayHolder changelogList, int changelogVersion,
        string saveDirectory)
    {
        if (changelogList.GetChangelogFromVersion(changelogVersion) is not { } news) return;
        var waiting = changelogSavedData.ReadData(saveDirectory)?.K ?? [];
        changelogSavedData.WriteData(saveDirectory, new() { K = [.. waiting.Append(news.VersionString).Distinct()] });
    }
}
