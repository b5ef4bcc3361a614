namespace Zentoria.Interface.Toggles;

/// <summary>Switches the value of the container above, or its opposite.</summary>
public sealed class ToggleRelatedToBoolReactiveData : ReactiveToggle
{
    [Authored] bool _isOnEqualTrue = false;

    ReactiveBoolDataContainer data = null!;

    protected override ReadOnlyValue<bool> EnableProperty => _isOnEqualTrue ? data.Property : data.Property.Map(static x => !x);

    protected override void SetEnabled(bool isEnabled) => data.SetValue(isEnabled == _isOnEqualTrue);

    protected override void OnCreated()
    {
        data = GetInParents<ReactiveBoolDataContainer>()!;
        base.OnCreated();
    }
}
