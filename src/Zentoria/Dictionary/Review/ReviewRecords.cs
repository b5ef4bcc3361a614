namespace Zentoria.Dictionary.Review;

/// <summary>One file of words. Its fields keep their names for good.</summary>
public sealed class SerializableWordsDueDateSaveData
{
    public SerializableWordWithDueDate[]? W;
}

/// <summary>A word: key, second of its discovery, then for each review the seconds since that and whether it was right.</summary>
public sealed class SerializableWordWithDueDate
{
    public string? K;
    public long I;
    public long[]? T;
    public bool[]? S;
}

/// <summary>Today's words: second in which they were chosen (local time), keys, and whether the player was told to rest.</summary>
public sealed class SerializableDailyCheckData
{
    public long T;
    public string[]? K;
    public bool W;
    /// <summary>Words answered in a review that still runs: right ones, then those that were not known.</summary>
    public string[]? R;
    public string[]? F;
}

/// <param name="Time">When they were chosen, by the clock on the wall.</param>
public sealed record WordsToReviewToday(DateTime Time, string[]? Keys);
