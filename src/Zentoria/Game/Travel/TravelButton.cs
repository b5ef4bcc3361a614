using Zentoria.Interface.Buttons;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Popups;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Vehicles;

namespace Zentoria.Game.Travel;

/// <summary>Asks whether the player wants to go, then leaves every screen and vehicle behind and goes.</summary>
[Requires(typeof(SceneTeleporter))]
public abstract class TravelButton : BasicButton
{
    [Authored] UIScreenStack _screenStack = null!;
    [Authored] PassengerCarrierSavedDataHolder _carrierSavedData = null!;
    [Authored] PopupBlueprint _confirmationPopup = null!;
    [Authored] GameText _confirmationText = new();
    [Authored] GameText _yes = new();
    [Authored] GameText _no = new();
    [Authored] Sprite? _travelIcon = null;

    SceneTeleporter sceneTeleporter = null!;

    protected override void OnCreated() => sceneTeleporter = Get<SceneTeleporter>()!;

    public void Show(bool show) => Object.Active = show;

    /// <summary>Shows the button if there is somewhere to go, and selects it for whoever chose with gamepad or keyboard.</summary>
    protected void Offer(bool isElsewhere)
    {
        Show(isElsewhere);
        if (isElsewhere && UINavigator.Instance is { ElementInUse: not null } navigator)
            navigator.Select(Get<IUINavigationTarget>(), fromNavigation: true, force: false);
    }

    protected void Ask(string destination, Action go) => PopupManager.Instance!.Create(_confirmationPopup)
        .SetDescription(_confirmationText.ToString().Replace("#VALUE", destination))
        .SetConfirmationButtonText(_yes)
        .SetCancelButtonText(_no)
        .SetConfirmAction(go)
        .SetImage(_travelIcon)
        .Show();

    protected void Go((SceneReferenceHolder Scene, int SpawnPoint) destination)
    {
        sceneTeleporter.OverrideScene(destination.Scene, destination.SpawnPoint);
        _screenStack.CloseAll();
        sceneTeleporter.LoadScene();
        _carrierSavedData.Clear();
    }
}
