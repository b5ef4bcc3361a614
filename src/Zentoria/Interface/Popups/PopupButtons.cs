using Zentoria.Interface.Buttons;
using Zentoria.Interface.Screens;

namespace Zentoria.Interface.Popups;

/// <summary>Runs a callback of the popup it stands in, then closes it.</summary>
public abstract class PopupActionButton : BasicButton
{
    protected abstract Action? ActionOf(PopupModel model);

    protected abstract bool ClosesPopup(PopupModel model);

    protected override void ClickAction()
    {
        var (container, screen) = (GetInParents<PopupModelContainer>()!, this.ClosestScreen());
        // One that is on its way out has its answer.
        if (container.Value is not { } model || !screen.IsInStack.Value) return;
        var timesShown = container.TimesShown;
        ActionOf(model)?.Invoke();
        // The callback may have shown something new, be it in this very popup or above it, such as the error of another try.
        if (ClosesPopup(model) && container.TimesShown == timesShown) screen.CloseAlone();
    }
}

public sealed class ConfirmationActionButton : PopupActionButton
{
    protected override Action? ActionOf(PopupModel model) => model.ConfirmationAction;

    protected override bool ClosesPopup(PopupModel model) => model.ClosePopupOnConfirmation;
}

public sealed class CancelActionButton : PopupActionButton
{
    protected override Action? ActionOf(PopupModel model) => model.CancelAction;

    protected override bool ClosesPopup(PopupModel model) => model.ClosePopupOnCancel;
}

public sealed class FooterActionButton : PopupActionButton
{
    protected override Action? ActionOf(PopupModel model) => model.FooterAction;

    protected override bool ClosesPopup(PopupModel model) => model.ClosePopupOnConfirmation;
}

/// <summary>Closes the popup by a press beside it. No callback runs: the player has answered nothing.</summary>
public sealed class PopupBackgroundActionButton : BasicButton
{
    protected override void ClickAction()
    {
        if (GetInParents<PopupModelContainer>()?.Value is null or { ClosePopupOnBackground: true }) this.ClosestScreen().Close();
    }
}
