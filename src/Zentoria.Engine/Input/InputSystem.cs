using R3;
using Zentoria.Engine.Core;
using Zentoria.Engine.Input.Actions;

namespace Zentoria.Engine.Input;

public enum DeviceChangeKind { Added, Removed, Disconnected, Reconnected, Enabled, Disabled }

public readonly record struct DeviceChange(InputDevice Device, DeviceChangeKind Kind);

/// <summary>The devices the game is played with. They change only inside <see cref="Update"/>, once a frame.</summary>
public sealed class InputSystem : IDisposable
{
    static readonly AppLocal<InputSystem> instance = new(CreateForApp);

    readonly List<InputDevice> devices = [];
    readonly List<Gamepad> gamepads = [];
    readonly List<PendingInput> pending = [];
    readonly List<InputAction> heldChecks = [];
    readonly Subject<DeviceChange> deviceChanges = new();
    readonly Subject<InputControl> controlChanges = new();
    readonly Subject<Unit> updates = new();
    InputControl? kept;

    /// <summary>That of the running application; brought up to date in each of its frames.</summary>
    public static InputSystem Instance => instance.Value;

    /// <summary>In the order they came.</summary>
    public IReadOnlyList<InputDevice> Devices => devices;

    public IReadOnlyList<Gamepad> Gamepads => gamepads;

    public Observable<DeviceChange> DeviceChanged => deviceChanges;

    /// <summary>Every change of a control, as it happens and before actions hear of it.</summary>
    public Observable<InputControl> ControlChanged => controlChanges;

    /// <summary>Once a frame, when devices and actions are up to date.</summary>
    public Observable<Unit> AfterUpdate => updates;

    /// <summary>The input clock, in seconds: the time of the present frame.</summary>
    public double Time { get; private set; }

    public Keyboard? Keyboard => Latest<Keyboard>();

    /// <summary>The real mouse; one that the game made never counts.</summary>
    public Mouse? Mouse => Latest<Mouse>();

    public Pen? Pen => Latest<Pen>();

    public Touchscreen? Touchscreen => Latest<Touchscreen>();

    /// <summary>The one used last.</summary>
    public Gamepad? Gamepad => Latest<Gamepad>();

    public Pointer Pointer { get; } = new();

    /// <summary>Where typed text comes from.</summary>
    public ITextEntry TextEntry { get; set; } = new PlainTextEntry();

    internal long Frame { get; private set; }

    internal RebindingOperation? Rebinding { get; set; }

    /// <summary>What has just changed, while no action has heard of it yet.</summary>
    internal InputControl? Arriving { get; private set; }

    /// <param name="time">Seconds on a clock that never stops.</param>
    public void Update(double time)
    {
        Time = time;
        Frame++;
        foreach (var device in devices) device.BeginFrame();
        CheckActions();
        ApplyPending();
        Pointer.Update(devices);
        updates.OnNext(Unit.Default);
    }

    public void Add(InputDevice device) => Add(device, DeviceChangeKind.Added);

    /// <summary>A device that was unplugged and is back.</summary>
    public void Reconnect(InputDevice device)
    {
        Add(device, DeviceChangeKind.Added);
        Announce(device, DeviceChangeKind.Reconnected);
    }

    public void Remove(InputDevice device)
    {
        if (!devices.Remove(device)) return;
        device.Release();
        if (device is Gamepad gamepad) gamepads.Remove(gamepad);
        Announce(device, DeviceChangeKind.Removed);
        device.System = null;
    }

    /// <summary>A device that was unplugged; the same object may come back.</summary>
    public void Disconnect(InputDevice device)
    {
        if (!devices.Contains(device)) return;
        Remove(device);
        Announce(device, DeviceChangeKind.Disconnected);
    }

    /// <summary>For whoever hears of a change first: it was meant for them, and no action hears of it.</summary>
    public void KeepFromActions() => kept = Arriving;

    public void Dispose()
    {
        deviceChanges.Dispose();
        controlChanges.Dispose();
        updates.Dispose();
    }

    internal void Queue(in PendingInput input) => pending.Add(input);

    /// <summary>Controls held before an action was enabled reach it at the next update.</summary>
    internal void CheckLater(InputAction action) => heldChecks.Add(action);

    internal void Announce(InputDevice device, DeviceChangeKind kind) => deviceChanges.OnNext(new DeviceChange(device, kind));

    internal void Tell(InputControl control)
    {
        Arriving = control;
        controlChanges.OnNext(control);
        Arriving = null;
        if (kept == control)
        {
            kept = null;
            return;
        }
        // What is pressed to be bound must not also act.
        if (Rebinding?.Offer(control) == true) return;
        foreach (var action in control.Listeners) action.OnControlChanged(control);
    }

    static InputSystem CreateForApp()
    {
        var input = new InputSystem();
        var app = App.Current;
        app.Steps.Add(FramePhase.Input, () => input.Update(app.Time.UnscaledTime));
        return input;
    }

    void Add(InputDevice device, DeviceChangeKind kind)
    {
        if (devices.Contains(device)) return;
        device.Name = UniqueName(device.Name);
        device.System = this;
        devices.Add(device);
        if (device is Gamepad gamepad) gamepads.Add(gamepad);
        Announce(device, kind);
    }

    void ApplyPending()
    {
        // Not foreach: a listener may cause further input.
        for (var i = 0; i < pending.Count; i++)
        {
            var input = pending[i];
            if (input.Device.Enabled && input.Device.System == this) input.Device.Accept(input);
        }
        pending.Clear();
    }

    void CheckActions()
    {
        for (var i = 0; i < heldChecks.Count; i++) heldChecks[i].CheckHeldControls();
        heldChecks.Clear();
    }

    T? Latest<T>() where T : InputDevice
    {
        T? latest = null;
        foreach (var device in devices)
            if (device is T { Native: true } found && (latest == null || found.LastUpdateTime > latest.LastUpdateTime)) latest = found;
        return latest;
    }

    string UniqueName(string name)
    {
        var unique = name;
        for (var i = 1; devices.Any(device => device.Name == unique); i++) unique = $"{name}{i}";
        return unique;
    }
}
