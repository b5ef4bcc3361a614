using Zentoria.Save.Manager;
using Zentoria.Toolkit.Variables;

namespace Zentoria.Save.Player;

/// <summary>A clock that keeps its time in one journey begins anew in the next.</summary>
public sealed class ClockForgetter : Component
{
    [Authored] TimeReactiveVariable _time = null!;

    protected override void OnCreated() => SaveManager.Instance!.OnSlotClosed.Subscribe(_ => _time.SetValue(TimeSpan.Zero)).AddTo(this);
}
