namespace Zentoria.Interface.Buttons;

public sealed class BoolDataSetterButton : BasicButton
{
    [Authored] bool _value = false;

    ReactiveBoolDataContainer data = null!;

    protected override void OnCreated() => data = GetInParents<ReactiveBoolDataContainer>()!;

    protected override void ClickAction() => data.SetValue(_value);
}
