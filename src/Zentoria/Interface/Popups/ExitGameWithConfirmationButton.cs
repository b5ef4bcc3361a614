using Zentoria.Interface.Buttons;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Popups;

public sealed class ExitGameWithConfirmationButton : BasicButton
{
    [Authored] bool _onlyNotify = false;
    [Authored] PopupBlueprint _exitGamePopup = null!;
    [Authored] GameText _description = new();
    [Authored] GameText _yes = new();
    [Authored] GameText _no = new();

    protected override void ClickAction() => PopupManager.Instance!.Create(_exitGamePopup)
        .SetDescription(_description)
        .SetCancelButtonText(_no)
        .SetConfirmationButtonText(_yes)
        .SetConfirmAction(() => Utils.ExitGame(_onlyNotify))
        .Show();
}
