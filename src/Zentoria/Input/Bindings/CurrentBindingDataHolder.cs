using Zentoria.Engine.Input;

namespace Zentoria.Input.Bindings;

/// <summary>The action that the player is binding anew at present.</summary>
public sealed class CurrentBindingDataHolder : DataAsset
{
    readonly ObservableValue<InputActionData?> _currentAction = new();
    readonly Subject<(InputActionData Conflicting, InputControl Control)> _onConflictError = new();

    /// <summary>Nothing while no control is awaited.</summary>
    public ReadOnlyValue<InputActionData?> CurrentAction => _currentAction;

    public BindingGroupData? BindingGroup { get; set; }

    /// <summary>The pressed control belongs to another action.</summary>
    public Observable<(InputActionData Conflicting, InputControl Control)> OnConflictError => _onConflictError;

    public void SetCurrentAction(InputActionData actionData, BindingGroupData bindingGroup)
    {
        BindingGroup = bindingGroup;
        _currentAction.SetValue(actionData, forceNotify: true);
    }

    public void FinishBinding() => _currentAction.SetValue(null);

    public void NotifyConflictError(InputActionData conflictingAction, InputControl control) => _onConflictError.OnNext((conflictingAction, control));
}
