using Zentoria.Engine.Input;
using Zentoria.Interface.Toggles;

namespace Zentoria.Interface.Keyboards;

/// <summary>Turns letters into capitals: until it is pressed again or, as a shift key, for one letter.</summary>
public sealed class KeyboardCapLockKey : ReactiveToggle
{
    [Authored] SceneObject _keyContainer = null!;
    [Authored] bool _onlyShift;

    readonly ObservableValue<bool> isEnabled = new();
    readonly SerialDisposable nextKey = new();
    KeyboardCharKey[]? charKeys;
    VirtualKeyboardInputData inputData = null!;
    VirtualKeyboard virtualKeyboard = null!;

    protected override ReadOnlyValue<bool> EnableProperty => isEnabled;

    protected override void SetEnabled(bool isEnabled) => this.isEnabled.SetValue(isEnabled);

    protected override void OnCreated()
    {
        inputData = GetInParents<VirtualKeyboardInputData>()!;
        virtualKeyboard = GetInParents<VirtualKeyboard>()!;
        nextKey.AddTo(this);
        base.OnCreated();
    }

    protected override void OnEnabled()
    {
        charKeys ??= [.. _keyContainer.GetAllInChildren<KeyboardCharKey>(includeInactive: true)];
        isEnabled.SetValue(IsNameBeginning());
        isEnabled.Subscribe(OnStateChanged).AddToEnabled(this);
        // The key that deleted the last letter does not count as the next one.
        inputData.OnValueChanged.DelayFrame(1).Where(_ => IsNameBeginning()).Subscribe(_ => isEnabled.SetValue(true)).AddToEnabled(this);
    }

    protected override void OnLateFrame()
    {
        if (!inputData.AllowPhysicalKeyboardSupport || !IsInteractable()) return;
        // Pressed together with its letter, shift was for that one.
        if (_onlyShift && virtualKeyboard.WasKeyPressedThisFrame) return;
        if (InputSystem.Instance.Keyboard?[_onlyShift ? Key.LeftShift : Key.CapsLock].WasPressedThisFrame == true) TriggerAction();
    }

    protected override void OnDisabled() => nextKey.Disposable = null;

    public void ChangeKeysCase(bool isUpper)
    {
        foreach (var key in charKeys ?? [])
        {
            if (isUpper) key.ToUpperCase();
            else key.ToLowerCase();
        }
    }

    bool IsNameBeginning() => _onlyShift && inputData is { IsName: true, Value: "" };

    void OnStateChanged(bool isUpper)
    {
        nextKey.Disposable = null;
        ChangeKeysCase(isUpper);
        if (isUpper && _onlyShift) nextKey.Disposable = virtualKeyboard.KeyPressed.Take(1).Subscribe(_ => TriggerAction());
    }
}
