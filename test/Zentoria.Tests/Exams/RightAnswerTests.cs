using System.Text.RegularExpressions;
using Xunit;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Content;
using Zentoria.Exams;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Dialogues;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Questions;
using Zentoria.Japanese.KanaConversion;
using Zentoria.Japanese.Keyboard;
using Zentoria.Japanese.Model;
using static Zentoria.Exams.Questions.TestQuestionType;

namespace Zentoria.Tests.Exams;

/// <summary>All words in all their sentences, in every way: one answer is right, and whoever writes it is understood.</summary>
public sealed class RightAnswerTests : IDisposable
{
    readonly ExamGame exam = new();
    readonly TestMaterial all;

    public RightAnswerTests()
    {
        exam.Game.Unlock("verbDictionaryForm");
        all = exam.MaterialAt(99, 99);
    }

    public void Dispose() => exam.Dispose();

    [Fact]
    public void EveryWordIsAskedFairlyInEverySentence()
    {
        var known = all.Words.Select(static x => x.Key).ToHashSet();
        var sentences = all.Sentences.SelectMany(static x => x.AllDictionaryEntryKeys, static (sentence, key) => (Sentence: sentence, Key: key))
            .ToLookup(static x => x.Key, static x => x.Sentence);
        var asked = new HashSet<(TestQuestionType, object)>();
        var faults = new List<string>();
        foreach (var word in all.Words)
        {
            var questions = (from sentence in sentences[word.Key].Where(x => x.CanAsk(word)).Append(null)
                             from kind in JapaneseTestGenerationUtils.GetQuestionsTypes(word, sentence, all)
                             where asked.Add((kind, WhatIsAsked(kind, word, sentence)))
                             let question = JapaneseTestGenerationUtils.GenerateQuestionFromEntry(new OneKind(kind), word, sentence, all)
                             where question is not null
                             select question).ToArray();
            if (questions.Length == 0 && !word.IsGrammar) faults.Add($"{word.Key} {word} is never asked");
            faults.AddRange(from question in questions
                            let fault = QuestionFaults.Find(question, word, all, known) ?? FindOtherKind(question, word)
                            where fault is not null
                            select $"{question.GetType().Name} {(question as IExempleSentence)?.ExempleSentence.Key}, {word.Key} {word}: {fault}");
        }
        Assert.True(faults.Count == 0, $"{faults.Count} faults in {asked.Count} questions:\n"
            + string.Join('\n', faults.GroupBy(static x => x.Split(' ')[0]).SelectMany(static x => x.Take(12))));
        Assert.True(asked.Count > 40000);
    }

    /// <summary>A sentence is put in order once, whatever word it is for, and what is offered beside a word or a form is the same in all its sentences.</summary>
    object WhatIsAsked(TestQuestionType kind, DictionaryEntry word, ExempleSentence? sentence) => (kind, sentence) switch
    {
        (PutSentenceInCorrectOrder or PutSentenceInCorrectOrderFromAudio, not null) => sentence,
        (WordFromMeaningMultiple or WordReadingMultiple or KanjiFromReadingMultiple or WordReadingAmongWordsMultiple or KatakanaFromReadingMultiple, not null)
            => word.GetUsedWord(sentence, all.Dictionaries),
        (WordFromImageMultiple or ConjugateOpen, _) => word,
        _ => (word, sentence),
    };

    /// <summary>Beside ちょっと a greeting is no choice at all. Of some kinds the course has but a few.</summary>
    string? FindOtherKind(TestQuestion question, DictionaryEntry word)
    {
        if (word.HasConjugation || word.IsGrammar || question.Answer is not MultipleChoiceAnswerWithJapaneseWords choices
            || all.Words.Count(x => x.Category == word.Category) < 20) return null;
        var others = Enumerable.Range(0, choices.ChoiceCount).Select(choices.GetWord)
            .Where(x => all.Dictionaries.GetDictionaryEntry(x.Key)?.Category != word.Category).ToArray();
        return others.Length == 0 ? null : "of another kind: " + string.Join(' ', others.Select(static x => x.Word));
    }

