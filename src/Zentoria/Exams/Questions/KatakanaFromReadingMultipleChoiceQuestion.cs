using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Statements;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Tables;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Exams.Questions;

/// <summary>Gives a katakana word in hiragana and asks for its katakana, among others that look alike.</summary>
public sealed class KatakanaFromReadingMultipleChoiceQuestion(int numberOfAnswers, DictionaryEntry entry, ExempleSentence exempleSentence,
    TestMaterial material)
    : WordInSentenceQuestion(
        new TextQuestionStatement(
            entry.ReplaceWordInSentence(exempleSentence, entry.Word.Word.ConvertKatakanaToHiragana(), material.Dictionaries),
            TestDescriptions.SelectKatakanaReading),
        new MultipleChoiceAnswer(GetChoices(numberOfAnswers, entry, material.Kana), entry.Word.Word), entry, entry, exempleSentence)
{
    const int maxAttempts = 50;
    const char prolongedSound = 'ー';

    public static string[] GetChoices(int numberOfAnswers, DictionaryEntry entry, IReadOnlySet<char> kanaPool)
    {
        var wanted = numberOfAnswers - 1;
        var word = entry.Word.Word;
        List<string> variants = [.. GetLookAlikes(word, kanaPool), word];
        if (!word.Contains(prolongedSound)) variants.AddRange(variants.SelectMany(Orderings.Of).ToList());
        var choices = variants.Where(x => x != word).Distinct().ToList();
        Fill(choices, wanted, word, [.. kanaPool.Where(static x => x.IsKatakana())]);
        return Choices.Complete(choices, wanted, word);
    }

    static IEnumerable<string> GetLookAlikes(string word, IReadOnlySet<char> kanaPool) =>
        from place in Enumerable.Range(0, word.Length)
        from kana in JapaneseConstants.GetRessemblingKana(word[place], includeDakuten: true, includeSmallKana: false)
        where kana.IsKatakana() && kanaPool.Contains(kana)
        select Replace(word, place, kana);

    static void Fill(List<string> choices, int wanted, string word, char[] katakana)
    {
        for (var attempt = 0; attempt < maxAttempts && choices.Count < wanted && katakana.Length > 0; attempt++)
        {
            var choice = Replace(word, Enumerable.Range(0, word.Length).ToArray().PickOneRandomElement(), katakana.PickOneRandomElement());
            if (choice != word && !choices.Contains(choice)) choices.Add(choice);
        }
    }

    static string Replace(string word, int place, char kana) => string.Concat(word.AsSpan(0, place), [kana], word.AsSpan(place + 1));
}
