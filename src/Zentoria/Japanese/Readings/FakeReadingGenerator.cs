using System.Text.RegularExpressions;
using Zentoria.Japanese.Furigana;
using Zentoria.Japanese.KanaConversion;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Tables;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Japanese.Readings;

using Part = (string Text, string Reading);

/// <summary>
/// Makes wrong but plausible readings of a word: a kana swapped for one that looks like it, the readings of its kanji
/// in another order, or the kana of one reading rearranged.
/// </summary>
public static partial class FakeReadingGenerator
{
    /// <summary>From so many wrong readings on, two orderings are used instead of one.</summary>
    const int manyReadings = 5;

    const string endsInO = "おこそとのほもよろごぞどぼぽょ";

    /// <summary>Shuffles after which a reading counts as having no further ordering.</summary>
    const int maxShuffles = 30;

    /// <summary>Fewer than n when the player's kana give no more.</summary>
    public static List<string> GetSimilarFakeReadings(string furigana, string wordReading, int n, IReadOnlySet<char>? unlockedKana,
        bool includeWordReadingInResult)
    {
        var pool = GetPool(wordReading, unlockedKana);
        var parts = SplitInScriptOf(wordReading, furigana);
        var wanted = includeWordReadingInResult ? n - 1 : n;
        var candidates = parts switch
        {
            [{ Reading.Length: 1 }] => GenerateChoicesForSingleKanjiAndSingleReading(wordReading, pool),
            [var part] => GenerateChoicesForSingleKanji(part.Reading, wanted, pool),
            _ => GenerateChoicesForMultipleKanji(wordReading, wanted, parts, pool)
        };
        var choices = candidates.Where(x => x != wordReading && CanBeRead(x)).Distinct().ToList();
        if (choices.Count > wanted) choices = choices.PickNRandomElements(wanted);
        Fill(choices, wanted, parts, pool, wordReading);
        if (includeWordReadingInResult) choices.Add(wordReading);
        return choices;
    }

    public static List<string> GenerateChoicesForSingleKanjiAndSingleReading(string wordReading, IReadOnlySet<char> unlockedKana) =>
        GetSimilarKana(wordReading[0], unlockedKana, false).Select(static x => x.ToString()).ToList();

    public static List<string> GenerateChoicesForSingleKanji(string reading, int n, IReadOnlySet<char> unlockedKana)
    {
        var texts = PickOrderings(n, reading, () =>
        {
            var kana = reading.GetJapaneseCharacters();
            kana.Shuffle();
            var text = string.Concat(kana);
            return (text, text);
        });
        texts.Add(reading);
        if (PickReplacedKana(reading, unlockedKana) is not var (old, replacement)) return texts;
        return texts.SelectMany(x => new[] { x, x.Replace(old, replacement) }).ToList();
    }

    public static List<string> GenerateChoicesForMultipleKanji(string wordReading, int n, IReadOnlyList<Part> originalReading, IReadOnlySet<char> unlockedKana)
    {
        var choices = new List<string>();
        var kanjiParts = originalReading.Where(IsKanji).ToList();
        if (kanjiParts.Count < 2) return choices;

        var orderings = PickOrderings(n, wordReading, () =>
        {
            var ordering = ShuffleKanji(originalReading, kanjiParts);
            return (ordering, Join(ordering));
        });
        orderings.Insert(0, originalReading);

        var impacted = kanjiParts.Where(x => GetLookAlikeReadings(x.Reading, unlockedKana).Count > 0).PickOneRandomElement();
        if (impacted == default) impacted = kanjiParts.PickOneRandomElement();
        var replacement = GetLookAlikeReadings(impacted.Reading, unlockedKana).PickOneRandomElement()
            ?? GetSubstitutions(impacted.Reading, unlockedKana).PickOneRandomElement();

        foreach (var ordering in orderings)
        {
            choices.Add(Join(ordering));
            for (var i = 0; i < ordering.Count && replacement is not null; i++)
                if (ordering[i].Reading == impacted.Reading) AddNewFakeReadingChoice(choices, ordering, i, replacement, wordReading);
        }
        return choices;
    }

    /// <summary>What those write who do not mind how long a sound is: おうきい and おきい for おおきい, がこう for がっこう.</summary>
    public static IEnumerable<string> GetLengthSlips(string reading)
    {
        foreach (Match sound in LongSound().Matches(reading))
        {
            yield return reading.Remove(sound.Index, 1);
            if (sound.Value is "お" or "う" && sound.Index > 0 && endsInO.Contains(reading[sound.Index - 1]))
                yield return reading[..sound.Index] + (sound.Value == "お" ? 'う' : 'お') + reading[(sound.Index + 1)..];
        }
    }

    /// <summary>Kana that look like this one, and its voiced or plain forms, as far as the player knows them.</summary>
    public static char[] GetSimilarKana(char c, IReadOnlySet<char> unlockedKana, bool includeSmallKana) =>
        JapaneseConstants.GetRessemblingKana(c, true, includeSmallKana).Where(unlockedKana.Contains).Distinct().ToArray();

    public static void AddNewFakeReadingChoice(List<string> choices, IReadOnlyList<Part> readings, int readingIndex, string replacement,
        string originalWordReading)
    {
        var choice = string.Concat(readings.Select((x, i) => i == readingIndex ? replacement : x.Reading));
        if (choice != originalWordReading && CanBeRead(choice) && !choices.Contains(choice)) choices.Add(choice);
    }

