namespace Zentoria.Engine.Core;

/// <summary>What the machine offers the game, each service found by its interface: real in the window, scripted in tests.</summary>
public sealed class ServiceList : IDisposable
{
    readonly Dictionary<Type, object> services = [];

    public void Add<T>(T service) where T : class => services[typeof(T)] = service;

    public T Get<T>() where T : class => Find<T>()
        ?? throw new InvalidOperationException(
            $"No service {typeof(T).Name} was added to this App. Add it with app.Services.Add<{typeof(T).Name}>(…) before the first frame.");

    public T? Find<T>() where T : class => services.TryGetValue(typeof(T), out var found) ? (T)found : null;

    public void Dispose()
    {
        foreach (var service in services.Values.Distinct().OfType<IDisposable>().Reverse().ToList())
            Guard.Run(service, static x => x.Dispose());
        services.Clear();
    }
}
