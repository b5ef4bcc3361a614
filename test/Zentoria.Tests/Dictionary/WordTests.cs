using R3;
using Xunit;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Grammar;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Content;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Tests.Dictionary;

public sealed class WordTests : IDisposable
{
    readonly DictionaryGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void VerbsArePoliteUntilThePlayerKnowsTheirDictionaryForm()
    {
        var (eat, desu, dewaArimasen, expensive) = (game.Words.Get("K00048")!, game.Words.Get("K00001")!, game.Words.Get("K00002")!, game.Words.Get("K00191")!);
        Assert.Equal(("食べます", "たべます", "Audio/Verbs/K00048bv"), (eat.Word.Word, eat.Reading, eat.AudioFileAddress));
        Assert.Contains("る", eat.GetUniqueKanaList());
        game.Unlock("verbDictionaryForm");
        Assert.Equal(("食べる", "たべる", "Audio/Verbs/K00048z"), (eat.Word.Word, eat.Reading, eat.AudioFileAddress));
        Assert.Equal(("です", "Audio/Verbs/K00001z"), (desu.Word.Word, desu.AudioFileAddress));
        Assert.Equal(("ではありません", "Audio/Verbs/K00001cv"), (dewaArimasen.Word.Word, dewaArimasen.AudioFileAddress));
        Assert.Equal("Audio/Adjectives/K00191z", expensive.AudioFileAddress);
        Assert.Equal("Audio/Words/K00203", game.Words.Get("K00203")!.AudioFileAddress);
    }

    [Theory]
    [InlineData("K00005", "sea")]
    [InlineData("K00008", "Also written 寿", "sushi")]
    [InlineData("K00060", "ます.", "to sleep, to go to bed")]
    [InlineData("K00018", "<br><br>One also says わたくし.", "I, me")]
    [InlineData("K00013", "<br><br>Before some words one says なん.", "what")]
    [InlineData("K01117", "a debt one is glad of.<br><br>One also says おかげで.", "thanks to")]
    [InlineData("K00011", "<br><br>Written は, said わ (wa).", "as for …, names what we are talking about")]
    public void NotesFollowTheMeaningWhenTheyAreWanted(string key, string note, string? meaning = null)
    {
        var word = game.Words.Get(key)!;
        Assert.StartsWith(meaning ?? note, word.Meaning);
        Assert.DoesNotContain("[", word.Meaning);
        Assert.Contains(note, word.GetMeaning(withNotes: true, withKeyWords: false, skipOneLineBefore: true));
    }

    [Theory]
    [InlineData("K00007", "One also says うち (uchi).", "One also says うち.")]
    [InlineData("K00013", "Before some words one says なん (nan).", "Before some words one says なん.")]
    [InlineData("K00466", "", "")]
    public void AnotherReadingHasLatinLettersUntilItsKanaAreKnown(string key, string early, string late)
    {
        var (word, known) = (game.Words.Get(key)!, Asset<WordsSavedDataHolder>("dictionary-saves/discoveries"));
        Assert.Equal(early, DictionaryEntryNotesView.NotesOf(word, known));
        foreach (var other in game.Words.GetValues().Where(static x => x.Prefecture is 0 or 1)) known.UnlockWord(other.Key, save: false);
        Assert.Equal(late, DictionaryEntryNotesView.NotesOf(word, known));
    }

    [Theory]
    [InlineData("K00071", "1. noun も verb", "2. noun も noun も verb")]
    [InlineData("K00072", "sentence ね")]
    public void SeveralPatternsAreNumberedFromOne(string key, params string[] expected)
    {
        var word = game.Words.Get(key)!;
        var patterns = Asset<GrammarFormationDictionary>("grammar/formations").GetUnlockedFormations(word)!;
        Assert.Equal(expected, Asset<GrammarFormationLocalizer>("grammar/elements").FormatAll(patterns, word));
    }

    [Fact]
    public void AnotherWritingOfAWordSharesItsMeaningAndVoice()
    {
        var (neko, cat, mother) = (game.Words.Get("B00002")!, game.Words.Get("K00024")!, game.Words.Get("K00246")!);
        Assert.Equal(("ネコ", cat.Meaning, "K00024", true, -2), (neko.Word.Word, neko.Meaning, neko.AudioKey, neko.IsBasedOnEquivalentWord, neko.Prefecture));
        Assert.True(neko.AreEquivalent(cat));
        Assert.True(game.Words.Get("K00064")!.AreEquivalent(mother));
        Assert.False(game.Words.Get("K00064")!.IsBasedOnEquivalentWord);
    }

