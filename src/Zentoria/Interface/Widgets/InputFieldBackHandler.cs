using Zentoria.Engine.Canvas.Controls;
using Zentoria.Input;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Widgets;

/// <summary>
/// Lets the back action leave the field that is typed into; only the next one closes its screen, and with it what was written.
/// On a gamepad it takes back the last letter, as long as there is one.
/// </summary>
[Requires(typeof(InputField))]
public sealed class InputFieldBackHandler : Component
{
    const float gamepadRecencySec = 100;

    CancelableAction? back;

    protected override void OnFrame()
    {
        var field = Get<InputField>()!;
        if (field.IsFocused == back is not null) return;
        if (field.IsFocused) back = CancelableActionStack.Instance.Add(new CancelableAction(Leave));
        else Release();
    }

    protected override void OnDisabled() => Release();

    void Leave()
    {
        back = null;
        var field = Get<InputField>()!;
        if (field.Value is [.. var rest, _] && InputUtils.IsGamepadInHands(gamepadRecencySec)) field.Value = rest;
        else field.Deactivate();
    }

    void Release()
    {
        CancelableActionStack.Instance.Remove(back, alsoTriggerAction: false);
        back = null;
    }
}
