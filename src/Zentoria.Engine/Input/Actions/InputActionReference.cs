using Zentoria.Engine.Core;

namespace Zentoria.Engine.Input.Actions;

/// <summary>Names one action of an asset, so that components can be given it in content. May name none.</summary>
public sealed class InputActionReference : DataAsset
{
    [Authored] InputActionsAsset? _actions;
    [Authored] string _action = "";

    InputAction? action;

    public InputActionReference() { }

    public InputActionReference(InputActionsAsset actions, string action)
    {
        _actions = actions;
        _action = action;
        OnLoaded();
    }

    public InputAction? Action => action;

    protected override void OnLoaded()
    {
        if (_actions == null || _action == "") return;
        action = _actions.FindAction(_action);
        if (action == null) Log.Error($"The action reference '{Name}' names '{_action}', which '{_actions.Name}' does not have. Write map/action.");
    }
}
