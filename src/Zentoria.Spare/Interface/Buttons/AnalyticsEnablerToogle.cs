using Zentoria.Interface.Toggles;
using Zentoria.Toolkit.Analytics;
using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Buttons;

public sealed class AnalyticsEnablerToogle : OptionToggle
{
    protected override BoolOption Option => AnalyticsOptions.Instance.AnalyticsEnabled;
}
