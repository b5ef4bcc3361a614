using System.Text.RegularExpressions;
using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Text;
using Zentoria.Japanese.Furigana;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Tests.Dictionary;

public sealed class SentenceTests : IDisposable
{
    const string sea = "$海[うみ]~w:K00005~|*山|です~v:K00001bv~*K00001*||見[み]たり{1}*K01019*|…";

    readonly DictionaryGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("。", true, true, false)]
    [InlineData("。。", false, false, true)]
    [InlineData("　", true, true, false)]
    [InlineData("ラゼズ：", true, true, false)]
    [InlineData("a<br>b", true, true, false)]
    [InlineData("$海", false, true, false)]
    [InlineData("*K00005*海", false, false, false)]
    [InlineData("海", false, false, true)]
    public void BlocksAreOfSeveralKinds(string text, bool isPunctuation, bool isFixed, bool isMovable)
    {
        var block = new JapaneseSentenceBlock(text);
        Assert.Equal((isPunctuation, isFixed, isMovable), (block.IsPunctuation(), block.IsFixed(), block.IsMovable()));
    }

    [Theory]
    [InlineData("9", "words/K00005")]
    [InlineData("95", "words/K00024")]
    [InlineData("220", "sentences/K00075")]
    [InlineData("266", "sentences/K00065", "sentences/K00064")]
    [InlineData("272", "words/K00115")]
    [InlineData("375", "sentences/white-bird")]
    [InlineData("738", "sentences/cat-asleep")]
    [InlineData("1356", "words/K00025")]
    [InlineData("2873", "words/K00257")]
    [InlineData("35")]
    public void APictureShowsWhatIsTrue(string sentence, params string[] pictures) =>
        Assert.Equal(pictures, Asset<SentencePicturesData>("dictionary/sentence-pictures").Of(game.Sentences.Get(sentence)).Select(static x => x.Path));

    [Theory]
    [InlineData("348", "K00133", true)]
    [InlineData("1143", "K00133", false)]
    [InlineData("2936", "K00132", false)]
    [InlineData("1850", "K00704", true)]
    [InlineData("1849", "K00704", false)]
    [InlineData("155", "K00179", false)]
    public void AWordIsAskedWhereItMeansWhatIsTaught(string sentence, string word, bool isAsked) =>
        Assert.Equal(isAsked, game.Sentences.Get(sentence)!.CanAsk(game.Words.Get(word)!));

    /// <summary>A review may show them at once, and the lessons that teach the forms may be declined.</summary>
    [Fact]
    public void EveryFormInAKnownSentenceIsUnderstood()
    {
        game.Conjugations.UnlockFirstForms();
        var (shown, faults) = (new HashSet<string>(), new List<string>());
        foreach (var lesson in Asset<LessonDataList>("lessons/all").Value.Where(static x => x is not ConjugationLessonData))
        {
            game.Lessons.CompleteLesson(lesson, save: false);
            foreach (var word in game.Words.GetWordsFromLesson(lesson.Key) ?? []) game.Discoveries.UnlockWord(word.Key, save: false);
            faults.AddRange(from sentence in game.Sentences.GetUnlockedExempleSentences()
                            where shown.Add(sentence.Key)
                            from block in sentence.Sentence.GetBlocks()
                            let form = block.GetJapaneseWord(game.All, useCache: true) as ConjugatedEntry
                            where form is not null && !game.Conjugations.IsUnderstood(form)
                            select $"{lesson.Key}: {form.Word} in {sentence.Key}");
        }
        Assert.Empty(faults);
        Assert.True(shown.Count > 2500);
    }

    /// <summary>“I’m coming, too” is 行きます, but whoever reads it would choose 来ます.</summary>
    [Theory]
    [InlineData("K00041", "K00042", "come|coming")]
    [InlineData("K00366", "K00365", "lend|lent")]
    [InlineData("K00303", "K00304", "teach|taught")]
    public void TheMeaningLeadsToNoOppositeVerb(string verb, string opposite, string misleading)
    {
        var sentences = game.Sentences.GetExempleSentences(verb, onlyUnlocked: false)!;
        Assert.Empty(sentences.Where(x => !x.AllDictionaryEntryKeys.Contains(opposite) && Regex.IsMatch(x.BaseMeaning, $@"\b({misleading})\b"))
            .Select(static x => $"{x.Key} {x.BaseMeaning}"));
    }

    [Theory]
    [InlineData(12)]
    [InlineData(15)]
    [InlineData(18)]
    public void NoLineBeginsWithAParticle(int charactersInLine)
    {
        var style = new TextStyle { Font = Fonts.Instance.Game, Size = 40 };
        var faults = new List<string>();
        foreach (var sentence in game.Sentences.GetValues<ExempleSentence>().Select(static x => x.Sentence))
        {
            using var layout =
                new TextLayout(sentence.ToDisplayString(game.All, withFurigana: false, highlightedWord: null, withLinks: false, withColor: false), style,
                    charactersInLine * style.Size);
            var written = layout.Characters.ToArray().Where(static x => x.Advance > 0).ToArray();
            var at = 0;
            foreach (var block in sentence.GetBlocks().Where(static x => !x.IsParasite() && x.ToWordString() != ""))
            {
                if (at > 0 && written[at].Line != written[at - 1].Line
                    && block.GetJapaneseWord(game.All, useCache: true) is DictionaryEntry { IsParticle: true })
                    faults.Add($"{sentence}: {block}");
                at += block.ToWordString().Length;
            }
        }
        Assert.Equal("", string.Join("\n", faults));
    }

    [Theory]
    [InlineData("八|時", true)]
    [InlineData("八|、|時", false)]
    [InlineData("時|半", true)]
    [InlineData("山|時", false)]
    public void NoLineEndsBetweenANumberAndWhatItCounts(string sentence, bool isJoined) =>
        Assert.Equal(isJoined, new JapaneseSentence(sentence).ToDisplayString(game.All, false, null, false, false).Contains('\u2060'));

    [Theory]
    [InlineData("時[とき]々[どき]|正[ただ]しい", true)]
    [InlineData("正[ただ]しい|時[とき]々[どき]", false)]
    [InlineData("手[て]|木[き]", false)]
    [InlineData("九[きゅう]|十[じゅう]", true)]
    [InlineData("八[はち]|時[じ]", false)]
    public void ReadingsOfNeighboursStandApart(string sentence, bool hasGap) =>
        Assert.Equal(hasGap,
            new JapaneseSentence(sentence).ToDisplayString(game.All, true, null, false, false).Contains("</nobr><size=0%> </size><space=",
                StringComparison.Ordinal));

    [Fact]
    public void ReadingsCanBeTakenOutOfWholeSentences()
    {
        var faults = game.Sentences.GetValues<ExempleSentence>().Select(static x => x.Sentence)
            .Where(x => Hide(x.ToDisplayString(game.All, true, null, true, true)) != Hide(x.ToDisplayString(game.All, false, null, true, true)));
        Assert.Equal("", string.Join("\n", faults));

        static string Hide(string text) => FuriganaUtils.HideFormattedFurigana(text).WithoutBBCode();
    }

    /// <summary>Whoever puts 意味が分かりません。音はきれいです in order is right, too. One of them must stand fixed.</summary>
    [Fact]
    public void NoTwoParticlesOfASentenceCanChangePlaces()
    {
        var faults = new List<string>();
        foreach (var sentence in game.Sentences.GetValues<ExempleSentence>())
        {
            var clause = 0;
            var placed = new List<(string Particle, int Clause)>();
            foreach (var block in sentence.Sentence.GetBlocks())
            {
                var text = block.ToWordString();
                if (text is "。" or "！" or "？") clause++;
                if (text is "は" or "が" && block.IsMovable()) placed.Add((text, clause));
            }
            if (placed.Exists(x => placed.Exists(y => x.Particle != y.Particle && x.Clause != y.Clause))) faults.Add($"{sentence.Key} {sentence.Sentence}");
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    [Fact]
    public void MarksAreReadAndNeverShown()
    {
        var sentence = new JapaneseSentence(sea);
        Assert.Equal("海です見たり…", sentence.ToString());
        Assert.Equal(["$海[うみ]~w:K00005~", "です~v:K00001bv~*K00001*", "", "見[み]たり{1}*K01019*", "…", "*山"],
            sentence.GetBlocks().Select(static x => x.OriginalString));
        Assert.Equal(2, sentence.MoveableBlockCount);
        Assert.Equal(3, sentence.WithoutFixedBlocks().MoveableBlockCount);
        Assert.Equal(["K00005", "K00001", "K01019"], sentence.ExtractDictionaryEntryKeys(includeFixedBlocked: true));
        Assert.Equal(["K00001", "K01019"], sentence.ExtractDictionaryEntryKeys(includeFixedBlocked: false));
        Assert.Equal("~w:K-1~a", new JapaneseSentenceBlock("~w:K-1~a{x}`").ToWordString());
        Assert.Empty(new JapaneseSentence(null).GetBlocks());
    }

    [Fact]
    public void WordsAreShownAsTheDictionaryWritesThem()
    {
        var text = new JapaneseSentence("$うみ~w:K00005~|です~v:K00001bv~*K00001*|。").ToDisplayString(game.All, withFurigana: false, highlightedWord: null,
            withLinks: true, withColor: true);
        Assert.Equal("<nobr><link=w:K00005>海</link></nobr><size=0%> </size><nobr><link=v:K00001bv>です</link></nobr><size=0%> </size>。", text);
        Assert.Equal("<nobr><style=WordElement>海</style></nobr><size=0%> </size>",
            new JapaneseSentence("海~w:K00005~").ToDisplayString(game.All, false, game.Words.Get("K00005"), withLinks: false, withColor: true));
        // です behind an adjective is not part of it.
        Assert.Equal("<nobr><style=WordElement>青い</style>です</nobr><size=0%> </size>",
            new JapaneseSentence("青[あお]いです~a:K00035ba~*K00035*").ToDisplayString(game.All, false, game.Words.Get("K00035"), withLinks: false, withColor: true));
        Assert.Equal("<nobr>安ければ</nobr><size=0%> </size>".Replace("ば", "<style=WordElement>ば</style>"),
            new JapaneseSentence("安[やす]ければ*K01009*").ToDisplayString(game.All, false, game.Words.Get("K01009"), withLinks: false, withColor: true));
        Assert.Contains("<link=w:K00005,w:K00006>", new JapaneseSentence("海~w:K00005~{1}*K00005**K00006*").ToDisplayString(game.All, false, null, true, true));
        // Only what can be explained can be touched.
        Assert.Equal("<nobr>海</nobr><size=0%> </size>", new JapaneseSentence("海~w:K99999~").ToDisplayString(game.All, false, null, true, true));
        Assert.Contains("<link=w:K00021>お名前</link>", new JapaneseSentence("お名前*K00021*").ToDisplayString(game.All, false, null, true, true));
    }

    [Fact]
    public void FuriganaStandsWhereThePlayerWantsIt()
    {
        var sentence = game.Sentences.Get("12")!;
        Assert.Contains("うみ", sentence.GetText());
        game.Furigana.ChangeOption(1);
        Assert.DoesNotContain("うみ", sentence.GetText());
        Assert.DoesNotContain("うみ", game.Words.Get("K00005")!.GetText());
    }

    [Fact]
    public void AWordCanBeReplacedInASentence()
    {
        var sentence = new JapaneseSentence(sea);
        var mountain = new JapaneseSentence("山|は|海~w:K00005~").Replace(game.Words.Get("K00005")!, "*x|川");
        Assert.Equal("山|は|*x|川", mountain.OriginalString);
        Assert.Same(sentence, sentence.Replace(game.Words.Get("K00006")!, "川"));
        var decoy = JapaneseSentenceUtils.GenerateParasiteBlock("食べて", "K00048te", 'v', "K00048");
        Assert.True(new JapaneseSentence(sea + decoy).GetBlocks()[^1] is var block && block.IsParasite() && block.IsRelatedToWordKey("K00048"));
    }

    [Fact]
    public void TheSentencesOfAWordBeginWithItsMainOne()
    {
        var all = game.Sentences.GetExempleSentences("K00005", onlyUnlocked: false)!;
        Assert.True(all[0].IsMain("K00005"));
        Assert.Same(all[0], game.Sentences.GetMainExempleSentence("K00005"));
        Assert.Null(game.Sentences.GetExempleSentences("K99999", onlyUnlocked: true));

        var unlocked = game.Sentences.GetExempleSentences("K00005", onlyUnlocked: true)!;
        Assert.All(unlocked, static x => Assert.True(x.IsMain("K00005")));
        game.Complete("p0g1", "p0g2");
        foreach (var key in game.Words.GetWordsKeysFromLessons(["p0g1", "p0g2"])) game.Discoveries.UnlockWord(key, save: false);
        Assert.InRange(game.Sentences.GetExempleSentences("K00005", onlyUnlocked: true)!.Length, unlocked.Length + 1, all.Length - 1);
    }

    [Fact]
    public void SentencesAreFoundByTheFormTheyUse()
    {
        var te = (ConjugatedEntry)game.All.Get("K00048te", 'v')!;
        var sentences = game.Sentences.GetExempleSentences("K00048", onlyUnlocked: false, te)!;
        Assert.NotEmpty(sentences);
        Assert.All(sentences, x => Assert.Same(te, x.ExtractWordFromSentence(game.Words.Get("K00048"), game.All)));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 22)]
    public void WhoHasComeSoFarReadsOnlyWhatHeKnows(int prefecture, int group) =>
        Assert.All(game.Sentences.GetUnlockedExempleSentences(prefecture, group).SelectMany(static x => x.AllDictionaryEntryKeys).Distinct()
            .Select(game.Words.Get),
            x => Assert.True(Zentoria.Dictionary.Words.PrefectureAndGroupExtensions.IsWithin(x!, prefecture, group), $"{x!.Key} comes later."));
}
