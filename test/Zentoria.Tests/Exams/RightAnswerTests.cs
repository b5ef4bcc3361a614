using System.Text.RegularExpressions;
using Xunit;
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

namespace Zentoria.Tests.Exams;

/// <summary>All words in all their sentences, each time in another way: one answer is right, and whoever writes it is understood.</summary>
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
        var faults = new List<string>();
        var asked = 0;
        foreach (var word in all.Words)
        {
            var questions = JapaneseTestGenerationUtils.GenerateUniqueEntryQuestions(new SmartTestConfig(), word, int.MaxValue, all);
            asked += questions.Length;
            if (questions.Length == 0 && !DictionaryEntryKeys.HasNoMainExempleSentence(word.Key)) faults.Add($"{word.Key} {word} is never asked");
            faults.AddRange(from question in questions
                            let fault = QuestionFaults.Find(question, word, all, known) ?? FindOtherKind(question, word)
                            where fault is not null
                            select $"{word.Key} {word}, {question.GetType().Name} {(question as IExempleSentence)?.ExempleSentence.Key}: {fault}");
        }
        Assert.True(faults.Count == 0, $"{faults.Count} faults in {asked} questions:\n{string.Join('\n', faults.Take(60))}");
        Assert.True(asked > 10000);
    }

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

    /// <summary>In every talk, with and without です behind it, and ございます behind a greeting.</summary>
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
            foreach (var ending in new[] { "", "desu", "gozaimasu" })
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
