using System.Text.RegularExpressions;
using Zentoria.Dictionary.Display;
using Zentoria.Dictionary.Texts;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Texts;
using Zentoria.Japanese.Furigana;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Sentences;

/// <summary>What a learner picks up and puts down: a word, a particle, one form, a punctuation mark.</summary>
public sealed partial class JapaneseSentenceBlock
{
    public const char FixedPositionIndicator = '$';
    public const char ParasiteIndicator = '*';
    public const char MuteIndicator = '`';

    const string lineBreak = "<br>", wordJoiner = "\u2060", teForm = "te", numbers = "一二三四五六七八九十百千万何";

    /// <summary>ある, いる and おく.</summary>
    static readonly string[] helpingVerbs = ["K00132", "K00133", "K00415"];

    readonly string? originalStr;
    readonly string[]? correspondingElementsKeys;
    readonly string? entryKey;
    readonly char dictionaryTag;
    IJapaneseWordWithMeaning? entry;

    public JapaneseSentenceBlock(string? block)
    {
        originalStr = block;
        if (IsPunctuation()) return;
        (dictionaryTag, entryKey) = BlockMarks.FindLink(block!) ?? (default, "");
        correspondingElementsKeys = BlockMarks.FindFurtherKeys(block!);
        IsPartOfMultipleEntry = BlockMarks.HasPiece(block!);
    }

    /// <summary>A piece of a word that stands in several places.</summary>
    public bool IsPartOfMultipleEntry { get; }

    public string OriginalString => originalStr ?? "";

    string FurtherWords => string.Join(',', correspondingElementsKeys!.Select(static x => $"{Words.DictionaryEntry.DictionaryTag}:{x}"));

    public bool IsFixed() => HasIndicator(FixedPositionIndicator) || IsPunctuation();

    public bool IsParasite() => HasIndicator(ParasiteIndicator);

    public bool IsPunctuation() => IsNewLine() || originalStr.IsJapanesePunctuation() || IsLocutorMarker();

    public bool IsOpeningQuote() => IsPunctuation() && OriginalString.Contains('「');

    public bool IsPause() => IsPunctuation() && OriginalString.Contains('…');

    public bool IsWhiteSpace() => string.IsNullOrWhiteSpace(originalStr);

    public bool IsEmpty() => IsWhiteSpace();

    public bool IsNewLine() => OriginalString.Contains(lineBreak, StringComparison.Ordinal);

    /// <summary>Names who speaks.</summary>
    public bool IsLocutorMarker() => OriginalString.EndsWith('：');

    public bool IsMuteBlock() => OriginalString.Contains(MuteIndicator);

    public bool IsMovable() => !IsFixed() && !IsParasite() && !IsWhiteSpace();

    public bool HasIndicator(char indicator) => OriginalString.StartsWith(indicator);

    public bool IsNotRelatedToAnyWord() => string.IsNullOrEmpty(originalStr) || string.IsNullOrEmpty(entryKey);

    public bool IsRelatedToWord(IJapaneseWordWithMeaning? word) => word is not null && IsRelatedToWordKey(word.Key);

    /// <summary>います behind 歩いて, おきます behind 開けて.</summary>
    public bool Helps(JapaneseSentenceBlock before) =>
        correspondingElementsKeys is [var verb] && helpingVerbs.Contains(verb) && before.entryKey?.EndsWith(teForm, StringComparison.Ordinal) == true;

    /// <summary>A piece of a word names it only among its further entries.</summary>
    public bool IsRelatedToWordKey(string? wordKey)
    {
        if (string.IsNullOrEmpty(wordKey)) return false;
        return (!IsPartOfMultipleEntry && wordKey == entryKey) || (correspondingElementsKeys?.Contains(wordKey) ?? false);
    }

    /// <summary>The words of the dictionary that it counts for; null for none.</summary>
    public string[]? ExtractDictionaryEntryKeys()
    {
        if (correspondingElementsKeys is not null) return correspondingElementsKeys;
        return BlockMarks.FindLink(OriginalString) is (Words.DictionaryEntry.DictionaryTag, var key) ? [key] : null;
    }

    public IJapaneseWordWithMeaning? GetJapaneseWord(JapaneseWordsDictionaries? dictionaries, bool useCache)
    {
        if (useCache && entry is not null) return entry;
        return dictionaries == null || IsNotRelatedToAnyWord() ? null : entry = dictionaries.Get(entryKey!, dictionaryTag);
    }

