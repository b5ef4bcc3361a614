using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Interface.Keyboards;
using Zentoria.Interface.SceneLoading;

namespace Zentoria.Interface.Screens;

/// <summary>Does something with the screens when an action is used, unless its key belongs to a text being typed.</summary>
public abstract class ScreenActionMapper : Component, IControlMapper
{
    [Authored] InputActionReference _action = null!;

    public InputActionReference ActionRef => _action;

    protected override void OnStart() => _action.Action?.Enable();

    protected override void OnEnabled() =>
        _action.Action?.Performed.Where(static _ => !OnScreenKeyboardUtils.IsInputFieldOrOnScreenKeyboardActive()).Subscribe(_ => OnPerformed()).AddToEnabled(this);

    protected abstract void OnPerformed();
}

public sealed class CloseThisScreenActionMapper : ScreenActionMapper
{
    UIScreen screen = null!;

    protected override void OnCreated() => screen = this.ClosestScreen();

    protected override void OnPerformed() => screen.Close();
}

[Requires(typeof(IScreenOpener))]
public sealed class OpenScreenActionMapper : ScreenActionMapper
{
    [Authored] bool _preventIfAnyScreenIsOpened = false;
    [Authored] Optional<UIScreenStack> _stack = default;

    IScreenOpener screenOpener = null!;

    // The action may come before the first frame.
    protected override void OnCreated() => screenOpener = Get<IScreenOpener>()!;

    protected override void OnPerformed()
    {
        // The next place is on its way, and would come up beneath it.
        if (SceneLoader.Instance is { IsBusy: true }) return;
        if (_preventIfAnyScreenIsOpened && _stack.TryGet(out var stack) && !stack.IsEmpty) return;
        screenOpener.OpenScreen();
    }
}
