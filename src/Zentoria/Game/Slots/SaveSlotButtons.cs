using Zentoria.Engine.Text;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Models;
using Zentoria.Interface.Popups;
using Zentoria.Save.Manager;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Game.Slots;

/// <summary>A model that stands for a save slot.</summary>
public interface ISaveDirectoryPath
{
    string SaveDirectoryPath { get; }
}

public sealed class LoadSaveFromDirectoryButton : BasicButton
{
    protected override void ClickAction() => SaveManager.Instance!.LoadSaveSlot(this.GetModel<ISaveDirectoryPath>()?.SaveDirectoryPath);
}

/// <summary>Deletes a saved journey, after asking.</summary>
public sealed class DeleteSaveFromDirectoryButton : BasicButton
{
    [Authored] GameText _confirmationText = new();
    [Authored] GameText _yesText = new();
    [Authored] GameText _noText = new();
    [Authored] PopupBlueprint _blueprint = null!;
    [Authored] Sprite? _warning = null;
    [Authored] GameSound? _deleteSound = null;

    protected override void ClickAction()
    {
        if (this.GetModel<ISaveDirectoryPath>() is not { SaveDirectoryPath: var slot }) return;
        PopupManager.Instance!.Create(_blueprint)
            .SetImage(_warning)
            .SetDescription(_confirmationText.ToString().Replace("#VALUE", TextMarkup.Escape(this.GetModel<IName>()?.Name ?? "")))
            .SetConfirmationButtonText(_yesText)
            .SetCancelButtonText(_noText)
            .SetConfirmAction(() => Delete(slot))
            .Show();
    }

    void Delete(string slot)
    {
        SaveManager.Instance!.DeleteSave(slot);
        if (_deleteSound != null) UIButtonSoundPlayer.Instance?.PlaySound(_deleteSound);
    }
}
