namespace Zentoria.Engine.Input.Actions;

/// <summary>
/// Waits for the player to press the control that an action is to have from now on. What is pressed meanwhile and fits
/// reaches no action.
/// </summary>
public sealed class RebindingOperation(InputAction action) : IDisposable
{
    Action<RebindingOperation>? potentialMatch;
    Action<RebindingOperation>? completed;
    Action<RebindingOperation>? cancelled;
    string expectedType = action.ExpectedControlType;
    string group = "";
    string matchPath = "";
    int? target;

    public InputAction Action => action;

    /// <summary>What the player pressed.</summary>
    public InputControl? SelectedControl { get; private set; }

    public bool IsRunning => InputSystem.Instance.Rebinding == this;

    /// <summary>Without a target the first binding of the group changes.</summary>
    public RebindingOperation WithTargetBinding(int index) => Set(() => target = index);

    public RebindingOperation WithExpectedControlType(string type) => Set(() => expectedType = type);

    public RebindingOperation WithBindingGroup(string name) => Set(() => group = name);

    public RebindingOperation WithControlsMatching(string path) => Set(() => matchPath = path);

    /// <summary>May cancel or dispose the operation, or start another one; else the control is taken.</summary>
    public RebindingOperation OnPotentialMatch(Action<RebindingOperation> callback) => Set(() => potentialMatch = callback);

    public RebindingOperation OnComplete(Action<RebindingOperation> callback) => Set(() => completed = callback);

    public RebindingOperation OnCancel(Action<RebindingOperation> callback) => Set(() => cancelled = callback);

    public RebindingOperation Start()
    {
        if (action.Enabled) throw new InvalidOperationException($"The action '{action.Path}' is enabled. Disable it before it is bound anew.");
        InputSystem.Instance.Rebinding?.Cancel();
        InputSystem.Instance.Rebinding = this;
        return this;
    }

    public void Cancel()
    {
        if (!IsRunning) return;
        Dispose();
        cancelled?.Invoke(this);
    }

    /// <summary>Ends it without telling anybody.</summary>
    public void Dispose()
    {
        if (IsRunning) InputSystem.Instance.Rebinding = null;
    }

    /// <summary>True when the operation took the control for itself.</summary>
    internal bool Offer(InputControl control)
    {
        if (!Fits(control)) return false;
        var isPressed = control is ButtonControl button
            ? button is { IsPressed: true, WasPressedThisFrame: true }
            : control.Magnitude >= InputControl.PressPoint;
        if (!isPressed) return false;

        SelectedControl = control;
        potentialMatch?.Invoke(this);
        if (!IsRunning) return true;

        var index = target ?? action.FindBinding(group);
        if (index >= 0) action.OverridePath(index, ControlPath.Of(control));
        Dispose();
        completed?.Invoke(this);
        return true;
    }

    bool Fits(InputControl control) =>
        control.Type == expectedType && control.Name != "anyKey" && (matchPath == "" || ControlPath.Matches(matchPath, control));

    RebindingOperation Set(Action change)
    {
        change();
        return this;
    }
}
