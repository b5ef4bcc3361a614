namespace Zentoria.World.Puzzles.Clocks;

public static class TimeUtils
{
    public static TimeSpan GetTime(int hours, int minutes, int seconds) => new(hours, minutes, seconds);

    /// <summary>From the digits as they stand on a clock, tens first.</summary>
    public static TimeSpan GetTimeFromHoursMinutesAndSecondsDecimals(int hours_10, int hours_1, int minutes_10, int minutes_1, int seconds_10, int seconds_1) =>
        GetTime(10 * hours_10 + hours_1, 10 * minutes_10 + minutes_1, 10 * seconds_10 + seconds_1);
}
