/*
 * Writes a voice pack that the audio library can read: a header, an index with one entry for each
 * tone, then the Opus packets in the same order. The tones are encoded first, because the index
 * holds the place and size of their data. Disposing deletes the folder, so the pack has to outlive
 * whatever plays from it.
 */
using Concentus;
using Concentus.Enums;

namespace Zentoria.Engine.Tests.Audio;

/// <summary>A folder with one voice pack of pure tones: <c>Tones/short</c> (1 s) and <c>Tones/long</c> (8 s), both whole waves.</summary>
sealed class TonePack : IDisposable
{
    public const int Frequency = 440;
    public const float Strength = 0.5f;

    const int frame = 960;
    /// <summary>
    /// Samples of tone before the clip proper. They hold 4800 * 440 / 48000 = 44 whole waves, so
    /// the clip itself begins at a zero of the sine.
    /// </summary>
    const int lead = 4800;

    public TonePack()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Pack)!);
        using var file = new BinaryWriter(File.Create(Pack));
        (string Key, int Samples)[] tones = [("Tones/short", 48000), ("Tones/long", 8 * 48000)];
        var data = tones.Select(static x => Encode(x.Samples)).ToArray();
        // The data begins after 4 bytes of mark, 4 of count and the entries: a length byte, the
        // key, then 8 + 4 + 4 + 2 bytes. Here that is 8 + 30 + 29 = 67. Any change to the fields
        // written below must be repeated in this sum.
        long offset = 8 + tones.Sum(static x => 1 + x.Key.Length + 8 + 4 + 4 + 2);

        file.Write("ZVP1"u8);
        file.Write(tones.Length);
        for (var i = 0; i < tones.Length; i++)
        {
            file.Write(tones[i].Key);
            file.Write(offset);
            file.Write(data[i].Length);
            file.Write(tones[i].Samples);
            file.Write((ushort)lead);
            offset += data[i].Length;
        }
        foreach (var bytes in data) file.Write(bytes);
    }

    /// <summary>
    /// Initialised before the constructor's body runs, which already needs it through Pack.
    /// </summary>
    public string Folder { get; } = Directory.CreateTempSubdirectory("tones").FullName;

    public string Pack => Path.Combine(Folder, "voices", "tones.voices");

    public void Dispose() => Directory.Delete(Folder, true);

    static byte[] Encode(int samples)
    {
        var encoder = OpusCodecFactory.CreateEncoder(48000, 1, OpusApplication.OPUS_APPLICATION_AUDIO);
        encoder.Bitrate = 128000;
        using var packets = new MemoryStream();
        using var writer = new BinaryWriter(packets);
        var sound = new float[frame];
        var packet = new byte[1500];
        // One frame more than lead and clip fill: the short tone takes 55 frames and gets 56
        // packets.
        for (var at = 0; at < lead + samples + frame; at += frame)
        {
            // The angle is reduced in double before the cast, since a float would lose precision
            // late in the long tone.
            for (var i = 0; i < frame; i++) sound[i] = Strength * MathF.Sin((float)(2 * Math.PI * Frequency * (at + i) / 48000.0 % (2 * Math.PI)));
            var size = encoder.Encode(sound, frame, packet, packet.Length);
            writer.Write((ushort)size);
            writer.Write(packet, 0, size);
        }
        return packets.ToArray();
    }
}
