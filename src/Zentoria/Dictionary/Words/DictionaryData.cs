using System.Globalization;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Display;
using Zentoria.Interface.Localization;
using Zentoria.Japanese.Furigana;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Dictionary.Words;

/// <summary>The table of all words.</summary>
public sealed class DictionaryData : CSVLocalizedDictionaryData
{
    const char equivalentLinkOnly = '*', elementSeparator = '/', seldomFits = '?';

    [Authored] WordTagData _informalTag = null!;
    [Authored] DictionaryEntryImagesData _images = null!;
    [Authored] WordTagDataList _tags = null!;
    [Authored] LessonDataList _gameLessons = null!;
    [Authored] ConjugableDictionaryVariable _adjectives = null!;
    [Authored] ConjugableDictionaryVariable _verbs = null!;
    [Authored] string[] _otherWordKeysToInclude = [];
    [Authored] TextFormatter? _meaningFormatter = null;
    [Authored] FuriganaSaveDataHolder _furiganaSaveData = null!;

    readonly List<string> beingRead = [];
    IPrefectureAndGroup? lastLesson;

    /// <param name="includeNotLessonsWord">Also the words that no lesson teaches.</param>
    public Dictionary<string, DictionaryEntry> GenerateDictionary(bool includeNotLessonsWord) =>
        GenerateDictionary<DictionaryEntry>().Where(x => includeNotLessonsWord || !_otherWordKeysToInclude.Contains(x.Key)).ToDictionary();

    public ConjugableDictionaryVariable? GetConjugableDictionary(bool isVerb, bool isAdjective) => isVerb ? _verbs : isAdjective ? _adjectives : null;

    /// <summary>A word stands at its own place on the player's way; what it means may come from an equivalent one.</summary>
    protected override object GenerateDictionaryEntry(string key, string row)
    {
        var cells = SplitContent(row);
        var equivalent = GetStringContent("EquivalentWord", cells);
        var equivalentKey = equivalent.Replace("*", "");
        var word = GetWord(cells);
        var (prefecture, group) = (GetPrefecture(cells), GetIntContent("Group", cells));
        var entry = equivalent is "" or [equivalentLinkOnly, ..] ? ReadMeaning(key, word, cells) : TakeMeaning(key, equivalentKey);
        return entry with
        {
            Key = key,
            DictionaryFormWord = word,
            RelatedWords = GetElements(word),
            Prefecture = prefecture,
            Group = group,
            IndexInGroup = GetIntContent("GroupIndex", cells),
            KanjiReadings = GetKanjiReadings(cells),
            IsNotInLesson = IsNotInLesson(key, prefecture, group),
            EquivalentWordKey = equivalentKey,
            KanjiWord = GetKanjiWord(cells),
        };
    }

    DictionaryEntry ReadMeaning(string key, JapaneseWord word, string[] cells)
    {
        var definition = GetLocalizedContent("Meaning", cells);
        var category = GetStringContent("Category", cells);
        var conjugationKey = GetStringContent("Conjugation", cells);
        var image = _images.GetImageElement(key);
        var conjugations =
            GetConjugableDictionary(category == DictionaryEntryCategory.Verb, category == DictionaryEntryCategory.Adjective)?.Get(conjugationKey);
        var conjugable = ConjugableEntry.From(conjugations, key, word, conjugations is null ? "" : GetPlainMeaning(definition), image?.Image,
            _furiganaSaveData);
        var tags = GetTags(cells, conjugable);
        var instead = Split(GetStringContent("Synonym", cells));
        var synonyms = instead.Select(static x => x.TrimEnd(seldomFits)).ToLookup(static x => x.IsKana());
        return new DictionaryEntry
        {
            Key = key,
            AudioKey = key,
            DictionaryFormWord = word,
            Definition = definition,
            Category = category,
            Tags = tags,
            JLPT = GetStringContent("JLPT", cells),
            IsGrammar = GetStringContent("IsGrammar", cells) == "TRUE",
            Image = image?.Image,
            IsImageAmbiguous = image?.IsAmbiguous ?? false,
            AlsoPicturedKeys = image?.AlsoShown ?? [],
            ConjugationKey = conjugationKey,
            SynonymKeys = synonyms[false].ToHashSet(),
            AlsoSaid = [.. synonyms[true]],
            SeldomFitting = instead.Where(static x => x.EndsWith(seldomFits)).Select(static x => x.TrimEnd(seldomFits)).ToHashSet(),
            MeaningFormatter = _meaningFormatter,
            IsInformal = tags.Any(x => x.Key == _informalTag.Key),
            ConjugableEntry = conjugable,
            ShortDefinition = GetStringContent("ShortDefinition", cells) is { Length: > 0 } shortKey ? new LocalizedString(shortKey) : null,
            FuriganaSaveData = _furiganaSaveData,
        };
    }

