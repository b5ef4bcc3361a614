using R3;
using Zentoria.Engine.Core;
using Zentoria.Engine.Reactive;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Input.Actions;

/// <summary>The player: the actions, the control scheme in use and the devices that belong to it.</summary>
public sealed class PlayerInput : Component
{
    [Authored] InputActionsAsset? _actions;
    [Authored] string _defaultScheme = "";
    [Authored] bool _neverSwitchAutomatically;

    public InputActionsAsset? Actions
    {
        get => _actions;
        set => _actions = value;
    }

    /// <summary>Empty before a scheme was chosen.</summary>
    public string CurrentControlScheme { get; private set; } = "";

    public IReadOnlyList<InputDevice> Devices { get; private set; } = [];

    public bool IsUserValid => IsActiveAndEnabled && _actions != null;

    /// <summary>Otherwise pressing a button of a device that belongs to another scheme switches to it.</summary>
    public bool NeverSwitchAutomatically
    {
        get => _neverSwitchAutomatically;
        set => _neverSwitchAutomatically = value;
    }

    /// <summary>Goes on with this scheme and exactly these devices.</summary>
    public void SwitchControlScheme(string scheme, params IReadOnlyList<InputDevice> devices)
    {
        if (_actions == null) throw new InvalidOperationException($"{this} has no actions. Set the field 'actions' in its content file.");
        if (_actions.FindScheme(scheme) == null)
            throw new ArgumentException(
                $"'{_actions.Name}' has no control scheme '{scheme}', only {string.Join(", ", _actions.Schemes.Select(static x => x.Name))}.");
        CurrentControlScheme = scheme;
        Devices = devices;
        _actions.Use(scheme, devices);
    }

    protected override void OnEnabled()
    {
        if (_actions == null) return;
        if (CurrentControlScheme == "") ChooseFirstScheme(_actions);
        InputSystem.Instance.ControlChanged.Subscribe(FollowDevice).AddToEnabled(this);
    }

    void ChooseFirstScheme(InputActionsAsset actions)
    {
        var devices = InputSystem.Instance.Devices;
        var scheme = actions.FindScheme(_defaultScheme) ?? actions.Schemes.FirstOrDefault(scheme => devices.Any(scheme.Supports));
        if (scheme != null) SwitchControlScheme(scheme.Name, DevicesOf(scheme));
    }

    void FollowDevice(InputControl control)
    {
        if (NeverSwitchAutomatically || control is not ButtonControl { IsPressed: true } || Devices.Contains(control.Device)) return;
        if (_actions!.Schemes.FirstOrDefault(scheme => scheme.Supports(control.Device)) is { } scheme) SwitchControlScheme(scheme.Name, DevicesOf(scheme));
    }

    static InputDevice[] DevicesOf(ControlScheme scheme) =>
        [.. InputSystem.Instance.Devices.Where(device => device.Native && scheme.Supports(device))];
}
