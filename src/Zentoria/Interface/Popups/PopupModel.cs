namespace Zentoria.Interface.Popups;

/// <summary>What a popup says and does. The footer button closes the popup like the confirm button.</summary>
public sealed record PopupModel(
    string Description = "",
    Sprite? Image = null,
    string ConfirmationButtonText = "",
    string CancelButtonText = "",
    Action? ConfirmationAction = null,
    Action? CancelAction = null,
    bool ClosePopupOnConfirmation = true,
    bool ClosePopupOnCancel = true,
    bool HasCancelButton = true,
    bool HasConfirmButton = true,
    bool ClosePopupOnBackground = true,
    string Title = "",
    string FooterButtonText = "",
    Action? FooterAction = null,
    bool HasFooterButton = false);
