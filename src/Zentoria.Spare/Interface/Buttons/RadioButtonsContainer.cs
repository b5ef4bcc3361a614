namespace Zentoria.Interface.Buttons;

/// <summary>Of the selectable buttons beneath it at most one is chosen.</summary>
public sealed class RadioButtonsContainer : Component
{
    List<ReactiveSelectableButton> elements = [];

    protected override void OnCreated()
    {
        elements = Object.GetAllInChildren<ReactiveSelectableButton>(includeInactive: true);
        foreach (var element in elements)
            element.IsSelected.Where(static isSelected => isSelected).Subscribe(_ => OnElementSelected(element)).AddTo(this);
    }

    void OnElementSelected(ReactiveSelectableButton chosen)
    {
        foreach (var element in elements)
            if (element != chosen) element.Select(false, forceNotify: false);
    }
}
