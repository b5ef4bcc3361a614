namespace Zentoria.Engine.Core;

/// <summary>A list that may change while it is walked: newcomers wait for the next walk, leavers are skipped at once.</summary>
sealed class SafeList<T> where T : class
{
    readonly List<T?> items = [];
    int walks;
    bool hasGaps;

    public void Add(T item) => items.Add(item);

    public void Remove(T item)
    {
        var index = items.IndexOf(item);
        if (index < 0) return;
        if (walks == 0)
        {
            items.RemoveAt(index);
            return;
        }
        items[index] = null;
        hasGaps = true;
    }

    /// <summary>One item that throws is logged and stops none of the others.</summary>
    public void ForEach(Action<T> action)
    {
        walks++;
        var count = items.Count;
        for (var i = 0; i < count; i++)
            if (items[i] is { } item) Guard.Run(item, action);
        walks--;
        if (walks > 0 || !hasGaps) return;
        items.RemoveAll(static x => x is null);
        hasGaps = false;
    }
}
