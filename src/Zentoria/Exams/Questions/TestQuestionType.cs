namespace Zentoria.Exams.Questions;

/// <summary>The kinds of question. The numbers stand in authored tests.</summary>
[Flags]
public enum TestQuestionType
{
    PutSentenceInCorrectOrder = 1,
    WordReadingFromMeaningOpen = 2,
    WordFromMeaningMultiple = 4,
    WordReadingFromAudioOpen = 8,
    WordReadingOpen = 16,
    WordReadingMultiple = 32,
    KanjiFromReadingMultiple = 64,
    WordFromImageMultiple = 128,
    WordReadingAmongWordsMultiple = 256,
    ParticleInSentenceMultiple = 512,
    MissingWordReadingFromContextMultiple = 1024,
    KatakanaFromReadingMultiple = 2048,
    PutSentenceInCorrectOrderFromAudio = 4096,
    ConjugateOpen = 16384,
    WordReadingFromMeaningOpenWithoutExempleSentence = 32768,
    WordFromMeaningMultipleWithoutExempleSentence = 65536,
    WordReadingOpenWithoutExempleSentence = 131072,
    WordReadingMultipleWithoutExempleSentence = 262144,
}

public static class TestQuestionTypeExtensions
{
    /// <summary>Nothing for players who cannot hear.</summary>
    public static bool IsListeningBasedQuestion(this TestQuestionType type) =>
        type is TestQuestionType.WordReadingFromAudioOpen or TestQuestionType.PutSentenceInCorrectOrderFromAudio;
}
