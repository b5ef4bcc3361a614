using Zentoria.Interface.Colours;

namespace Zentoria.Interface.Buttons;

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
