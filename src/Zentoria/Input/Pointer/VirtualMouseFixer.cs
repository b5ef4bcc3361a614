/*
 * Adapts the VirtualMouse beside it to platform and screen, then watches how it is used. OnCreated
 * sets the cursor mode and speed once, while OnFrame cancels the canvas scale and hands the player
 * to the gamepad scheme when the pointer moved by stick is the latest thing used.
 */
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Input.Schemes;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Input.Pointer;

/// <summary>Makes the virtual mouse as fast on large screens as on small ones, and counts it as play with the gamepad.</summary>
[Requires(typeof(VirtualMouse))]
public sealed class VirtualMouseFixer : Component
{
    static readonly Vector2 ReferenceScreenSize = new(1920, 1080);

    [Authored] bool _allowSpeedFix = true;
    [Authored] PlayerInputVariable _playerInputVariable = null!;
    [Authored] float _gamepadSwitchDeadzone = .1f;

    UICanvas? canvas;
    VirtualMouse virtualMouse = null!;

    static InputSystem Input => InputSystem.Instance;

    protected override void OnCreated()
    {
        canvas = GetInParents<UICanvas>();
        virtualMouse = Get<VirtualMouse>()!;
        FixWebGLCursorMode();
        FixCursorSpeed();
    }

    protected override void OnFrame()
    {
        FixScaleIssue();
        CheckAndSwitchToGamepad();
    }

    public void FixWebGLCursorMode()
    {
        if (Utils.IsWebGL(true)) virtualMouse.CursorMode = VirtualCursorMode.SoftwareCursor;
    }

    public void FixCursorSpeed()
    {
        if (!_allowSpeedFix) return;
        var screen = App.Current.Services.Get<IScreen>().Size;
        // The larger ratio wins: 2560 by 1440 gives 1.333, so a speed of 400 becomes 533 after the
        // cut to an integer. It multiplies the current speed, so a second call would scale it
        // again.
        virtualMouse.CursorSpeed = (int)(virtualMouse.CursorSpeed * Math.Max(screen.Width / ReferenceScreenSize.X, screen.Height / ReferenceScreenSize.Y));
    }

    /// <summary>The drawn pointer keeps its size on every screen.</summary>
    public void FixScaleIssue()
    {
        // The inverse undoes the canvas: at a scale factor of 2, a local scale of 0.5 comes out as
        // 1.
        if (canvas is not null) Transform.LocalScale = new Vector3(1 / canvas.ScaleFactor, 1 / canvas.ScaleFactor, 1);
    }

    public void CheckAndSwitchToGamepad()
    {
        if (_playerInputVariable.Value is not { IsDestroyed: false } player || Input.Gamepad is not { } gamepad || player.IsGamepadCurrentControl()) return;
        // A switcher set to keyboard and mouse is respected, however the pointer is moved.
        if (player.Get<InputSchemeSwitcher>() is { CurrentMode: InputSchemeSwitcher.Mode.KeyboardMouse }) return;
        // The deadzone is a lead in seconds: with 0.1, a pointer moved at 12.05 does not yet beat
        // a key pressed at 12.
        var isNewerThanKeys = LastUse(virtualMouse.Device) - LastUse(Input.Keyboard) > _gamepadSwitchDeadzone;
        if (isNewerThanKeys && IsPointerDrivenByStick()) player.SwitchControlScheme(ControlSchemes.Gamepad, gamepad);
    }

    /// <summary>Who went on to a real mouse or a finger plays with that now.</summary>
    bool IsPointerDrivenByStick() =>
        LastUse(virtualMouse.Device) is > 0 and var moved && moved > LastUse(Input.Mouse) && moved > LastUse(Input.Touchscreen);

    /// <summary>
    /// A missing device counts as never used, so it cannot outrank one that has reported.
    /// </summary>
    static double LastUse(InputDevice? device) => device?.LastUpdateTime ?? 0;
}
