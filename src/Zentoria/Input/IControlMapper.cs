using Zentoria.Engine.Input.Actions;

namespace Zentoria.Input;

/// <summary>Answers to an action of the controls. Hints and texts find the nearest one above them to learn what they are about.</summary>
public interface IControlMapper
{
    InputActionReference ActionRef { get; }
}

/// <summary>Which part of an action a component is about, such as one of its four directions; empty for all of it.</summary>
public interface IControlName
{
    string CompositePart { get; }

    string CompositeName { get; }
}
