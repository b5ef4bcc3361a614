using Zentoria.Engine.Input;
using Zentoria.Engine.Input.Actions;
using Zentoria.Input.Bindings;
using Zentoria.Interface.Buttons;

namespace Zentoria.Interface.Bindings;

/// <summary>Asks the player for another control for its action, until one comes that no related action has.</summary>
public sealed class ControlSimpleRebindButton : BasicButton
{
    [Authored] CurrentBindingDataHolder _bindingData = null!;
    [Authored] ControlBindingSaveDataHolder _saveData = null!;
    [Authored] InputActionReference _cancelAction = null!;
    [Authored] InputActionDataList _allActions = null!;
    [Authored] bool _cancelProcessOnCancelAction = false;

    InputActionData action = null!;
    BindingGroupData bindingGroup = null!;
    RebindingOperation? operation;
    bool actionWasEnabled;

    InputAction Action => action.Action!;

    string Group => bindingGroup.BindingGroup;

    protected override void OnCreated()
    {
        action = this.ClosestAction();
        bindingGroup = this.ClosestBindingGroup();
    }

    /// <summary>Whoever closes the waiting screen ends the wait.</summary>
    protected override void OnEnabled() =>
        _bindingData.CurrentAction.Changes.Where(static x => x is null).Subscribe(_ => operation?.Cancel()).AddToEnabled(this);

    protected override void OnDisabled()
    {
        operation?.Cancel();
        ReactivateActionIfNeeded();
    }

    protected override void ClickAction()
    {
        actionWasEnabled = Action.Enabled;
        Action.Disable();
        _bindingData.SetCurrentAction(action, bindingGroup);
        PerformInteractiveBinding();
    }

    public void ReactivateActionIfNeeded()
    {
        if (!actionWasEnabled) return;
        actionWasEnabled = false;
        Action.Enable();
    }

    void PerformInteractiveBinding()
    {
        operation?.Dispose();
        operation = new RebindingOperation(Action).WithControlsMatching(bindingGroup.MatchPath)
            .OnPotentialMatch(OnPotentialMatch).OnComplete(OnComplete).OnCancel(OnCancel);
        if (action.IsComposite) operation.WithTargetBinding(IndexOf(action)).WithExpectedControlType("Button");
        else operation.WithBindingGroup(Group);
        operation.Start();
    }

    void OnPotentialMatch(RebindingOperation operation)
    {
        var control = operation.SelectedControl!;
        if (_cancelAction.Action!.IsBoundTo(control))
        {
            if (_cancelProcessOnCancelAction) operation.Cancel();
            else ReactivateActionIfNeeded();
            operation.Dispose();
        }
        else if (FindConflict(control) is { } conflicting)
        {
            _bindingData.NotifyConflictError(conflicting, control);
            operation.Dispose();
            PerformInteractiveBinding();
        }
    }

    void OnComplete(RebindingOperation operation)
    {
        _bindingData.FinishBinding();
        _saveData.Save(Action);
        ReactivateActionIfNeeded();
    }

    void OnCancel(RebindingOperation operation)
    {
        _bindingData.FinishBinding();
        ReactivateActionIfNeeded();
    }

    /// <summary>Another action with a tag of this one that has the control already.</summary>
    InputActionData? FindConflict(InputControl control) =>
        Array.Find(_allActions.Value, x => x != action && x.Action is not null && x.BindingGroups.Intersect(action.BindingGroups).Any() && Uses(x, control));

    bool Uses(InputActionData other, InputControl control)
    {
        var bindings = other.Action!.Bindings;
        if (other.IsComposite) return IndexOf(other) is >= 0 and var index && ControlPath.Matches(bindings[index].EffectivePath, control);
        return bindings.Any(x => x is { IsComposite: false, IsPartOfComposite: false } && x.Groups.Contains(Group)
            && (ControlPath.Matches(x.EffectivePath, control) || control.Parent is { } stick && ControlPath.Matches(x.EffectivePath, stick)));
    }

    int IndexOf(InputActionData action) => action.Action!.GetBindingIndex(Group, action.CompositePart, action.CompositeName);
}
