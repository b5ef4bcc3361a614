using Concentus;
using Concentus.Structs;

namespace Zentoria.Engine.Audio;

/// <summary>Decodes a track piece by piece, as a circle: after the last sample comes the first.</summary>
sealed class OpusReader
{
    const int longestPacket = 5760;

    /// <summary>What a decoder must have heard before its sound is right again after a jump.</summary>
    const int runUp = 3840;

    readonly OpusTrack track;
    readonly IOpusDecoder decoder;
    readonly short[] decoded;
    int nextPacket;
    int from;
    int to;
    int skip;
    int left;

    public OpusReader(OpusTrack track)
    {
        this.track = track;
        OpusCodecFactory.AttemptToUseNativeLibrary = false;
        decoder = OpusCodecFactory.CreateDecoder(OpusTrack.Rate, track.Channels);
        decoded = new short[longestPacket * track.Channels];
        Seek(0);
    }

    public void Seek(int sample)
    {
        decoder.ResetState();
        left = track.Samples - sample;
        skip = track.PreSkip + sample;
        from = to = nextPacket = 0;
        while (nextPacket < track.Packets.Count && Duration(nextPacket) <= skip - runUp) skip -= Duration(nextPacket++);
    }

    /// <summary>Fills the whole span with interleaved samples.</summary>
    public void Read(Span<short> into)
    {
        while (into.Length > 0)
        {
            if (left == 0) Seek(0);
            if (from == to) DecodePacket();
            var count = Math.Min(Math.Min(to - from, left), into.Length / track.Channels);
            decoded.AsSpan(from * track.Channels, count * track.Channels).CopyTo(into);
            into = into[(count * track.Channels)..];
            from += count;
            left -= count;
        }
    }

    void DecodePacket()
    {
        do
        {
            if (nextPacket == track.Packets.Count) throw new InvalidDataException("it is shorter than it says");
            to = decoder.Decode(track.Packet(nextPacket++), decoded, longestPacket);
            from = Math.Min(skip, to);
            skip -= from;
        }
        while (from == to);
    }

    int Duration(int packet) => OpusPacketInfo.GetNumSamples(track.Packet(packet), OpusTrack.Rate);
}
