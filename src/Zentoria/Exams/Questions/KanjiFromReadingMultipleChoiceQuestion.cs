using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Statements;
using Zentoria.Japanese.Model;

namespace Zentoria.Exams.Questions;

/// <summary>Gives the reading of a word and asks for its kanji, among others that look alike.</summary>
public sealed class KanjiFromReadingMultipleChoiceQuestion(int numberOfAnswers, DictionaryEntry entry, ExempleSentence exempleSentence, TestMaterial material)
    : WordInSentenceQuestion(
        new TextQuestionStatement(entry.ReplaceWordWithItsReadingInSentence(exempleSentence, material.Dictionaries), TestDescriptions.SelectWord),
        new MultipleChoiceAnswer(
            GetChoices(numberOfAnswers, entry.GetUsedWord(exempleSentence, material.Dictionaries), material),
            entry.GetUsedWord(exempleSentence, material.Dictionaries).Word),
        entry.GetUsedWord(exempleSentence, material.Dictionaries), entry, exempleSentence)
{
    public static string[] GetChoices(int numberOfAnswers, IJapaneseWordWithMeaning word, TestMaterial material)
    {
        var rightWritings = GetHomonyms(word, material.Words);
        var words = material.Words.Where(x => x.Word.HasKanji && x.Word.Word.All(y => y.IsKana() || word.Word.Contains(y) || material.Kanji.ContainsKey(y)));
        return Choices.Mix(numberOfAnswers, word.Word, GetLookAlikes(word.Word, material.Kanji).Except(rightWritings), mostSlips: word.Word.Length == 1 ? 2 : 0,
            Choices.FindWordsLike(word, words, static x => x.Word, rightWritings));
    }

    /// <summary>The word and those that are read the same: 暑い is no wrong way to write あつい.</summary>
    static HashSet<string> GetHomonyms(IJapaneseWordWithMeaning word, IEnumerable<DictionaryEntry> words)
    {
        var form = (word as ConjugatedEntry)?.Form;
        return [word.Word, .. words.Select(x => x.InForm(form)).Where(x => x.Reading == word.Reading).Select(static x => x.Word)];
    }

    /// <summary>太きい for 大きい. With two kanji it would be something that nobody has ever read.</summary>
    static IEnumerable<string> GetLookAlikes(string word, IReadOnlyDictionary<char, KanjiEntry> kanjiPool) =>
        word.Where(static x => !x.IsKana()).ToArray() is [var kanji] && kanjiPool.TryGetValue(kanji, out var entry)
            ? entry.SimilarKanjis.Where(kanjiPool.ContainsKey).Select(x => word.Replace(kanji, x)) : [];
}
