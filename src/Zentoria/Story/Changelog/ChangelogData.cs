using System.Globalization;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Changelog;

/// <summary>What one version of the game brought.</summary>
public sealed class ChangelogData : DataAsset, IKey
{
    [Authored] string _version = "";
    [Authored] GameText _gameText = new();
    /// <summary>Left out of what the player reads.</summary>
    [Authored] bool _hide = false;
    [Authored] int _day = 1;
    [Authored] int _month = 1;
    [Authored] int _year = 1;

    public string Key => _version;
    public string VersionString => _version;
    public string ContentText => _gameText.ToString();
    public bool Hide => _hide;

    /// <summary>The first of days for one that the calendar does not have.</summary>
    public DateTime GetDate()
    {
        if (DateTime.TryParseExact($"{_year:D4}-{_month:D2}-{_day:D2}", "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date))
            return date;
        Log.Warning($"The news of version {_version} have no date: there is no day {_day}.{_month}.{_year}.");
        return DateTime.MinValue;
    }

    /// <summary>The version without its dots; -1 for a text that is none.</summary>
    public int GetIntVersion() =>
        int.TryParse(_version.Replace(".", ""), NumberStyles.Integer, CultureInfo.InvariantCulture, out var version) ? version : -1;
}

public sealed class ChangelogDataArrayHolder : StaticDataHolder<ChangelogData[]>
{
    public ChangelogData? GetNewest() => NewestFirst().FirstOrDefault();

    public IEnumerable<ChangelogData> NewestFirst() => Value.OrderByDescending(static x => x.GetDate());

    public ChangelogData? GetChangelogFromVersion(int version) => Array.Find(Value, x => x.GetIntVersion() == version);
}
