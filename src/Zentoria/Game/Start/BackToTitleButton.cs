using Zentoria.Interface.Buttons;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Popups;
using Zentoria.Interface.SceneLoading;
using Zentoria.Save.Manager;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Game.Start;

/// <summary>Ends the journey for now; it is saved already.</summary>
public sealed class BackToTitleButton : BasicButton
{
    [Authored] PopupBlueprint _blueprint = null!;
    [Authored] SceneReference _scene = null!;
    [Authored] GameText _question = new();

    protected override void ClickAction() => PopupManager.Instance!.Create(_blueprint)
        .SetDescription(_question)
        .SetConfirmationButtonText(new LocalizedString("Basic/Yes"))
        .SetCancelButtonText(new LocalizedString("Basic/Cancel"))
        .SetConfirmAction(GoToTitle)
        .Show();

    void GoToTitle()
    {
        if (SceneLoader.Instance is not { IsBusy: false } loader) return;
        SaveManager.Instance!.CloseSlot();
        loader.LoadScene(_scene.Path, LoadingType.Fading, SceneLoadMode.Single, transitionIn: false, transitionOut: false);
    }
}
