namespace Zentoria.Interface.Buttons;

public sealed class CloseWidgetButton : BasicButton
{
    [Authored] SceneObject _objectToClose = null!;

    protected override void ClickAction() => _objectToClose.Active = false;
}
