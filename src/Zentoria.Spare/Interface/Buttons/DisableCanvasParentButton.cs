using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Buttons;

public sealed class DisableCanvasParentButton : BasicButton
{
    UICanvas canvas = null!;

    protected override void OnCreated() => canvas = GetInParents<UICanvas>()!;

    protected override void ClickAction() => canvas.Object.Active = false;
}
