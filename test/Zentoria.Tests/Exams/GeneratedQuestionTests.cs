using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Exams;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Questions;
using Zentoria.Japanese.Model;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Tests.Exams;

/// <summary>Thousands of questions over the game's own tables.</summary>
public sealed class GeneratedQuestionTests : IDisposable
{
    readonly ExamGame exam = new();

    public void Dispose() => exam.Dispose();

    [Theory]
    [InlineData(0, 4, TestQuestionType.ParticleInSentenceMultiple, TestQuestionType.KatakanaFromReadingMultiple)]
    [InlineData(1, 10)]
    [InlineData(2, 20)]
    [InlineData(99, 99)]
    public void EveryQuestionHasOneRightAnswerAndOnlyKnownWords(int prefecture, int group, params TestQuestionType[] kindsToCome)
    {
        exam.Game.Unlock("verbDictionaryForm");
        var material = exam.MaterialAt(prefecture, group);
        var known = material.Words.Select(static x => x.Key).ToHashSet();
        var faults = new List<string>();
        var asked = new Dictionary<TestQuestionType, int>();
        foreach (var kind in Enum.GetValues<TestQuestionType>())
        {
            foreach (var entry in material.Words)
                foreach (var sentence in SentencesFor(entry, material))
                {
                    if (!Enumerable.Range(0, 5).Any(_ => JapaneseTestGenerationUtils.GetQuestionsTypes(entry, sentence, material).Contains(kind))) continue;
                    var question = JapaneseTestGenerationUtils.GenerateQuestionFromEntry(new OneKind(kind), entry, sentence, material);
                    if (question is null) continue;
                    asked[kind] = asked.GetValueOrDefault(kind) + 1;
                    if (FindFault(question, entry, material, known) is { } fault) faults.Add($"{kind} {entry.Key} {entry.Word}, sentence {sentence?.Key}: {fault}");
                }
        }
        Assert.True(faults.Count == 0, $"{faults.Count} faults:\n" + string.Join('\n', faults.GroupBy(static x => x.Split(' ')[0]).SelectMany(static x => x.Take(12))));
        var missing = Enum.GetValues<TestQuestionType>().Except(asked.Keys);
        Assert.Equal(kindsToCome, missing);
    }

    /// <summary>After each group of lessons: its own words and some of the older ones, asked as a review asks them.</summary>
    [Fact]
    public void ABattleAsksNearlyAllItsWords()
    {
        var all = exam.MaterialAt(99, 99);
        var config = new BattleTestConfigData().With("questionTypes", Enum.GetValues<TestQuestionType>().Aggregate(static (x, y) => x | y));
        var words = all.Words.Where((_, i) => i % 40 == 0).ToArray();
        Assert.InRange(new BattleTest(words, config, all).TotalQuestions, words.Length - 3, words.Length);
    }

    [Fact]
    public void EveryTestOnTheWayIsFair()
    {
        exam.Game.Unlock("verbDictionaryForm");
        var stages = exam.Game.Words.GetValues().Where(static x => x is { IsProperNoun: false, IsNotInLesson: false, Prefecture: >= 0 }).Select(static x => (x.Prefecture, x.Group)).Distinct().Order().ToArray();
        Assert.True(stages.Length > 20);
        var faults = new List<string>();
        var kinds = new HashSet<Type>();
        foreach (var (prefecture, group) in stages)
        {
            var material = exam.MaterialAt(prefecture, group);
            var known = material.Words.Select(static x => x.Key).ToHashSet();
            var words = material.Words.Where(x => (x.Prefecture, x.Group) == (prefecture, group)).ToArray();
            for (var run = 0; run < 6; run++)
                foreach (var question in JapaneseTestGenerationUtils.GenerateOneQuestionPerEntries(new SmartTestConfig(), [.. words, .. material.Words.ToArray().PickNRandomElements(20)], material))
                {
                    kinds.Add(question.GetType());
                    if (FindFault(question, (DictionaryEntry)question.Topic, material, known) is { } fault) faults.Add($"{question.GetType().Name} after {prefecture}/{group}, {question.Topic}: {fault}");
                }
        }
        Assert.True(faults.Count == 0, $"{faults.Count} faults:\n" + string.Join('\n', faults.GroupBy(static x => x.Split(' ')[0]).SelectMany(static x => x.Take(12))));
        Assert.Equal(Enum.GetValues<TestQuestionType>().Length, kinds.Count);
    }

