using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Exams;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Questions;
using Zentoria.Exams.Statements;
using Zentoria.Interface.Models;
using Zentoria.Japanese.Furigana;
using Zentoria.Japanese.Model;

namespace Zentoria.Tests.Exams;

/// <summary>What is wrong with a question that the game has made.</summary>
static class QuestionFaults
{
    static readonly ConditionalWeakTable<TestMaterial, ILookup<string, string>> readings = [];

    public static string? Find(TestQuestion question, DictionaryEntry entry, TestMaterial material, HashSet<string> known)
    {
        if (!question.Topic.Equals(entry)) return "about another word";
        if (question is IExempleSentence { ExempleSentence: var sentence } && !sentence.AllDictionaryEntryKeys.Contains(entry.Key))
            return "in a sentence without the word";
        if (question is IExempleSentence { ExempleSentence: var shown }
            && shown.AllDictionaryEntryKeys.FirstOrDefault(x => !known.Contains(x) && !IsMetAnyway(x, material)) is { } unknown)
            return $"in a sentence with the unknown {material.Dictionaries.GetDictionaryEntry(unknown)}";
        if (question is IExempleSentence { ExempleSentence: var asked } && FindOtherwise(question.Answer, asked.Sentence, entry) is { } text)
            return "stands there as " + text;
        if (question.Statement is IHint && HasGapBesidePause(question.Statement)) return "a gap beside a written pause";
        switch (question.Answer)
        {
            case MultipleChoiceAnswer choice:
                var texts = Enumerable.Range(0, choice.ChoiceCount).Select(choice.GetChoice).ToArray();
                if (texts.Distinct().Count() != texts.Length) return "a choice twice: " + string.Join(' ', texts);
                if (texts.Count(x => choice.IsCorrect(x)) != 1) return $"not one right answer ({choice.GetFirstAnswer()}): {string.Join(' ', texts)}";
                if (texts.Length != 4) return "choices: " + string.Join(' ', texts);
                if (Array.Exists(texts, string.IsNullOrWhiteSpace)) return "an empty choice";
                if (choice is MultipleChoiceAnswerWithJapaneseWords words)
                {
                    for (var i = 0; i < texts.Length; i++)
                    {
                        var key = words.GetWord(i) is ConjugatedEntry form ? form.WordDictionaryKey : words.GetWord(i).Key;
                        if (!known.Contains(key)) return "unknown: " + texts[i];
                        if (question is WordFromImageMultipleChoiceQuestion && entry.AlsoPicturedKeys.Contains(key))
                            return "in the picture as well: " + texts[i];
                        if (question is MissingWordReadingFromContextMultipleChoiceQuestion or WordFromMeaningMultipleChoiceQuestion && !words.IsCorrect(i)
                            && ((IExempleSentence)question).ExempleSentence.GetReplacements().Contains(material.Dictionaries.GetDictionaryEntry(key)!.DictionaryFormWord.Word))
                            return "says the same in this sentence: " + texts[i];
                        if (!words.IsCorrect(i) && !entry.IsGrammar && Senses(entry).Intersect(Senses(material.Dictionaries.GetDictionaryEntry(key)!)).Any())
                            return "means the same: " + texts[i];
                        if (!words.IsCorrect(i) && IsRightWhenTyped(words.GetWord(i), question, entry, material)) return "right when it is typed: " + texts[i];
                    }
                }
                else if (question is KanjiFromReadingMultipleChoiceQuestion && FindUnknownKanji(texts, choice.GetFirstAnswer(), material) is { } kanji)
                    return "unknown: " + kanji;
                else if (FindOtherWord(question, texts, material) is { } other) return "also right: " + other;
                return IsAskedToRead(question) && FindOtherReading(((IJapaneseWordRelated)question).JapaneseWord, texts, material) is { } reading
                    ? "read so as well: " + reading : null;
            case QuestionAnswerByBlocks blocks:
                var order = string.Concat(blocks.SentenceByBlocks.GetBlocks().Where(static x => !x.IsParasite()).Select(static x => x.ToWordString()));
                if (blocks.SentenceByBlocks.MoveableBlockCount == 0) return "nothing to put in order";
                if (!blocks.IsCorrect(order)) return "the right order is wrong: " + order;
                foreach (var parasite in blocks.SentenceByBlocks.GetBlocks().Where(static x => x.IsParasite()))
                {
                    var decoys = parasite.ExtractDictionaryEntryKeys() ?? [];
                    if (!decoys.All(known.Contains)) return "unknown: " + parasite.OriginalString;
                    if (((IExempleSentence)question).ExempleSentence.GetReplacements()
                        .Intersect(decoys.Select(x => material.Dictionaries.GetDictionaryEntry(x)!.DictionaryFormWord.Word)).Any())
                        return "says the same in this sentence: " + parasite.OriginalString;
                }
                return null;
            case OpenQuestionAnswer open:
                if (!open.CorrectAnswers.All(static x => x.Length > 0 && x.IsKana())) return "cannot be typed: " + string.Join(' ', open.CorrectAnswers);
                if (question is not WordReadingFromMeaningOpenQuestion { JapaneseWord: ConjugatedEntry { Form: var wanted } } inSentence) return null;
                if (Array.Find(entry.ConjugableEntry!.GetReadings(wanted), x => !open.IsCorrect(x)) is { } refused) return "refuses " + refused;
                return FindWrongForm(open, inSentence.ExempleSentence.Sentence, entry, material) is { } accepted ? "accepts " + accepted : null;
            default:
                return "an unknown answer";
        }
    }

