using System.Reflection;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Scenes;

/// <summary>Calls the components that want to hear of starts, frames and physics steps, and no others.</summary>
sealed class ComponentCallbacks
{
    [Flags]
    enum Wishes { None = 0, PhysicsStep = 1, Frame = 2, LateFrame = 4 }

    readonly Dictionary<Type, Wishes> wishes = [];
    readonly SafeList<Component> physicsSteps = new();
    readonly SafeList<Component> frames = new();
    readonly SafeList<Component> lateFrames = new();
    readonly Queue<Component> starts = new();

    public void Add(Component component)
    {
        var wish = WishesOf(component.GetType());
        if (!component.HasStarted)
        {
            starts.Enqueue(component);
            return;
        }
        Register(component, wish);
    }

    public void Remove(Component component)
    {
        if (!component.HasStarted) return;
        var wish = WishesOf(component.GetType());
        if (wish.HasFlag(Wishes.PhysicsStep)) physicsSteps.Remove(component);
        if (wish.HasFlag(Wishes.Frame)) frames.Remove(component);
        if (wish.HasFlag(Wishes.LateFrame)) lateFrames.Remove(component);
    }

    public void RunStarts()
    {
        while (starts.TryDequeue(out var component))
        {
            if (component.HasStarted || component.State != ComponentState.Enabled || component.IsDestroyed) continue;
            component.HasStarted = true;
            Register(component, WishesOf(component.GetType()));
            Guard.Run(component, static x => x.CallStart());
        }
    }

    public void RunPhysicsSteps() => physicsSteps.ForEach(static x => x.CallPhysicsStep());

    public void RunFrames() => frames.ForEach(static x => x.CallFrame());

    public void RunLateFrames() => lateFrames.ForEach(static x => x.CallLateFrame());

    void Register(Component component, Wishes wish)
    {
        if (wish.HasFlag(Wishes.PhysicsStep)) physicsSteps.Add(component);
        if (wish.HasFlag(Wishes.Frame)) frames.Add(component);
        if (wish.HasFlag(Wishes.LateFrame)) lateFrames.Add(component);
    }

    Wishes WishesOf(Type type)
    {
        if (wishes.TryGetValue(type, out var known)) return known;
        var wish = (Overrides(type, "OnPhysicsStep") ? Wishes.PhysicsStep : 0)
            | (Overrides(type, "OnFrame") ? Wishes.Frame : 0)
            | (Overrides(type, "OnLateFrame") ? Wishes.LateFrame : 0);
        return wishes[type] = wish;
    }

    static bool Overrides(Type type, string callback) =>
        type.GetMethod(callback, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, [])!.DeclaringType != typeof(Component);
}
