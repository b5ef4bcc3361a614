using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.Navigation;

namespace Zentoria.Interface.ControlHints;

/// <summary>
/// Clicks the button beside it when an action is used, unless something lies over it or the key belongs to a text. A press clicks one
/// button, also where that uncovers another.
/// </summary>
[Requires(typeof(Button))]
public abstract class ActionButton : Component
{
    static readonly AppLocal<Press> lastPress = new(static () => new Press(null, -1));

    [Authored] bool _allowEvenIfInputFieldIsActive = false;
    [Authored] float _delaySecBeforeAction = 0;

    protected Button _button = null!;
    double shownSince;

    protected override void OnCreated() => _button = Get<Button>()!;

    protected override void OnEnabled() => shownSince = InputSystem.Instance.Time;

    protected void ClickIfPossible(ActionEvent used)
    {
        if (UINavigator.Instance?.Takes(used.Control) == true) return;
        if (InputUtils.IsPressTooSoon(used.Control, shownSince, Object) || OnScreenKeyboardUtils.IsOnScreenKeyboardActive()
            || !_button.IsClickableAndInteractable()) return;
        if (!_allowEvenIfInputFieldIsActive && used.Control?.Device is not Gamepad
            && (InputUtils.IsInputFieldActive() || OnScreenKeyboardUtils.IsLetterForText(used.Action))) return;
        var press = new Press(used.Control, App.Current.Time.FrameCount);
        if (press == lastPress.Value) return;
        lastPress.Value = press;
        Later.Seconds(_delaySecBeforeAction, _button.Click).AddTo(this);
    }

    sealed record Press(InputControl? Control, long Frame);
}

public sealed class ButtonControlMapper : ActionButton, IControlMapper
{
    [Authored] InputActionReference _action = null!;

    public InputActionReference ActionRef => _action;

    protected override void OnStart() => _action.Action?.Enable();

    /// <summary>Two frames later, so that the press that showed the button does not also click it.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        Later.Frames(2, () => _action.Action?.Performed.Subscribe(ClickIfPossible).AddToEnabled(this)).AddToEnabled(this);
    }
}

/// <summary>The button that Enter and Space mean while nothing else is chosen.</summary>
public sealed class NavigatorDefaultConfirmButton : ActionButton
{
    readonly SerialDisposable confirms = new();

    [Authored] InputActionReference _navigatorConfirmAction = null!;
    [Authored] bool _onlyForKeyboardInput = true;

    public InputActionReference ActionRef => _navigatorConfirmAction;

    protected override void OnCreated()
    {
        base.OnCreated();
        confirms.AddTo(this);
    }

    protected override void OnStart() => _navigatorConfirmAction.Action?.Enable();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Observable.EveryValueChanged(_button, static x => x.IsInteractable()).DelayFrame(2).Subscribe(Listen).AddToEnabled(this);
    }

    protected override void OnDisabled() => confirms.Disposable = null;

    void Listen(bool isInteractable) =>
        confirms.Disposable = isInteractable ? _navigatorConfirmAction.Action?.Performed.Subscribe(OnConfirmed) : null;

    void OnConfirmed(ActionEvent used)
    {
        if (_onlyForKeyboardInput && used.Control?.Device is not Keyboard) return;
        if (UINavigator.Instance?.ElementInUse is { } chosen && chosen.RectTransform.Object != Object) return;
        if (GetInParents<UseAfterReading>()?.Allows(used.Control, isChosenByPlayer: false) != false) ClickIfPossible(used);
    }
}
