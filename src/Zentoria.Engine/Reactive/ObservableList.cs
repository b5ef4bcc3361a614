/*
 * Wraps a list and reports each change with the index at which it happened, so that a listener can
 * keep a copy in step. Every path that adds ends in Insert and every removal of a single item in
 * RemoveAt. Both change the list, send the event and only then update the watched count.
 */
using System.Collections;
using R3;

namespace Zentoria.Engine.Reactive;

public readonly record struct ListAdd<T>(int Index, T Value);

public readonly record struct ListRemove<T>(int Index, T Value);

public readonly record struct ListReplace<T>(int Index, T OldValue, T NewValue);

/// <summary>A list that tells each change once, in the order of the changes.</summary>
public sealed class ObservableList<T> : IReadOnlyList<T>
{
    readonly List<T> items;
    readonly Subject<ListAdd<T>> added = new();
    readonly Subject<ListRemove<T>> removed = new();
    readonly Subject<ListReplace<T>> replaced = new();
    readonly Subject<Unit> reset = new();
    readonly ObservableValue<int> count;

    public ObservableList(IEnumerable<T>? start = null)
    {
        // Copied, so later changes to the caller's collection do not show here. The starting items
        // are not told as added.
        items = start?.ToList() ?? [];
        count = new ObservableValue<int>(items.Count);
    }

    public Observable<ListAdd<T>> Added => added;
    public Observable<ListRemove<T>> Removed => removed;
    public Observable<ListReplace<T>> Replaced => replaced;
    public Observable<Unit> Cleared => reset;

    /// <summary>The present count first; <c>CountValue.Changes</c> leaves it out.</summary>
    public ReadOnlyValue<int> CountValue => count;

    public int Count => items.Count;

    public T this[int index]
    {
        get => items[index];
        set
        {
            // Read before it is overwritten, for the event; an index out of range throws here,
            // with nothing changed. Equal values are told too.
            var old = items[index];
            items[index] = value;
            replaced.OnNext(new(index, old, value));
        }
    }

    public void Add(T item) => Insert(items.Count, item);

    public void AddRange(IEnumerable<T> range)
    {
        // Each item is told by itself: adding three to a list of two moves CountValue to 3, 4 and
        // 5.
        foreach (var item in range) Add(item);
    }

    public void Insert(int index, T item)
    {
        items.Insert(index, item);
        added.OnNext(new(index, item));
        count.SetValue(items.Count);
    }

    public bool Remove(T item)
    {
        // Only the first equal item goes.
        var index = items.IndexOf(item);
        if (index < 0) return false;
        RemoveAt(index);
        return true;
    }

    public void RemoveAt(int index)
    {
        var old = items[index];
        items.RemoveAt(index);
        // The index is the one before removal: taking b from a, b, c sends 1 and b, and c has
        // already moved to 1.
        removed.OnNext(new(index, old));
        count.SetValue(items.Count);
    }

    public void Clear()
    {
        items.Clear();
        reset.OnNext(Unit.Default);
        count.SetValue(0);
    }

    public int IndexOf(T item) => items.IndexOf(item);

    public bool Contains(T item) => items.Contains(item);

    public List<T>.Enumerator GetEnumerator() => items.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => items.GetEnumerator();
}
