using Zentoria.Engine.Canvas;
using Zentoria.Toolkit.Utilities;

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

public sealed class ExitGameButton : BasicButton
{
    [Authored] bool _onlyNotify = false;

    protected override void ClickAction() => Utils.ExitGame(_onlyNotify);
}
