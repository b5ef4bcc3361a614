using Zentoria.Engine.Input;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Input.Schemes;

/// <summary>Fires when a gamepad loses its connection, or when one is back. By its cable, the same one may come back as another.</summary>
public sealed class TriggerOnGamepadUnpluged : BaseTrigger
{
    [Authored] bool _triggerOnUnpluged = true;
    /// <summary>A gamepad that nobody plays with may switch itself off.</summary>
    [Authored] PlayerInputVariable? _onlyInUseBy = null;

    protected override void OnEnabled() => InputSystem.Instance.DeviceChanged.Where(IsAwaited).Subscribe(_ => Trigger()).AddToEnabled(this);

    bool IsAwaited(DeviceChange change) =>
        change.Device is Gamepad && (_onlyInUseBy is null || _onlyInUseBy.Value.IsGamepadCurrentControl())
            && change.Kind == (_triggerOnUnpluged ? DeviceChangeKind.Disconnected : DeviceChangeKind.Added);
}
