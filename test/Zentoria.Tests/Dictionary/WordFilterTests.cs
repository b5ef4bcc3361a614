using Xunit;
using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Kanjidex.Lists;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Search;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Filters;
using Zentoria.Toolkit.Containers;
using Sorting = Zentoria.Dictionary.Search.DictionaryEntryFilter.Sorting;

namespace Zentoria.Tests.Dictionary;

public sealed class WordFilterTests : IDisposable
{
    const string sea = "K00005", mountain = "K00006", house = "K00007";

    readonly DictionaryGame game = new();
    readonly DictionaryEntryFilter filter;

    public WordFilterTests()
    {
        game.Reviews.Load(DictionaryGame.Slot);
        filter = new DictionaryEntryFilter(game.Reviews);
    }

    public void Dispose() => game.Dispose();

    /// <summary>The best match stands first: by meaning, kana, romaji, kanji, another form of a verb.</summary>
    [Theory]
    [InlineData("eat", "食べます")]
    [InlineData("TABEMASU", "食べます")]
    [InlineData("たべない", "食べます")]
    [InlineData("食", "食べます")]
    [InlineData("umi", "海")]
    [InlineData("うみ", "海")]
    [InlineData("ko-hi-", "コーヒー")]
    [InlineData("切符", "きっぷ")]
    [InlineData("塩", "しお")]
    [InlineData("食べます ", "食べます")]
    [InlineData("ﾀﾍﾞﾏｽ", "食べます")]
    [InlineData("タベマス", "食べます")]
    [InlineData("食べなかった", "食べます")]
    [InlineData("konnichiwa", "こんにちは")]
    [InlineData("matawa", "または")]
    [InlineData("konnichiha", "こんにちは")]
    [InlineData("shimbun", "新聞")]
    [InlineData("koohii", "コーヒー")]
    [InlineData("tsuzuku", "続きます")]
    [InlineData("kinyoubi", "金曜日")]
    [InlineData("kinnyoubi", "金曜日")]
    [InlineData("domo", "どうも")]
    [InlineData("byoin", "病院")]
    [InlineData("yumei", "有名")]
    [InlineData("なん", "何")]
    [InlineData("しち", "七")]
    [InlineData("shichi", "七")]
    [InlineData("行けば", "行きます")]
    [InlineData("書こう", "書きます")]
    [InlineData("来い", "来ます")]
    [InlineData("食べたい", "食べます")]
    [InlineData("nomeba", "飲みます")]
    [InlineData("arimasen", "あります")]
    [InlineData("imasen", "います")]
    [InlineData("安ければ", "安い")]
    [InlineData("待っている", "待ちます")]
    [InlineData("座って", "すわります")]
    [InlineData("to go", "行きます")]
    [InlineData("I", "私")]
    [InlineData("home", "家")]
    [InlineData("movie", "映画")]
    [InlineData("mom", "お母さん")]
    [InlineData("there is", "あります")]
    [InlineData("there are", "います")]
    [InlineData("as far as", "まで")]
    [InlineData("gakk", "学校")]
    public void AWordIsFoundByWhatIsKnownOfIt(string search, string word)
    {
        filter.SetSearch(search);
        Assert.Contains(word, filter.Apply([.. game.Words.GetValues()]).Take(5).Select(static x => x.Word.Word));
    }

    /// <summary>Not かくれます, which begins like it, nor めしあがります, which also means it.</summary>
    [Theory]
    [InlineData("kaku", "書きます")]
    [InlineData("eat", "食べます")]
    [InlineData("ie", "家")]
    [InlineData("store", "店")]
    [InlineData("です", "です")]
    public void TheVeryWordStandsFirst(string search, string word)
    {
        filter.SetSearch(search);
        Assert.Equal(word, filter.Apply([.. game.Words.GetValues()])[0].Word.Word);
    }

    [Theory]
    [InlineData("I", '私')]
    [InlineData("go", '行')]
    [InlineData("day", '日')]
    public void TheKanjiThatMeansItStandsFirst(string search, char kanji)
    {
        var kanjiFilter = new KanjiModelFitler();
        kanjiFilter.SetSearch(search);
        Assert.Equal(kanji, kanjiFilter.Apply([.. game.Kanji.Values.Select(static x => new KanjiModel(x, null, true, 0))])[0].KanjiEntry.Kanji);
    }

    /// <summary>The search field itself proposes たべ.</summary>
    [Theory]
    [InlineData("たべ", "食")]
    [InlineData("taberu", "食")]
    [InlineData("たかい", "高")]
    [InlineData("ウミ", "海")]
    [InlineData("gakkoo", "学校")]
    public void KanjiAreFoundByTheWordsInWhichTheyAreRead(string search, string kanji)
    {
        foreach (var word in game.Words.GetValues()) game.Discoveries.UnlockWord(word.Key, save: false);
        var kanjiFilter = new KanjiModelFitler();
        kanjiFilter.SetSearch(search);
        var found = kanjiFilter.Apply(game.Discoveries.GetAllKanjis(onlyIncludeUnlockedKanji: false)).Select(static x => x.KanjiEntry.Kanji);
        Assert.Equal(kanji.Order(), found.Order());
    }

