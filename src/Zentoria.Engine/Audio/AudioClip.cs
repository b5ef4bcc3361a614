namespace Zentoria.Engine.Audio;

/// <summary>
/// A sound by its address: the path below <c>content/audio</c> without extension (<c>effects/click</c>), or a key of the voice
/// packs (<c>Words/K00012</c>). There is one instance for each address.
/// </summary>
public sealed class AudioClip
{
    readonly Func<OpusTrack> read;

    internal AudioClip(string address, int channels, int samples, Func<OpusTrack> read)
    {
        this.read = read;
        Address = address;
        Channels = channels;
        Samples = samples;
    }

    public string Address { get; }

    public int Channels { get; }

    /// <summary>The length in samples at 48 kHz, known before anything is decoded.</summary>
    public int Samples { get; }

    public double Seconds => Samples / (double)OpusTrack.Rate;

    /// <summary>Longer ones are decoded while they play.</summary>
    internal bool IsShort => Samples <= 6 * OpusTrack.Rate;

    /// <summary>For content files.</summary>
    public static AudioClip Parse(string address) =>
        AudioLibrary.Current.Find(address) ?? throw new FormatException($"there is no sound '{address}' that can be played.");

    internal OpusTrack Read() => read();

    public override string ToString() => Address;
}
