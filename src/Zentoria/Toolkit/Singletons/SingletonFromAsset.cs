using System.Reflection;

namespace Zentoria.Toolkit.Singletons;

/// <summary>Where the template of a <see cref="SingletonFromAsset{T}"/> lies below <c>content/templates</c>.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AssetPathAttribute(string path) : Attribute
{
    public string Path { get; } = path;

    public static string? GetPathFromAttribute<T>() => typeof(T).GetCustomAttribute<AssetPathAttribute>(inherit: true)?.Path;
}

/// <summary>A service found in the loaded scenes, or copied on demand from the template its class names.</summary>
public abstract class SingletonFromAsset<T> : Component where T : SingletonFromAsset<T>
{
    static readonly AppLocal<OnDemandInstance<T>> slot = new(() => new OnDemandInstance<T>());

    public static T? Instance => slot.Value.FindOrCreate(static () =>
    {
        if (AssetPathAttribute.GetPathFromAttribute<T>() is not { } path) return null;
        if (ContentLibrary.Current.Find<Template>(path) is not { } template) return null;
        var copy = template.Build();
        copy.Name = $"{typeof(T).Name} (Singleton)";
        App.Current.Scenes.Persistent.Add(copy);
        return copy.GetInChildren<T>();
    });

    protected override void OnDestroyed() => slot.Value.End();
}
