/*
 * Counts seconds per calendar day in a dictionary keyed by the day as text, and saves it as a list
 * of pairs. Play time is added under today's key, taken from the local date of the TimeProvider
 * service. Runs derives the streaks from the keys alone, so a day counts as soon as it has an
 * entry, whatever its seconds.
 */
using System.Globalization;
using Zentoria.Save.Holders;

namespace Zentoria.Save.Player;

public sealed class SerializableDailyPlaySessionSavedData
{
    public SerializableSessionData[]? D;
}

public sealed class SerializableSessionData
{
    public string? D;
    public long S;
}

/// <summary>The seconds played on each day of the calendar, and the runs of days without a break.</summary>
public sealed class DailyPlaySessionsSavedDataHolder : JsonBasedSaveData<SerializableDailyPlaySessionSavedData>
{
    const string dayFormat = "yyyyMMdd";
    const long secondsOfAppendedDay = 1000;

    readonly Dictionary<string, long> dailySessions = [];

    static DateTime Today => App.Current.Services.Get<TimeProvider>().GetLocalNow().Date;

    public static string GetCurrentDay() => ToKey(Today);

    public static bool IsDay(string text) => DateTime.TryParseExact(text, dayFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out _);

    public void IncrementGameDuration(long seconds, bool save)
    {
        var today = GetCurrentDay();
        dailySessions[today] = dailySessions.GetValueOrDefault(today) + seconds;
        if (save) Save();
    }

    /// <summary>Fills the days from this one to today that have no entry.</summary>
    public void AppendFromDate(string day, bool save)
    {
        // Both ends are included, and TryAdd leaves the seconds of a day that already has an
        // entry. A day after today adds nothing; text that is not a day throws.
        for (var date = ToDate(day); date <= Today; date = date.AddDays(1)) dailySessions.TryAdd(ToKey(date), secondsOfAppendedDay);
        if (save) Save();
    }

    /// <summary>The run that ends with the last day played; it need not be today.</summary>
    public int GetCurrentConsecutiveDaysPlayed() => Runs().LastOrDefault(1);

    /// <summary>
    /// With no entries at all the answer is 1, not 0, as for the current run.
    /// </summary>
    public int GetMaxConsecutiveDaysPlayed() => Runs().DefaultIfEmpty(1).Max();

    protected override void ClearContent() => dailySessions.Clear();

    protected override void Load(SerializableDailyPlaySessionSavedData record)
    {
        // Keys that are not days must stay out, because Runs parses each key and would throw on
        // them. If a day occurs twice, the later entry wins.
        foreach (var session in record.D ?? [])
            if (session is { D: { } day } && IsDay(day)) dailySessions[day] = session.S;
    }

    protected override SerializableDailyPlaySessionSavedData ToSerializableData() =>
        new() { D = [.. dailySessions.Select(static x => new SerializableSessionData { D = x.Key, S = x.Value })] };

    /// <summary>The lengths of all runs of days, oldest first.</summary>
    IEnumerable<int> Runs()
    {
        var (length, last) = (0, default(DateTime));
        foreach (var day in dailySessions.Keys.Select(ToDate).Order())
        {
            // A gap closes the run: entries for the 1st, 2nd and 4th of a month yield 2 here and
            // then 1 after the loop.
            if (length > 0 && day != last.AddDays(1))
            {
                yield return length;
                length = 0;
            }
            length++;
            last = day;
        }
        if (length > 0) yield return length;
    }

    static string ToKey(DateTime date) => date.ToString(dayFormat, CultureInfo.InvariantCulture);

    static DateTime ToDate(string day) => DateTime.ParseExact(day, dayFormat, CultureInfo.InvariantCulture);
}
