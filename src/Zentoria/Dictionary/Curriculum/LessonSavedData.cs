namespace Zentoria.Dictionary.Curriculum;

/// <summary>How far an unfinished lesson has come.</summary>
/// <param name="NStepFinished">Exercises done, of <paramref name="Total"/>.</param>
public sealed record LessonSavedData(string Key, int NStepFinished, int Total)
{
    public static LessonSavedData FromSerializedData(SerializableRunningLessonData record) => new(record.K ?? "", record.N, record.T);

    public float GetProgressPrc() => Total == 0 ? 1 : (float)NStepFinished / Total;

    public SerializableRunningLessonData ToSerializable() => new() { K = Key, N = NStepFinished, T = Total };
}

public sealed class SerializableLessonsSavedData
{
    /// <summary>Keys of the completed lessons, the oldest first.</summary>
    public string[]? C;
    /// <summary>Lessons left unfinished.</summary>
    public SerializableRunningLessonData[]? R;
}

public sealed class SerializableRunningLessonData
{
    public string? K;
    /// <summary>Exercises finished, of so many.</summary>
    public int N;
    public int T;
}
