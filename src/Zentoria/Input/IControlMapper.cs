using Zentoria.Engine.Input.Actions;

namespace Zentoria.Input;

/// <summary>Does something when the player uses an action of the controls.</summary>
public interface IControlMapper
{
    InputActionReference ActionRef { get; }
}
