/*
 * Turns each use of an input action into a click on the Button beside it, unless text entry has
 * the input. OnStart enables the action, OnEnabled subscribes once the short wait is over, and
 * OnPerformed filters the event and schedules the click.
 */
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;

namespace Zentoria.Input.Hints;

/// <summary>Presses the button beside it when an action is used.</summary>
[Requires(typeof(Button))]
public sealed class ButtonControlMapper : Component, IControlMapper
{
    // The press that brought the button up must not press it.
    const int FramesBeforeListening = 2;

    [Authored] InputActionReference _action = null!;
    [Authored] bool _allowEvenIfInputFieldIsActive = false;
    [Authored] float _delaySecBeforeAction = 0;

    public InputActionReference ActionRef => _action;

    protected override void OnStart() => _action.Action?.Enable();

    protected override void OnEnabled() => Later.Frames(FramesBeforeListening, () =>
        _action.Action?.Performed.Subscribe(OnPerformed).AddToEnabled(this)).AddToEnabled(this);

    void OnPerformed(ActionEvent used)
    {
        if (InputUtils.IsOnScreenKeyboardActive()) return;
        // A gamepad gets through even while a text field has focus; other devices do so only with
        // the flag set.
        if (!_allowEvenIfInputFieldIsActive && InputUtils.IsInputFieldActive() && used.Control?.Device is not Gamepad) return;
        var button = Get<Button>()!;
        // Interactability is read at the press, before the delay runs.
        if (button.IsInteractable()) Later.Seconds(_delaySecBeforeAction, button.Click).AddTo(this);
    }
}