    [Fact]
    public void AnotherWordOfTheSameMeaningIsRightWhereOnlyTheMeaningIsGiven()
    {
        var material = exam.MaterialAt(99, 99);
        var place = material.Words.First(static x => x.Reading == "ところ");
        var sentence = material.Sentences.First(x => x.AllDictionaryEntryKeys.Contains(place.Key));
        var answer = new WordReadingFromMeaningOpenQuestion(place, sentence, material.Dictionaries).Answer;
        Assert.True(answer.IsCorrect("ところ"));
        Assert.True(answer.IsCorrect("ばしょ"));
        Assert.False(answer.IsCorrect("うみ"));
        Assert.Equal("ところ", answer.GetFirstAnswer());
    }

    static IEnumerable<ExempleSentence?> SentencesFor(DictionaryEntry entry, TestMaterial material) =>
        [.. material.Sentences.Where(x => x.AllDictionaryEntryKeys.Contains(entry.Key)).Take(4), null];

    static string? FindFault(TestQuestion question, DictionaryEntry entry, TestMaterial material, HashSet<string> known)
    {
        if (!question.Topic.Equals(entry)) return "about another word";
        if (question is IExempleSentence { ExempleSentence: var sentence } && !sentence.AllDictionaryEntryKeys.Contains(entry.Key)) return "in a sentence without the word";
        if (question is IExempleSentence { ExempleSentence: var shown } && shown.AllDictionaryEntryKeys.FirstOrDefault(x => !known.Contains(x) && !IsMetAnyway(x, material)) is { } unknown)
            return $"in a sentence with the unknown {material.Dictionaries.GetDictionaryEntry(unknown)}";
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
                        if (question is WordFromImageMultipleChoiceQuestion && entry.AlsoPicturedKeys.Contains(key)) return "in the picture as well: " + texts[i];
                        if (!words.IsCorrect(i) && !entry.IsGrammar && Senses(entry).Intersect(Senses(material.Dictionaries.GetDictionaryEntry(key)!)).Any())
                            return "means the same: " + texts[i];
                    }
                }
                else if (question is KanjiFromReadingMultipleChoiceQuestion && FindUnknownKanji(texts, choice.GetFirstAnswer(), material) is { } kanji) return "unknown: " + kanji;
                else if (FindOtherWord(question, texts, material) is { } other) return "also right: " + other;
                return null;
            case QuestionAnswerByBlocks blocks:
                var order = string.Concat(blocks.SentenceByBlocks.GetBlocks().Where(static x => !x.IsParasite()).Select(static x => x.ToWordString()));
                if (!blocks.IsCorrect(order)) return "the right order is wrong: " + order;
                foreach (var parasite in blocks.SentenceByBlocks.GetBlocks().Where(static x => x.IsParasite()))
                    if (!parasite.ExtractDictionaryEntryKeys()!.All(known.Contains)) return "unknown: " + parasite.OriginalString;
                return null;
            case OpenQuestionAnswer open:
                return open.CorrectAnswers.All(static x => x.Length > 0 && x.IsKana()) ? null : "cannot be typed: " + string.Join(' ', open.CorrectAnswers);
            default:
                return "an unknown answer";
        }
    }

    /// <summary>Names and the like have no lesson.</summary>
    static bool IsMetAnyway(string key, TestMaterial material) => material.Dictionaries.GetDictionaryEntry(key) is null or { IsProperNoun: true } or { IsNotInLesson: true };

    static char? FindUnknownKanji(string[] texts, string word, TestMaterial material) =>
        texts.SelectMany(static x => x).Where(x => !x.IsKana() && !word.Contains(x) && !material.Kanji.ContainsKey(x)).Select(static x => (char?)x).FirstOrDefault();

    static string[] Senses(DictionaryEntry entry) => entry.Meaning.Split(", ");

    /// <summary>A made-up writing or reading that is right by accident.</summary>
    static string? FindOtherWord(TestQuestion question, string[] texts, TestMaterial material)
    {
        var word = ((IJapaneseWordRelated)question).JapaneseWord;
        return question is KanjiFromReadingMultipleChoiceQuestion
            ? texts.FirstOrDefault(x => x != word.Word && material.Words.Select(y => y.InForm((word as ConjugatedEntry)?.Form)).Any(y => y.Word == x && y.Reading == word.Reading))
            : texts.FirstOrDefault(x => x != question.Answer.GetFirstAnswer() && word.GetReadings().Contains(x));
    }

    sealed record OneKind(TestQuestionType Kind) : IJapaneseTestConfig
    {
        public TestQuestionType[] AllowedQuestions => [Kind];
        public int MaxParasiteBlockInSentence => 2;
        public int RetryPerQuestion => 0;
    }
}