    /// <summary>Words and all their forms, spelt as in textbooks and as on a keyboard in Japan.</summary>
    [Fact]
    public void WhoeverWritesAWordIsUnderstood()
    {
        var words = all.Words.Select(static x => (IReading)x)
            .Concat(all.Words.SelectMany(static x => x.ConjugableEntry?.ConjugatedFormsDict.Values ?? Enumerable.Empty<IReading>()));
        var readings = words.SelectMany(static x => x.GetReadings()).Where(static x => x.IsKana()).ToHashSet();
        Assert.InRange(readings.Count, 2000, 100000);
        var faults = from reading in readings
                     from keys in new[] { AsInTextbooks(reading), AsInJapan(reading) }
                     let typed = Type(keys, reading)
                     where typed != reading
                     select $"{reading}: {keys} gives {typed}";
        Assert.Equal("", string.Join("; ", faults.Take(40)));
    }

    /// <summary>In every talk, with and without です or だ behind it, and ございます behind a greeting.</summary>
    [Fact]
    public void WhoeverAnswersInATalkIsUnderstood()
    {
        var answers = Directory.EnumerateFiles(Path.Combine(ContentFolder.Find(), "talks"), "*.talk").SelectMany(File.ReadLines)
            .Where(static x => x.StartsWith("+ type ", StringComparison.Ordinal)).Select(static x => x["+ type ".Length..].Split(' ')[0])
            .Where(static x => x.IsKana()).ToArray();
        Assert.True(answers.Length > 40);
        Assert.All(answers, answer =>
        {
            var phrases = PolitePhrases.GetWaysToSay(answer).ToArray();
            foreach (var ending in new[] { "", "desu", "da", "gozaimasu" })
            {
                var typed = AsInTextbooks(answer.Replace("ですか", "").Replace("です", "")) + ending;
                Assert.Contains(TestInputValidationUtils.AsMeant(Write(typed, answer), phrases), phrases);
            }
        });
    }

    [Theory]
    [InlineData("ありがとう", "どうもありがとう")]
    [InlineData("ありがとう", "どうもありがとうございます")]
    [InlineData("ありがとうございました", "どうもありがとうございました")]
    public void ThanksMayBeMany(string asked, string written) => Assert.Contains(written, PolitePhrases.GetWaysToSay(asked));

    static string Type(string keys, string right) =>
        TestInputValidationUtils.AsMeant(Write(keys, right), right);

    static string Write(string keys, string right)
    {
        var field = new InputFieldRomajiToKanaConverter();
        field.SetMode(right[0].IsKatakana() ? InputFieldRomajiToKanaConverter.Mode.Katakana : InputFieldRomajiToKanaConverter.Mode.Hiragana);
        return TestInputValidationUtils.InputSafePostProcess(keys.Aggregate("", (text, key) => field.ConvertInput(text + key)), 0);
    }

    /// <summary>konnichiha, shimbun, tsuzuku, itchi, koohii, paatii, and no apostrophe.</summary>
    static string AsInTextbooks(string kana) => Regex.Replace(
        kana.GetRomanji().Replace("n'", "n").Replace("du", "zu").Replace("di", "ji").Replace("cch", "tch").Replace("thi", "ti").Replace("nb", "mb")
            .Replace("np", "mp").Replace("nm", "mm"),
        "(.)ー", "$1$1");

    /// <summary>konnnitiha, sinnbunn, tuduku, ko-hi-.</summary>
    static string AsInJapan(string kana) =>
        kana.Replace("ん", "*").Replace("ン", "*").GetRomanji().Replace("*", "nn").Replace("shi", "si").Replace("cchi", "tti").Replace("chi", "ti").Replace("tsu",
            "tu").Replace('ー', '-');
}
