using Xunit;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Exams;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Questions;
using Zentoria.Exams.Views;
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
                    if (QuestionFaults.Find(question, entry, material, known) is { } fault)
                        faults.Add($"{kind} {entry.Key} {entry.Word}, sentence {sentence?.Key}: {fault}");
                }
        }
        Assert.True(faults.Count == 0,
            $"{faults.Count} faults:\n" + string.Join('\n', faults.GroupBy(static x => x.Split(' ')[0]).SelectMany(static x => x.Take(12))));
        var missing = Enum.GetValues<TestQuestionType>().Except(asked.Keys);
        Assert.Equal(kindsToCome, missing);
    }

    /// <summary>Tests of a few kinds ask for a sentence in order where none of them fits the word.</summary>
    [Fact]
    public void WhereNoKindFitsThereIsStillSomethingToAnswer()
    {
        var material = exam.MaterialAt(99, 99);
        var known = material.Words.Select(static x => x.Key).ToHashSet();
        var faults =
            from entry in material.Words
            from sentence in material.Sentences.Where(x => x.AllDictionaryEntryKeys.Contains(entry.Key) && x.CanAsk(entry))
            let question = JapaneseTestGenerationUtils.GenerateQuestionFromEntry(new OneKind(default), entry, sentence, material)
            where question is not null
            let fault = QuestionFaults.Find(question, entry, material, known)
            where fault is not null
            select $"{entry.Word}, sentence {sentence.Key}: {fault}";
        Assert.Empty(faults);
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
        var stages = exam.Game.Words.GetValues().Where(static x => x is { IsProperNoun: false, IsNotInLesson: false, Prefecture: >= 0 })
            .Select(static x => (x.Prefecture, x.Group)).Distinct().Order().ToArray();
        Assert.True(stages.Length > 20);
        var faults = new List<string>();
        var kinds = new HashSet<Type>();
        foreach (var (prefecture, group) in stages)
        {
            var material = exam.MaterialAt(prefecture, group);
            var known = material.Words.Select(static x => x.Key).ToHashSet();
            var words = material.Words.Where(x => (x.Prefecture, x.Group) == (prefecture, group)).ToArray();
            for (var run = 0; run < 6; run++)
                foreach (var question in JapaneseTestGenerationUtils.GenerateOneQuestionPerEntries(new SmartTestConfig(),
                    [.. words, .. material.Words.ToArray().PickNRandomElements(20)], material))
                {
                    kinds.Add(question.GetType());
                    if (QuestionFaults.Find(question, (DictionaryEntry)question.Topic, material, known) is { } fault)
                        faults.Add($"{question.GetType().Name} after {prefecture}/{group}, {question.Topic}: {fault}");
                }
        }
        Assert.True(faults.Count == 0,
            $"{faults.Count} faults:\n" + string.Join('\n', faults.GroupBy(static x => x.Split(' ')[0]).SelectMany(static x => x.Take(12))));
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

    /// <summary>家 beside a pause is asked without its sentence, and うち is as right as before.</summary>
    [Fact]
    public void NoSentenceIsNeededForAnotherWordOfTheSameMeaningToBeRight()
    {
        var material = exam.MaterialAt(99, 99);
        var kind = new OneKind(TestQuestionType.WordReadingFromMeaningOpenWithoutExempleSentence);
        var synonyms =
            (from word in material.Words
             where !word.IsGrammar
             from key in word.SynonymKeys
             select (Word: word, Other: material.Dictionaries.GetDictionaryEntry(key)!)).ToArray();
        Assert.True(synonyms.Length > 40);
        Assert.All(synonyms, x => Assert.True(
            JapaneseTestGenerationUtils.GenerateQuestionFromEntry(kind, x.Word, sentence: null, material)!.Answer.IsCorrect(x.Other.Reading),
            $"{x.Other} for {x.Word}"));
    }

    [Theory]
    [InlineData("おやすみ", "おやすみなさい")]
    [InlineData("おはよう", "おはようございます")]
    [InlineData("どうも", "ありがとうございます")]
    [InlineData("ごちそうさま", "ごちそうさまでした")]
    public void AGreetingMayBeSaidInFull(string greeting, string inFull)
    {
        var material = exam.MaterialAt(99, 99);
        var word = material.Words.First(x => x.Word.Word == greeting);
        TestQuestion[] questions =
        [
            new WordReadingFromMeaningOpenQuestion(word, SentencesFor(word, material).First()!, material.Dictionaries),
            new WordReadingFromMeaningWithoutExempleOpenQuestion(word, material.Dictionaries),
        ];
        Assert.All(questions, question =>
        {
            Assert.True(question.Answer.IsCorrect(inFull));
            Assert.Equal(greeting, question.Answer.GetFirstAnswer());
        });
    }

    /// <summary>In the form that the sentence has, and never shown as the answer.</summary>
    [Theory]
    [InlineData("K00008", null, "おすし")]
    [InlineData("K00916", null, "バイト")]
    [InlineData("K01201", null, "グラス")]
    [InlineData("K01026", "2601", "では")]
    [InlineData("K00009", "242", "せき")]
    [InlineData("K00315", "722", "おげんきです")]
    [InlineData("K00834", "2148", "びっくりしました")]
    [InlineData("K00048", "1298", "たべないです")]
    public void WhatClassesSayIsRightWhereOnlyTheMeaningIsGiven(string key, string? sentence, string written)
    {
        var (word, dictionaries) = (exam.Game.Words.Get(key)!, exam.Game.All);
        TestQuestion question = sentence is null
            ? new WordReadingFromMeaningWithoutExempleOpenQuestion(word, dictionaries)
            : new WordReadingFromMeaningOpenQuestion(word, exam.Game.Sentences.Get(sentence)!, dictionaries);
        Assert.True(question.Answer.IsCorrect(written));
        Assert.DoesNotContain(written, question.Answer.CorrectAnswers);
    }

    /// <summary>きれいな花 is 美しい花, but きれいになる is not 美しいになる.</summary>
    [Theory]
    [InlineData("K00144", "1057", "うつくしい", true)]
    [InlineData("K00144", "1656", "うつくしい", false)]
    [InlineData("K00444", "1257", "きれいな", true)]
    [InlineData("K00444", "1257", "きれい", false)]
    [InlineData("K00078", "1", "おおきな", true)]
    [InlineData("K00078", "515", "おおきな", false)]
    [InlineData("K00079", "1051", "ちいさな", false)]
    [InlineData("K00391", "1130", "きけん", true)]
    [InlineData("K00675", "1780", "しんせつに", true)]
    [InlineData("K00281", "642", "きいろい", false)]
    [InlineData("K00203", "264", "おねがいします", true)]
    [InlineData("K00203", "1115", "おねがいします", false)]
    [InlineData("K00469", "1005", "ぜんぶ", true)]
    [InlineData("K00469", "1314", "ぜんぶ", false)]
    [InlineData("K00064", "362", "はは", true)]
    [InlineData("K00064", "178", "はは", false)]
    [InlineData("K00315", "727", "おげんきです", false)]
    public void AnotherWordIsRightInTheFormThatFits(string key, string sentence, string written, bool isRight) =>
        Assert.Equal(isRight, new WordReadingFromMeaningOpenQuestion(exam.Game.Words.Get(key)!, exam.Game.Sentences.Get(sentence)!, exam.Game.All)
            .Answer.IsCorrect(written));

    /// <summary>Every second reading of the table is taken, in all forms of its word.</summary>
    [Theory]
    [InlineData("K00896", null, "おとつい")]
    [InlineData("K00041", "z", "ゆく")]
    [InlineData("K00425", "bv", "ひらきます")]
    [InlineData("K00091", "ba", "よいです")]
    [InlineData("K00313", "te", "さみしくて")]
    [InlineData("K00020", null, "にっぽん")]
    public void WhatPeopleSayAsWellIsRight(string key, string? form, string reading)
    {
        var word = exam.Game.Words.Get(key)!;
        Assert.Contains(reading, (form is null ? word : (IReading)word.ConjugableEntry!.GetConjugatedWord(form)!).GetReadings());
    }

    /// <summary>ゆった and ゆって are what people say for 言った and 言って.</summary>
    [Theory]
    [InlineData("ta", "いった")]
    [InlineData("te", "いって")]
    public void WhoWentSaysItInOneWay(string form, string reading) =>
        Assert.Equal([reading], ((IReading)exam.Game.Words.Get("K00041")!.ConjugableEntry!.GetConjugatedWord(form)!).GetReadings());

    /// <summary>なんも would be another word.</summary>
    [Theory]
    [InlineData("何", "なに", "なん")]
    [InlineData("私", "わたし", null)]
    public void InASentenceAWordIsReadAsItsNeighbourWantsIt(string written, string reading, string? wrong)
    {
        var material = exam.MaterialAt(99, 99);
        var word = material.Words.First(x => x.Word.Word == written);
        var answer = new WordReadingOpenQuestion(word, SentencesFor(word, material).First()!, material.Dictionaries).Answer;
        Assert.True(answer.IsCorrect(reading));
        Assert.Equal(wrong is null, answer.IsCorrect(wrong ?? word.SecondaryReading));
    }

    /// <summary>Else 七時 would be しちじ above an answer that knows only なな.</summary>
    [Theory]
    [InlineData("七", "(なな・しち)")]
    [InlineData("私", "(わたし)")]
    public void TheAnswerSaysHowANumberIsReadBesideOthers(string written, string readings)
    {
        var material = exam.MaterialAt(99, 99);
        var word = material.Words.First(x => x.Word.Word == written);
        Assert.Contains(readings, TestQuestionAnswerTextView.GetText(new WordFromMeaningMultipleChoiceQuestion(4, word, SentencesFor(word, material).First()!, material)));
    }

    static IEnumerable<ExempleSentence?> SentencesFor(DictionaryEntry entry, TestMaterial material) =>
        [.. material.Sentences.Where(x => x.AllDictionaryEntryKeys.Contains(entry.Key) && x.CanAsk(entry)).Take(4), null];
}
