using System.Text.RegularExpressions;
using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Words;
using Zentoria.Exams;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Generation;
using Zentoria.Exams.Questions;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Options;
using static Zentoria.Exams.Questions.TestQuestionType;

namespace Zentoria.Tests.Exams;

public sealed class GenerationRuleTests : IDisposable
{
    const string sea = "K00005", toEat = "K00048", particleHa = "K00011";

    readonly ExamGame exam = new();
    readonly TestMaterial all;

    public GenerationRuleTests() => all = exam.MaterialAt(99, 99);

    public void Dispose() => exam.Dispose();

    DictionaryEntry Word(string key) => exam.Game.Words.Get(key)!;

    [Fact]
    public void AWordListedTwiceIsAskedOnceAndSentencesAreNotRepeated()
    {
        var words = all.Words.Where(static x => !x.IsGrammar).Take(60).ToArray();
        var questions = JapaneseTestGenerationUtils.GenerateOneQuestionPerEntries(new SmartTestConfig(), [.. words, .. words], all);
        Assert.Equal(words.ToHashSet<ITestTopic>(), questions.Select(static x => x.Topic).ToHashSet());
        Assert.Equal(60, questions.Length);
        var sentences = questions.OfType<IExempleSentence>().Select(static x => x.ExempleSentence).ToArray();
        Assert.Equal(sentences.Length, sentences.Distinct().Count());
    }

    [Theory]
    [InlineData(3, 4, false, false, false)]
    [InlineData(4, 5, true, true, true)]
    public void KindsWaitUntilThePlayerKnowsEnough(int words, int kanji, bool fromMeaning, bool fromKanji, bool amongWords)
    {
        var material = all with { Words = [.. all.Words.Take(words)], Kanji = all.Kanji.Take(kanji).ToDictionary() };
        var sentence = exam.Game.Sentences.GetMainExempleSentence(sea)!;
        var kinds = JapaneseTestGenerationUtils.GetQuestionsTypes(Word(sea), sentence, material);
        Assert.Equal((fromMeaning, fromKanji, amongWords),
            (kinds.Contains(WordFromMeaningMultiple), kinds.Contains(KanjiFromReadingMultiple), kinds.Contains(WordReadingAmongWordsMultiple)));
        Assert.Contains(WordReadingFromMeaningOpenWithoutExempleSentence, JapaneseTestGenerationUtils.GetQuestionsTypes(Word(sea), null, material));
        Assert.Contains(WordReadingFromMeaningOpenWithoutExempleSentence,
            JapaneseTestGenerationUtils.GetQuestionsTypes(Word("K00225"), exam.Game.Sentences.Get("285"), material));
    }

    [Theory]
    [InlineData("K00111", "naAdj", 5, false)]
    [InlineData("K00111", "naAdj", 6, true)]
    [InlineData("K00191", "iAdj", 3, false)]
    [InlineData("K00191", "iAdj", 4, true)]
    public void FormsAreAskedOnceEnoughAreKnown(string key, string type, int count, bool isElligible) =>
        Assert.Equal(isElligible,
            JapaneseTestGenerationUtils.IsElligibleForConjugationExercice(Word(key),
                [.. all.ConjugationForms.Where(x => x.ConjugableType.Key == type).Take(count)]));

    [Fact]
    public void VerbsAreConjugatedOnceTheirDictionaryFormIsTaught()
    {
        exam.Game.Unlock("secret");
        Assert.False(JapaneseTestGenerationUtils.IsElligibleForConjugationExercice(Word(toEat), [.. all.ConjugationForms]));
        exam.Game.Unlock("verbDictionaryForm");
        Assert.True(JapaneseTestGenerationUtils.IsElligibleForConjugationExercice(Word(toEat), []));
    }

    [Fact]
    public void NobodyIsAskedToHearWhoCannot()
    {
        AccessibilityOptions.Instance.HearingImpairedMode.SetValue(true);
        var config = new BattleTestConfigData().With("questionTypes", WordReadingFromAudioOpen | PutSentenceInCorrectOrderFromAudio);
        Assert.All(new BattleTest(all.Words.Take(50), config, all).GetQuestions(), static x => Assert.IsType<PutSentenceInCorrectOrderQuestion>(x));
    }

