using System.Buffers.Binary;

namespace Zentoria.Engine.Audio;

/// <summary>Reads Ogg Opus files. Their last page says to the sample how long they are.</summary>
static class OggOpusFile
{
    const int headerSize = 27;
    const int longestPage = headerSize + 255 + 255 * 255;
    const byte lastPageFlag = 4;

    /// <summary>Channels and length, from the two ends of the file.</summary>
    public static (int Channels, int Samples) Measure(string path)
    {
        using var file = File.OpenHandle(path);
        var size = RandomAccess.GetLength(file);
        var first = new byte[Math.Min(size, headerSize + 1 + 19)];
        RandomAccess.Read(file, first, 0);
        var (channels, preSkip) = ReadHead(first.AsSpan(Math.Min(first.Length, headerSize + 1)));

        var end = new byte[Math.Min(size, longestPage)];
        RandomAccess.Read(file, end, size - end.Length);
        return (channels, LengthBefore(LastPage(end), preSkip));
    }

    public static OpusTrack Read(string path)
    {
        var bytes = File.ReadAllBytes(path);
        var data = new byte[bytes.Length];
        var packets = new List<Range>();
        var filled = 0;
        var start = 0;
        for (var page = 0; page < bytes.Length;)
        {
            if (!IsPage(bytes.AsSpan(page))) throw new InvalidDataException($"no Ogg page begins at byte {page}");
            var sizes = bytes.AsSpan(page + headerSize, bytes[page + headerSize - 1]);
            page += headerSize + sizes.Length;
            foreach (var size in sizes)
            {
                if (page + size > bytes.Length) throw new InvalidDataException("it is cut off");
                bytes.AsSpan(page, size).CopyTo(data.AsSpan(filled));
                page += size;
                filled += size;
                if (size == 255) continue;
                packets.Add(start..filled);
                start = filled;
            }
        }

        if (packets.Count < 3) throw new InvalidDataException("it holds no sound");
        var (channels, preSkip) = ReadHead(data.AsSpan(packets[0]));
        var length = LengthBefore(LastPage(bytes.AsSpan(Math.Max(0, bytes.Length - longestPage))), preSkip);
        return new OpusTrack(channels, preSkip, length, data, packets[2..]);
    }

    static (int Channels, int PreSkip) ReadHead(ReadOnlySpan<byte> packet)
    {
        if (packet.Length < 19 || !packet.StartsWith("OpusHead"u8)) throw new InvalidDataException("it is no Ogg Opus file");
        if (packet[9] is not (1 or 2)) throw new InvalidDataException($"it has {packet[9]} channels; only 1 and 2 are played");
        return (packet[9], BinaryPrimitives.ReadUInt16LittleEndian(packet[10..]));
    }

    static int LengthBefore(ReadOnlySpan<byte> lastPage, int preSkip)
    {
        if (lastPage.IsEmpty) throw new InvalidDataException("it is cut off");
        return checked((int)BinaryPrimitives.ReadInt64LittleEndian(lastPage[6..]) - preSkip);
    }

    static ReadOnlySpan<byte> LastPage(ReadOnlySpan<byte> end)
    {
        for (var at = end.LastIndexOf("OggS"u8); at >= 0; at = end[..at].LastIndexOf("OggS"u8))
            if (IsPage(end[at..]) && (end[at + 5] & lastPageFlag) != 0) return end[at..];
        return [];
    }

    static bool IsPage(ReadOnlySpan<byte> at) => at.Length >= headerSize && at.StartsWith("OggS"u8) && at[4] == 0;
}
