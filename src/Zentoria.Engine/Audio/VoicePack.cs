using System.Buffers.Binary;
using System.Text;

namespace Zentoria.Engine.Audio;

/// <summary>
/// Thousands of short mono clips in one file: <c>ZVP1</c>, the number of clips, an index row for each (key, offset, bytes,
/// samples at 48 kHz, pre-skip), then their Opus packets, each after its length. Little endian.
/// </summary>
sealed class VoicePack
{
    readonly string path;
    readonly Dictionary<string, Entry> entries;

    readonly record struct Entry(long Offset, int Bytes, int Samples, int PreSkip);

    public VoicePack(string path)
    {
        this.path = path;
        using var reader = new BinaryReader(File.OpenRead(path), Encoding.UTF8);
        if (!reader.ReadBytes(4).AsSpan().SequenceEqual("ZVP1"u8)) throw new InvalidDataException("it does not begin with ZVP1");
        var count = reader.ReadInt32();
        entries = new Dictionary<string, Entry>(count);
        for (var i = 0; i < count; i++)
            entries[reader.ReadString()] = new Entry(reader.ReadInt64(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadUInt16());
    }

    public IReadOnlyCollection<string> Keys => entries.Keys;

    public int Samples(string key) => entries[key].Samples;

    public OpusTrack Read(string key)
    {
        var entry = entries[key];
        var data = new byte[entry.Bytes];
        using var file = File.OpenHandle(path);
        if (RandomAccess.Read(file, data, entry.Offset) < data.Length) throw new InvalidDataException("the pack is cut off");

        var packets = new List<Range>();
        for (var at = 0; at < data.Length;)
        {
            var end = at + 2 + BinaryPrimitives.ReadUInt16LittleEndian(data.AsSpan(at));
            packets.Add((at + 2)..end);
            at = end;
        }
        return new OpusTrack(1, entry.PreSkip, entry.Samples, data, packets);
    }
}
