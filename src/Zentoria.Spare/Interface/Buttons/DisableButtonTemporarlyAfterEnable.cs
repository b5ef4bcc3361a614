using Zentoria.Engine.Canvas.Controls;

namespace Zentoria.Interface.Buttons;

/// <summary>Takes no press in the first moment, which may have been meant for what stood there before.</summary>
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
