using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Buttons;

public sealed class CloseWidgetButton : BasicButton
{
    [Authored] SceneObject _objectToClose = null!;

    protected override void ClickAction() => _objectToClose.Active = false;
}

public sealed class DisableCanvasParentButton : BasicButton
{
    UICanvas canvas = null!;

    protected override void OnCreated() => canvas = GetInParents<UICanvas>()!;

    protected override void ClickAction() => canvas.Object.Active = false;
}