    public string ToWordString() => FuriganaUtils.HideFurigana(RemoveIndicators(OriginalString)).WithoutBBCode();

    public override string ToString() => ToWordString();

    public string ToDisplayString(JapaneseWordsDictionaries? dictionaries, bool withFurigana, IJapaneseWordWithMeaning? highlightedWord, bool withLink,
        bool withColor) =>
        ToDisplayString(dictionaries, null, withFurigana, highlightedWord, withLink, withColor);

    /// <summary>The word as the dictionary writes it, or the block's own text. Lines break between blocks only.</summary>
    /// <param name="furiganaSaveData">Decides on furigana when <paramref name="withFuriganaOverride"/> does not.</param>
    public string ToDisplayString(
        JapaneseWordsDictionaries? dictionaries, FuriganaSaveDataHolder? furiganaSaveData, bool? withFuriganaOverride,
        IJapaneseWordWithMeaning? highlightedWord, bool withLink, bool withColor)
    {
        var word = GetJapaneseWord(dictionaries, useCache: true);
        var withFurigana = withFuriganaOverride ?? furiganaSaveData!.ShouldHaveFurigana(word);
        var text = word is null ? GetOwnText(withFurigana, highlightedWord) : GetWordText(word, withFurigana, highlightedWord, withColor);
        if (!withLink) text = text.RemoveAllLinks();
        if (IsPunctuation()) return text;
        // A particle belongs to the word before it and begins no line.
        return word is Words.DictionaryEntry { IsParticle: true } || ToWordString() is "半" ? wordJoiner + text.NonBreaking() : text.NonBreaking();
    }

    /// <summary>
    /// What stands between it and the block before: room between two readings. 八 and 時 are read as one: they only must not overlap, and no line ends between
    /// them.
    /// </summary>
    public string GetJoint(JapaneseSentenceBlock before, bool areBothRead)
    {
        var isOneWord = before.IsNumber() && !IsPunctuation();
        var gap = areBothRead ? FuriganaUtils.GetGap(RemoveIndicators(before.OriginalString), RemoveIndicators(OriginalString), isOneWord) : 0;
        return (gap > 0 ? "".Space(gap, before: true) : "") + (isOneWord ? wordJoiner : "");
    }

    bool IsNumber() => !IsPunctuation() && ToWordString() is { Length: > 0 } text && !text.AsSpan().ContainsAnyExcept(numbers);

    public static string RemoveIndicators(string blockStr) => BlockMarks.RemoveAll(blockStr);

    public string GetOriginalStringWithoutFixedBlock() => OriginalString.Replace("$", "");

    /// <summary>It leads to the words it counts for, such as お名前 to 名前. Nothing else could be explained.</summary>
    string GetOwnText(bool withFurigana, IJapaneseWordWithMeaning? highlightedWord)
    {
        var text = FuriganaUtils.FormatAllFurigana(RemoveIndicators(OriginalString), withFurigana);
        if (IsRelatedToWord(highlightedWord)) text = Highlight(text, highlightedWord!.Word);
        return correspondingElementsKeys is null ? text : text.Link(FurtherWords);
    }

    /// <summary>The ending alone in 安ければ; all of お名前, whose kanji have their readings between them.</summary>
    static string Highlight(string text, string part) =>
        text.LastIndexOf(part, StringComparison.Ordinal) is >= 0 and var at
            ? text[..at] + part.WithStyle(TextStyle.WordElement) + text[(at + part.Length)..]
            : text.WithStyle(TextStyle.WordElement);

    string GetWordText(IJapaneseWordWithMeaning word, bool withFurigana, IJapaneseWordWithMeaning? highlightedWord, bool withColor)
    {
        var text = word.ToDisplayString(withFurigana, withColor && highlightedWord is null);
        if (IsPartOfMultipleEntry && correspondingElementsKeys is not null)
            text = text.ReplaceLinkId(FurtherWords);
        return IsRelatedToWord(highlightedWord)
            ? PoliteEnding().Replace(text, static x => $"{x.Groups[1]}{x.Groups[2].Value.WithStyle(TextStyle.WordElement)}{x.Groups[3]}") : text;
    }

    /// <summary>The word itself in what a link may enclose: 短い in 短いです.</summary>
    [GeneratedRegex("^(<link=[^>]*>)?(.+?)((?:です|でした)?(?:</link>)?)$")]
    private static partial Regex PoliteEnding();
}
