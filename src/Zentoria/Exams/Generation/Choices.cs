using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Answers;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Readings;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Generation;

/// <summary>The right way to read or write a word among wrong ones: slips of those who nearly know it, and words that could stand in its place.</summary>
static class Choices
{
    /// <param name="slips">At most so many of them are used, unless too few words fit.</param>
    /// <param name="others">Those that fit, and the rest.</param>
    public static string[] Mix(int count, string right, IEnumerable<string> slips, int mostSlips, ILookup<bool, string> others)
    {
        var shuffled = slips.Distinct().ToArray();
        shuffled.Shuffle();
        string[] choices = [right, .. shuffled.Take(mostSlips).Concat(others[true]).Concat(shuffled).Concat(others[false]).Distinct().Take(count - 1)];
        choices.Shuffle();
        return choices;
    }

    /// <summary>
    /// Other words in the same form, the likeliest first. Those fit that show the same kana beside their kanji: 使います for 買います, お母さん for お父さん.
    /// </summary>
    /// <param name="alsoRight">Texts that would be right as well.</param>
    public static ILookup<bool, string> FindWordsLike(
        IJapaneseWordWithMeaning word, IEnumerable<DictionaryEntry> words, Func<IJapaneseWordWithMeaning, string> text, IReadOnlyCollection<string> alsoRight)
    {
        var form = (word as ConjugatedEntry)?.Form;
        var (right, kana) = (text(word), CountKana(word.Word));
        var (beginning, ending) = word.HasKanji() ? (GetKanaBeginning(word.Word), GetKanaEnding(word.Word)) : ("", "");
        var candidates = words.Select(x => x.InForm(form)).Where(x => x.Word != word.Word && !alsoRight.Contains(text(x))).ToArray();
        candidates.Shuffle();
        return candidates
            .OrderBy(x => Math.Abs(CountKana(x.Word) - kana))
            .ThenBy(x => Math.Max(1, Math.Abs(text(x).Length - right.Length)))
            .ThenByDescending(x => x.Word.Any(y => y.IsKanji() && word.Word.Contains(y)))
            .ToLookup(Fits, text);

        bool Fits(IJapaneseWordWithMeaning other) => CountKana(other.Word) == kana
            && other.Word.StartsWith(beginning, StringComparison.Ordinal) && other.Word.EndsWith(ending, StringComparison.Ordinal);
    }

    public static string GetKanaEnding(string word) => word[(Array.FindLastIndex(word.ToCharArray(), static x => !x.IsKana()) + 1)..];

    static string GetKanaBeginning(string word) => string.Concat(word.TakeWhile(static x => x.IsKana()));

    static int CountKana(string word) => word.Count(static x => x.IsKana());
}

static class ReadingChoices
{
    public static MultipleChoiceAnswer For(int numberOfAnswers, IJapaneseWordWithMeaning word, TestMaterial material)
    {
        // 行く and 言う are said ゆく and ゆう, too.
        string[] readings = [.. word.GetReadings(), "ゆ" + word.Reading[1..]];
        var slips = FakeReadingGenerator.GetLengthSlips(word.Reading).Where(x => x.All(material.Kana.Contains) && x.EndsWith(Choices.GetKanaEnding(word.Word), StringComparison.Ordinal));
        var others = Choices.FindWordsLike(word, material.Words.Where(static x => !x.IsGrammar), static x => x.Reading, readings);
        return new MultipleChoiceAnswer(Choices.Mix(numberOfAnswers, word.Reading, slips.Except(readings), mostSlips: 1, others), word.Reading);
    }
}
