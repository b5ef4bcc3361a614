using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input;

namespace Zentoria.Interface.Navigation;

[Requires(typeof(Button))]
public sealed class ButtonUINavigationTarget : BaseUINavigationTarget
{
    Button? button;

    Button Button => button ??= Get<Button>()!;

    protected override Selectable GetSelectable() => Button;

    protected override Observable<Unit> SelectableActionObservable() => Button.Chosen;
}

[Requires(typeof(DropDown))]
public sealed class DropdownUINavigationTarget : BaseUINavigationTarget
{
    DropDown? dropdown;

    protected override Selectable GetSelectable() => dropdown ??= Get<DropDown>()!;

    protected override Observable<Unit> SelectableActionObservable() => PointerClicks.Of(Object).AsUnitObservable();
}

[Requires(typeof(Toggle))]
public sealed class ToggleUINavigationTarget : BaseUINavigationTarget
{
    Toggle? toggle;

    public bool IsOn => toggle is { IsOn: true };

    protected override Selectable GetSelectable() => toggle ??= Get<Toggle>()!;

    protected override Observable<Unit> SelectableActionObservable() => PointerClicks.Of(Object).AsUnitObservable();
}

[Requires(typeof(InputField))]
public sealed class InputFieldUINavigationTarget : BaseUINavigationTarget
{
    InputField? inputField;

    InputField Field => inputField ??= Get<InputField>()!;

    protected override Selectable GetSelectable() => Field;

    protected override Observable<Unit> SelectableActionObservable() =>
        Field.Submitted.AsUnitObservable().Merge(PointerClicks.Of(Object).AsUnitObservable());

    /// <summary>While the player types, the arrow keys that move the caret do not lead out of the field.</summary>
    public override bool HasNavigationOverrideAction(Vector2 direction)
    {
        if (!Field.IsFocused || InputSystem.Instance.Keyboard is not { } keyboard) return false;
        return direction.ToUnit().IsHorizontal()
            ? keyboard[Key.LeftArrow].IsPressed || keyboard[Key.RightArrow].IsPressed
            : Field.Wraps && (keyboard[Key.UpArrow].IsPressed || keyboard[Key.DownArrow].IsPressed);
    }
}

/// <summary>Moves along the slider change its value.</summary>
[Requires(typeof(Slider))]
public sealed class SliderUINavigationTarget : BaseUINavigationTarget, IPointerDownHandler
{
    readonly Subject<Unit> onPointerDown = new();

    [Authored] float _stepValuePerAction = .05f;
    [Authored] bool _isVertical = false;

    Slider? slider;

    Slider Slider => slider ??= Get<Slider>()!;

    protected override Selectable GetSelectable() => Slider;

    protected override Observable<Unit> SelectableActionObservable() => onPointerDown;

    void IPointerDownHandler.OnPointerDown(PointerEvent e) => onPointerDown.OnNext(Unit.Default);

    public override bool HasNavigationOverrideAction(Vector2 direction) =>
        _isVertical ? direction.ToUnit().IsVertical() : direction.ToUnit().IsHorizontal();

    /// <summary>The step is a part of the whole way; whole numbers change by one at least.</summary>
    public override void ExecuteNavigationOverrideAction(Vector2 direction)
    {
        direction = direction.ToUnit();
        var step = _stepValuePerAction * (Slider.Max - Slider.Min);
        if (Slider.WholeNumbers) step = Math.Max(1, step);
        Slider.Value += direction.IsSame(Directions.Down) || direction.IsSame(Directions.Left) ? -step : step;
    }
}
