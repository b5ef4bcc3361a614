using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Texts;
using Zentoria.Dictionary.Words;
using Zentoria.Japanese.Furigana;
using Zentoria.Japanese.Model;

namespace Zentoria.Dictionary.Sentences;

/// <summary>A sentence in blocks, most of which name a word: <c>海[うみ]~w:K00005~|です~v:K00001bv~*K00001*|。</c></summary>
public sealed class JapaneseSentence
{
    public const char Separator = '|';

    const int longSentence = 30;

    readonly string? originalStr;
    readonly JapaneseSentenceBlock[] blocks;
    readonly JapaneseSentenceBlock[] inSourceOrder;

    public JapaneseSentence(string? sentence)
    {
        originalStr = sentence;
        inSourceOrder = string.IsNullOrEmpty(sentence) ? [] : Array.ConvertAll(sentence.Split(Separator), static x => new JapaneseSentenceBlock(x));
        blocks = Array.Exists(inSourceOrder, static x => x.IsParasite()) ? [.. inSourceOrder.OrderBy(static x => x.IsParasite())] : inSourceOrder;
    }

    public string? OriginalString => originalStr;

    public int MoveableBlockCount => blocks.Count(static x => x.IsMovable());

    static JapaneseWordsDictionaries? SharedDictionaries => JapaneseWordsDictionariesSingletonContainer.Instance.Data;

    /// <summary>Decoys, which are no part of the sentence, come last.</summary>
    public JapaneseSentenceBlock[] GetBlocks() => blocks;

    public override string ToString() => ToString(SharedDictionaries);

    public string ToString(JapaneseWordsDictionaries? dictionaries) => GenerateStringFromBlock(dictionaries, false, null, null, null, false, false);

    /// <summary>Whether somebody who lays the blocks like this says the same. Blanks do not count.</summary>
    public bool CanBeSaidAs(string text)
    {
        var spoken = Array.FindAll(blocks, static x => !x.IsParasite() && !x.IsWhiteSpace());
        return text == string.Concat(spoken.Select(static x => x.ToWordString()))
            || (SharedDictionaries is { } dictionaries && new WordOrder(dictionaries).GetAll(spoken).Contains(text));
    }

    public bool IsLongSentence(JapaneseWordsDictionaries? dictionaries) => ToString(dictionaries).Length >= longSentence;

    public string ToDisplayString(
        FuriganaSaveDataHolder? furiganaSaveData, bool? withFuriganaOverride = null, IJapaneseWordWithMeaning? highlightedWord = null, bool withLinks = true,
        bool withColor = true) =>
        ToDisplayString(SharedDictionaries, furiganaSaveData, withFuriganaOverride, highlightedWord, withLinks, withColor);

    public string ToDisplayString(
        JapaneseWordsDictionaries? dictionaries, FuriganaSaveDataHolder? furiganaSaveData, bool? withFuriganaOverride,
        IJapaneseWordWithMeaning? highlightedWord, bool withLinks, bool withColor) =>
        GenerateStringFromBlock(dictionaries, true, furiganaSaveData, withFuriganaOverride, highlightedWord, withLinks, withColor);

    public string ToDisplayString(JapaneseWordsDictionaries? dictionaries, bool withFurigana, IJapaneseWordWithMeaning? highlightedWord, bool withLinks,
        bool withColor) =>
        ToDisplayString(dictionaries, null, withFurigana, highlightedWord, withLinks, withColor);

    public string GenerateStringFromBlock(
        JapaneseWordsDictionaries? dictionaries, bool displayString, FuriganaSaveDataHolder? furiganaSaveData, bool? withFuriganaOverride,
        IJapaneseWordWithMeaning? highlightedWord, bool withLinks, bool withColor) =>
        displayString
            ? Join(Array.FindAll(blocks, static x => !x.IsParasite()),
                x => x.ToDisplayString(dictionaries, furiganaSaveData, withFuriganaOverride, highlightedWord, withLinks, withColor))
            : string.Concat(blocks.Where(static x => !x.IsParasite()).Select(static x => x.ToWordString()));

    static string Join(JapaneseSentenceBlock[] blocks, Func<JapaneseSentenceBlock, string> show)
    {
        var texts = Array.ConvertAll(blocks, x => show(x));
        return string.Concat(
            texts.Select((x, i) => i == 0 ? x : blocks[i].GetJoint(blocks[i - 1], FuriganaUtils.HasReading(texts[i - 1]) && FuriganaUtils.HasReading(x)) + x));
    }

    /// <summary>
    /// The word stands there as itself or in one of its forms, so it can be asked. 何 as なん and 名前 within お名前 are others,
    /// and います in 歩いています is not there: it only helps.
    /// </summary>
    public bool Shows(DictionaryEntry entry) =>
        entry.IsGrammar || !blocks.Where((x, i) => x.IsRelatedToWord(entry) && (x.IsNotRelatedToAnyWord() || (i > 0 && x.Helps(blocks[i - 1])))).Any();

    /// <summary>Whether one sees that the word is missing. Beside a written pause its gap would look like a longer one.</summary>
    public bool ShowsGapOf(DictionaryEntry entry) =>
        !blocks.Zip(blocks.Skip(1)).Any(x => (x.First.IsRelatedToWord(entry) && x.Second.IsPause()) || (x.First.IsPause() && x.Second.IsRelatedToWord(entry)));

    /// <summary>あぶない道, but neither あぶない！ nor あぶないから.</summary>
    public bool HasBeforeNoun(DictionaryEntry adjective, JapaneseWordsDictionaries dictionaries) =>
        blocks.Zip(blocks.Skip(1)).Any(x => x.First.IsRelatedToWord(adjective) && !x.Second.IsPunctuation()
            && x.Second.GetJapaneseWord(dictionaries, useCache: true) is not DictionaryEntry { IsParticle: true });

    /// <summary>Wherever the word stands in this form: a second one would tell what is missing. The same sentence when it does not hold the word.</summary>
    public JapaneseSentence Replace(DictionaryEntry entry, string newStr)
    {
        if (Array.Find(blocks, x => x.IsRelatedToWord(entry)) is not { } block) return this;
        var text = block.ToWordString();
        return new JapaneseSentence(
            string.Join(Separator, inSourceOrder.Select(x => x.IsRelatedToWord(entry) && x.ToWordString() == text ? newStr : x.OriginalString)));
    }

    public IJapaneseWordWithMeaning? FindFirstWordRelatedToEntry(DictionaryEntry entry, JapaneseWordsDictionaries? dictionaries) =>
        FindFirstWordRelatedToEntryKey(entry.Key, dictionaries);

    public IJapaneseWordWithMeaning? FindFirstWordRelatedToEntryKey(string wordKey, JapaneseWordsDictionaries? dictionaries) =>
        Array.Find(blocks, x => x.IsRelatedToWordKey(wordKey))?.GetJapaneseWord(dictionaries, useCache: true);

    /// <summary>All but the punctuation can be moved.</summary>
    public JapaneseSentence WithoutFixedBlocks() => new(string.Join(Separator, blocks.Select(static x => x.GetOriginalStringWithoutFixedBlock())));
}
