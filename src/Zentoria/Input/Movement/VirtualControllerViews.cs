/*
 * Mirrors the movement direction and the chosen on-screen control on the canvas. DirectionView
 * feeds Show from the move action while enabled, and its two subclasses feed it from a direction
 * variable as well, so the source that reported last decides what is drawn. The remaining
 * components switch between the controls by option and fade one that is not in use.
 */
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input.Actions;

namespace Zentoria.Input.Movement;

/// <summary>Shows where the player steers, by the control itself or by keys and sticks.</summary>
public abstract class DirectionView : Component
{
    [Authored] InputActionReference? _moveAction = null;

    protected override void OnEnabled()
    {
        // The action is optional; without it only the subclass's variable drives the view.
        if (_moveAction?.Action is not { } move) return;
        move.Performed.Subscribe(x => Show(x.Value)).AddToEnabled(this);
        // A cancelled action counts as zero, which centres the knob and puts out the arrows.
        move.Canceled.Subscribe(_ => Show(Vector2.Zero)).AddToEnabled(this);
    }

    protected abstract void Show(Vector2 direction);
}

/// <summary>The knob of the joystick.</summary>
public sealed class JoystickView : DirectionView
{
    [Authored] int _maxDistanceFromCenterInPx = 100;
    [Authored] Vector2ReactiveVariable _direction = null!;

    protected override void OnStart() => _direction.Property.Changes.Subscribe(Show).AddTo(this);

    /// <summary>
    /// The direction is a factor, not a target: (1, 0) with 100 puts the knob 100 to the right, and
    /// a vector longer than 1 would carry it further.
    /// </summary>
    protected override void Show(Vector2 direction) => ((RectTransform)Transform).AnchoredPosition = direction * _maxDistanceFromCenterInPx;
}

/// <summary>Lights the arrows of the cross.</summary>
public sealed class CrossControllerDirectionFeedbackView : DirectionView
{
    [Authored] Vector2ReactiveVariable _movementDirection = null!;
    [Authored] SceneObject _left = null!;
    [Authored] SceneObject _right = null!;
    [Authored] SceneObject _up = null!;
    [Authored] SceneObject _down = null!;

    protected override void OnStart() => _movementDirection.Property.Subscribe(Show).AddTo(this);

    protected override void Show(Vector2 direction)
    {
        // Each arrow is tested by itself, so (0.7, 0.7) from a stick lights right and up together.
        _left.Active = AxialDirection.Left.HasSameDirection(direction);
        _right.Active = AxialDirection.Right.HasSameDirection(direction);
        _up.Active = AxialDirection.Up.HasSameDirection(direction);
        _down.Active = AxialDirection.Down.HasSameDirection(direction);
    }
}

/// <summary>Shows the control that the player chose, or none.</summary>
public sealed class PhoneControllerModeEnablerView : Component
{
    [Authored] SceneObject _virtualJoystick = null!;
    [Authored] SceneObject _crossDirectionalPad = null!;

    protected override void OnCreated() => VirtualControllerOption.Instance.ControllerMode.Property.Subscribe(Show).AddTo(this);

    void Show(int mode)
    {
        // None equals neither value, so both controls are hidden.
        _virtualJoystick.Active = mode == VirtualControllerOption.Joystick;
        _crossDirectionalPad.Active = mode == VirtualControllerOption.Cross;
    }
}

/// <summary>A control that nobody touches lets the world shine through.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class VirtualControllerView : Component
{
    [Authored] float _defaultAlpha = .5f;

    protected override void OnStart()
    {
        var group = Get<CanvasGroup>()!;
        // Some parent must carry an IVirtualController; without one this throws.
        GetInParents<IVirtualController>()!.IsActive.Subscribe(x => group.Alpha = x ? 1 : _defaultAlpha).AddTo(this);
    }
}
