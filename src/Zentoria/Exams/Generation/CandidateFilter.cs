using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Words;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Tables;

namespace Zentoria.Exams.Generation;

/// <summary>Turns away the words that would be right as well, or that give the answer away.</summary>
sealed class CandidateFilter
{
    /// <summary>Words to choose from beyond those needed.</summary>
    public const int Spare = 3;

    readonly DictionaryEntry entry;
    readonly WordSimilarity similarity;
    readonly string word;
    readonly string reading;
    readonly string? conjugatedReading;
    readonly IReadOnlySet<string>? verySimilarWords;
    readonly bool isGrammarUnwanted;

    public CandidateFilter(DictionaryEntry entry, IReadOnlyList<DictionaryEntry> candidates, WordSimilarity similarity)
    {
        this.entry = entry;
        this.similarity = similarity;
        (word, reading) = (entry.Word.Word, entry.Reading);
        conjugatedReading = similarity is { ExcludeReadingHomonyms: true, Form: { } form } ? entry.ConjugableEntry?.GetConjugatedWord(form)?.Reading : null;
        verySimilarWords = JapaneseConstants.GetVerySimilarWords(word);
        isGrammarUnwanted = !entry.IsGrammar && candidates.Count(x => !x.IsGrammar && x.Key != entry.Key) >= similarity.OthersCount + Spare;
    }

    public bool Accepts(DictionaryEntry candidate, JapaneseWord candidateWord)
    {
        if (candidate.Key == entry.Key || MeanTheSame(entry, candidate)) return false;
        if (isGrammarUnwanted && candidate.IsGrammar) return false;
        if (similarity.KeysToExclude.Contains(candidate.Key)) return false;
        if (entry.ConjugableEntry is { } forms && candidate.ConjugableEntry is { } others && forms.Type != others.Type
            && !AreAdjectivesInOneForm(candidate, others)) return false;
        if (candidateWord.Word == word || similarity.WordsToExclude.Contains(candidateWord.Word) || (verySimilarWords?.Contains(candidateWord.Word) ?? false))
            return false;
        return !similarity.ExcludeReadingHomonyms || (candidateWord.Reading != reading && !IsConjugatedHomonym(candidate));
    }

    public static bool MeanTheSame(DictionaryEntry entry, DictionaryEntry candidate) =>
        entry.AreEquivalent(candidate) || candidate.AreEquivalent(entry) || entry.SynonymKeys.Contains(candidate.Key)
            || candidate.SynonymKeys.Contains(entry.Key) || entry.AlsoSaid.Contains(candidate.Reading) || candidate.AlsoSaid.Contains(entry.Reading);

    /// <summary>きれいです beside 赤いです: better than a noun, which is no choice at all.</summary>
    bool AreAdjectivesInOneForm(DictionaryEntry candidate, ConjugableEntry others) =>
        entry.IsAdjective && candidate.IsAdjective && similarity.Form is { } form && others.HasForm(form);

    bool IsConjugatedHomonym(DictionaryEntry candidate) =>
        conjugatedReading is not null && candidate.ConjugableEntry?.GetConjugatedWord(similarity.Form!)?.Reading == conjugatedReading;
}
