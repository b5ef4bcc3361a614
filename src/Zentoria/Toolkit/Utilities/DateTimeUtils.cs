using System.Globalization;

namespace Zentoria.Toolkit.Utilities;

public static class DateTimeExtensions
{
    /// <summary>What a clock beside the player showed at that time (UTC).</summary>
    public static DateTime ToLocalTimeZone(this DateTime dateTime) =>
        TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(dateTime, DateTimeKind.Utc), App.Current.Services.Get<TimeProvider>().LocalTimeZone);

    public static string ToInvariantShortString(this DateTime dateTime) => dateTime.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    /// <summary>Whole seconds since the first of January of the year 1.</summary>
    public static long ToSeconds(this DateTime dateTime) => dateTime.Ticks / TimeSpan.TicksPerSecond;

    public static int ToDays(this DateTime dateTime) => (int)(dateTime.Ticks / TimeSpan.TicksPerDay);

    public static DateTime RoundToDay(this DateTime dateTime) => Cut(dateTime, TimeSpan.TicksPerDay);

    public static DateTime RoundToHour(this DateTime dateTime) => Cut(dateTime, TimeSpan.TicksPerHour);

    public static DateTime RoundToMinutes(this DateTime dateTime) => Cut(dateTime, TimeSpan.TicksPerMinute);

    public static DateTime RoundToSeconds(this DateTime dateTime) => Cut(dateTime, TimeSpan.TicksPerSecond);

    public static bool IsToday(this DateTime dateTime) => dateTime.Date == App.Current.Services.Get<TimeProvider>().GetLocalNow().Date;

    static DateTime Cut(DateTime dateTime, long unit) => new(dateTime.Ticks - dateTime.Ticks % unit);
}

public static class DateTimeUtils
{
    public static DateTime CreateFromSeconds(long seconds) => new(seconds * TimeSpan.TicksPerSecond);

    public static DateTime[] GenerateMonthlyDateArray(DateTime startDate, DateTime endDate) =>
        Steps(new DateTime(startDate.Year, startDate.Month, 1), endDate, static x => x.AddMonths(1));

    public static DateTime[] GenerateWeeklyDateArray(DateTime startDate, DateTime endDate) => GenerateDailyDateArray(startDate, endDate, 7);

    public static DateTime[] GenerateDailyDateArray(DateTime startDate, DateTime endDate, int dayInterval = 1) =>
        Steps(startDate.RoundToDay(), endDate, x => x.AddDays(dayInterval));

    public static DateTime[] GenerateHourlyDateArray(DateTime startDate, DateTime endDate) =>
        Steps(startDate.RoundToHour(), endDate, static x => x.AddHours(1));

    public static DateTime[] GenerateMinutlyDateArray(DateTime startDate, DateTime endDate) =>
        Steps(startDate.RoundToMinutes(), endDate, static x => x.AddMinutes(1));

    public static DateTime[] GenerateSecondlyDateArray(DateTime startDate, DateTime endDate) =>
        Steps(startDate.RoundToSeconds(), endDate, static x => x.AddSeconds(1));

    /// <summary>The last date is the first one at or after the end.</summary>
    static DateTime[] Steps(DateTime first, DateTime end, Func<DateTime, DateTime> next)
    {
        var dates = new List<DateTime> { first };
        while (dates[^1] < end) dates.Add(next(dates[^1]));
        return dates.ToArray();
    }
}

public static class TimeSpanExtensions
{
    /// <summary>1d 0h 5min 3s; leading parts that are nothing stay away.</summary>
    public static string ToTimeString(this TimeSpan timeSpan, CultureInfo cultureInfo)
    {
        var (gap, day) = cultureInfo.TwoLetterISOLanguageName == "fr" ? ("\u00A0", "j") : ("", "d");
        var parts = new List<string>();
        if (timeSpan.Days > 0) parts.Add($"{{0:%d}}{gap}{day}");
        if (timeSpan.TotalHours >= 1) parts.Add($"{{0:%h}}{gap}h");
        if (timeSpan.Minutes > 0 || timeSpan.Hours > 0) parts.Add($"{{0:%m}}{gap}min");
        parts.Add($"{{0:%s}}{gap}s");
        return string.Format(cultureInfo, string.Join(" ", parts), timeSpan);
    }

    public static string ToTimeString(this TimeSpan timeSpan, string cultureName) => timeSpan.ToTimeString(CultureInfo.GetCultureInfo(cultureName));
}
