/*
 * Draws a picture at the position of the VirtualMouse found among its parents. OnCreated gathers
 * the components, OnStart ties the scale to the cursor size option, and OnEnabled swaps sprites on
 * the click action. OnLateFrame decides anew each frame whether the picture is drawn, and moves it
 * only then.
 */
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input.Actions;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Input.Pointer;

/// <summary>Draws the virtual mouse where no system's pointer shows it.</summary>
[Requires(typeof(Image))]
[Requires(typeof(CanvasGroup))]
public sealed class VirtualMouseCursorView : Component
{
    [Authored] Sprite _cursorSprite = null!;
    [Authored] Sprite? _cursorClickedSprite = null;
    [Authored] InputActionReference? _clickAction = null;

    Image image = null!;
    VirtualMouse virtualMouseInput = null!;
    CanvasGroup canvasGroup = null!;
    Vector3 baseScale;

    protected override void OnCreated()
    {
        image = Get<Image>()!;
        canvasGroup = Get<CanvasGroup>()!;
        virtualMouseInput = GetInParents<VirtualMouse>()!;
        // Kept so that each size applies to the authored scale and not to the last result: from 1,
        // sizes 2 and then 3 give 3, not 6.
        baseScale = Transform.LocalScale;
    }

    protected override void OnStart() => VirtualMouseOptions.Instance.CursorScaleSize.Property
        .Subscribe(size => Transform.LocalScale = baseScale * new Vector3(size, size, 1)).AddTo(this);

    protected override void OnEnabled()
    {
        SetCursor(_cursorSprite);
        if (_cursorClickedSprite is null || _clickAction?.Action is not { } click) return;
        click.Enable();
        click.Started.Subscribe(_ => SetCursor(_cursorClickedSprite)).AddToEnabled(this);
        click.Performed.Subscribe(_ => SetCursor(_cursorSprite)).AddToEnabled(this);
    }

    protected override void OnLateFrame()
    {
        // Alpha hides the picture but leaves this component enabled, so the check can show it
        // again.
        canvasGroup.Alpha = IsDrawn() ? 1 : 0;
        if (virtualMouseInput.Device is { } device && canvasGroup.Alpha > 0) Transform.Position = new Vector3(device.Position.Value, 0);
    }

    public void SetCursor(Sprite sprite) => image.Sprite = sprite;

    bool IsDrawn()
    {
        if (virtualMouseInput.Device is not { Enabled: true }) return false;
        // A mobile device with neither gamepad nor real mouse is played by touch, so no pointer is
        // drawn.
        if (Utils.IsMobilePlateform(true) && !InputUtils.IsGamepadEnabled() && !InputUtils.IsNativeMouseEnabled()) return false;
        // In other modes an enabled real mouse means the system's pointer is there to be seen, and
        // a second one is left out.
        return virtualMouseInput.CursorMode == VirtualCursorMode.SoftwareCursor || !InputUtils.IsNativeMouseEnabled();
    }
}
