using Zentoria.Engine.Canvas.Controls;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Widgets;

/// <summary>Back folds away what the toggle has unfolded; only the next press closes its screen.</summary>
[Requires(typeof(Toggle))]
public sealed class ToggleBackHandler : Component
{
    CancelableAction? back;

    protected override void OnEnabled()
    {
        var toggle = Get<Toggle>()!;
        toggle.Changed.Prepend(toggle.IsOn).Subscribe(Follow).AddToEnabled(this);
    }

    protected override void OnDisabled() => Follow(false);

    void Follow(bool isOn)
    {
        if (isOn) back ??= CancelableActionStack.Instance.Add(new CancelableAction(TurnOff));
        else
        {
            CancelableActionStack.Instance.Remove(back, alsoTriggerAction: false);
            back = null;
        }
    }

    void TurnOff()
    {
        back = null;
        Get<Toggle>()!.IsOn = false;
    }
}