    /// <summary>The kana that may stand in: those of the word's script that the player knows, or all of them.</summary>
    static IReadOnlySet<char> GetPool(string wordReading, IReadOnlySet<char>? unlockedKana)
    {
        var isHiragana = wordReading is [var first, ..] && first.IsHiragana();
        if (unlockedKana.IsNullOrEmpty()) return isHiragana ? JapaneseConstants.HiranaganaList : JapaneseConstants.KatakanaList;
        return unlockedKana.Where(x => x.IsHiragana() == isHiragana).ToHashSet();
    }

    /// <summary>A word with katakana is read in katakana throughout, so its parts are as well.</summary>
    static List<Part> SplitInScriptOf(string wordReading, string furigana)
    {
        var parts = FuriganaUtils.SplitIntoReadings(furigana);
        return wordReading.IsFullKatakana()
            ? parts.ConvertAll(static x => (KanaTools.HiraganaToKatakana(x.Text), KanaTools.HiraganaToKatakana(x.Reading)))
            : parts;
    }

    static bool IsKanji(Part part) => part.Text != part.Reading;

    static string Join(IEnumerable<Part> parts) => string.Concat(parts.Select(static x => x.Reading));

    /// <summary>One or two shuffled versions that read differently from the original and from each other.</summary>
    static List<T> PickOrderings<T>(int n, string original, Func<(T Ordering, string Reading)> shuffle)
    {
        var wanted = n < manyReadings ? 1 : 2;
        var (found, known) = (new List<T>(), new HashSet<string> { original });
        for (var i = 0; i < maxShuffles && found.Count < wanted; i++)
        {
            var (ordering, reading) = shuffle();
            if (CanBeRead(reading) && known.Add(reading)) found.Add(ordering);
        }
        return found;
    }

    /// <summary>Kana between the kanji keep their places.</summary>
    static IReadOnlyList<Part> ShuffleKanji(IReadOnlyList<Part> parts, List<Part> kanjiParts)
    {
        var shuffled = new List<Part>(kanjiParts);
        shuffled.Shuffle();
        var next = 0;
        return parts.Select(x => IsKanji(x) ? shuffled[next++] : x).ToList();
    }

    static (char Old, char New)? PickReplacedKana(string reading, IReadOnlySet<char> pool)
    {
        var replaceable = reading
            .Select(x => (Old: x, LookAlikes: GetSimilarKana(x, pool, false).Where(y => !reading.Contains(y)).ToList()))
            .Where(static x => x.LookAlikes.Count > 0)
            .ToList();
        if (replaceable.Count > 0)
        {
            var (old, lookAlikes) = replaceable.PickOneRandomElement();
            return (old, lookAlikes.PickOneRandomElement());
        }
        var others = pool.Where(x => !x.IsSmallKana() && !reading.Contains(x)).ToList();
        return others.Count > 0 ? (reading.PickOneRandomElement(), others.PickOneRandomElement()) : null;
    }

    /// <summary>For each kana with look-alikes, the reading with one of them in its place.</summary>
    static List<string> GetLookAlikeReadings(string reading, IReadOnlySet<char> pool) => reading
        .Select(x => (Old: x, LookAlikes: GetSimilarKana(x, pool, false)))
        .Where(static x => x.LookAlikes.Length > 0)
        .Select(x => reading.Replace(x.Old, x.LookAlikes.PickOneRandomElement()))
        .ToList();

    /// <summary>Every reading that differs in one kana.</summary>
    static IEnumerable<string> GetSubstitutions(string reading, IReadOnlySet<char> pool) =>
        from old in reading.Distinct()
        from kana in pool
        where kana != old && !kana.IsSmallKana()
        select reading.Replace(old, kana);

    [GeneratedRegex($"っ|(?<=[{endsInO}])[おう]|(?<=[うくすつぬふむゆるぐずぶぷゅ])う|(?<=[えけせてねへめれげぜでべぺ])[いえ]")]
    private static partial Regex LongSound();

    /// <summary>ゃ has its place behind き, し and their like, っ before a consonant that can be doubled; no word begins with ん or has an を.</summary>
    [GeneratedRegex("^[んンーっッぁぃぅぇぉァィゥェォ]|[をヲ]|んん|[ぁ-ん]ー|(?<![きしちにひみりぎじぢびぴキシチニヒミリギジヂビピ])[ゃゅょャュョ]|っ([あ-おっな-のま-んー]|$)")]
    private static partial Regex Unreadable();

    static bool CanBeRead(string reading) => reading != "" && !Unreadable().IsMatch(reading);

    static void Fill(List<string> choices, int wanted, List<Part> parts, IReadOnlySet<char> pool, string wordReading)
    {
        if (choices.Count >= wanted) return;
        var substitutions = parts.Distinct().Where(IsKanji)
            .SelectMany(x => GetSubstitutions(x.Reading, pool).Select(y => (Index: parts.IndexOf(x), Reading: y)))
            .ToList();
        substitutions.Shuffle();
        foreach (var (index, reading) in substitutions)
        {
            AddNewFakeReadingChoice(choices, parts, index, reading, wordReading);
            if (choices.Count == wanted) return;
        }
    }
}
