using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;

namespace Zentoria.Engine.Canvas.Events;

/// <summary>Hands an event to all active handlers of one object.</summary>
static class EventSender
{
    /// <summary>The nearest object, this one first, with an active handler.</summary>
    public static SceneObject? FindHandler<T>(SceneObject? from) where T : class
    {
        for (var at = from; at is not null; at = at.Parent)
            if (Has<T>(at)) return at;
        return null;
    }

    public static bool Has<T>(SceneObject? one) where T : class
    {
        if (one is null) return false;
        var components = one.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is T && components[i].IsActiveAndEnabled) return true;
        return false;
    }

    /// <summary>A handler that throws is logged and stops none of the others.</summary>
    public static void Send<T, TEvent>(SceneObject? target, TEvent e, Action<T, TEvent> call) where T : class
    {
        if (target == null) return;
        var components = target.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not T handler || !components[i].IsActiveAndEnabled) continue;
            try
            {
                call(handler, e);
            }
            catch (Exception fault)
            {
                Log.Exception(fault, handler);
            }
        }
    }
}
