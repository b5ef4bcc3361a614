using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input.Schemes;
using Zentoria.Interface.Navigation;
using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Keyboards;

/// <summary>Players who want it can type as soon as the field is there.</summary>
[Requires(typeof(InputField))]
public sealed class InputFieldAutoActivatorForKeyboard : Component
{
    [Authored] PlayerInputVariable _playerInput = null!;

    protected override void OnEnabled()
    {
        if (GameOptions.Instance.AutoSelectInputFieldForTests.Value) Later.Frames(1, () => Get<InputField>()!.ActivateForKeyboard(_playerInput.Value)).AddToEnabled(this);
    }
}

public static class InputFieldActivation
{
    /// <summary>A gamepad writes on the keys beside the field.</summary>
    public static void ActivateForKeyboard(this InputField field, PlayerInput? player)
    {
        if (player.IsGamepadCurrentControl()) return;
        // Else Enter would also use whatever is chosen.
        UINavigator.Instance?.Select(field.Get<IUINavigationTarget>(), fromNavigation: false, force: true);
        field.Activate();
    }
}