    /// <summary>火 stood behind 35 others with ひ somewhere in their words, 歯 behind 47.</summary>
    [Theory]
    [InlineData("hi", "日火")]
    [InlineData("ひ", "日火")]
    [InlineData("は", "歯")]
    [InlineData("oto", "音")]
    [InlineData("me", "目")]
    [InlineData("eki", "駅")]
    public void TheKanjiThatIsReadSoStandsFirst(string search, string kanji)
    {
        foreach (var word in game.Words.GetValues()) game.Discoveries.UnlockWord(word.Key, save: false);
        var kanjiFilter = new KanjiModelFitler();
        kanjiFilter.SetSearch(search);
        var found = kanjiFilter.Apply(game.Discoveries.GetAllKanjis(onlyIncludeUnlockedKanji: false)).Select(static x => x.KanjiEntry.Kanji);
        Assert.Equal(kanji, string.Concat(found.Take(kanji.Length)));
    }

    /// <summary>The first one is shown at once: 耳 for an ear, not the earth.</summary>
    [Theory]
    [InlineData("ear", "耳")]
    [InlineData("small", "小")]
    [InlineData("て", "手")]
    [InlineData("uma", "馬")]
    public void ThePartThatMeansItStandsFirst(string search, string part)
    {
        var filter = new KanjiRadicalModelFitler();
        filter.SetSearch(search);
        var parts = Asset<KanjiRadicalDictionary>("dictionary/radicals").GetValues<KanjiRadicalEntry>();
        Assert.Equal(part, filter.Apply([.. parts.Select(static x => new KanjiRadicalModel(x))])[0].Radical.Key);
    }

    [Theory]
    [InlineData("Sœur", "soeur")]
    [InlineData("aujourd’hui", "aujourd'hui")]
    [InlineData("l’Été", "l'ete")]
    [InlineData("Merci\u00a0!", "merci !")]
    [InlineData("Il paraît que…", "il parait que...")]
    [InlineData("がっこう", "がっこう")]
    [InlineData("ガム à mâcher", "ガム a macher")]
    public void WhatIsTypedInAHurryIsFound(string written, string typed) => Assert.Equal(typed, written.ForSearch());

    /// <summary>Whoever begins to type っこ would see every word.</summary>
    [Theory]
    [InlineData("っ")]
    [InlineData("'")]
    public void WhatHasNoSoundIsNotInEveryWord(string search)
    {
        filter.SetSearch(search);
        Assert.Empty(filter.Apply([game.Words.Get(sea)!]));
    }

    [Theory]
    [InlineData("zzzz")]
    [InlineData("kkkk")]
    public void WhatIsNoWordFindsNone(string search)
    {
        filter.SetSearch(search);
        Assert.Empty(filter.Apply([.. game.Words.GetValues()]));
    }

    [Fact]
    public void TheBestMatchComesFirst()
    {
        filter.SetSearch("eat");
        var scores = filter.Apply([.. game.Words.GetValues()]).Select(new WordSearch("eat").GetSearchRelevanceScore).ToArray();
        Assert.True(scores.Length > 2);
        Assert.Equal(scores.Order(), scores);
    }

    [Theory]
    [InlineData(Sorting.Discovered, SortingOrder.Asc, sea, mountain, house)]
    [InlineData(Sorting.Discovered, SortingOrder.Desc, house, mountain, sea)]
    [InlineData(Sorting.Alphabetical, SortingOrder.Asc, house, sea, mountain)]
    [InlineData(Sorting.Mastery, SortingOrder.Desc, mountain, sea, house)]
    [InlineData(Sorting.ReviewDueDate, SortingOrder.Desc, sea, mountain, house)]
    public void WordsStandInTheChosenOrder(Sorting sorting, SortingOrder order, params string[] expected)
    {
        game.Reviews.AddNewWord(mountain, save: false);
        game.Clock.Now += TimeSpan.FromSeconds(1);
        game.Reviews.NotifySuccess(mountain, isSuccess: true, save: false);
        game.Reviews.AddNewWord(sea, save: false);
        filter.SetSorting(sorting);
        filter.SetSortingOrder(order);
        Assert.Equal(expected, filter.Apply([.. new[] { sea, mountain, house }.Select(x => game.Words.Get(x)!)]).Select(static x => x.Key));
        Assert.Equal((sorting, order), (new DictionaryEntryFilter(game.Reviews).SortingType, new DictionaryEntryFilter(game.Reviews).SortingOrder));
    }

    [Fact]
    public void AsManyWordsAreToBeReviewedAsTheReviewSays()
    {
        var words = game.Words.GetValues().Where(static x => x is { Prefecture: 1, Group: > 20 }).ToArray();
        Assert.Contains(words, static x => x.IsProperNoun);
        foreach (var word in words) game.Reviews.AddNewWord(word.Key, save: false);
        game.Clock.Now += TimeSpan.FromDays(2);
        filter.AddLearningStatus(LearningStatus.ToReview);
        Assert.Equal(Asset<LearningPace>("dictionary/pace").WaitingCount, filter.Apply([.. game.Words.GetValues()]).Length);
    }

    [Fact]
    public void UnknownNamesHaveNoMasteryAndNoStatus()
    {
        DictionaryEntry[] words = [game.Words.Get(sea)!, .. game.Words.GetValues().Where(static x => x.IsProperNoun).Take(1)];
        Assert.Equal(2, words.Length);
        filter.AddMastery(0);
        Assert.Equal([words[0]], filter.Apply(words));
        filter.RemoveMastery(0);
        filter.AddLearningStatus(LearningStatus.Difficult);
        Assert.Empty(filter.Apply(words));
    }
}
