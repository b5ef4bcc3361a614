using Zentoria.Interface.Colours;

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

[Requires(typeof(ReactiveSelectableButton))]
[Requires(typeof(GameColorApplier))]
public sealed class SelectableButtonSelectedStyleView : Component
{
    [Authored] GameColor _selectedButtonColor = null!;
    [Authored] GameColor _selectedButtonContentColor = null!;
    [Authored] GameColorApplier[] _buttonContentGameColorAppliers = [];

    protected override void OnStart()
    {
        var button = Get<GameColorApplier>()!;
        Get<ReactiveSelectableButton>()!.IsSelected.Subscribe(isSelected =>
        {
            Paint(button, isSelected, _selectedButtonColor);
            foreach (var content in _buttonContentGameColorAppliers) Paint(content, isSelected, _selectedButtonContentColor);
        }).AddTo(this);
    }

    static void Paint(GameColorApplier applier, bool isSelected, GameColor selectedColor)
    {
        if (isSelected) applier.OverrideColor(selectedColor);
        else applier.ApplyDefaultColor();
    }
}