    [Fact]
    public void WordsThatPointAtEachOtherAreLeftOut()
    {
        Faults.Expect("K00002 → K00003 → K00002");
        Faults.Expect("K00003 → K00002 → K00003");
        Import(
            "K00001\tい\t\t\tP12\tnoun\ttrue\t\t1\tfood, nothing ,food\tN5\t海うみ,,0, 山\tone[#ichi][note]<br>!![/note]\t\t\t\t\t\t",
            "K00002\tろ\t\t\t\tnoun\tTRUE\t1\t1\t\t\t\t\t\t\t\tK00003\t\t",
            "K00003\tは\t\t\t1\tnoun\tTRUE\t1\t1\t\t\t\t\t\t\t\tK00002\t\t",
            "K00004\tに\t\t\t1\tnoun\tTRUE\t1\t1\t\t\t\t\t\t\t\tK00099\t\t",
            "K00005\tほ/へ\tほ\t\t1\tnoun\tTRUE\t1\t1\t\t\t\ttwo words, one reading\t\t\t\t\t\t",
            "K00006\t海/山\t海[うみ]/山[やま]\t\t1\tnoun\tTRUE\t1\t1\t\t\t\tboth\t\t\t\t\t\t");
        Assert.Equal(["K00001", "K00006"], game.Words.Keys);
        Assert.Equal(["うみ", "やま"], game.Words.Get("K00006")!.RelatedWords!.Select(static x => x.Reading));
        var word = game.Words.Get("K00001")!;
        Assert.Equal((12, int.MaxValue, false, "one"), (word.Prefecture, word.Group, word.IsGrammar, word.Meaning));
        Assert.Equal("food", Assert.Single(word.Tags).Key);
        Assert.Equal(["海うみ", " 山"], word.KanjiReadings);
    }

    [Fact]
    public void WordsAreFoundByThePlayersWay()
    {
        var lesson = game.Words.GetWordsFromLesson("p1g3")!;
        Assert.Equal(game.Words.GetAllWordsFromPrefecture(1, 3), lesson);
        Assert.Same(lesson, game.Words.GetWordsFromLesson("p1g3"));
        Assert.Null(game.Words.GetWordsFromLesson("teForm"));
        Assert.Equal(lesson.Select(static x => x.Key), game.Words.GetWordsKeysFromLessons(["teForm", "p1g3"]).Order());
        game.Words.MarkAsDirty();
        Assert.NotSame(lesson[0], game.Words.GetWordsFromLesson("p1g3")![0]);

        Assert.Contains(game.Words.GetAllWordsFromPrefecture(1, []), static x => x.IsProperNoun);
        var upTo = game.Words.GetWordsUpToPrefecture(1, 2, includeProperNoun: false);
        Assert.Equal((1, 2), upTo.Max(static x => (x.Prefecture, x.Group)));
        Assert.DoesNotContain(upTo, static x => x.IsProperNoun);
        Assert.InRange(game.Words.GetUnlockableWordCount(), 1145, game.Words.GetValues().Count() - 7);
        Assert.False(game.Words.Get("B00001")!.IsElligibleForTest(9, 9));
    }

    [Fact]
    public void ATextTurnsJapaneseOnceItsWordIsKnown()
    {
        var mapping = new LocalizationAndJapaneseWordMappingData().With("localizationData", Asset<GameTextDictionaryVariable>("texts"))
            .With("japaneseDictionary", game.Words).With("wordsSaveData", game.Discoveries).With("keys", new MappingData[] { new("Basic/Yes", "K00003") });
        ContentLibrary.Current.Add("test/mapping", mapping);
        Assert.Equal("Yes", mapping.GetTextFromLocalizationKey("Basic/Yes")!.GetText());
        game.Discoveries.UnlockWord("K00003", save: false);
        Assert.Equal("<link=w:K00003>はい</link>", mapping.GetTextFromLocalizationKey("Basic/Yes")!.GetText());
        Assert.Equal("No", mapping.GetTextFromLocalizationKey("Basic/No")!.GetText());
    }

    void Import(params string[] rows)
    {
        var table = (DictionaryData)game.Words.GetSource()!;
        table.Import(TextTable.Parse(string.Join('\t', table.Header) + "\n" + string.Join('\n', rows), "test"));
        game.Words.MarkAsDirty();
    }
}
