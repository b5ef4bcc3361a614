using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Tables;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Generation;

/// <summary>Finds plausible wrong answers: a few words drawn from those that are most like the right one.</summary>
public static class WordSimilarityFinderUtils
{
    const int cannotCompete = -1;

    /// <summary>Fewer than wanted when the player knows too few words.</summary>
    public static List<DictionaryEntry> GetClosestRelatedWords(
        DictionaryEntry entry, IReadOnlyList<DictionaryEntry> candidates, IReadOnlyDictionary<char, KanjiEntry> kanjiPool, WordSimilarity similarity)
    {
        var wanted = similarity.OthersCount;
        var closest = WithoutRightAnswers(Rank(entry, candidates, kanjiPool, similarity), entry, similarity).Take(wanted + CandidateFilter.Spare);
        var words = (similarity.ExcludeReadingHomonyms ? closest.DistinctBy(static x => x.Reading) : closest).ToList();
        if (words.Count > wanted) words = words.PickNRandomElements(wanted);
        if (similarity.AddEntry) words.Add(entry);
        if (similarity.Shuffle) words.Shuffle();
        return words;
    }

    /// <summary>The word as the sentence uses it, among others in the same form.</summary>
    public static IJapaneseWordWithMeaning[] GetClosestRelatedJapaneseWordsFromContext(
        DictionaryEntry entry, JapaneseSentence sentence, TestMaterial material, WordSimilarity similarity)
    {
        var usedWord = sentence.ExtractWordFromSentence(entry, material.Dictionaries) ?? entry;
        var form = (usedWord as ConjugatedEntry)?.Form;
        var others = GetClosestRelatedWords(entry, material.Words, material.Kanji,
            similarity with { Count = similarity.Count - 1, AddEntry = false, Form = form });
        IJapaneseWordWithMeaning[] words = [.. others.Select(x => x.InForm(form)), usedWord];
        words.Shuffle();
        return words;
    }

    /// <summary>Particles that would be wrong in the place of this one.</summary>
    public static DictionaryEntry[] GetCandidatesForParticleQuestion(DictionaryEntry testedEntry, ExempleSentence sentence,
        IEnumerable<DictionaryEntry> candidates)
    {
        var particle = testedEntry.Word.Word;
        var verySimilarWords = JapaneseConstants.GetVerySimilarWords(particle);
        return [.. candidates.Where(x => x.IsParticle && x.Word.Word != particle && !testedEntry.SynonymKeys.Contains(x.Key)
            && !(verySimilarWords?.Contains(x.Word.Word) ?? false) && !sentence.CanReplace(particle, x.Word.Word))];
    }

    public static int GetWordPriorityWeight(
        DictionaryEntry entry, DictionaryEntry candidate, bool basedOnReading, bool basedOnMeaning, IReadOnlyDictionary<char, KanjiEntry> kanjiPool) =>
        candidate == entry ? cannotCompete : new WordPriorityWeight(entry, basedOnReading, basedOnMeaning, kanjiPool).Of(candidate, candidate.Word);

    /// <summary>Whether the writing, reading, meaning or picture of one word would be right for the other as well.</summary>
    public static bool ShareCard(DictionaryEntry word, DictionaryEntry other) =>
        word.Word.Word == other.Word.Word || ((IReading)word).GetReadings().Intersect(((IReading)other).GetReadings()).Any()
            || CandidateFilter.MeanTheSame(word, other) || FitsAlso(word, other) || FitsAlso(other, word)
            || word.AlsoPicturedKeys.Contains(other.Key) || other.AlsoPicturedKeys.Contains(word.Key);

    /// <summary>Whoever reads “to work” may think of “to work (of a machine)”, too.</summary>
    static bool FitsAlso(DictionaryEntry read, DictionaryEntry other)
    {
        var senses = other.GetSenses();
        return Array.Exists(read.GetSenses(), x => Array.Exists(senses, sense => sense == x || sense.StartsWith(x + " (", StringComparison.Ordinal)));
    }

    /// <summary>The word itself when it has no forms, or none is asked for.</summary>
    public static IJapaneseWordWithMeaning InForm(this DictionaryEntry entry, ConjugationFormData? form) =>
        form is null ? entry : entry.ConjugableEntry?.GetConjugatedWord(form) ?? (IJapaneseWordWithMeaning)entry;

    /// <summary>Each word is asked only once what it looks like: verbs look it up.</summary>
    static IEnumerable<DictionaryEntry> Rank(
        DictionaryEntry entry, IReadOnlyList<DictionaryEntry> candidates, IReadOnlyDictionary<char, KanjiEntry> kanjiPool, WordSimilarity similarity)
    {
        var filter = new CandidateFilter(entry, candidates, similarity);
        var weight = new WordPriorityWeight(entry, similarity.BasedOnReading, similarity.BasedOnMeaning, kanjiPool);
        var ranked = new List<(DictionaryEntry Entry, int Fit, int Weight)>(candidates.Count);
        foreach (var candidate in candidates)
        {
            var word = candidate.Word;
            if (filter.Accepts(candidate, word)) ranked.Add((candidate, GetFit(entry, candidate, similarity.Form), weight.Of(candidate, word)));
        }
        return ranked.OrderByDescending(static x => x.Fit).ThenByDescending(static x => x.Weight).Select(static x => x.Entry);
    }

    /// <summary>Beside a verb, an adjective or an adverb come others of its kind first: a noun among them would tell which one is right.</summary>
    static int GetFit(DictionaryEntry entry, DictionaryEntry candidate, ConjugationFormData? form)
    {
        if (entry.ConjugableEntry is not { } own) return candidate.Category == entry.Category ? 1 : 0;
        if (candidate.ConjugableEntry is not { } other || (form is not null && !other.HasForm(form))) return 0;
        return other.Type == own.Type ? 2 : 1;
    }

    /// <summary>
    /// Leaves out what a learner would rightly choose too: words that share a sense, show the same text as another choice,
    /// or are written like a reading of the right one.
    /// </summary>
    static IEnumerable<DictionaryEntry> WithoutRightAnswers(IEnumerable<DictionaryEntry> candidates, DictionaryEntry entry, WordSimilarity similarity)
    {
        var right = entry.InForm(similarity.Form);
        var taken = new HashSet<string>(right.GetReadings()) { similarity.Text(right) };
        return candidates.Where(x => !FitsAlso(entry, x) && taken.Add(similarity.Text(x.InForm(similarity.Form))));
    }
}
