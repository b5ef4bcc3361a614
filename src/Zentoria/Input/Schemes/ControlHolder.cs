using Zentoria.Engine.Input.Actions;

namespace Zentoria.Input.Schemes;

/// <summary>Names an action for the views beneath it.</summary>
public sealed class ControlHolder : Component, IControlMapper
{
    [Authored] InputActionReference _action = null!;

    public InputActionReference ActionRef => _action;
}
