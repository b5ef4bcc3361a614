using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Triggers;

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
