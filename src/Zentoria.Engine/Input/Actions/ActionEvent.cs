using System.Numerics;

namespace Zentoria.Engine.Input.Actions;

public enum ActionPhase { Disabled, Waiting, Started, Performed, Canceled }

/// <param name="Value">An action with one dimension uses X alone.</param>
/// <param name="Control">The control whose change brought this about.</param>
public readonly record struct ActionEvent(InputAction Action, ActionPhase Phase, Vector2 Value, InputControl? Control);
