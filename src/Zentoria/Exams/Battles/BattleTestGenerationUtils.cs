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
        BattleData battleData, JapaneseWordDictionary wordDictionary, HashSet<UnlockableConjugationForm> conjugationForms, LearningWordsSaveDataHolder? wordsDueDate)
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
            words.AddRange(wordsDueDate.GetWordsByReviewDeadline().Where(x => !chosen.Contains(x.Key)).Select(x => wordDictionary.Get(x.Key))
                .OfType<DictionaryEntry>().Where(IsElligible).Take(Math.Max(0, config.WordMaxTestedNumber - words.Count)).ToArray());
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
