using Zentoria.Engine.Canvas.Controls;

namespace Zentoria.Interface.Buttons;

/// <summary>Gives the button beside it something to do.</summary>
[Requires(typeof(Button))]
public abstract class BasicButton : Component
{
    Button? button;

    public Button Button => button ??= Get<Button>()
        ?? throw new InvalidOperationException($"{Object.HierarchyName} has a {GetType().Name} but no Button. Put one beside it.");

    /// <summary>The button's own flag; <see cref="IsInteractable"/> also asks the groups around it.</summary>
    public bool IsDisabled => !Button.Interactable;

    public bool IsInteractable() => Button.IsInteractable();

    protected abstract void ClickAction();

    protected override void OnStart() => Button.Clicked.Subscribe(this, static (_, x) => x.ClickAction()).AddTo(this);

    protected virtual void DisableAction() => Button.Interactable = false;

    protected virtual void EnableAction() => Button.Interactable = true;

    /// <summary>Clicks the button, even when the player could not.</summary>
    public void TriggerAction() => Button.Click();

    public void Disable() => DisableAction();

    public void Enable() => EnableAction();

    public void Enable(bool enable)
    {
        if (enable) EnableAction();
        else DisableAction();
    }
}
