using Zentoria.Save.Manager;

namespace Zentoria.Game.Slots;

/// <summary>Shows some objects once there are saved journeys, others until then.</summary>
public sealed class SaveSlotsRelatedSwitcher : Component
{
    [Authored] SceneObject[] _withSlots = [];
    [Authored] SceneObject[] _withoutSlots = [];

    protected override void OnCreated() => Refresh();

    protected override void OnEnabled() => SaveManager.Instance!.OnSaveDeleted.Subscribe(_ => Refresh()).AddToEnabled(this);

    void Refresh()
    {
        var hasSlots = SaveManager.Instance!.GetSaveSlotNumber() > 0;
        foreach (var one in _withSlots) one.Active = hasSlots;
        foreach (var one in _withoutSlots) one.Active = !hasSlots;
    }
}
