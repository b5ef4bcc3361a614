using Zentoria.Engine.Platform;
using Zentoria.Toolkit.Options;

namespace Zentoria.Toolkit.Triggers;

/// <summary>Fires once when the battery runs low, if the player wants to be warned.</summary>
public sealed class LowBatteryTrigger : BaseTrigger
{
    const double secondsBetweenLooks = 10;

    [Authored] float _threshold = 0.1f;

    bool alreadyTriggered;

    protected override void OnEnabled() => Later.Repeat(0, secondsBetweenLooks, Check).AddToEnabled(this);

    void Check()
    {
        if (alreadyTriggered || !BatteryOptions.Instance.LowBatteryWarning.Value) return;
        var level = App.Current.Services.Get<ISystemInfo>().BatteryLevel;
        if (level <= 0 || level > _threshold) return;
        alreadyTriggered = true;
        Trigger();
    }
}
