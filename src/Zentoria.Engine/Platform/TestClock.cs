namespace Zentoria.Engine.Platform;

/// <summary>A clock on the wall that stands still until it is set. The real one is <see cref="TimeProvider.System"/>.</summary>
public sealed class TestClock : TimeProvider
{
    public DateTimeOffset Now { get; set; } = new(2024, 5, 5, 10, 20, 30, TimeSpan.Zero);
    public TimeZoneInfo TimeZone { get; set; } = TimeZoneInfo.Utc;

    public override TimeZoneInfo LocalTimeZone => TimeZone;
    public override DateTimeOffset GetUtcNow() => Now.ToUniversalTime();
}
