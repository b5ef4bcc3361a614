using Zentoria.Interface.Popups;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Minigames;

/// <summary>Asks before the player leaves a minigame.</summary>
public sealed class ExitMinigamePopupDisplayer : Component
{
    [Authored] MinigameEvents _events = null!;
    [Authored] PopupBlueprint _exitGamePopup = null!;
    [Authored] GameText _description = new();
    [Authored] GameText _yes = new();
    [Authored] GameText _no = new();

    public SceneObject Show() => PopupManager.Instance!.Create(_exitGamePopup)
        .SetConfirmationButtonText(_yes).SetCancelButtonText(_no).SetDescription(_description).SetConfirmAction(_events.LeaveGame).Show();
}