    [Fact]
    public void AConjugatedWordIsAskedAsTheSentenceUsesIt()
    {
        var te = Word(toEat).ConjugableEntry!.GetConjugatedWord("te")!;
        var sentence = exam.Game.Sentences.GetExempleSentences(toEat, onlyUnlocked: false, te)![0];
        var question = new WordFromMeaningMultipleChoiceQuestion(4, Word(toEat), sentence, all);
        var answer = (MultipleChoiceAnswerWithJapaneseWords)question.Answer;
        Assert.Same(te, question.JapaneseWord);
        Assert.Equal("食べて", answer.GetFirstAnswer());
        Assert.All(Enumerable.Range(0, 4).Select(answer.GetWord), x => Assert.Equal(te.Form, Assert.IsType<ConjugatedEntry>(x).Form));
    }

    [Fact]
    public void ConjugationTestsUseTheChosenForms()
    {
        var verbs = all.Words.Where(static x => x is { IsVerb: true, IsAlreadyConjugated: false, ConjugableEntry.Type.Key: "verb" }).Take(8).ToArray();
        var forms = all.ConjugationForms.Where(static x => x.ConjugableType.Key == "verb").ToArray();
        var toTe = JapaneseTestGenerationUtils.GenerateConjugationOnlyTest(verbs, 5, forms, [.. forms.Where(static x => x.Form.Tag == "te")],
            all.ConjugationForms)!;
        Assert.Equal(5, toTe.Select(static x => x.Topic).Distinct().Count());
        Assert.All(toTe, static x => Assert.Equal("te", x.ConjugationFormData.Tag));

        Assert.Equal(20, JapaneseTestGenerationUtils.GenerateConjugationOnlyTest(verbs, 20, [], [], all.ConjugationForms)!.Length);
        Assert.Empty(JapaneseTestGenerationUtils.GenerateConjugationOnlyTest([Word(sea)], 5, null, null, all.ConjugationForms)!);
        Assert.Null(JapaneseTestGenerationUtils.GenerateConjugationOnlyTest([], 5, null, null, all.ConjugationForms));
    }

    /// <summary>Two polite negatives are as right; a form that is asked for by its own name is only itself.</summary>
    [Theory]
    [InlineData("K00034", "ca", "あかくないです", true)]
    [InlineData("K00144", "janaidesu", "きれいではありません", false)]
    [InlineData("K00144", "naidesu", "きれいじゃないです", true)]
    [InlineData("K00144", "naidesu", "きれいではありません", false)]
    [InlineData("K00001", "jaarimasen", "じゃないです", true)]
    [InlineData("K00034", "ca", "あかくない", false)]
    [InlineData("K00048", "cv", "たべないです", true)]
    [InlineData("K00048", "nai", "たべる", false)]
    public void EveryWayToPutAWordIntoAFormIsRight(string key, string form, string answer, bool isRight)
    {
        var forms = all.ConjugationForms.Where(x => x.ConjugableType == Word(key).ConjugableEntry!.Type).ToArray();
        var question = new ConjugationOpenQuestion(Word(key), forms.First(x => x.Form.Tag != form), forms.Single(x => x.Form.Tag == form));
        Assert.Equal(isRight, question.Answer.IsCorrect(answer));
    }

    /// <summary>じゃない is a plain negative, but no answer for whoever was shown じゃない.</summary>
    [Fact]
    public void WhatIsShownIsNoOtherFormOfItself()
    {
        var forms = Asset<UnlockableConjugationFormArrayData>("dictionary-forms/all").Value;
        var faults = from word in all.Words
                     where word is { HasConjugation: true, IsAlreadyConjugated: false }
                     from shown in forms
                     where shown.ConjugableType == word.ConjugableEntry!.Type && word.HasConjugationForm(shown)
                     from asked in forms
                     where asked.ConjugableType == shown.ConjugableType && word.HasConjugationForm(asked)
                         && word.InForm(asked.Form).Word != word.InForm(shown.Form).Word
                         && new ConjugationOpenQuestion(word, shown, asked).Answer.IsCorrect(word.InForm(shown.Form).Reading)
                     select $"{word.InForm(shown.Form).Word} → {asked.FullText}";
        Assert.Empty(faults);
    }

    /// <summary>古かった in its polite form could be 古いです as well as 古かったです.</summary>
    [Fact]
    public void NoFormIsAskedForFromAPastOrANegative()
    {
        foreach (var word in all.Words.Where(static x => x.ConjugableEntry is not null))
        {
            if (JapaneseTestGenerationUtils.GenerateConjugationOnlyTest([word], 3, null, null, all.ConjugationForms) is not { } questions) continue;
            var clear = all.ConjugationForms.Where(x => !x.Form.HasSenseOfItsOwn && word.HasConjugationForm(x)).Select(x => word.InForm(x.Form).Word).ToArray();
            Assert.All(questions, x => Assert.Contains(clear, shown => x.Statement.ToString()!.Contains($"Hint = {shown} →")));
        }
    }

