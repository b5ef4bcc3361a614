using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Texts;
using Zentoria.Dictionary.Words;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Tables;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Generation;

/// <summary>Decoys among the blocks of a sentence: words that could stand there but belong nowhere.</summary>
public static class ParasiteBlocks
{
    /// <summary>Where one of them is right, another mostly is as well: 魚は食べます, 魚を食べます. Elsewhere one more is: 勉強をします, 今晩は、ひまですか.</summary>
    static readonly string[] markers = ["は", "が", "を"];

    public static JapaneseSentence AddParasiteBlocks(ExempleSentence sentence, int n, TestMaterial material) =>
        AddParasiteBlocks(sentence.Sentence, n, material, material.FindReplacements(sentence));

    /// <summary>The sentence itself when none of its blocks to be moved is a word that decoys could resemble.</summary>
    /// <param name="alsoRight">Keys of words.</param>
    public static JapaneseSentence AddParasiteBlocks(JapaneseSentence sentence, int n, TestMaterial material, IEnumerable<string>? alsoRight = null)
    {
        if (n == 0) return sentence;
        var movable = FindEntries(sentence, includeFixedBlocks: false, material.Dictionaries);
        if (movable.PickOneRandomElement() is not { } reference) return sentence;

        var all = FindEntries(sentence, includeFixedBlocks: true, material.Dictionaries);
        var decoys = WordSimilarityFinderUtils.GetClosestRelatedWords(reference, material.Words, material.Kanji, new WordSimilarity
        {
            Count = n,
            BasedOnReading = true,
            BasedOnMeaning = true,
            KeysToExclude = all.SelectMany(static x => x.SynonymKeys.Append(x.Key).Append(x.EquivalentWordKey))
                .Concat(material.Words.Where(static x => x.FitsAnywhere).Select(static x => x.Key)).Concat(alsoRight ?? []).ToHashSet(),
            WordsToExclude = all.SelectMany(static x => JapaneseConstants.GetVerySimilarWords(x.Word.Word) ?? Enumerable.Empty<string>())
                .Concat(markers).Concat(all.SelectMany(GetParticlesThatMayFollow)).ToHashSet(),
        });
        var usedWord = sentence.ExtractWordFromSentence(reference, material.Dictionaries);
        return new JapaneseSentence(sentence.OriginalString
            + string.Concat(decoys.Where(static x => !x.IsMultiElement).Select(x => GetParasiteBlockFromEntry(x, usedWord, material.Dictionaries))));
    }

    /// <param name="referenceWord">The decoy takes its form where it can.</param>
    public static string GetParasiteBlockFromEntry(DictionaryEntry decoy, IJapaneseWordWithMeaning? referenceWord, JapaneseWordsDictionaries dictionaries)
    {
        if (referenceWord is ConjugatedEntry { Form: var form } && decoy is { IsAlreadyConjugated: false, ConjugableEntry: { } conjugable }
            && conjugable.HasForm(form)
            && dictionaries.Get(ConjugatedEntry.GenerateEntryKey(decoy.ConjugationKey, form), conjugable.DictionaryTag) is { } conjugated)
            return JapaneseSentenceUtils.GenerateParasiteBlock(conjugated.Word, conjugated.Key, conjugable.DictionaryTag, decoy.Key);
        return JapaneseSentenceUtils.GenerateParasiteBlock(decoy.Word.Word, decoy.Key, DictionaryEntry.DictionaryTag, referenceWordKey: "");
    }

    /// <summary>Some words take one more or do without: 三つの名前, ゆっくりと, 夜に.</summary>
    static IEnumerable<string> GetParticlesThatMayFollow(DictionaryEntry word)
    {
        if (Array.Exists(word.Tags, static x => x.Key is "amount" or "number")) yield return "の";
        if (word.Category == DictionaryEntryCategory.Adverb) yield return "と";
        if (word.Category == "time") yield return "に";
    }

    static DictionaryEntry[] FindEntries(JapaneseSentence sentence, bool includeFixedBlocks, JapaneseWordsDictionaries dictionaries) =>
        [.. sentence.ExtractDictionaryEntryKeys(includeFixedBlocks).Select(dictionaries.GetDictionaryEntry).OfType<DictionaryEntry>()];
}
