namespace Zentoria.Engine.Core;

/// <summary>A value that every <see cref="App"/> makes for itself on first use and forgets at its end.</summary>
public sealed class AppLocal<T>(Func<T> create) where T : class
{
    public T Value
    {
        get => App.Current.Local(this, create);
        set => App.Current.SetLocal(this, value);
    }
}
