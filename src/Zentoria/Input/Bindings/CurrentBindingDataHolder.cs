using Zentoria.Engine.Input;

namespace Zentoria.Input.Bindings;

/// <summary>The action that the player is binding anew at present.</summary>
public sealed class CurrentBindingDataHolder : DataAsset
{
    readonly ObservableValue<InputActionData?> currentAction = new();
    readonly Subject<(InputActionData Conflicting, InputControl Control)> onConflictError = new();

    /// <summary>Nothing while no control is awaited.</summary>
    public ReadOnlyValue<InputActionData?> CurrentAction => currentAction;

    public BindingGroupData? BindingGroup { get; set; }

    /// <summary>The pressed control belongs to another action.</summary>
    public Observable<(InputActionData Conflicting, InputControl Control)> OnConflictError => onConflictError;

    public void SetCurrentAction(InputActionData actionData, BindingGroupData bindingGroup)
    {
        BindingGroup = bindingGroup;
        currentAction.SetValue(actionData, forceNotify: true);
    }

    public void FinishBinding() => currentAction.SetValue(null);

    public void NotifyConflictError(InputActionData conflictingAction, InputControl control) => onConflictError.OnNext((conflictingAction, control));
}
