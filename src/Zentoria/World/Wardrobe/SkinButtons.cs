using Zentoria.Engine.Canvas.Events;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Screens;
using Zentoria.World.Skins;

namespace Zentoria.World.Wardrobe;

public sealed class OpenSkinElementWindowButton : BasicButton
{
    [Authored] UIScreen _skinSelectionPanel = null!;

    protected override void ClickAction()
    {
        GetInParents<SkinSelectionDataContainer>()!.OpenSkinSelection(GetInParents<SkinSelectionElementDataContainer>()!);
        _skinSelectionPanel.OpenWithReplace();
    }
}

/// <summary>Opens the colour picker for its tab; pressed again, it closes it.</summary>
public sealed class SkinElementColorPickerButton : BasicButton
{
    [Authored] UIScreen _colorPickingPanel = null!;

    protected override void ClickAction()
    {
        var wardrobe = GetInParents<SkinSelectionDataContainer>()!;
        var tab = GetInParents<SkinSelectionElementDataContainer>()!;
        if (wardrobe.IsColorPickerActive && wardrobe.CurrentElement.Value == tab)
        {
            _colorPickingPanel.Close();
            return;
        }
        _colorPickingPanel.OpenWithReplace();
        wardrobe.OpenColorPickerWindow(tab);
    }
}

public sealed class SkinElementSelectionButton : BasicButton
{
    protected override void ClickAction()
    {
        if (GetInParents<SkinElementDataContainer>()!.Value is { } element) GetInParents<SkinSelectionDataContainer>()!.SetSkin(element);
    }
}

public sealed class SkinRandomButton : BasicButton, IQuickClickHandler
{
    [Authored] SkinSavedDataHolder _skinSavedData = null!;
    [Authored] bool _save = false;

    protected override void ClickAction() => _skinSavedData.SetRandomSkin(_save);
}

/// <summary>Gives back the look with which the wardrobe was opened.</summary>
public sealed class SkinSelectionResetButton : BasicButton
{
    [Authored] SkinSavedDataHolder _skinSavedData = null!;

    CharacterSkin previousSkin = new();

    protected override void OnEnabled() => previousSkin = _skinSavedData.Skin.Clone();

    protected override void ClickAction() => _skinSavedData.SetSkin(previousSkin, save: true);
}

public sealed class SkinSelectionRollbackButton : BasicButton, IQuickClickHandler
{
    [Authored] SkinSelectionHistoryHandler _history = null!;
    [Authored] bool _save = false;

    protected override void OnEnabled() => _history.HistoryCountProperty.Subscribe(count => Enable(count > 1)).AddToEnabled(this);

    protected override void ClickAction() => _history.RollbackToPreviousState(_save);
}
