namespace Zentoria.Engine.Audio;

/// <summary>One encoded clip: its packets, and which part of what they decode to is the clip. Lengths count samples at 48 kHz.</summary>
sealed record OpusTrack(int Channels, int PreSkip, int Samples, byte[] Data, IReadOnlyList<Range> Packets)
{
    public const int Rate = 48000;

    public ReadOnlySpan<byte> Packet(int index) => Data.AsSpan(Packets[index]);
}
