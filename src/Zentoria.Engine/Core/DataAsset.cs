namespace Zentoria.Engine.Core;

/// <summary>
/// Authored data, one instance for the whole process, compared by identity. Fields marked <see cref="AuthoredAttribute"/>
/// come from its file; whatever else it holds starts afresh and is never written back.
/// </summary>
public abstract class DataAsset : EngineObject, IDisposable
{
    public string Name { get; internal set; } = "";

    /// <summary>Runs once, when all authored fields are set.</summary>
    protected virtual void OnLoaded() { }

    internal void CallLoaded() => OnLoaded();

    /// <summary>Runs when the application ends.</summary>
    protected virtual void OnUnloaded() { }

    public void Dispose()
    {
        if (IsDestroyed) return;
        OnUnloaded();
        IsDestroyed = true;
        GC.SuppressFinalize(this);
    }

    public override string ToString() => $"{Name} ({GetType().Name})";
}
