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

    InputActionData _action = null!;
    BindingGroupData _bindingGroup = null!;
    RebindingOperation? _operation;
    bool _actionWasEnabled;

    InputAction Action => _action.Action!;

    string Group => _bindingGroup.BindingGroup;

    protected override void OnCreated()
    {
        _action = this.ClosestAction();
        _bindingGroup = this.ClosestBindingGroup();
    }

    /// <summary>Whoever closes the waiting screen ends the wait.</summary>
    protected override void OnEnabled() => _bindingData.CurrentAction.Changes.Where(static x => x is null).Subscribe(_ => _operation?.Cancel()).AddToEnabled(this);

    protected override void OnDisabled()
    {
        _operation?.Cancel();
        ReactivateActionIfNeeded();
    }

    protected override void ClickAction()
    {
        _actionWasEnabled = Action.Enabled;
        Action.Disable();
        _bindingData.SetCurrentAction(_action, _bindingGroup);
        PerformInteractiveBinding();
    }

    public void ReactivateActionIfNeeded()
    {
        if (!_actionWasEnabled) return;
        _actionWasEnabled = false;
        Action.Enable();
    }

    void PerformInteractiveBinding()
    {
        _operation?.Dispose();
        _operation = new RebindingOperation(Action).WithControlsMatching(_bindingGroup.MatchPath)
            .OnPotentialMatch(OnPotentialMatch).OnComplete(OnComplete).OnCancel(OnCancel);
        if (_action.IsComposite) _operation.WithTargetBinding(IndexOf(_action)).WithExpectedControlType("Button");
        else _operation.WithBindingGroup(Group);
        _operation.Start();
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
        Array.Find(_allActions.Value, x => x != _action && x.Action is not null && x.BindingGroups.Intersect(_action.BindingGroups).Any() && Uses(x, control));

    bool Uses(InputActionData other, InputControl control)
    {
        var bindings = other.Action!.Bindings;
        if (other.IsComposite) return IndexOf(other) is >= 0 and var index && ControlPath.Matches(bindings[index].EffectivePath, control);
        return bindings.Any(x => x is { IsComposite: false, IsPartOfComposite: false } && x.Groups.Contains(Group) && ControlPath.Matches(x.EffectivePath, control));
    }

    int IndexOf(InputActionData action) => action.Action!.GetBindingIndex(Group, action.CompositePart, action.CompositeName);
}
