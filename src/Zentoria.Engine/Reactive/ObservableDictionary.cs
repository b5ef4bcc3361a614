/*
 * Wraps an ordered dictionary and reports every change through subjects. Each method changes the
 * items first, then sends the event, then updates the watched count. A handler of Added or Removed
 * therefore finds the new contents and the new Count, while CountValue still holds the old number.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using R3;

namespace Zentoria.Engine.Reactive;

public readonly record struct DictionaryAdd<TKey, TValue>(TKey Key, TValue Value);

public readonly record struct DictionaryRemove<TKey, TValue>(TKey Key, TValue Value);

public readonly record struct DictionaryReplace<TKey, TValue>(TKey Key, TValue OldValue, TValue NewValue);

/// <summary>A dictionary that keeps the order of insertion and tells each change once.</summary>
public sealed class ObservableDictionary<TKey, TValue> : IReadOnlyDictionary<TKey, TValue> where TKey : notnull
{
    readonly OrderedDictionary<TKey, TValue> items = [];
    readonly Subject<DictionaryAdd<TKey, TValue>> added = new();
    readonly Subject<DictionaryRemove<TKey, TValue>> removed = new();
    readonly Subject<DictionaryReplace<TKey, TValue>> replaced = new();
    readonly Subject<Unit> reset = new();
    readonly ObservableValue<int> count = new();

    public Observable<DictionaryAdd<TKey, TValue>> Added => added;
    public Observable<DictionaryRemove<TKey, TValue>> Removed => removed;
    public Observable<DictionaryReplace<TKey, TValue>> Replaced => replaced;
    public Observable<Unit> Cleared => reset;
    public ReadOnlyValue<int> CountValue => count;

    public int Count => items.Count;
    public IEnumerable<TKey> Keys => items.Keys;
    public IEnumerable<TValue> Values => items.Values;

    public TValue this[TKey key]
    {
        get => items[key];
        set
        {
            // A new key goes through Add and is told as added, never as replaced.
            if (!items.TryGetValue(key, out var old))
            {
                Add(key, value);
                return;
            }
            // The key keeps its place in the order. Replaced is sent even when the new value
            // equals the old one, and the count does not move.
            items[key] = value;
            replaced.OnNext(new(key, old, value));
        }
    }

    public void Add(TKey key, TValue value)
    {
        // Throws on a key already present, before anything is told.
        items.Add(key, value);
        added.OnNext(new(key, value));
        count.SetValue(items.Count);
    }

    public bool Remove(TKey key)
    {
        // An unknown key changes nothing and sends nothing.
        if (!items.Remove(key, out var old)) return false;
        removed.OnNext(new(key, old));
        count.SetValue(items.Count);
        return true;
    }

    public void Clear()
    {
        items.Clear();
        // Sent once in place of a Removed for each entry, also when the dictionary was empty
        // already; whoever mirrors the contents must listen to Cleared as well.
        reset.OnNext(Unit.Default);
        count.SetValue(0);
    }

    public bool ContainsKey(TKey key) => items.ContainsKey(key);

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value) => items.TryGetValue(key, out value);

    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator() => items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => items.GetEnumerator();
}