    DictionaryEntry TakeMeaning(string wordKey, string equivalentKey)
    {
        var equivalent = GetEquivalent(wordKey, equivalentKey);
        return equivalent with { AudioKey = equivalentKey, Definition = equivalent.Meaning, IsBasedOnEquivalentWord = true };
    }

    /// <summary>An equivalent may itself refer to another word, but never back to where one came from.</summary>
    DictionaryEntry GetEquivalent(string wordKey, string equivalentKey)
    {
        if (GetIndex(equivalentKey) is not (>= 0 and var index)) throw new KeyNotFoundException(equivalentKey);
        if (beingRead.Contains(wordKey))
        {
            var circle = $"{string.Join(" → ", beingRead)} → {wordKey}";
            Log.Error($"{Name}: the equivalent words {circle} run in a circle and are left out. Give one of them a meaning of its own.");
            throw new InvalidOperationException(circle);
        }
        beingRead.Add(wordKey);
        try
        {
            return (DictionaryEntry)GenerateDictionaryEntry(equivalentKey, GetContent(index));
        }
        finally
        {
            beingRead.RemoveAt(beingRead.Count - 1);
        }
    }

    JapaneseWord GetWord(string[] cells) =>
        new(GetStringContent("Word", cells), GetStringContent("Furigana", cells), GetStringContent("Furigana2", cells));

    static JapaneseWord[]? GetElements(JapaneseWord word)
    {
        if (!word.Word.Contains(elementSeparator)) return null;
        var readings = word.Reading.Split(elementSeparator);
        return [.. word.Word.Split(elementSeparator).Select((x, i) => new JapaneseWord(x, readings[i], null))];
    }

    JapaneseWord? GetKanjiWord(string[] cells) =>
        GetStringContent("KanjiWord", cells) is { Length: > 0 } furigana ? new JapaneseWord(FuriganaUtils.ExtractWord(furigana), furigana, null) : null;

    int GetPrefecture(string[] cells) =>
        int.TryParse(GetStringContent("Prefecture", cells).Replace("P", ""), NumberStyles.Integer, CultureInfo.InvariantCulture, out var prefecture)
            ? prefecture : int.MaxValue;

    string[] GetKanjiReadings(string[] cells) => [.. GetStringContent("Kanji", cells).Split(',').Where(static x => x is not ("" or "0"))];

    WordTagData[] GetTags(string[] cells, ConjugableEntry? conjugable) =>
        [.. Split(GetStringContent("Tag", cells)).Select(_tags.Get).OfType<WordTagData>()
            .Concat(conjugable?.Type.WordTags ?? []).Concat(conjugable?.Category?.WordTags ?? []).Distinct()];

    string GetPlainMeaning(string definition)
    {
        var meaning = definition.WithoutHashTags();
        if (meaning.Contains('[')) meaning = meaning.WithoutTextInBrakets(DictionaryEntry.NoteBraket);
        return _meaningFormatter is null ? meaning : _meaningFormatter.ProcessString(meaning);
    }

    bool IsNotInLesson(string key, int prefecture, int group)
    {
        lastLesson ??= _gameLessons.GetLastWordLesson();
        return prefecture > lastLesson.Prefecture || (prefecture == lastLesson.Prefecture && group > lastLesson.Group) || _otherWordKeysToInclude.Contains(key);
    }

    static string[] Split(string cell) => cell.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
}
