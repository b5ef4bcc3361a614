using System.Collections.Concurrent;

namespace Zentoria.Engine.Content.Art;

/// <summary>
/// Images that were made once, up to a number of bytes: what was asked for longest ago goes first. Who still shows one
/// keeps it. Any thread may ask.
/// </summary>
public sealed class ImageStore<TKey>(long mostBytes, Func<TKey, ArtImage> make, TimeProvider? time = null) : IDisposable where TKey : notnull
{
    /// <summary>What is drawn in each frame must not be made anew in each frame, however large it is.</summary>
    static readonly TimeSpan inUse = TimeSpan.FromSeconds(2);

    readonly ConcurrentDictionary<TKey, Entry> entries = new();
    readonly Lock trimming = new();
    readonly TimeProvider time = time ?? TimeProvider.System;
    long bytes, forgotten, trimmedAt;

    sealed class Entry(Func<ArtImage> make)
    {
        public Lazy<ArtImage> Image { get; } = new(make);
        public long AskedAt { get; set; }
    }

    public int Count => entries.Count;

    /// <summary>What the kept images take.</summary>
    public long Bytes => Interlocked.Read(ref bytes);

    public ArtImage Get(TKey key)
    {
        var entry = entries.GetOrAdd(key, static (key, store) => new Entry(() => store.Make(key)), this);
        entry.AskedAt = time.GetTimestamp();
        var image = entry.Image.Value;
        if (Bytes > mostBytes && time.GetElapsedTime(trimmedAt, entry.AskedAt) > inUse) Trim(entry.AskedAt);
        return image;
    }

    public void Forget(Func<TKey, bool> isUnwanted)
    {
        foreach (var key in entries.Keys)
            if (isUnwanted(key)) Remove(key);
        FreeForgotten();
    }

    public void Dispose()
    {
        foreach (var entry in entries.Values)
            if (entry.Image.IsValueCreated) entry.Image.Value.Image.Dispose();
        entries.Clear();
    }

    ArtImage Make(TKey key)
    {
        var image = make(key);
        Interlocked.Add(ref bytes, image.Bytes);
        return image;
    }

    /// <summary>Makes room for a while, so that it is not needed again at once.</summary>
    void Trim(long now)
    {
        if (!trimming.TryEnter()) return;
        try
        {
            trimmedAt = now;
            foreach (var (key, _) in entries.Where(x => time.GetElapsedTime(x.Value.AskedAt, now) > inUse).OrderBy(static x => x.Value.AskedAt))
            {
                if (Bytes < mostBytes * 3 / 4) break;
                Remove(key);
            }
            FreeForgotten();
        }
        finally
        {
            trimming.Exit();
        }
    }

    void Remove(TKey key)
    {
        if (!entries.TryRemove(key, out var entry) || !entry.Image.IsValueCreated) return;
        var size = entry.Image.Value.Bytes;
        Interlocked.Add(ref bytes, -size);
        Interlocked.Add(ref forgotten, size);
    }

    void FreeForgotten()
    {
        if (Interlocked.Read(ref forgotten) < mostBytes / 4) return;
        Interlocked.Exchange(ref forgotten, 0);
        PixelMemory.Free();
    }
}
