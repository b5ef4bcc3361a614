using Zentoria.Engine.Input.Actions;
using Zentoria.Input;
using Zentoria.Input.Bindings;
using Zentoria.Input.Schemes;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;

namespace Zentoria.Interface.ControlHints;

/// <summary>Names the control of an action on the device in use.</summary>
public sealed class ControlHintTextView : BasicText
{
    [Authored] bool _displayBrakets = false;
    [Authored] InputTextLibrary _textLibrary = null!;
    [Authored] PlayerInputVariable _playerInput = null!;
    [Authored] ControlBindingSaveDataHolder _saveData = null!;
    [Authored] bool _listenToKeepBindingChanges = false;
    [Authored] Optional<InputActionReference> _overrideAction = default;

    IControlMapper? controlMapper;
    (string, InputTextLibrary.GamepadType) lastDevice;

    InputAction? Action => (_overrideAction.TryGet(out var other) ? other : controlMapper?.ActionRef)?.Action;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!_overrideAction.Enabled) controlMapper = GetInParents<IControlMapper>();
    }

    protected override void OnEnabled()
    {
        if (_listenToKeepBindingChanges)
        {
            _saveData.OnActionSaved.Where(x => x == Action).Subscribe(_ => RefreshView(_playerInput.Value)).AddToEnabled(this);
            _saveData.OnAllActionChanged.Subscribe(_ => RefreshView(_playerInput.Value)).AddToEnabled(this);
        }
        LanguageOptions.Instance.OnLanguageChanged.Subscribe(_ => RefreshView(_playerInput.Value)).AddToEnabled(this);
        lastDevice = InputTextLibrary.GetDeviceInUse(_playerInput.Value);
        RefreshView(_playerInput.Value);
    }

    protected override void OnFrame()
    {
        var device = InputTextLibrary.GetDeviceInUse(_playerInput.Value);
        if (_playerInput.Value == null || device == lastDevice) return;
        lastDevice = device;
        RefreshView(_playerInput.Value);
    }

    public void RefreshView(PlayerInput? playerInput) =>
        SetText(Action is { } action ? _textLibrary.GetCurrentLocalizedInputText(action, playerInput, displayBrackets: _displayBrakets) : "");
}
