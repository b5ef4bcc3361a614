using System.Collections;
using R3;
using Zentoria.Engine.Core;
using Zentoria.Engine.Physics;

namespace Zentoria.Engine.Scenes;

/// <summary>
/// One behaviour of an object. Override only what is needed: callbacks that are not overridden cost nothing.
/// Subscriptions end with the object (<c>AddTo(this)</c>) or with the enabled period (<c>AddToEnabled(this)</c>).
/// </summary>
public abstract class Component : EngineObject
{
    DisposableBag owned;
    DisposableBag ownedWhileEnabled;
    bool enabled = true;

    public SceneObject Object { get; private set; } = null!;
    public Transform Transform => Object.Transform;

    /// <summary>The component's own flag.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (IsDestroyed || Object is null || !Object.ActiveInHierarchy || State == ComponentState.Dormant) return;
            if (value) Lifecycle.Enable(this);
            else Lifecycle.Disable(this);
        }
    }

    public bool IsActiveAndEnabled => enabled && !IsDestroyed && Object is { ActiveInHierarchy: true };

    internal ComponentState State { get; set; }
    internal bool HasStarted { get; set; }

    /// <summary>Once, inside the call that first activates the object; every other component beside and beneath exists already.</summary>
    protected virtual void OnCreated() { }

    protected virtual void OnEnabled() { }

    /// <summary>Once, in the frame after everything activated together was created and enabled.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnPhysicsStep() { }

    protected virtual void OnFrame() { }

    protected virtual void OnLateFrame() { }

    protected virtual void OnDisabled() { }

    protected virtual void OnDestroyed() { }

    /// <summary>
    /// Another collider came into a trigger, or this object's collider into another's. Contacts reach every component on the
    /// collider's object and on its body's, disabled ones too.
    /// </summary>
    protected virtual void OnTriggerEnter(Collider other) { }

    /// <summary>The other left, was switched off, moved by code, or is about to be destroyed.</summary>
    protected virtual void OnTriggerExit(Collider other) { }

    /// <summary>Two solid colliders began to touch.</summary>
    protected virtual void OnCollisionEnter(Collision collision) { }

    public T? Get<T>() where T : class => Object.Get<T>();

    public T? GetInParents<T>() where T : class => Object.GetInParents<T>();

    public T? GetInChildren<T>(bool includeInactive = false) where T : class => Object.GetInChildren<T>(includeInactive);

    /// <summary>
    /// Runs to its first <c>yield</c> at once, then goes on each frame. Yield null for a frame, a <see cref="Wait"/>,
    /// or another routine. Routines end when the object is deactivated.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps) => App.Current.Routines.Start(this, steps);

    public void StopRoutines() => App.Current.Routines.StopAll(this);

    /// <summary>Removes only this component, at the end of the frame.</summary>
    public void Destroy() => App.Current.Destructions.Add(this);

    public void DestroyNow()
    {
        if (IsDestroyed) return;
        Lifecycle.Disable(this);
        End();
        Object.Remove(this);
    }

    internal void CallCreated() => OnCreated();
    internal void CallEnabled() => OnEnabled();
    internal void CallStart() => OnStart();
    internal void CallPhysicsStep() => OnPhysicsStep();
    internal void CallFrame() => OnFrame();
    internal void CallLateFrame() => OnLateFrame();
    internal void CallDisabled() => OnDisabled();
    internal void CallTriggerEnter(Collider other) => OnTriggerEnter(other);
    internal void CallTriggerExit(Collider other) => OnTriggerExit(other);
    internal void CallCollisionEnter(Collision collision) => OnCollisionEnter(collision);

    internal void Attach(SceneObject owner) => Object = owner;

    internal void Own(IDisposable subscription)
    {
        if (IsDestroyed) subscription.Dispose();
        else owned.Add(subscription);
    }

    internal void OwnWhileEnabled(IDisposable subscription)
    {
        if (State == ComponentState.Enabled) ownedWhileEnabled.Add(subscription);
        else subscription.Dispose();
    }

    internal void ReleaseEnabled()
    {
        ownedWhileEnabled.Dispose();
        ownedWhileEnabled = default;
    }

    internal void End()
    {
        if (IsDestroyed) return;
        // Something may have woken it again while everything around it fell asleep. It would stay in whatever it joined, such as the physics.
        Lifecycle.Disable(this);
        if (State != ComponentState.Dormant) Guard.Run(this, static x => x.OnDestroyed());
        owned.Dispose();
        IsDestroyed = true;
    }

    public override string ToString() => $"{GetType().Name} on {Object?.HierarchyName}";
}

enum ComponentState { Dormant, Created, Enabled }
