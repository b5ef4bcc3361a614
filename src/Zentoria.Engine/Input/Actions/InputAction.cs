using System.Numerics;
using R3;

namespace Zentoria.Engine.Input.Actions;

public enum ActionType
{
    /// <summary>Acts when pressed, or at the release where its binding says so.</summary>
    Button,
    /// <summary>Starts when its value leaves zero, performs at every change and is canceled back at zero.</summary>
    Value,
}

/// <summary>Something the player can do, whatever the device.</summary>
public sealed class InputAction
{
    readonly Subject<ActionEvent> started = new();
    readonly Subject<ActionEvent> performed = new();
    readonly Subject<ActionEvent> canceled = new();
    readonly InputBinding[] bindings;
    readonly List<InputControl> controls = [];
    readonly List<BoundInput> inputs = [];
    bool resolved;
    bool mustBeReleased;
    bool actsAtRelease;
    long pressedIn = -1;
    long releasedIn = -1;
    long performedIn = -1;

    /// <param name="control">The type of its value: "Button", "Axis" or "Vector2"; empty follows from the action's type.</param>
    public InputAction(string name, ActionType type = ActionType.Button, string control = "", params InputBinding[] bindings)
    {
        Name = name;
        Type = type;
        ExpectedControlType = control != "" ? control : type == ActionType.Button ? "Button" : "Vector2";
        this.bindings = [.. bindings.SelectMany(static binding => binding.Flatten())];
        for (var i = 0; i < this.bindings.Length; i++)
            if (this.bindings[i].Id == "") this.bindings[i] = this.bindings[i] with { Id = $"{name}-{i}" };
    }

    public string Name { get; }

    public ActionType Type { get; }

    public string ExpectedControlType { get; }

    public InputActionMap? Map { get; internal set; }

    /// <summary>For example <c>player/move</c>.</summary>
    public string Path => Map == null ? Name : $"{Map.Name}/{Name}";

    public Observable<ActionEvent> Started => started;

    public Observable<ActionEvent> Performed => performed;

    public Observable<ActionEvent> Canceled => canceled;

    public ActionPhase Phase { get; private set; }

    public bool Enabled => Phase != ActionPhase.Disabled;

    /// <summary>An action with one dimension uses X alone.</summary>
    public Vector2 Value { get; private set; }

    public bool IsPressed { get; private set; }

    public bool WasPressedThisFrame => pressedIn == Input.Frame;

    public bool WasReleasedThisFrame => releasedIn == Input.Frame;

    public bool WasPerformedThisFrame => performedIn == Input.Frame;

    public IReadOnlyList<InputBinding> Bindings => bindings;

    /// <summary>The controls it is bound to at present: those of the paired devices, under the current scheme.</summary>
    public IReadOnlyList<InputControl> Controls
    {
        get
        {
            if (!resolved) Resolve();
            return controls;
        }
    }

    public void Enable()
    {
        if (Enabled) return;
        Phase = ActionPhase.Waiting;
        Listen();
    }

    public void Disable()
    {
        if (!Enabled) return;
        StopListening();
        if (IsActive) Cancel(null);
        Phase = ActionPhase.Disabled;
    }

    public void OverridePath(int binding, string path) => Replace(binding, bindings[binding] with { OverridePath = path });

    public void RemoveOverride(int binding) => Replace(binding, bindings[binding].WithoutOverrides());

    public void RemoveOverrides()
    {
        for (var i = 0; i < bindings.Length; i++) bindings[i] = bindings[i].WithoutOverrides();
        OnBindingsChanged();
    }

    /// <summary>The first binding of a control scheme, or -1.</summary>
    public int FindBinding(string group) => Array.FindIndex(bindings, binding => group == "" || binding.BelongsTo(group));

    public override string ToString() => Path;

    internal void Replace(int index, InputBinding binding)
    {
        bindings[index] = binding;
        OnBindingsChanged();
    }

    /// <summary>Finds the controls anew after devices, scheme or bindings changed.</summary>
    internal void ResolveControls()
    {
        if (!Enabled)
        {
            resolved = false;
            return;
        }
        StopListening();
        resolved = false;
        Listen();
        // The press that brought its device into play is about to arrive, and counts.
        if (Input.Arriving is { } control && controls.Contains(control)) mustBeReleased = false;
        if (IsActive && Read() == Vector2.Zero) Cancel(null);
    }

