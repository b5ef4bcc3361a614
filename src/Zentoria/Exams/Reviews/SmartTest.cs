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
    /// <summary>Today's words, else other words that are due, else some by chance.</summary>
    public static DictionaryEntry[] GetWordsForSmartTest(LearningWordsSaveDataHolder wordsDueDate, JapaneseWordDictionary wordDictionary)
    {
        var limit = GameOptions.Instance.TestQuestionNumber.Value;
        var words = wordsDueDate.GetWordsByReviewDeadline().ToList();
        if (words.Exists(static x => x.IsElligibleToReviewToday)) words.RemoveAll(static x => !x.IsElligibleToReviewToday);
        else if (words.Exists(static x => x.IsElligibleToReview)) words.RemoveAll(static x => !x.IsElligibleToReview);
        else words = words.PickNRandomElements(limit);
        var entries = words.Select(x => wordDictionary.Get(x.Key)).OfType<DictionaryEntry>();
        return [.. limit > 0 ? entries.Take(limit) : entries];
    }

    /// <summary>The words of the day are also to be written and put into sentences; those behind them can do without.</summary>
    public static SmartTest GenerateTest(ExamMaterial material) =>
        GenerateTest(material.Reviews.GetWordsToReviewTodayTotalCount() > 0 ? new SmartTestConfig() : new QuickReviewConfig(), material);

    /// <summary>Choices and sentences come from what the player has met.</summary>
    public static SmartTest GenerateTest(IJapaneseTestConfig config, ExamMaterial material) =>
        new(config, GetWordsForSmartTest(material.Reviews, material.Words), material.GetKnown());
}

/// <summary>Offers a smart test to the test screen.</summary>
public sealed class SmartTestGenerator : Component, ILanguageTestGenerator
{
    [Authored] ExamMaterial _material = null!;
    /// <summary>A short round of a few words, not the whole review of the day.</summary>
    [Authored] bool _isQuick = false;

    public LanguageTest GenerateTest() =>
        _isQuick ? SmartTestGenerationUtils.GenerateTest(new QuickReviewConfig(), _material) : SmartTestGenerationUtils.GenerateTest(_material);
}
