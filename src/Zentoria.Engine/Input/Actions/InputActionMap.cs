namespace Zentoria.Engine.Input.Actions;

/// <summary>Actions that belong together, such as those of walking about.</summary>
public sealed class InputActionMap
{
    public InputActionMap(string name, params InputAction[] actions)
    {
        Name = name;
        Actions = actions;
        foreach (var action in actions) action.Map = this;
    }

    public string Name { get; }

    public IReadOnlyList<InputAction> Actions { get; }

    public InputActionsAsset? Asset { get; internal set; }

    /// <summary>True while any of its actions is enabled.</summary>
    public bool Enabled => Actions.Any(static action => action.Enabled);

    public void Enable()
    {
        foreach (var action in Actions) action.Enable();
    }

    public void Disable()
    {
        foreach (var action in Actions) action.Disable();
    }
}
