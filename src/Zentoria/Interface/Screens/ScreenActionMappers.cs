using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Tutorials;

namespace Zentoria.Interface.Screens;

/// <summary>Does something with the screens when an action is used, unless its key belongs to a text being typed or an explanation waits to be read.</summary>
public abstract class ScreenActionMapper : Component, IControlMapper
{
    [Authored] InputActionReference _action = null!;

    public InputActionReference ActionRef => _action;

    protected override void OnStart() => _action.Action?.Enable();

    /// <summary>Of two presses at once the first may have opened or closed this very screen, or skipped a scene.</summary>
    protected override void OnEnabled() =>
        _action.Action?.Performed.Where(static x => IsMeant(x)).Subscribe(_ => Perform()).AddToEnabled(this);

    static bool IsMeant(ActionEvent used) => !OnScreenKeyboardUtils.IsInputFieldOrOnScreenKeyboardActive()
        && !OnScreenKeyboardUtils.IsLetterForText(used.Action) && !PressGuard.IsDoubled(used.Control);

    /// <returns>False when this is not the moment for it.</returns>
    protected abstract bool OnPerformed();

    void Perform()
    {
        var explanation = TutorialManager.Instance;
        if (explanation?.HoldsBack(_action) == true) return;
        var step = explanation?.CurrentTutorialStep.Value;
        // A button that was waited for has led on by itself.
        if (OnPerformed() && step?.Shortcut == _action && step == explanation!.CurrentTutorialStep.Value) explanation.GoToNextStep();
    }
}

public sealed class CloseThisScreenActionMapper : ScreenActionMapper
{
    UIScreen screen = null!;

    protected override void OnCreated() => screen = this.ClosestScreen();

    protected override bool OnPerformed()
    {
        screen.Close();
        return true;
    }
}

[Requires(typeof(IScreenOpener))]
public sealed class OpenScreenActionMapper : ScreenActionMapper
{
    [Authored] bool _preventIfAnyScreenIsOpened = false;
    [Authored] Optional<UIScreenStack> _stack = default;

    IScreenOpener screenOpener = null!;

    // The action may come before the first frame.
    protected override void OnCreated() => screenOpener = Get<IScreenOpener>()!;

    protected override bool OnPerformed()
    {
        // The next place is on its way, and would come up beneath it.
        if (SceneLoader.Instance is { IsBusy: true }) return false;
        if (_preventIfAnyScreenIsOpened && _stack.TryGet(out var stack) && !stack.IsEmpty) return false;
        screenOpener.OpenScreen();
        return true;
    }
}
