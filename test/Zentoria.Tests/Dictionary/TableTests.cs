using System.Text.RegularExpressions;
using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Content;
using Zentoria.Engine.Content.Art;
using Zentoria.Interface.Localization;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Tests.Dictionary;

/// <summary>The tables of the game as the game reads them.</summary>
public sealed class TableTests : IDisposable
{
    readonly DictionaryGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("words", "words")]
    [InlineData("sentences", "sentences")]
    [InlineData("verbs", "verb-forms")]
    [InlineData("adjectives", "adjective-forms")]
    [InlineData("readings", "readings")]
    [InlineData("radicals", "radicals")]
    public void EveryRowBecomesAnEntry(string table, string dictionary) =>
        Assert.Equal(KeysOf(table), Asset<DictionaryDataVariable>("dictionary/" + dictionary).Keys);

    [Fact]
    public void EveryReferenceOfAWordLeadsSomewhere()
    {
        var readings = Asset<KanjiReadingDictionary>("dictionary/readings");
        var lessons = Asset<LessonDataList>("lessons/all");
        var table = TextTable.Load(Path.Combine(ContentFolder.Find(), "tables", "words.tsv"));
        Assert.All(game.Words.GetValues(), word =>
        {
            string[] ofItsForms = [.. word.ConjugableEntry?.Type.WordTags.Select(static x => x.Key) ?? []];
            Assert.Equal([.. table.Cell(word.Key, "Tag").Split(',', StringSplitOptions.RemoveEmptyEntries), .. ofItsForms],
                word.Tags.Select(static x => x.Key));
            Assert.All(word.SynonymKeys, x => Assert.NotNull(game.Words.Get(x)));
            Assert.All(word.KanjiReadings.Where(static x => x != KanjiReadingData.NoReadingKey), x => Assert.NotNull(readings.Get(x)));
            Assert.True(word.EquivalentWordKey == "" || game.Words.Get(word.EquivalentWordKey) is not null);
            Assert.True(word.ShortDefinition is null || word.ShortDefinition != word.ShortDefinition.Key);
            Assert.True(word.Image is null || ArtLibrary.Instance.Exists(word.Image.Path));
            Assert.Equal(word.ConjugationKey != "", word.HasConjugation);
            Assert.Equal(DictionaryEntry.IsBonus(word.Key), word.IsNotInLesson);
            if (!word.IsNotInLesson)
                Assert.Contains(word,
                    game.Words.GetWordsFromLesson(Assert.IsType<WordLessonData>(lessons.GetLesson(WordLessonData.GetKey(word.Prefecture, word.Group)))));
        });
    }

    [Fact]
    public void EveryWordOfEverySentenceIsFound()
    {
        var lessons = Asset<LessonDataList>("lessons/all");
        var blocks = 0;
        foreach (var sentence in game.Sentences.GetValues<ExempleSentence>())
        {
            foreach (var block in sentence.Sentence.GetBlocks().Where(static x => !x.IsNotRelatedToAnyWord()))
            {
                Assert.True(block.GetJapaneseWord(game.All, useCache: false) is not null, $"Sentence {sentence.Key}: {block.OriginalString}");
                blocks++;
            }
            Assert.All(sentence.AllDictionaryEntryKeys, x => Assert.NotNull(game.Words.Get(x)));
            Assert.Contains(sentence.MainWordKey, sentence.AllDictionaryEntryKeys);
            Assert.True(sentence.IsUnlockedByDefault || lessons.Exists(sentence.Unlock), $"Sentence {sentence.Key} waits for the lesson {sentence.Unlock}.");
        }
        Assert.True(blocks > 10_000);
        Assert.All(game.Words.GetValues().Where(static x => !x.IsProperNoun && !x.IsNotInLesson && !DictionaryEntryKeys.HasNoMainExempleSentence(x.Key)),
            x => Assert.True(game.Sentences.GetMainExempleSentence(x.Key) is not null, $"{x.Key} {x.Word} has no main sentence."));
    }

    [Fact]
    public void EveryConjugableWordHasTheFormsInWhichItIsShown()
    {
        Assert.All(game.Words.GetValues().Where(static x => x.HasConjugation), word =>
        {
            Assert.Equal(word.ConjugationKey + "z", word.ConjugableEntry!.GetConjugatedWord("z")!.Key);
            Assert.NotNull(word.ConjugableEntry.GetConjugatedWord(ConjugatedFormTagConstants.GetPresentPoliteAffirmativeTag(word.IsVerb)));
        });
        Assert.All(Asset<UnlockableConjugationFormArrayData>("dictionary-forms/all").Value,
            form => Assert.True(form.Key is "dStem"
                or "nStem" == !game.Words.GetValues().Any(x => x.ConjugableEntry?.Type == form.ConjugableType && x.HasConjugationForm(form)), form.Key));
    }

    /// <summary>食べ is a stem, 赤く is not; the table calls them as lessons do.</summary>
    [Theory]
    [InlineData("K00048stem", 'v', "Stem")]
    [InlineData("K00034stem", 'a', "Before a verb")]
    [InlineData("K00034nai", 'a', "<style=Tooltip>Plain</style>")]
    public void AFormIsNamedForItsKindOfWord(string key, char tag, string name) =>
        Assert.Equal(name, ConjugatedEntryFormTitleText.GetText((ConjugatedEntry)game.All.Get(key, tag)!));

    [Fact]
    public void EveryKanjiHasItsParts()
    {
        var radicals = Asset<KanjiRadicalDictionary>("dictionary/radicals");
        Assert.Equal(KeysOf("kanji"), game.Kanji.Value.Keys);
        Assert.All(game.Kanji.Values, kanji =>
        {
            Assert.NotEmpty(kanji.Radicals);
            Assert.All(kanji.Radicals, x => Assert.NotNull(radicals.Get(x)));
            Assert.NotNull(SchoolGradeConstants.GetColorFromSchoolGrade(kanji.SchoolGrade));
            Assert.InRange(kanji.FrequencyInt, 1, 3);
        });
        Assert.All(Asset<KanjiReadingDictionary>("dictionary/readings").GetValues(), x => Assert.NotNull(game.Kanji.Get(x.Kanji)));
    }

    [Fact]
    public void EverythingIsExplainedInThePlayersLanguage()
    {
        var sea = game.Words.Get("K00005")!;
        var kanji = game.Kanji.Get('海')!;
        Assert.Equal(("sea", "sea, ocean", "It’s the sea."), (sea.Meaning, kanji.Meaning, game.Sentences.Get("12")!.Meaning));
        Assert.Equal("to eat<br><style=Conjugation>て form</style>", game.All.Get("K00048te", 'v')!.Meaning);

        Assert.StartsWith("not to see, not to look at<br>", game.All.Get("K00043nai", 'v')!.Meaning);
        Assert.StartsWith("not: high, expensive<br>", game.All.Get("K00191nai", 'a')!.Meaning);
        Assert.StartsWith("not to like", game.All.Get("K00111nai", 'a')!.Meaning);
        Assert.StartsWith("is not, am not, are not<br>", game.All.Get("K00001janai", 'v')!.Meaning);

        LanguageOptions.Instance.Language.SetValue("fr");
        Assert.Equal(("mer", "mer, océan", "C’est la mer."),
            (game.Words.Get("K00005")!.Meaning, game.Kanji.Get('海')!.Meaning, game.Sentences.Get("12")!.Meaning));
        Assert.StartsWith("manger<br>", game.All.Get("K00048te", 'v')!.Meaning);
        Assert.Equal("eau (à gauche)", Asset<KanjiRadicalDictionary>("dictionary/radicals").Get("氵")!.Meaning);
        Assert.Equal("sea", sea.Meaning);
        Assert.NotEqual(kanji, game.Kanji.Get('海'));
    }

    /// <summary>
    /// Whoever is asked for a word by its meaning can only guess which one is wanted: “to begin” is also 始める, “to begin (something)”.
    /// Nobody thinks of the polite words first.
    /// </summary>
    [Theory]
    [InlineData("en")]
    [InlineData("fr")]
    public void WordsOfOneMeaningAreSynonyms(string language)
    {
        LanguageOptions.Instance.Language.SetValue(language);
        var words = game.Words.GetValues().Where(static x => !x.IsProperNoun && !x.IsGrammar && !x.Tags.Any(static tag => tag.Key is "respectful" or "humble"))
            .Select(static x => (Word: x, Senses: x.GetSenses(), InShort: Regex.Replace(x.Meaning, @"\s*\(.*?\)", "").Split(", "))).ToArray();
        Assert.Empty(
            from asked in words
            from other in words
            where asked.Word.Meaning == other.Word.Meaning
                || (asked.Senses.Contains(other.InShort[0]) && !asked.Senses.Except(other.InShort).Any())
            let word = asked.Word
            let instead = other.Word
            where word.Reading != instead.Reading && !word.SynonymKeys.Contains(instead.Key) && !word.AreEquivalent(instead) && !instead.AreEquivalent(word)
            select $"{word} and {instead}: {word.Meaning}");
    }

    static IReadOnlyList<string> KeysOf(string table) => TextTable.Load(Path.Combine(ContentFolder.Find(), "tables", table + ".tsv")).Keys;
}
