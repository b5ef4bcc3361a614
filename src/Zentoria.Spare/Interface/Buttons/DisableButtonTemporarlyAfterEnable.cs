using Zentoria.Engine.Canvas.Controls;

namespace Zentoria.Interface.Buttons;

/// <summary>The same for a button, whose wait goes on while it is hidden.</summary>
[Requires(typeof(Button))]
public sealed class DisableButtonTemporarlyAfterEnable : Component
{
    [Authored] float _delaySec = .35f;

    Button button = null!;

    protected override void OnCreated() => button = Get<Button>()!;

    protected override void OnEnabled()
    {
        button.Interactable = false;
        Later.Seconds(_delaySec, () => button.Interactable = true).AddTo(this);
    }
}
