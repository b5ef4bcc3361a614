using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Answers;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Readings;
using Zentoria.Japanese.Tables;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Generation;

static class Choices
{
    /// <summary>The right choice among as many wrong ones as are wanted, in random order.</summary>
    public static string[] Complete(List<string> wrong, int wanted, string right)
    {
        string[] choices = [.. wrong.Count > wanted ? wrong.PickNRandomElements(wanted) : wrong, right];
        choices.Shuffle();
        return choices;
    }
}

static class Orderings
{
    const int maxLength = 4;
    const int maxSamples = 24;

    /// <summary>All orderings of a short text, some of a long one: their number explodes.</summary>
    public static IEnumerable<string> Of(string text) => text.Length <= maxLength
        ? StringOperations.PermutationsWithout(text, static _ => false)
        : Enumerable.Range(0, maxSamples).Select(_ =>
        {
            var characters = text.ToCharArray();
            characters.Shuffle();
            return new string(characters);
        });
}

/// <summary>The reading of a word among those of others that end alike, such as はやい beside おそい and ひろい, and made-up ones that resemble it.</summary>
static class ReadingChoices
{
    /// <summary>Of those made up, some may be right: すくし for 少し, as 少ない begins with すく.</summary>
    const int spareReadings = 4;

    /// <summary>三百, 三千, 三分, 三本, 三階.</summary>
    const string changeBehindNumbers = "百千分本階";

    public static MultipleChoiceAnswer For(int numberOfAnswers, IJapaneseWordWithMeaning word, TestMaterial material)
    {
        var wanted = numberOfAnswers - 1;
        var wrong = GetReadingsOfOthers(word, material.Words).Where(IsWrong).ToList().PickNRandomElements(wanted - 1).ToList();
        var slips = FakeReadingGenerator.GetLengthSlips(word.Reading)
            .Where(x => x.All(material.Kana.Contains) && x.EndsWith(GetKanaEnding(word.Word), StringComparison.Ordinal)).ToList();
        slips.Shuffle();
        var madeUp = FakeReadingGenerator.GetSimilarFakeReadings(word.Furigana, word.Reading, wanted + spareReadings, material.Kana,
            includeWordReadingInResult: false);
        wrong.AddRange(slips.Concat(madeUp).Where(x => IsWrong(x) && !wrong.Contains(x)).Distinct().Take(wanted - wrong.Count).ToList());
        return new MultipleChoiceAnswer(Choices.Complete(wrong, wanted, word.Reading), word.Reading);

        bool IsWrong(string reading) => !MayBeRight(word, reading, material.Dictionaries.KanjiReadings);
    }

    /// <summary>言う is said ゆう, too, and 分 is ふん here, but ぶん elsewhere, and ぷん in 三分.</summary>
    public static bool MayBeRight(IJapaneseWordWithMeaning word, string reading, KanjiReadingDictionary kanjiReadings) =>
        word.GetReadings().Contains(reading) || kanjiReadings.CanBeRead(word.Word, reading)
        || (changeBehindNumbers.Contains(word.Word) && IsSoundChange(word.Reading, reading));

    static bool IsSoundChange(string reading, string other) =>
        other[1..] == reading[1..] && JapaneseConstants.GetBaseKana(other[0]) == JapaneseConstants.GetBaseKana(reading[0]);

    static IEnumerable<string> GetReadingsOfOthers(IJapaneseWordWithMeaning word, IEnumerable<DictionaryEntry> words)
    {
        var (form, ending) = ((word as ConjugatedEntry)?.Form, GetKanaEnding(word.Word));
        return words.Select(x => x.InForm(form))
            .Where(x => x.HasKanji() && x.Word != word.Word && Math.Abs(x.Reading.Length - word.Reading.Length) <= 1 && GetKanaEnding(x.Word) == ending)
            .Select(static x => x.Reading).Distinct();
    }

    static string GetKanaEnding(string word) => word[(word.AsSpan().LastIndexOfAnyInRange('\u3400', '\u9FFF') + 1)..];
}
