namespace Zentoria.Engine.Audio;

/// <summary>Decoded sound for one voice, read in order from the place where it began, round and round.</summary>
interface ISamples
{
    /// <summary>At most so many frames from there, fewer or none when no more are ready. Valid until the next call.</summary>
    ReadOnlySpan<short> Take(int position, int frames);
}

sealed class DecodedSamples(short[] samples, int channels) : ISamples
{
    public ReadOnlySpan<short> Take(int position, int frames) => samples.AsSpan(position * channels, frames * channels);
}

/// <summary>Two seconds of a long clip: the decoding thread writes ahead of the sound card.</summary>
sealed class StreamedSamples : ISamples
{
    const int piece = OpusTrack.Rate / 10;
    const int pieces = 20;

    readonly OpusReader reader;
    readonly int channels;
    readonly short[] ring;
    long written;
    long heard;
    long taken;

    public StreamedSamples(OpusTrack track, int from)
    {
        reader = new OpusReader(track);
        reader.Seek(from);
        channels = track.Channels;
        ring = new short[piece * pieces * channels];
    }

    /// <summary>Decodes the next piece; false when there is no room for it.</summary>
    public bool Fill()
    {
        if (written + piece - Volatile.Read(ref heard) > piece * pieces) return false;
        reader.Read(ring.AsSpan((int)(written / piece % pieces) * piece * channels, piece * channels));
        Volatile.Write(ref written, written + piece);
        return true;
    }

    public ReadOnlySpan<short> Take(int position, int frames)
    {
        Volatile.Write(ref heard, taken);
        var start = (int)(taken % (piece * pieces));
        var count = (int)Math.Min(Math.Min(frames, Volatile.Read(ref written) - taken), piece * pieces - start);
        taken += count;
        return ring.AsSpan(start * channels, count * channels);
    }
}
