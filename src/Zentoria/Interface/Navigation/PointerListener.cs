using Zentoria.Engine.Input;
using Zentoria.Input;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.Navigation;

/// <summary>Notices that the player took to a pointer: mouse, virtual mouse or finger.</summary>
public sealed class PointerListener
{
    readonly SerialDisposable updates = new();

    LastPlace pointer;
    LastPlace virtualPointer;

    public Action? OnPrimaryPressed { get; set; }
    public Action<Vector2>? OnPointerMoved { get; set; }
    public Action<Vector2>? OnScroll { get; set; }
    public event Action? OnAnyPointerEvent;
    public Action? OnAnyPointerEventExceptMobileTouch { get; set; }

    static InputSystem Input => InputSystem.Instance;

    public void StartListening()
    {
        if (updates.Disposable is not null) return;
        pointer = default;
        updates.Disposable = Input.AfterUpdate.Subscribe(_ => Poll());
    }

    public void StopListening()
    {
        pointer = default;
        updates.Disposable = null;
    }

    void Poll()
    {
        var isPointerUsed = PollMouse() | PollVirtualMouse();
        var isTouched = PollTouches();
        if (isPointerUsed || isTouched) OnAnyPointerEvent?.Invoke();
        if (isPointerUsed || (isTouched && !Utils.IsMobilePlateform(true))) OnAnyPointerEventExceptMobileTouch?.Invoke();
    }

    bool PollMouse()
    {
        if (Input.Mouse is not { } mouse) return false;
        var isUsed = Follow(ref pointer, mouse.Position.Value);
        if (mouse.LeftButton.WasPressedThisFrame)
        {
            OnPrimaryPressed?.Invoke();
            isUsed = true;
        }
        if (mouse.Scroll.Value == Vector2.Zero) return isUsed;
        OnScroll?.Invoke(mouse.Scroll.Value);
        return true;
    }

    bool PollVirtualMouse() => InputUtils.GetVirtualMouse() is { } mouse && Follow(ref virtualPointer, mouse.Position.Value);

    bool PollTouches()
    {
        if (Input.Touchscreen is not { } screen) return false;
        var isUsed = false;
        for (var i = 0; i < screen.Touches.Count; i++)
        {
            var touch = screen.Touches[i];
            if (touch.Press.WasPressedThisFrame)
            {
                OnPrimaryPressed?.Invoke();
                isUsed = true;
            }
            if (touch.Phase != TouchPhase.Moved || touch.Position.Value.IsSame(touch.StartPosition)) continue;
            OnPointerMoved?.Invoke(touch.Position.Value);
            isUsed = true;
        }
        return isUsed;
    }

    /// <summary>The first place it sees is no movement.</summary>
    bool Follow(ref LastPlace last, Vector2 position)
    {
        if (last.IsKnown && last.Position.IsSame(position)) return false;
        var isMove = last.IsKnown;
        last = new LastPlace(true, position);
        if (isMove) OnPointerMoved?.Invoke(position);
        return isMove;
    }

    readonly record struct LastPlace(bool IsKnown, Vector2 Position);
}
