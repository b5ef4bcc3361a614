namespace Zentoria.Toolkit.Singletons;

/// <summary>A service placed in a scene or template. A second one of its type destroys its own object.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>
{
    static readonly AppLocal<Registration> registration = new(() => new Registration());

    [Authored] bool _persistant = false;

    public static T? Instance => registration.Value.Instance;

    protected sealed override void OnCreated() => Register();

    /// <summary>True when this became the registered instance. Extensions call the base first and set up only then.</summary>
    protected virtual bool Register()
    {
        if (Instance != null && Instance != this)
        {
            Object.DestroyNow();
            return false;
        }
        if (_persistant) Object.KeepAcrossScenes();
        var registered = registration.Value;
        registered.Instance = (T)this;
        // The next place may have no such thing, and this one would be kept.
        Disposable.Create(registered, static x => x.Instance = null).AddTo(this);
        return true;
    }

    sealed class Registration
    {
        public T? Instance;
    }
}
