using Zentoria.Engine.Canvas.Controls;

namespace Zentoria.Interface.Toggles;

/// <summary>Gives the toggle beside it something to do.</summary>
[Requires(typeof(Toggle))]
public abstract class BasicToggle : Component
{
    protected Toggle Toggle { get; private set; } = null!;

    protected abstract void OnValueChanged(bool isEnabled);

    protected override void OnCreated()
    {
        Toggle = Get<Toggle>()!;
        Toggle.Changed.Subscribe(OnValueChanged).AddTo(this);
    }

    /// <summary>Switches the toggle, which tells of it only when it is a change.</summary>
    public void SetIsOnSafe(bool isOn) => Toggle.IsOn = isOn;
}