    [Fact]
    public void LongKatakanaWordsAndFewKanaDoNotStopTheGame()
    {
        var longest = all.Words.Where(static x => x.Word.IsKatakanaWord && !x.Word.Word.Contains('ー')).MaxBy(static x => x.Word.Word.Length)!;
        Assert.Equal(4, KatakanaFromReadingMultipleChoiceQuestion.GetChoices(4, longest, all.Kana).Distinct().Count());
        var bus = all.Words.First(static x => x.Word.Word == "バス");
        Assert.Equal(["スバ", "バス"], KatakanaFromReadingMultipleChoiceQuestion.GetChoices(4, bus, new HashSet<char>()).Order());
    }

    /// <summary>“To work” may be laid on 動く, which machines do; what is closed by itself is not what somebody closes.</summary>
    [Theory]
    [InlineData("K00396", "K00681", true)]
    [InlineData("K00681", "K00396", true)]
    [InlineData("K00424", "K00426", false)]
    public void NoCardOfABoardIsPlainEnoughForTwoWords(string word, string other, bool isEither) =>
        Assert.Equal(isEither, WordSimilarityFinderUtils.ShareCard(Word(word), Word(other)));

    /// <summary>Whoever is asked for “to work” is not offered what machines do beside 働く.</summary>
    [Fact]
    public void NoChoiceIsAnotherWordForAPlainMeaning()
    {
        DictionaryEntry work = Word("K00396"), ofMachines = Word("K00681");
        DictionaryEntry[] verbs = [.. all.Words.Where(static x => x.IsVerb).Take(5), work, ofMachines];
        var similarity = new WordSimilarity { Count = 4, BasedOnMeaning = true };
        for (var i = 0; i < 50; i++)
            Assert.DoesNotContain(ofMachines, WordSimilarityFinderUtils.GetClosestRelatedWords(work, verbs, all.Kanji, similarity));
    }

    [Fact]
    public void AnotherWordThatIsReadTheSameIsNoWrongWriting()
    {
        var (hot, warmWeather) = (Word("K00080"), all.Words.First(static x => x.Word.Word == "暑い"));
        Assert.Equal(hot.Reading, warmWeather.Reading);
        var fewKanji = all with { Kanji = all.Kanji.Where(static x => "熱暑山川".Contains(x.Key)).ToDictionary() };
        for (var i = 0; i < 50; i++) Assert.DoesNotContain("暑い", KanjiFromReadingMultipleChoiceQuestion.GetChoices(4, hot, fewKanji));
    }

    /// <summary>三分 and 三千 are right as well, and 上 is かみ, too.</summary>
    [Theory]
    [InlineData("K00154", "ぷん")]
    [InlineData("K00167", "ぜん")]
    [InlineData("K00338", "ぽん")]
    [InlineData("K00098", "かみ")]
    public void WhatIsReadSoElsewhereIsNoWrongReading(string key, string reading)
    {
        for (var i = 0; i < 100; i++)
        {
            var answer = (MultipleChoiceAnswer)new WordReadingWithoutExempleMultipleChoiceQuestion(4, Word(key), all).Answer;
            Assert.DoesNotContain(reading, Enumerable.Range(0, answer.ChoiceCount).Select(answer.GetChoice));
        }
    }

