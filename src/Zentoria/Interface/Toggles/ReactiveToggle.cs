using Zentoria.Engine.Canvas.Controls;

namespace Zentoria.Interface.Toggles;

/// <summary>Shows an observable value in the toggle beside it, and writes the player's choice back.</summary>
[Requires(typeof(Toggle))]
public abstract class ReactiveToggle : Component
{
    Toggle toggle = null!;

    protected abstract ReadOnlyValue<bool> EnableProperty { get; }

    protected abstract void SetEnabled(bool isEnabled);

    protected override void OnCreated()
    {
        toggle = Get<Toggle>()!;
        // The value comes first: showing it must not write anything back.
        EnableProperty.Subscribe(OnEnabledChanged).AddTo(this);
        toggle.Changed.Subscribe(SetEnabled).AddTo(this);
    }

    public bool IsInteractable() => toggle.IsInteractable();

    /// <summary>Chooses the other value; the toggle follows.</summary>
    public void TriggerAction() => toggle.RaiseChanged(!toggle.IsOn);

    void OnEnabledChanged(bool isEnabled) => toggle.IsOn = isEnabled;
}
