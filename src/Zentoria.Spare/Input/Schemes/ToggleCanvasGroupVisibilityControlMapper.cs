using Zentoria.Engine.Canvas;

namespace Zentoria.Input.Schemes;

public sealed class ToggleCanvasGroupVisibilityControlMapper : ToggleControlMapper
{
    CanvasGroup? canvasGroup;

    protected override void OnStart()
    {
        base.OnStart();
        canvasGroup = GetInParents<CanvasGroup>();
    }

    protected override void Switch()
    {
        if (canvasGroup is not null) canvasGroup.Alpha = canvasGroup.Alpha > 0 ? 0 : 1;
    }
}
