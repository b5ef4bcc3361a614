namespace Zentoria.Toolkit.Analytics;

/// <summary>Tells when the telemetry service beside it is ready. This build has none, so it never is.</summary>
public sealed class TelemetryInitializer : Component
{
    public bool IsInitialized => false;

    public Observable<Unit> OnInitDone { get; } = Observable.Never<Unit>();
}
