using Zentoria.Toolkit.Triggers;

namespace Zentoria.Input.Contexts;

/// <summary>Fires whenever the input type is the wanted one, also when it is so at the start.</summary>
public sealed class InputTypeChangedTrigger : BaseTrigger
{
    [Authored] InputType _inputType = null!;
    [Authored] ReactiveInputTypeVariable _currentInputType = null!;

    protected override void OnStart() => _currentInputType.Property.Where(x => x == _inputType).Subscribe(_ => Trigger()).AddTo(this);
}
