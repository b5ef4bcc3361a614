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

    /// <summary>Choices and sentences come from what the player has met.</summary>
    public static SmartTest GenerateTest(IJapaneseTestConfig config, ExamMaterial material) =>
        new(config, GetWordsForSmartTest(material.Reviews, material.Words), material.GetKnown());
}

/// <summary>Whether a review also asks to write and to build sentences; the words behind those of the day can do without.</summary>
public enum ReviewDepth { Thorough, QuickBeyondToday, Quick }

/// <summary>Offers a smart test to the test screen.</summary>
public sealed class SmartTestGenerator : Component, ILanguageTestGenerator
{
    [Authored] ExamMaterial _material = null!;
    [Authored] ReviewDepth _depth = ReviewDepth.Thorough;

    bool IsQuick => _depth == ReviewDepth.Quick || (_depth == ReviewDepth.QuickBeyondToday && _material.Reviews.GetWordsToReviewTodayTotalCount() == 0);

    public LanguageTest GenerateTest() => SmartTestGenerationUtils.GenerateTest(IsQuick ? new QuickReviewConfig() : new SmartTestConfig(), _material);
}