    /// <summary>Where this particle stands, the other would be just as right.</summary>
    [Theory]
    [InlineData("104", "から", "ので")]
    [InlineData("2351", "けど", "が")]
    [InlineData("1945", "のに", "けど")]
    [InlineData("1251", "が", "を")]
    [InlineData("1303", "が", "の")]
    [InlineData("1468", "に", "から")]
    [InlineData("1145", "に", "と")]
    [InlineData("141", "は", "に")]
    [InlineData("255", "は", "を")]
    [InlineData("1198", "を", "は")]
    [InlineData("2281", "ほど", "くらい")]
    [InlineData("283", "よ", "ね")]
    [InlineData("177", "ね", "か")]
    [InlineData("2431", "に", "で")]
    [InlineData("395", "で", "から")]
    [InlineData("2739", "を", "から")]
    [InlineData("2081", "と", "に")]
    [InlineData("1942", "が", "も")]
    [InlineData("2279", "ほど", "まで")]
    [InlineData("1072", "や", "か")]
    [InlineData("1675", "で", "が")]
    [InlineData("2314", "は", "で")]
    [InlineData("544", "で", "が")]
    [InlineData("600", "と", "で")]
    [InlineData("517", "に", "と")]
    [InlineData("471", "と", "か")]
    [InlineData("1365", "よ", "から")]
    [InlineData("1365", "よ", "の")]
    [InlineData("330", "よ", "けど")]
    [InlineData("1371", "から", "よ")]
    [InlineData("1272", "で", "を")]
    [InlineData("1027", "を", "で")]
    [InlineData("1438", "から", "で")]
    [InlineData("1446", "で", "に")]
    [InlineData("1221", "に", "の")]
    [InlineData("1464", "は", "に")]
    [InlineData("1171", "を", "は")]
    [InlineData("570", "で", "の")]
    [InlineData("56", "と", "を")]
    [InlineData("688", "は", "を")]
    public void AParticleThatWouldBeRightTooIsNoWrongAnswer(string key, string particle, string other)
    {
        var asked = all.Words.First(x => x.IsParticle && x.Word.Word == particle);
        var sentence = exam.Game.Sentences.Get(key)!;
        Assert.Contains(asked.Key, sentence.AllDictionaryEntryKeys);
        var choices = WordSimilarityFinderUtils.GetCandidatesForParticleQuestion(asked, sentence, all.Words).Select(static x => x.Word.Word).ToArray();
        Assert.DoesNotContain(other, choices);
        Assert.True(choices.Length >= 3);
    }

    [Fact]
    public void WhatStandsTwiceIsMissingTwice()
    {
        var goodNight = Word("K00052");
        var sentence = exam.Game.Sentences.GetExempleSentences(goodNight.Key, onlyUnlocked: false)!
            .First(x => x.Sentence.GetBlocks().Count(x => x.IsRelatedToWord(goodNight)) == 2);
        Assert.DoesNotContain("おやすみ", sentence.Sentence.Replace(goodNight, "……").ToString());
    }

    /// <summary>Unless it was heard, nobody asked for one of them.</summary>
    [Theory]
    [InlineData("おみやげ~w:K00243~|を~w:K00039~|三[みっ]つ~w:K00999~|ください~w:K00203~|。", "三つおみやげをください。", true)]
    [InlineData("きみ~w:K01023~|に~w:K00110~|だけ~w:K00382~|、|教[おし]える~v:K00304z~*K00304*|よ~w:K00093~|。", "きみだけに、教えるよ。", true)]
    [InlineData("おみやげ~w:K00243~|を~w:K00039~|三[みっ]つ~w:K00999~|ください~w:K00203~|。", "おみやげ三つをください。", true)]
    [InlineData("なぎさ|さん~w:K00028~|が~w:K00083~|、|左[ひだり]~w:K00101~|を~w:K00039~|二[ふた]つ~w:K00998~|持[も]って~v:K00416te~*K00416*|います~v:K00133bv~*K00133*|。",
        "なぎささんが、左二つを持っています。", true)]
    [InlineData("3028", "三まい紙をください。", true)]
    [InlineData("3124", "庭に、三びき猫がいます。", true)]
    [InlineData("3124", "庭に、猫がいます三びき。", false)]
    [InlineData("2519", "道が分からなくて、同じ池三度を回りました。", false)]
    [InlineData("159", "暑いですから、たくさん水を飲みましょう。", true)]
    [InlineData("159", "暑いですから、水たくさんを飲みましょう。", false)]
    [InlineData("160", "熱いお茶を池の前で飲みました。", true)]
    [InlineData("160", "熱い池の前でお茶を飲みました。", false)]
    [InlineData("6", "すしを港へ食べに行きましょう。", false)]
    [InlineData("1507", "ねる空を前に見るのが、母のしゅうかんです。", false)]
    [InlineData("2403", "私の入学のとき、一番父がなきました。", false)]
    [InlineData("1451", "小さな店です。しかし、コーヒーは一番町でです。", false)]
    public void EveryNaturalOrderIsRight(string source, string order, bool isRight)
    {
        var example = exam.Game.Sentences.Get(source);
        var sentence = example?.Sentence ?? new Zentoria.Dictionary.Sentences.JapaneseSentence(source);
        Assert.Equal(isRight, new QuestionAnswerByBlocks(sentence, exam.Game.Sentences.Get("6")!, sentence.ToString()).IsCorrect(order));
        if (example is not null) Assert.False(new PutSentenceInCorrectOrderFromAudioQuestion(Word(sea), example, 0, all).Answer.IsCorrect(order));
    }