    /// <summary>美しいになります and きれい花.</summary>
    static string? FindWrongForm(OpenQuestionAnswer answer, JapaneseSentence sentence, DictionaryEntry entry, TestMaterial material)
    {
        var blocks = sentence.GetBlocks();
        var behind = blocks.ElementAtOrDefault(Array.FindIndex(blocks, x => x.IsRelatedToWord(entry)) + 1)?.ToWordString();
        return entry.SynonymKeys.Select(material.Dictionaries.GetDictionaryEntry).OfType<DictionaryEntry>()
            .Where(x => x.ConjugableEntry?.Type.Key switch
            {
                "iAdj" => behind == "に",
                "naAdj" => sentence.HasBeforeNoun(entry, material.Dictionaries),
                _ => false,
            })
            .Select(static x => x.DictionaryFormWord.Reading).FirstOrDefault(answer.IsCorrect);
    }

    /// <summary>Whoever may write another word for a meaning may choose it as well.</summary>
    static bool IsRightWhenTyped(IJapaneseWordWithMeaning word, TestQuestion question, DictionaryEntry entry, TestMaterial material) =>
        !entry.IsGrammar && !IsAskedToRead(question) && word.Reading != ((IJapaneseWordRelated)question).JapaneseWord.Reading
            && entry.GetReadingsOfSynonyms((question as IExempleSentence)?.ExempleSentence, material.Dictionaries).Contains(word.Reading);

    static bool HasGapBesidePause(IQuestion statement) =>
        Regex.IsMatch(Regex.Replace($"{(statement as IText)?.Text} / {((IHint)statement).Hint}", "<[^>]*>|\u2060", ""), "………");

    /// <summary>Names and the like have no lesson.</summary>
    static bool IsMetAnyway(string key, TestMaterial material) =>
        material.Dictionaries.GetDictionaryEntry(key) is null or { IsProperNoun: true } or { IsNotInLesson: true };

    static char? FindUnknownKanji(string[] texts, string word, TestMaterial material) =>
        texts.SelectMany(static x => x).Where(x => !x.IsKana() && !word.Contains(x) && !material.Kanji.ContainsKey(x)).Select(static x => (char?)x)
            .FirstOrDefault();

    static string[] Senses(DictionaryEntry entry) => entry.Meaning.Split(", ");

    /// <summary>A made-up writing or reading that is right by accident.</summary>
    static string? FindOtherWord(TestQuestion question, string[] texts, TestMaterial material)
    {
        var word = ((IJapaneseWordRelated)question).JapaneseWord;
        return question is KanjiFromReadingMultipleChoiceQuestion
            ? texts.FirstOrDefault(
                x => x != word.Word && material.Words.Select(y => y.InForm((word as ConjugatedEntry)?.Form)).Any(y => y.Word == x && y.Reading == word.Reading))
            : texts.FirstOrDefault(x => x != question.Answer.GetFirstAnswer() && word.GetReadings().Contains(x));
    }

    static bool IsAskedToRead(TestQuestion question) =>
        question is WordReadingMultipleChoiceQuestion or WordReadingWithoutExempleMultipleChoiceQuestion or WordReadingAmongOtherWordsMultipleChoiceQuestion;

    static ILookup<string, string> ReadingsIn(TestMaterial material) =>
        material.Words.SelectMany(static x => FuriganaUtils.SplitIntoReadings(x.Furigana)).Distinct().ToLookup(static x => x.Text, static x => x.Reading);

    /// <summary>ひと is no wrong reading of 一 for whoever knows 一つ.</summary>
    static string? FindOtherReading(IJapaneseWordWithMeaning word, string[] texts, TestMaterial material)
    {
        var parts = FuriganaUtils.SplitIntoReadings(word.Furigana ?? "");
        if (parts.Count(static x => x.Text != x.Reading) != 1) return null;
        var kanji = parts.Find(static x => x.Text != x.Reading);
        var others = readings.GetValue(material, ReadingsIn)[kanji.Text].Select(x => word.Reading.Replace(kanji.Reading, x));
        return texts.Where(x => x != word.Reading).FirstOrDefault(others.Contains);
    }

    /// <summary>What the sentence has in the place of the word, where that is not the answer.</summary>
    static string? FindOtherwise(QuestionAnswer answer, JapaneseSentence sentence, DictionaryEntry entry)
    {
        if (answer is QuestionAnswerByBlocks || Array.Find(sentence.GetBlocks(), x => x.IsRelatedToWord(entry)) is not { } block) return null;
        var text = JapaneseSentenceBlock.RemoveIndicators(block.OriginalString);
        return answer.GetFirstAnswer() == block.ToWordString() || answer.GetFirstAnswer() == FuriganaUtils.ExtractReading(text) ? null : text;
    }
}
