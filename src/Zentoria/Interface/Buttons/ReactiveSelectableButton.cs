namespace Zentoria.Interface.Buttons;

/// <summary>A button that is chosen or not.</summary>
public sealed class ReactiveSelectableButton : BasicButton
{
    readonly ObservableValue<bool> isSelected = new();

    public ReadOnlyValue<bool> IsSelected => isSelected;

    public void Select(bool select, bool forceNotify) => isSelected.SetValue(select, forceNotify);

    public void Toggle() => Select(!isSelected.Value, forceNotify: false);

    protected override void ClickAction() => Toggle();
}
