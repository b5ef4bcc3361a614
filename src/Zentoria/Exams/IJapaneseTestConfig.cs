using Zentoria.Exams.Questions;

namespace Zentoria.Exams;

/// <summary>What a test may ask, and how strict it is.</summary>
public interface IJapaneseTestConfig
{
    TestQuestionType[] AllowedQuestions { get; }

    /// <summary>Decoys among the blocks of a sentence to be ordered.</summary>
    int MaxParasiteBlockInSentence { get; }

    /// <summary>Wrong answers after which a question is asked again.</summary>
    int RetryPerQuestion { get; }
}

public sealed class SmartTestConfig : IJapaneseTestConfig
{
    public TestQuestionType[] AllowedQuestions { get; } = Enum.GetValues<TestQuestionType>();
    public int MaxParasiteBlockInSentence => 2;
    public int RetryPerQuestion => 2;
}

/// <summary>A few words by the way: nothing to write, nothing to put in order.</summary>
public sealed class QuickReviewConfig : IJapaneseTestConfig
{
    public TestQuestionType[] AllowedQuestions { get; } =
        [.. Enum.GetValues<TestQuestionType>().Where(static x => x.ToString().Contains("Multiple", StringComparison.Ordinal))];
    public int MaxParasiteBlockInSentence => 0;
    public int RetryPerQuestion => 1;
}
