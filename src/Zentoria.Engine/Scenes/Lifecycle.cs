using Zentoria.Engine.Core;

namespace Zentoria.Engine.Scenes;

/// <summary>The order in which components come to life and end: parents before children, components as authored.</summary>
static class Lifecycle
{
    public static void Wake(SceneObject root)
    {
        Create(root);
        if (root.ActiveInHierarchy) EnableAll(root);
    }

    public static void Wake(Component component)
    {
        Create(component);
        if (component.IsActiveAndEnabled) Enable(component);
    }

    public static void Sleep(SceneObject root)
    {
        for (var i = 0; i < root.Components.Count; i++) Disable(root.Components[i]);
        App.Current.Routines.StopAll(root);
        // Those that are inactive by now, too: what falls asleep above may just have switched them off.
        for (var i = 0; i < root.Children.Count; i++) Sleep(root.Children[i]);
    }

    public static void End(SceneObject root)
    {
        for (var i = 0; i < root.Components.Count; i++) root.Components[i].End();
        for (var i = 0; i < root.Children.Count; i++) End(root.Children[i]);
        root.MarkDestroyed();
    }

    public static void Enable(Component component)
    {
        if (component.State == ComponentState.Enabled) return;
        component.State = ComponentState.Enabled;
        App.Current.Objects.Add(component);
        Guard.Run(component, static x => x.CallEnabled());
    }

    public static void Disable(Component component)
    {
        if (component.State != ComponentState.Enabled) return;
        component.State = ComponentState.Created;
        App.Current.Objects.Remove(component);
        Guard.Run(component, static x => x.CallDisabled());
        component.ReleaseEnabled();
    }

    static void Create(SceneObject root)
    {
        if (!root.ActiveInHierarchy) return;
        for (var i = 0; i < root.Components.Count; i++)
        {
            if (root.IsDestroyed) return;
            Create(root.Components[i]);
        }
        for (var i = 0; i < root.Children.Count; i++) Create(root.Children[i]);
    }

    static void Create(Component component)
    {
        if (component.State != ComponentState.Dormant || component.IsDestroyed) return;
        component.State = ComponentState.Created;
        Guard.Run(component, static x => x.CallCreated());
    }

    static void EnableAll(SceneObject root)
    {
        if (!root.Active) return;
        for (var i = 0; i < root.Components.Count; i++)
            if (root.Components[i] is { State: ComponentState.Created, IsActiveAndEnabled: true } component) Enable(component);
        for (var i = 0; i < root.Children.Count; i++) EnableAll(root.Children[i]);
    }
}
