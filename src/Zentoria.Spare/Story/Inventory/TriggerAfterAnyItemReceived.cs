using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Inventory;

public sealed class TriggerAfterAnyItemReceived : BaseTrigger
{
    [Authored] InventorySaveDataHolder _saveData = null!;

    protected override void OnStart() => _saveData.OnItemyAdded.Subscribe(_ => Trigger(Object)).AddTo(this);
}
