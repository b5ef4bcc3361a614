using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Canvas.Events;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input.Schemes;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Tutorials;
using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Keyboards;

/// <summary>
/// Players who want it can type as soon as the field is there, when an explanation is over, and after an answer that was not right. An
/// input method writes only into a chosen field and would lose the first letter.
/// </summary>
[Requires(typeof(InputField))]
public sealed class InputFieldAutoActivatorForKeyboard : Component
{
    [Authored] PlayerInputVariable _playerInput = null!;

    protected override void OnEnabled() => TutorialStatusData.Instance.IsTutorialRunning.DelayFrame(1).Subscribe(isExplained =>
    {
        if (isExplained) Get<InputField>()!.Deactivate();
        else Activate();
    }).AddToEnabled(this);

    /// <summary>Whoever clicks beside the field goes on typing.</summary>
    protected override void OnFrame()
    {
        if (EventSystem.Instance.Selected is null && UINavigator.Instance is null or { ElementInUse: null, IsAwaiting: false }
            && !TutorialStatusData.Instance.IsTutorialRunning.Value)
            Activate();
    }

    public void Activate()
    {
        if (GameOptions.Instance.AutoSelectInputFieldForTests.Value && Get<InputField>()!.IsClickableAndInteractable())
            Get<InputField>()!.ActivateForKeyboard(_playerInput.Value);
    }
}

public static class InputFieldActivation
{
    /// <summary>Whoever clicked on a hint goes on typing where they were.</summary>
    public static void GiveKeyboardBack()
    {
        if (UINavigator.Instance?.ElementInUse is null) EventSystem.Instance.Select(null);
    }

    /// <summary>A gamepad writes on the keys beside the field. The game's own keyboard waits until it is asked for: closed, it would open again.</summary>
    public static void ActivateForKeyboard(this InputField field, PlayerInput? player)
    {
        if (player.IsGamepadCurrentControl()) return;
        if (field.Get<OnScreenVirtualKeyboardOpenerFromInputField>() is not null && OnScreenKeyboardUtils.RequireOnScreenKeyboard()) return;
        // Else Enter would also use whatever is chosen.
        UINavigator.Instance?.Select(field.Get<IUINavigationTarget>(), fromNavigation: false, force: true);
        field.Activate();
    }
}
