namespace Zentoria.Toolkit.Singletons;

/// <summary>The one component of a type; gone for good once any of its type was destroyed.</summary>
sealed class OnDemandInstance<T> where T : Component
{
    readonly Lock gate = new();
    bool shuttingDown;
    T? instance;

    public T? FindOrCreate(Func<T?> create)
    {
        if (shuttingDown || App.Current.IsQuitting) return null;
        lock (gate)
        {
            if (instance != null) return instance;
            return instance = App.Current.Scenes.FindComponent<T>() ?? create();
        }
    }

    public void End() => shuttingDown = true;
}
