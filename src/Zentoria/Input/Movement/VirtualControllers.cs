using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Events;

namespace Zentoria.Input.Movement;

/// <summary>
/// A control drawn over the world that steers with a finger or a mouse. Right after a tap on what lay there before, such as the end of a
/// talk, it hears neither press nor release, only how it is dragged.
/// </summary>
public interface IVirtualController
{
    /// <summary>While it is touched.</summary>
    ReadOnlyValue<bool> IsActive { get; }
}

/// <summary>Four arrows around a middle in which nothing happens.</summary>
public sealed class CrossVirtualController : Component, IVirtualController, IDragHandler, IEndDragHandler, IPointerDownHandler, IPointerUpHandler
{
    [Authored] float _dragOffsetPrc = .1f;
    [Authored] RectTransform _touchContainer = null!;
    [Authored] Vector2ReactiveVariable _direction = null!;

    readonly ObservableValue<bool> isInInteraction = new();

    public ReadOnlyValue<bool> IsActive => isInInteraction;

    protected override void OnCreated() => ReturnToDefaultPosition(forceNotify: false);

    protected override void OnDisabled() => ReturnToDefaultPosition(forceNotify: true);

    protected override void OnDestroyed() => ReturnToDefaultPosition(forceNotify: true);

    public void OnPointerDown(PointerEvent e) => OnDrag(e);

    public void OnDrag(PointerEvent e)
    {
        SetDirectionValue(RestrainToAllowedDirections((_touchContainer.FromScreen(e.Position) - _touchContainer.Rect.Center) / _touchContainer.Size),
            forceNotify: false);
        isInInteraction.SetValue(true);
    }

    public void OnPointerUp(PointerEvent e) => ReturnToDefaultPosition(forceNotify: false);

    public void OnEndDrag(PointerEvent e) => ReturnToDefaultPosition(forceNotify: false);

    /// <param name="vector">From the middle, as a part of the whole size.</param>
    public Vector2 RestrainToAllowedDirections(Vector2 vector) =>
        new(RestrainAxisValueToFourDirection(vector.X, vector.Y), RestrainAxisValueToFourDirection(vector.Y, vector.X));

    public void ReturnToDefaultPosition(bool forceNotify)
    {
        SetDirectionValue(Vector2.Zero, forceNotify);
        isInInteraction.SetValue(false);
    }

    public void SetDirectionValue(Vector2 vector, bool forceNotify) => _direction.SetValue(vector, forceNotify);

    float RestrainAxisValueToFourDirection(float value, float other) =>
        MathF.Abs(value) > _dragOffsetPrc && MathF.Abs(value) > MathF.Abs(other) ? MathF.Sign(value) : 0;
}

/// <summary>Comes to the finger, and steers by where the finger goes from there.</summary>
public sealed class JoystickVirtualController : Component, IVirtualController, IDragHandler, IEndDragHandler, IPointerDownHandler, IPointerUpHandler
{
    [Authored] RectTransform _joystick = null!;
    [Authored] Vector2ReactiveVariable _direction = null!;

    readonly ObservableValue<bool> isInInteraction = new();

    /// <summary>Where it was before the finger came. The place follows the hand that the player writes with.</summary>
    Vector3? defaultPosition;
    Vector2 touchInitPosition;

    public ReadOnlyValue<bool> IsActive => isInInteraction;

    protected override void OnStart() => ReturnToDefaultPosition(forceNotify: false);

    protected override void OnDisabled() => ReturnToDefaultPosition(forceNotify: true);

    public void OnPointerDown(PointerEvent e)
    {
        isInInteraction.SetValue(true);
        SetDirectionValue(Vector2.Zero, forceNotify: false);
        touchInitPosition = e.PressPosition;
        defaultPosition ??= _joystick.LocalPosition;
        _joystick.LocalPosition = new Vector3(Object.Rect().FromScreen(touchInitPosition) - _joystick.Rect.Center, 0);
    }

    public void OnDrag(PointerEvent e)
    {
        if (!isInInteraction.Value) OnPointerDown(e);
        var delta = e.Position - touchInitPosition;
        if (delta != Vector2.Zero) SetDirectionValue(RestrainToAllowedDirections(delta), forceNotify: false);
    }

    public void OnPointerUp(PointerEvent e) => ReturnToDefaultPosition(forceNotify: false);

    public void OnEndDrag(PointerEvent e) => ReturnToDefaultPosition(forceNotify: false);

    public void ReturnToDefaultPosition(bool forceNotify)
    {
        SetDirectionValue(Vector2.Zero, forceNotify);
        isInInteraction.SetValue(false);
        if (defaultPosition is { } place) _joystick.LocalPosition = place;
        defaultPosition = null;
    }

    public void SetDirectionValue(Vector2 vector, bool forceNotify) => _direction.SetValue(vector, forceNotify);

    public static Vector2 RestrainToAllowedDirections(Vector2 vector) =>
        new(RestrainAxisValueToFourDirection(vector.X, vector.Y), RestrainAxisValueToFourDirection(vector.Y, vector.X));

    static float RestrainAxisValueToFourDirection(float value, float other) => MathF.Abs(value) > MathF.Abs(other) ? MathF.Sign(value) : 0;
}
