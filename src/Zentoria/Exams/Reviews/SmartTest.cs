using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Generation;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Reviews;

/// <summary>A short test of the words that are due.</summary>
public sealed class SmartTest(IJapaneseTestConfig config, DictionaryEntry[] testedElements, TestMaterial material)
    : LanguageTest(JapaneseTestGenerationUtils.GenerateOneQuestionPerEntries(config, testedElements, material), config.RetryPerQuestion);

public static class SmartTestGenerationUtils
{
    /// <summary>Today's words, as many as the review screen says, else the others that are due, else some by chance.</summary>
    public static DictionaryEntry[] GetWordsForSmartTest(LearningWordsSaveDataHolder wordsDueDate, JapaneseWordDictionary wordDictionary)
    {
        var limit = GameOptions.Instance.TestQuestionNumber.Value;
        var today = wordsDueDate.GetWordsToReviewTodayTotalCount();
        var words = GetWaitingWords(wordsDueDate);
        if (today > 0) words = [.. words.Take(today)];
        else if (words.Count == 0) words = wordsDueDate.GetAll().ToList().PickNRandomElements(limit);
        var entries = words.Select(x => wordDictionary.Get(x.Key)).OfType<DictionaryEntry>();
        return [.. limit > 0 ? entries.Take(limit) : entries];
    }

    /// <summary>The words of the day are also to be written and put into sentences; those behind them can do without.</summary>
    public static SmartTest GenerateTest(ExamMaterial material) =>
        GenerateTest(material.Reviews.GetWordsToReviewTodayTotalCount() > 0 ? new SmartTestConfig() : new QuickReviewConfig(), material);

    /// <summary>Choices and sentences come from what the player has met.</summary>
    public static SmartTest GenerateTest(IJapaneseTestConfig config, ExamMaterial material) =>
        new(config, GetWordsForSmartTest(material.Reviews, material.Words), material.GetKnown());

    /// <summary>Whoever asks along the road says "ten words": neither today's list nor the length that the player wants for reviews changes that.</summary>
    public static SmartTest GenerateQuickTest(ExamMaterial material, int count)
    {
        var words = GetWaitingWords(material.Reviews).Select(x => material.Words.Get(x.Key)).OfType<DictionaryEntry>();
        return new SmartTest(new QuickReviewConfig(), [.. words.Take(count)], material.GetKnown());
    }

    /// <summary>Those of today before the others.</summary>
    static List<WordToLearn> GetWaitingWords(LearningWordsSaveDataHolder words) =>
    [
        .. words.GetWordsByReviewDeadline().Where(static x => x.IsElligibleToReviewToday || x.IsElligibleToReview)
            .OrderBy(static x => !x.IsElligibleToReviewToday),
    ];
}

/// <summary>Offers a smart test to the test screen.</summary>
public sealed class SmartTestGenerator : Component, ILanguageTestGenerator
{
    [Authored] ExamMaterial _material = null!;

    public LanguageTest GenerateTest() => SmartTestGenerationUtils.GenerateTest(_material);
}
