using Zentoria.Toolkit.Utilities;

namespace Zentoria.Toolkit.Analytics;

/// <summary>Takes away what only a telemetry service would need: this build has none.</summary>
public sealed class TelemetryOnlyObject : PlatformObject
{
    protected override bool GoesAtOnce => true;
    protected override bool IsWanted => false;
}
