using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.Screens;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Widgets;

/// <summary>
/// Lets the back action fold away what the toggle has unfolded; only the next one closes its screen. What lies over the screen
/// goes first. Whoever leaves in another way finds it folded when the screen opens again.
/// </summary>
[Requires(typeof(Toggle))]
public sealed class ToggleBackHandler : Component
{
    [Authored] UIScreenStack _stack = null!;

    Toggle toggle = null!;
    UIScreen screen = null!;
    CancelableAction? back;

    protected override void OnCreated()
    {
        toggle = Get<Toggle>()!;
        screen = this.ClosestScreen();
        screen.IsInStack.Where(static x => x).Subscribe(_ => toggle.IsOn = false).AddTo(this);
        // At once: what another toggle unfolds in its place comes after it, and would be folded away with it.
        toggle.Changed.Where(static isOn => !isOn).Subscribe(_ => Release()).AddTo(this);
    }

    protected override void OnFrame()
    {
        var isNext = toggle.IsOn && _stack.GetLast() == screen;
        if (isNext == back is not null) return;
        if (isNext) back = CancelableActionStack.Instance.Add(new CancelableAction(Fold));
        else Release();
    }

    protected override void OnDisabled() => Release();

    void Fold()
    {
        back = null;
        toggle.IsOn = false;
    }

    void Release()
    {
        CancelableActionStack.Instance.Remove(back, alsoTriggerAction: false);
        back = null;
    }
}
