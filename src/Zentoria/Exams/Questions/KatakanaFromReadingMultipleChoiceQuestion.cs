using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Statements;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Tables;

namespace Zentoria.Exams.Questions;

/// <summary>Gives a katakana word in hiragana and asks for its katakana, among others that look alike.</summary>
public sealed class KatakanaFromReadingMultipleChoiceQuestion(int numberOfAnswers, DictionaryEntry entry, ExempleSentence exempleSentence, TestMaterial material)
    : WordInSentenceQuestion(
        new TextQuestionStatement(
            entry.ReplaceWordInSentence(exempleSentence, entry.Word.Word.ConvertKatakanaToHiragana(), material.Dictionaries), TestDescriptions.SelectKatakanaReading),
        new MultipleChoiceAnswer(GetChoices(numberOfAnswers, entry, material), entry.Word.Word), entry, entry, exempleSentence)
{
    public static string[] GetChoices(int numberOfAnswers, DictionaryEntry entry, TestMaterial material) =>
        Choices.Mix(numberOfAnswers, entry.Word.Word, GetLookAlikes(entry.Word.Word, material.Kana), mostSlips: 2,
            Choices.FindWordsLike(entry, material.Words.Where(static x => x.Word.Word.IsFullKatakana()), static x => x.Word, []));

    /// <summary>No word begins with ン.</summary>
    static IEnumerable<string> GetLookAlikes(string word, IReadOnlySet<char> kanaPool) =>
        from place in Enumerable.Range(0, word.Length)
        from kana in JapaneseConstants.GetRessemblingKana(word[place], includeDakuten: true, includeSmallKana: false)
        where kana.IsKatakana() && kanaPool.Contains(kana) && !(place == 0 && kana == 'ン')
        select string.Concat(word.AsSpan(0, place), [kana], word.AsSpan(place + 1));
}
