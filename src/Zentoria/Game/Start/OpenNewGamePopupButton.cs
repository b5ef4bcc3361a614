using Zentoria.Interface.Buttons;
using Zentoria.Interface.Popups;
using Zentoria.Save.Manager;

namespace Zentoria.Game.Start;

public sealed class OpenNewGamePopupButton : BasicButton
{
    [Authored] PopupBlueprint _blueprint = null!;
    [Authored] IntDataHolder _maxSaveSlots = null!;
    [Authored] Sprite? _warningImage = null;

    protected override void ClickAction()
    {
        if (SaveManager.Instance!.GetSaveSlotNumber() < _maxSaveSlots.Value) NewGamePopup.Show(_blueprint);
        else NewGamePopup.ShowLimitSaveSlotReachedPopup(_blueprint, _maxSaveSlots.Value, _warningImage);
    }
}
