using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Input.Bindings;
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

    Button button = null!;
    double shownSince;

    public abstract InputActionReference ActionRef { get; }

    protected override void OnCreated() => button = Get<Button>()!;

    protected override void OnStart() => ActionRef.Action?.Enable();

    protected override void OnEnabled()
    {
        shownSince = PressGuard.Now;
        ActionRef.Action?.Performed.Where(IsMeant).Subscribe(Click).AddToEnabled(this);
    }

    protected virtual bool IsMeant(ActionEvent used) => UINavigator.Instance?.Takes(used.Control) != true
        && !PressGuard.IsTooSoon(shownSince, used.Control, Object) && button.IsClickableAndInteractable() && !IsForText(used);

    bool IsForText(ActionEvent used)
    {
        if (OnScreenKeyboardUtils.IsOnScreenKeyboardActive()) return true;
        if (used.Control?.Device is Gamepad) return false;
        var isLetter = used.Action.WasTypedThisFrame();
        return InputUtils.IsInputFieldActive() && (isLetter || !_allowEvenIfInputFieldIsActive) || OnScreenKeyboardUtils.IsLetterForText(used.Action);
    }

    void Click(ActionEvent used)
    {
        var press = new Press(used.Control, App.Current.Time.FrameCount);
        if (press == lastPress.Value) return;
        lastPress.Value = press;
        Later.Seconds(_delaySecBeforeAction, button.Click).AddTo(this);
    }

    sealed record Press(InputControl? Control, long Frame);
}

public sealed class ButtonControlMapper : ActionButton, IControlMapper
{
    [Authored] InputActionReference _action = null!;
    /// <summary>Of several with one action, such as the speakers of cards, the one on what is chosen is meant.</summary>
    [Authored] bool _onlyIfChosen = false;

    public override InputActionReference ActionRef => _action;

    public bool IsInUse => !_onlyIfChosen || Object.Parent?.GetInParents<IUINavigationTarget>() is { IsSelected.Value: true };

    protected override bool IsMeant(ActionEvent used) => IsInUse && base.IsMeant(used);
}

/// <summary>The button that Enter and Space mean while nothing else is chosen.</summary>
public sealed class NavigatorDefaultConfirmButton : ActionButton
{
    [Authored] InputActionReference _navigatorConfirmAction = null!;
    [Authored] bool _onlyForKeyboardInput = true;

    public override InputActionReference ActionRef => _navigatorConfirmAction;

    protected override bool IsMeant(ActionEvent used)
    {
        if (_onlyForKeyboardInput && used.Control?.Device is not Keyboard) return false;
        if (UINavigator.Instance?.ElementInUse is { } chosen && chosen.RectTransform.Object != Object) return false;
        return GetInParents<UseAfterReading>()?.Allows(used.Control, isChosenByPlayer: false) != false && base.IsMeant(used);
    }
}
