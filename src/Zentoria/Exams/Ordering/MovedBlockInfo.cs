namespace Zentoria.Exams.Ordering;

/// <summary>One move between the row of blocks on offer and the sentence. -1 stands for no place.</summary>
/// <param name="IsFromPending">Into the sentence, not back.</param>
public sealed record MovedBlockInfo(int ResultIndex, int PendingIndex, int BlockIndex, bool IsFromPending)
{
    public bool HasDestination => ResultIndex >= 0;
    public bool HasOrigin => PendingIndex >= 0;
    public bool HasOriginAndDestination => HasOrigin && HasDestination;
}
