using Zentoria.Save.Manager;

namespace Zentoria.Save.Player;

/// <summary>A clock that goes on between two visits begins anew with the next journey.</summary>
public sealed class JourneyClockReseter : Component
{
    [Authored] TimeReactiveVariable _time = null!;

    protected override void OnStart() => SaveManager.Instance!.OnDataLoaded.Subscribe(_ => _time.SetValue(TimeSpan.Zero)).AddTo(this);
}
