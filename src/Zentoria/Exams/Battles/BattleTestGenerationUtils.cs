using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Generation;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Battles;

/// <summary>Chooses what a battle asks: words from around its place, then those that the player should review.</summary>
public static class BattleTestGenerationUtils
{
    /// <param name="wordsDueDate">Without reviews all words come from around the place.</param>
    public static DictionaryEntry[] GetWordsForBattle(
        BattleData battleData, JapaneseWordDictionary wordDictionary, HashSet<UnlockableConjugationForm> conjugationForms,
        LearningWordsSaveDataHolder? wordsDueDate)
    {
        var (config, maxGroup) = (battleData.TestConfig, battleData.GroupMax);
        var quota = wordsDueDate is null ? config.WordMaxTestedNumber : config.WordsFromCurrentPrefectureCount;
        var own = wordDictionary.GetAllWordsFromPrefecture(battleData.Prefecture, battleData.Groups).Where(IsElligible).ToArray();
        own.Shuffle();
        // Every battle has a word of its own place.
        var words = own.Take(Math.Max(1, quota)).ToList();

        if (wordsDueDate is not null)
        {
            var chosen = words.Select(static x => x.Key).ToHashSet();
            var waiting = wordsDueDate.GetWordsByReviewDeadline().Where(x => !chosen.Contains(x.Key))
                .Select(x => (x.IsElligibleToReviewToday, Entry: wordDictionary.Get(x.Key))).Where(x => x.Entry is not null && IsElligible(x.Entry))
                .ToLookup(static x => x.IsElligibleToReviewToday, static x => x.Entry!);
            // The words of a lesson are due together; alone they would be all there is.
            var due = waiting[true].GroupBy(static x => (x.Prefecture, x.Group)).SelectMany(static x => x.Index()).OrderBy(static x => x.Index)
                .Select(static x => x.Item);
            words.AddRange(due.Concat(waiting[false]).Take(config.WordMaxTestedNumber - words.Count));
        }
        words.Shuffle();
        return [.. words];

        bool IsElligible(DictionaryEntry entry) => IsWordElligibleForBattle(entry, battleData, maxGroup, conjugationForms);
    }

    public static bool IsWordElligibleForBattle(DictionaryEntry entry, BattleData battleData, int maxGroup, HashSet<UnlockableConjugationForm> conjugationForms)
    {
        var config = battleData.TestConfig;
        if (entry.IsProperNoun) return false;
        if (!config.AllowGrammar && entry.IsGrammar) return false;
        if (config.OnlyKanji && !entry.Word.HasKanji) return false;
        if (config.OnlyConjugation && !JapaneseTestGenerationUtils.IsElligibleForConjugationExercice(entry, conjugationForms)) return false;
        return entry.IsElligibleForTest(battleData.Prefecture, maxGroup);
    }
}