    /// <summary>Of what is counted the number may come first, or before the particle.</summary>
    [Fact]
    public void AnAmountMayStandBeforeAndBehindItsThing()
    {
        var counted = all.Sentences.Select(
            static x => (x.Sentence, Text: x.Sentence.ToString(),
                Amount: Regex.Match(x.Sentence.ToString(), "(?<=^|、|。|は)([^、。はがにで]+を)([一二三四五六七八九]つ)(?=ください|おねがい|買|おぼ|書|見つけ)")))
                .Where(static x => x.Amount.Success).ToArray();
        Assert.NotEmpty(counted);
        Assert.All(counted, static x =>
        {
            var (thing, amount) = (x.Amount.Groups[1].Value, x.Amount.Groups[2].Value);
            Assert.True(x.Sentence.CanBeSaidAs(x.Text.Replace(x.Amount.Value, amount + thing)), x.Text);
            Assert.True(x.Sentence.CanBeSaidAs(x.Text.Replace(x.Amount.Value, thing[..^1] + amount + "を")), x.Text);
        });
    }

    /// <summary>“The toilets are that way” may be said with あちら or あそこ.</summary>
    [Fact]
    public void APlaceThatOnlyAFingerCouldTellIsNoWrongAnswer()
    {
        for (var i = 0; i < 50; i++)
        {
            var answer = (MultipleChoiceAnswer)new MissingWordReadingFromContextMultipleChoiceQuestion(
                4, Word("K01179"), exam.Game.Sentences.Get("3161")!, all).Answer;
            Assert.DoesNotContain(Enumerable.Range(0, answer.ChoiceCount).Select(answer.GetChoice), static x => x is "あちら" or "あそこ");
        }
    }

    /// <summary>Whoever put it in would be right as well.</summary>
    [Theory]
    [InlineData("1555", "の")] // 二人のむすめ
    [InlineData("562", "の")] // たくさんの人
    [InlineData("1417", "と")] // ゆっくりとねました
    [InlineData("515", "に")] // 夜に
    [InlineData("1611", "に")] // わらうときに
    [InlineData("1070", "など")] // 銀行や病院など
    [InlineData("602", "を")] // 勉強をしました
    [InlineData("1388", "は")] // 今晩は
    [InlineData("302", "いつ")] // 船はいつ出ますか for 何時に
    [InlineData("3161", "あちら")] // トイレはあちらです, that way
    [InlineData("2312", "朝")] // 朝から何も食べていません
    [InlineData("743", "行きました")] // 船はもう行きました for 出ました
    public void AWordThatFitsInIsNoDecoy(string key, string word)
    {
        for (var i = 0; i < 100; i++)
        {
            var blocks = ParasiteBlocks.AddParasiteBlocks(exam.Game.Sentences.Get(key)!, 2, all).GetBlocks();
            Assert.DoesNotContain(blocks, x => x.IsParasite() && x.ToWordString() == word);
        }
    }

    [Fact]
    public void DecoysAreNoWordsOfTheSentence()
    {
        var markers = new[] { "K00011", "K00039", "K00083" };
        foreach (var sentence in all.Sentences.Take(200).Select(static x => x.Sentence))
        {
            var blocks = ParasiteBlocks.AddParasiteBlocks(sentence, 2, all).GetBlocks();
            var words = blocks.Where(static x => !x.IsParasite()).SelectMany(static x => x.ExtractDictionaryEntryKeys() ?? []).ToHashSet();
            var decoys = blocks.Where(static x => x.IsParasite()).SelectMany(static x => x.ExtractDictionaryEntryKeys()!).ToArray();
            Assert.DoesNotContain(decoys, words.Contains);
            // もう is right in nearly all of them, and よ behind them.
            Assert.DoesNotContain(decoys, x => all.Dictionaries.GetDictionaryEntry(x) is { Category: "adverb" or "conjunction" } or { Word.Word: "よ" or "ね" });
            // たたみの上を歩きません is as good as たたみの上は歩きません, and 勉強をしました as 勉強しました.
            Assert.DoesNotContain(decoys, markers.Contains);
        }
        var fixedOnly = new Zentoria.Dictionary.Sentences.JapaneseSentence("$海[うみ]~w:K00005~|。");
        Assert.Same(fixedOnly, ParasiteBlocks.AddParasiteBlocks(fixedOnly, 2, all));
    }
}
