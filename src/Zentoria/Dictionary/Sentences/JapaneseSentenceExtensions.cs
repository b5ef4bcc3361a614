using Zentoria.Dictionary.Texts;
using Zentoria.Dictionary.Words;
using Zentoria.Japanese.Model;

namespace Zentoria.Dictionary.Sentences;

public static class JapaneseSentenceExtensions
{
    public static HashSet<string> ExtractDictionaryEntryKeys(this JapaneseSentence japaneseSentence, bool includeFixedBlocked)
    {
        var keys = new HashSet<string>();
        foreach (var block in japaneseSentence.GetBlocks())
            if ((includeFixedBlocked || !block.IsFixed()) && block.ExtractDictionaryEntryKeys() is { } found) keys.UnionWith(found);
        return keys;
    }

    /// <summary>The form in which the sentence uses the word.</summary>
    public static IJapaneseWordWithMeaning? ExtractWordFromSentence(this JapaneseSentence japaneseSentence, DictionaryEntry entry,
        JapaneseWordsDictionaries? dictionaries) =>
        entry.HasConjugation ? japaneseSentence.FindFirstWordRelatedToEntry(entry, dictionaries) : entry;
}

/// <summary>Writes blocks to append to a sentence.</summary>
public static class JapaneseSentenceUtils
{
    /// <param name="referenceWordKey">The word that a form belongs to.</param>
    public static string GenerateBlock(string word, string key, char dictionaryTag, string? referenceWordKey, string blockPrefix) =>
        $"{JapaneseSentence.Separator}{blockPrefix}{word}~{dictionaryTag}:{key}~{(string.IsNullOrEmpty(referenceWordKey) ? "" : $"*{referenceWordKey}*")}";

    public static string GenerateParasiteBlock(string word, string key, char dictionaryTag, string? referenceWordKey) =>
        GenerateBlock(word, key, dictionaryTag, referenceWordKey, JapaneseSentenceBlock.ParasiteIndicator.ToString());
}
