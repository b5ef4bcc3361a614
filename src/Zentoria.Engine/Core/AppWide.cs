namespace Zentoria.Engine.Core;

/// <summary>Base of what exists once in each <see cref="App"/>: made on first use, forgotten at its end.</summary>
public abstract class AppWide<T> where T : AppWide<T>, new()
{
    static readonly AppLocal<T> instance = new(static () => new T());

    public static T Instance => instance.Value;
}
