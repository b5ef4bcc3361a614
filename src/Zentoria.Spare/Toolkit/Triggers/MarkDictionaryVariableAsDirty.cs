using Zentoria.Toolkit.Tables;

namespace Zentoria.Toolkit.Triggers;

public sealed class MarkDictionaryVariableAsDirty : TriggerableAction
{
    [Authored] DictionaryDataVariable _variable = null!;

    public override void Trigger(SceneObject? source) => _variable.MarkAsDirty();
}
