using System.Numerics;
using R3;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform.Windowing;
using Zentoria.Engine.Reactive;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Input.Actions;

public enum VirtualCursorMode
{
    /// <summary>The game draws the pointer itself.</summary>
    SoftwareCursor,
    /// <summary>Moves the system's pointer where there is a real mouse, which is then switched off.</summary>
    HardwareCursorIfAvailable,
}

/// <summary>A mouse moved with a stick. Its clicks count like those of a real one.</summary>
public sealed class VirtualMouse : Component
{
    [Authored] VirtualCursorMode _cursorMode;
    [Authored] float _cursorSpeed = 400;
    [Authored] float _scrollSpeed = 45;
    [Authored] InputActionReference? _moveAction;
    [Authored] InputActionReference? _leftButtonAction;
    [Authored] InputActionReference? _rightButtonAction;
    [Authored] InputActionReference? _scrollAction;

    /// <summary>There while the component is enabled.</summary>
    public Mouse? Device { get; private set; }

    public VirtualCursorMode CursorMode
    {
        get => _cursorMode;
        set => _cursorMode = value;
    }

    /// <summary>Pixels a second with the stick fully pushed.</summary>
    public float CursorSpeed
    {
        get => _cursorSpeed;
        set => _cursorSpeed = value;
    }

    /// <summary>Notches of the wheel a second with the stick fully pushed.</summary>
    public float ScrollSpeed
    {
        get => _scrollSpeed;
        set => _scrollSpeed = value;
    }

    protected override void OnEnabled()
    {
        var input = InputSystem.Instance;
        Device ??= new Mouse("VirtualMouse", native: false);
        if (MovesSystemCursor && input.Mouse is { } real)
        {
            Device.MoveTo(real.Position.Value);
            real.Enabled = false;
        }
        input.Add(Device);
        Follow(_leftButtonAction, Device.LeftButton);
        Follow(_rightButtonAction, Device.RightButton);
        _moveAction?.Action?.Enable();
        _scrollAction?.Action?.Enable();
    }

    protected override void OnFrame()
    {
        if (Device is not { Enabled: true } mouse) return;
        var seconds = App.Current.Time.UnscaledDeltaTime;
        if (_scrollAction?.Action is { Value: var turn } && turn != Vector2.Zero) Queue(mouse.Scroll, turn * _scrollSpeed * seconds);
        if (_moveAction?.Action is not { Value: var push } || push == Vector2.Zero) return;

        var screen = App.Current.Services.Get<IScreen>().Size;
        var from = PlaceOf(mouse);
        var position = Vector2.Clamp(from + push * _cursorSpeed * seconds, Vector2.Zero, new Vector2(screen.Width, screen.Height));
        Queue(mouse.Delta, position - from);
        Queue(mouse.Position, position);
        if (MovesSystemCursor) App.Current.Services.Find<ISystemCursor>()?.MoveTo(position);
    }

    protected override void OnDisabled()
    {
        if (Device != null) InputSystem.Instance.Remove(Device);
        if (MovesSystemCursor && InputSystem.Instance.Mouse is { } real) real.Enabled = true;
    }

    bool MovesSystemCursor => _cursorMode == VirtualCursorMode.HardwareCursorIfAvailable;

    /// <summary>Where there is one pointer for both mice, it goes on from where the real one took it.</summary>
    Vector2 PlaceOf(Mouse mouse) =>
        MovesSystemCursor && InputSystem.Instance.Mouse is { Enabled: true } real && real.LastUpdateTime > mouse.LastUpdateTime
            ? real.Position.Value
            : mouse.Position.Value;

    void Follow(InputActionReference? reference, ButtonControl button)
    {
        if (reference?.Action is not { } action) return;
        action.Started.Subscribe(_ => Queue(button, Vector2.UnitX)).AddToEnabled(this);
        action.Canceled.Subscribe(_ => Queue(button, Vector2.Zero)).AddToEnabled(this);
        action.Enable();
    }

    static void Queue(InputControl control, Vector2 value) =>
        InputSystem.Instance.Queue(new PendingInput(control.Device) { Control = control, Value = value });
}
