using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Input.Pointer;

/// <summary>The real mouse goes on working beside a virtual one that moves the system's pointer.</summary>
[Requires(typeof(VirtualMouse))]
public sealed class ForceEnableNativeMouse : Component
{
    VirtualMouse virtualMouseInput = null!;

    protected override void OnCreated()
    {
        virtualMouseInput = Get<VirtualMouse>()!;
        if (virtualMouseInput.CursorMode != VirtualCursorMode.HardwareCursorIfAvailable) Destroy();
    }

    protected override void OnStart()
    {
        if (virtualMouseInput.CursorMode == VirtualCursorMode.HardwareCursorIfAvailable)
            Later.Frames(1, static () => InputUtils.EnableNativeMouse(true)).AddTo(this);
    }
}

/// <summary>The virtual mouse begins in the middle of the screen.</summary>
public sealed class VirtualMousePositionInitializer : Component
{
    bool init;

    protected override void OnEnabled()
    {
        if (!init) Later.Frames(1, CenterMousePosition).AddToEnabled(this);
    }

    public void CenterMousePosition()
    {
        var screen = App.Current.Services.Get<IScreen>().Size;
        InputUtils.GetVirtualMouse()?.MoveTo(new Vector2(screen.Width, screen.Height) * .5f);
        init = true;
    }
}

/// <summary>Applies the player's speeds to the virtual mouse.</summary>
[Requires(typeof(VirtualMouse))]
public sealed class VirtualMouseSpeedModifier : Component
{
    const float quietSec = .2f;

    protected override void OnStart()
    {
        var mouse = Get<VirtualMouse>()!;
        var (cursorSpeed, scrollSpeed) = (mouse.CursorSpeed, mouse.ScrollSpeed);
        var options = VirtualMouseOptions.Instance;
        options.CursorSpeedMultiplier.Property.QuietSeconds(quietSec).Subscribe(x => mouse.CursorSpeed = cursorSpeed * x).AddTo(this);
        options.ScrollSpeedMultiplier.Property.QuietSeconds(quietSec).Subscribe(x => mouse.ScrollSpeed = scrollSpeed * x).AddTo(this);
    }
}

/// <summary>On some platforms the virtual mouse goes where the finger is.</summary>
[Requires(typeof(VirtualMouse))]
public sealed class VirtualMouseTouchSync : Component
{
    [Authored] RuntimePlatform[] _concernedPlatforms = [];

    VirtualMouse virtualMouseInput = null!;

    protected override void OnCreated()
    {
        virtualMouseInput = Get<VirtualMouse>()!;
        if (!_concernedPlatforms.Contains(Utils.RunningPlatform)) DestroyNow();
    }

    protected override void OnFrame()
    {
        if (virtualMouseInput.Device is { Enabled: true } device && TryGetTouchPosition(out var position)) device.MoveTo(position);
    }

    public static bool TryGetTouchPosition(out Vector2 position)
    {
        position = default;
        if (InputSystem.Instance.Touchscreen is not { Enabled: true } screen) return false;
        if (screen.PrimaryTouch.Press.IsPressed) position = screen.PrimaryTouch.Position.Value;
        else if (screen.Touches.Count > 0) position = screen.Touches[0].Position.Value;
        else return false;
        return true;
    }
}
