using Zentoria.Interface.Buttons;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Interface.Popups;

public sealed class OpenBasicInfoPopupButton : BasicButton
{
    [Authored] PopupBlueprint _popup = null!;
    [Authored] GameText _description = new();
    [Authored] GameText? _title = null;
    [Authored] GameText? _okButton = null;

    protected override void ClickAction()
    {
        var builder = PopupManager.Instance!.Create(_popup).SetDescription(_description);
        if (_title is not null) builder.SetTitle(_title);
        if (_okButton is not null) builder.SetConfirmationButtonText(_okButton);
        builder.Show();
    }
}
