using Zentoria.Engine.Input.Actions;

namespace Zentoria.Input.Bindings;

/// <summary>Actions whose bindings players can change, and the name under which these changes are kept.</summary>
public sealed class InputActionsData : DataAsset
{
    [Authored] string _key = "";
    [Authored] InputActionsAsset _actions = null!;

    public string Key => _key;
    public InputActionsAsset Actions => _actions;
}

public sealed class InputActionsArrayDataHolder : StaticDataHolder<InputActionsData[]>
{
    public InputActionsData? GetActionsDataFromAction(InputAction action) => Array.Find(Value, x => x.Actions.Actions.Contains(action));
}
