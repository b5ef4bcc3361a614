using Zentoria.Interface.Buttons;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Triggers;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Popups;

/// <summary>Tells the player something; both buttons only close it.</summary>
public sealed class PopupDisplayerTriggerable : TriggerableAction
{
    [Authored] PopupBlueprint _popup = null!;
    [Authored] Optional<GameText> _description = default;
    [Authored] Optional<GameText> _title = default;
    [Authored] Optional<GameText> _confirmButtonText = default;
    [Authored] Optional<GameText> _cancelButtonText = default;
    [Authored] Optional<Sprite> _image = default;

    public override void Trigger(SceneObject? source) => ShowPopup();

    public void ShowPopup()
    {
        if (PopupManager.Instance is not { } manager) return;
        var builder = manager.Create(_popup)
            .SetHasConfirmButton(_confirmButtonText.Enabled)
            .SetHasCancelButton(_cancelButtonText.Enabled);
        if (_description.TryGet(out var description)) builder.SetDescription(description);
        if (_title.TryGet(out var title)) builder.SetTitle(title);
        if (_image.TryGet(out var image)) builder.SetImage(image);
        if (_confirmButtonText.TryGet(out var confirm)) builder.SetConfirmationButtonText(confirm);
        if (_cancelButtonText.TryGet(out var cancel)) builder.SetCancelButtonText(cancel);
        builder.Show();
    }
}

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
