namespace Zentoria.Engine.Audio;

/// <summary>Short clips ready to play. Beyond the budget the one unheard for longest goes first.</summary>
sealed class DecodedClips(long budget = 32 << 20)
{
    readonly Dictionary<AudioClip, LinkedListNode<(AudioClip Clip, short[] Samples)>> known = [];
    readonly LinkedList<(AudioClip Clip, short[] Samples)> byUse = [];
    long bytes;

    public short[]? Find(AudioClip clip)
    {
        lock (known)
        {
            if (!known.TryGetValue(clip, out var node)) return null;
            byUse.Remove(node);
            byUse.AddLast(node);
            return node.Value.Samples;
        }
    }

    public void Add(AudioClip clip, short[] samples)
    {
        lock (known)
        {
            if (known.ContainsKey(clip)) return;
            known[clip] = byUse.AddLast((clip, samples));
            bytes += Size(samples);
            while (bytes > budget && byUse.First is { } oldest && oldest.Value.Clip != clip)
            {
                byUse.RemoveFirst();
                known.Remove(oldest.Value.Clip);
                bytes -= Size(oldest.Value.Samples);
            }
        }
    }

    static long Size(short[] samples) => (long)samples.Length * sizeof(short);
}
