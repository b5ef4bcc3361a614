using R3;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Input.Actions;

/// <summary>Everything the player can do, with the controls that do it, and the schemes the controls belong to.</summary>
public sealed class InputActionsAsset : DataAsset
{
    [Authored] ControlScheme[] _schemes = [];
    [Authored] InputActionMap[] _maps = [];

    IDisposable? deviceChanges;
    IReadOnlyList<InputDevice>? devices;
    string group = "";

    public InputActionsAsset() { }

    public InputActionsAsset(ControlScheme[] schemes, params InputActionMap[] maps)
    {
        _schemes = schemes;
        _maps = maps;
        OnLoaded();
    }

    public IReadOnlyList<ControlScheme> Schemes => _schemes;

    public IReadOnlyList<InputActionMap> Maps => _maps;

    public IEnumerable<InputAction> Actions => _maps.SelectMany(static map => map.Actions);

    /// <summary>Actions hear only these devices; null stands for all there are.</summary>
    public IReadOnlyList<InputDevice>? Devices => devices;

    /// <summary>Actions use only the bindings of this scheme, and those without any; empty stands for all.</summary>
    public string BindingGroup => group;

    public ControlScheme? FindScheme(string name) => Array.Find(_schemes, scheme => scheme.Name == name);

    /// <param name="path">The name of a map and of one of its actions: <c>player/move</c>.</param>
    public InputAction? FindAction(string path) => Actions.FirstOrDefault(action => action.Path == path);

    public void Use(string bindingGroup, IReadOnlyList<InputDevice>? pairedDevices)
    {
        group = bindingGroup;
        devices = pairedDevices;
        ResolveAll();
    }

    public void Enable()
    {
        foreach (var map in _maps) map.Enable();
    }

    public void Disable()
    {
        foreach (var map in _maps) map.Disable();
    }

    public void RemoveOverrides()
    {
        foreach (var action in Actions) action.RemoveOverrides();
    }

    protected override void OnLoaded()
    {
        foreach (var map in _maps) map.Asset = this;
        deviceChanges = InputSystem.Instance.DeviceChanged
            .Where(static change => change.Kind is DeviceChangeKind.Added or DeviceChangeKind.Removed)
            .Subscribe(_ => ResolveAll());
    }

    protected override void OnUnloaded()
    {
        deviceChanges?.Dispose();
        Disable();
    }

    void ResolveAll()
    {
        foreach (var action in Actions) action.ResolveControls();
    }
}
