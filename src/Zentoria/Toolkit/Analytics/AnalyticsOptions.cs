using Zentoria.Toolkit.Options;

namespace Zentoria.Toolkit.Analytics;

public sealed class AnalyticsOptions : AppWide<AnalyticsOptions>
{
    public readonly BoolOption AnalyticsEnabled = new("analyticsEnabled", true);
}
