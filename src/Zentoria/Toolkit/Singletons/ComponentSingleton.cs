namespace Zentoria.Toolkit.Singletons;

/// <summary>A service found in the loaded scenes, or made on demand on an object that outlives them.</summary>
public abstract class ComponentSingleton<T> : Component where T : ComponentSingleton<T>, new()
{
    static readonly AppLocal<OnDemandInstance<T>> slot = new(() => new OnDemandInstance<T>());

    public static T? Instance => slot.Value.FindOrCreate(static () =>
    {
        var holder = new SceneObject($"{typeof(T).FullName} (Singleton)");
        var made = holder.AddComponent<T>();
        App.Current.Scenes.Persistent.Add(holder);
        return made;
    });

    protected override void OnDestroyed() => slot.Value.End();
}