    internal void OnControlChanged(InputControl control)
    {
        // A listener before this one may have disabled the action.
        if (!Enabled) return;
        var value = Read();
        var isPressed = value.Length() >= InputControl.PressPoint;
        if (mustBeReleased)
        {
            mustBeReleased = isPressed;
            return;
        }

        NotePress(isPressed);
        if (Type == ActionType.Value) ChangeValue(value, control);
        else if (isPressed != IsActive) ChangeButton(value, control);
    }

    /// <summary>A stick that is already pushed when the action begins to listen moves it; a button must be pressed anew.</summary>
    internal void CheckHeldControls()
    {
        if (!Enabled || Type != ActionType.Value) return;
        if (Read() != Value) OnControlChanged(controls.Find(static control => control.State != Vector2.Zero) ?? controls[0]);
    }

    static InputSystem Input => InputSystem.Instance;

    bool IsActive => Phase is ActionPhase.Started or ActionPhase.Performed;

    void OnBindingsChanged()
    {
        ResolveControls();
        foreach (var other in Map?.Actions ?? [])
            if (Array.Exists(other.bindings, x => x.Path == Name)) other.ResolveControls();
    }

    void ChangeValue(Vector2 value, InputControl control)
    {
        if (value == Vector2.Zero)
        {
            if (IsActive) Cancel(control);
            return;
        }
        if (value == Value) return;
        Value = value;
        if (!IsActive) Start(control);
        if (IsActive) Perform(control);
    }

    void ChangeButton(Vector2 value, InputControl control)
    {
        if (!IsActive)
        {
            Value = value;
            Start(control);
            if (IsActive && !actsAtRelease) Perform(control);
            return;
        }
        if (actsAtRelease) Perform(control);
        if (IsActive) Cancel(control);
    }

    void NotePress(bool isPressed)
    {
        if (isPressed == IsPressed) return;
        IsPressed = isPressed;
        if (isPressed) pressedIn = Input.Frame;
        else releasedIn = Input.Frame;
    }

    void Start(InputControl control)
    {
        Phase = ActionPhase.Started;
        started.OnNext(new ActionEvent(this, Phase, Value, control));
    }

    void Perform(InputControl control)
    {
        Phase = ActionPhase.Performed;
        performedIn = Input.Frame;
        performed.OnNext(new ActionEvent(this, Phase, Value, control));
    }

    void Cancel(InputControl? control)
    {
        Phase = ActionPhase.Waiting;
        Value = Vector2.Zero;
        NotePress(false);
        canceled.OnNext(new ActionEvent(this, ActionPhase.Canceled, Value, control));
    }

    /// <summary>Of several bindings the strongest counts.</summary>
    Vector2 Read()
    {
        var strongest = Vector2.Zero;
        foreach (var input in inputs)
        {
            var value = input.Read();
            if (value.LengthSquared() <= strongest.LengthSquared()) continue;
            strongest = value;
            if (!IsActive) actsAtRelease = input.ActsAtRelease;
        }
        return strongest;
    }

    void Listen()
    {
        foreach (var control in Controls)
            if (!control.Listeners.Contains(this)) control.Listeners = [.. control.Listeners, this];
        if (Type == ActionType.Value) Input.CheckLater(this);
        else if (!IsActive) mustBeReleased = Read().Length() >= InputControl.PressPoint;
    }

    void StopListening()
    {
        foreach (var control in controls) control.Listeners = [.. control.Listeners.Where(action => action != this)];
    }

    void Resolve()
    {
        resolved = true;
        controls.Clear();
        inputs.Clear();
        Resolve(bindings);
    }

    void Resolve(InputBinding[] bindings)
    {
        BoundComposite? composite = null;
        foreach (var binding in bindings)
        {
            if (binding.IsComposite) inputs.Add(composite = new BoundComposite(binding));
            else if (Map?.Actions.FirstOrDefault(x => x.Name == binding.Path) is { } other) Resolve(other.bindings);
            else if (IsInScheme(binding)) Resolve(binding, composite);
        }
    }

    void Resolve(InputBinding binding, BoundComposite? composite)
    {
        foreach (var device in Map?.Asset?.Devices ?? Input.Devices)
        foreach (var control in device.Controls)
        {
            if (!ControlPath.Matches(binding.EffectivePath, control)) continue;
            if (!controls.Contains(control)) controls.Add(control);
            if (binding.IsPartOfComposite) composite!.Add(control, binding.Name);
            else inputs.Add(new BoundControl(binding, control));
        }
    }

    bool IsInScheme(InputBinding binding) =>
        Map?.Asset is not { BindingGroup: not "" } asset || binding.Groups == "" || binding.BelongsTo(asset.BindingGroup);
}
