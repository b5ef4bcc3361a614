using Zentoria.Toolkit.Options;

namespace Zentoria.Toolkit.Analytics;

public sealed class AnalyticsOptions
{
    static readonly AppLocal<AnalyticsOptions> instance = new(static () => new AnalyticsOptions());

    public static AnalyticsOptions Instance => instance.Value;

    public readonly BoolOption AnalyticsEnabled = new("analyticsEnabled", true);
}
