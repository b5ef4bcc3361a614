namespace Zentoria.Toolkit.Pools;

/// <summary>Keeps idle things for their next use, up to a number.</summary>
sealed class ObjectPool<T>(Func<T> create, Action<T> take, Action<T> put, Action<T> destroy, int maxSize) where T : class
{
    readonly Stack<T> idle = new();

    public T Get()
    {
        var element = idle.TryPop(out var waiting) ? waiting : create();
        take(element);
        return element;
    }

    public void Release(T element)
    {
        put(element);
        if (idle.Count < maxSize) idle.Push(element);
        else destroy(element);
    }

    public bool IsIdle(T element) => idle.Contains(element);

    public void Clear()
    {
        while (idle.TryPop(out var element)) destroy(element);
    }
}

/// <summary>Copies of a component's object, used again and again.</summary>
public abstract class ComponentPoolHandler<T> : Component where T : Component
{
    [Authored] int _maxSize = 50;
    [Authored] Template _template = null!;
    [Authored] SceneObject _container = null!;

    ObjectPool<T> pool = null!;

    protected override void OnCreated() =>
        pool = new ObjectPool<T>(Instanciate, OnTakeFromPool, OnReturnedToPool, static x => x.Object.Destroy(), _maxSize);

    protected override void OnDestroyed() => pool.Clear();

    public T Get() => pool.Get();

    public void Release(T element) => pool.Release(element);

    /// <summary>Also while the container is out of sight.</summary>
    public void ReleaseActiveElements()
    {
        foreach (var element in _container.GetAllInChildren<T>(includeInactive: true))
            if (element.Object.Active) Release(element);
    }

    public SceneObject GetContainer() => _container;

    public T Instanciate() => SceneObject.Instantiate(_template, _container).GetInChildren<T>(includeInactive: true)!;

    protected virtual void OnTakeFromPool(T element) => element.Object.Active = true;

    protected virtual void OnReturnedToPool(T element) => element.Object.Active = false;
}

/// <summary>Copies of a template, used again and again. Works before it was ever active.</summary>
public class TemplateBasedPoolHandler : Component
{
    [Authored] int _maxSize = 50;
    [Authored] Template _template = null!;
    [Authored] SceneObject _container = null!;

    ObjectPool<SceneObject>? pool;

    ObjectPool<SceneObject> Pool => pool ??= new ObjectPool<SceneObject>(Instanciate, OnTakeFromPool, OnReturnedToPool, static x => x.Destroy(), _maxSize);

    protected override void OnDestroyed() => pool?.Clear();

    public SceneObject Get() => Pool.Get();

    public void Release(SceneObject element)
    {
        if (!Pool.IsIdle(element)) Pool.Release(element);
    }

    public void ReleaseActiveElements()
    {
        foreach (var child in _container.Children.Where(static x => x.Active).ToList()) Release(child);
    }

    public SceneObject GetContainer() => _container;

    public SceneObject Instanciate() => SceneObject.Instantiate(_template, _container);

    protected virtual void OnTakeFromPool(SceneObject element) => element.Active = true;

    protected virtual void OnReturnedToPool(SceneObject element) => element.Active = false;
}
