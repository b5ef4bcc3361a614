using Zentoria.Engine.Canvas.Controls;

namespace Zentoria.Interface.Buttons;

/// <summary>Keeps a control from being used by accident just after it appeared.</summary>
[Requires(typeof(Selectable))]
public sealed class ButtonActivatorDelayer : Component
{
    [Authored] float _delaySec = 1;

    Selectable selectable = null!;

    protected override void OnCreated() => selectable = Get<Selectable>()!;

    protected override void OnEnabled()
    {
        selectable.Interactable = false;
        Later.Seconds(_delaySec, () => selectable.Interactable = true).AddToEnabled(this);
    }
}
