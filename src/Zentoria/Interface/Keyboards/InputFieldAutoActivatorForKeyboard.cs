using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Input.Schemes;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Tutorials;
using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Keyboards;

/// <summary>
/// Players who want it can type as soon as the field is in reach: when it appears, when an explanation or what lay over it is gone, and after an
/// answer that was not right. An input method writes only into a chosen field and would lose the first letter.
/// </summary>
[Requires(typeof(InputField))]
public sealed class InputFieldAutoActivatorForKeyboard : Component
{
    const double secondsBetweenLooks = .1;

    [Authored] PlayerInputVariable _playerInput = null!;

    InputField field = null!;
    double nextLook;
    bool isInReach;

    protected override void OnCreated() => field = Get<InputField>()!;

    protected override void OnEnabled()
    {
        Forget();
        field.Submitted.Subscribe(_ => Forget()).AddToEnabled(this);
    }

    protected override void OnFrame()
    {
        var now = App.Current.Time.UnscaledTime;
        if (now < nextLook || !GameOptions.Instance.AutoSelectInputFieldForTests.Value) return;
        nextLook = now + secondsBetweenLooks;
        var wasInReach = isInReach;
        isInReach = !TutorialStatusData.Instance.IsTutorialRunning.Value && field.IsClickableAndInteractable();
        if (isInReach == wasInReach) return;
        if (!isInReach) field.Deactivate();
        else if (!InputUtils.IsInputFieldActive()) field.ActivateForKeyboard(_playerInput.Value);
    }

    void Forget() => (isInReach, nextLook) = (false, 0);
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
