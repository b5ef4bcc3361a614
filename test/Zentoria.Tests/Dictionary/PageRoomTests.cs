using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Kanjidex.Lists;
using Zentoria.Dictionary.Lists;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Features;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;

namespace Zentoria.Tests.Dictionary;

/// <summary>Some words have long meanings and some kanji many readings: whatever there is to tell has room on its page.</summary>
public sealed class PageRoomTests
{
    [Fact]
    public void NoTextLiesOverAnother()
    {
        using var game = new TestGame("tottoriCafe", 1280, 720);
        // The longer one.
        LanguageOptions.Instance.Language.SetValue("fr");
        game.Seconds(.5);
        foreach (var word in Asset<JapaneseWordDictionary>("dictionary/words").GetValues())
            Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord(word.Key, save: false);
        foreach (var form in Asset<UnlockableConjugationFormArrayData>("dictionary-forms/all").Value)
            Asset<ConjugationSaveDataHolder>("dictionary-saves/conjugations").Unlock(form, save: false);
        foreach (var feature in Asset<FeatureDataList>("features/all").Value)
            Asset<FeaturesSavedDataHolder>("saves/features").UnlockFeature(feature, save: false);
        Asset<UIScreen>("screens/dictionary").Open();
        game.Seconds(1);

        var words = game.Find("WordsPage").GetInChildren<WordListDataContainer>()!;
        Assert.True(words.FullWordList.Value.Length > 1000);
        var crowded = words.FullWordList.Value.SelectMany(word =>
        {
            words.SelectWord(word, forceNotify: true);
            return LookAt("WordsPage/Detail", word.Word.Word);
        }).ToList();
        game.Click("KanjiTab");
        game.Frames(5);
        var kanji = game.Find("KanjiPage").GetInChildren<KanjiListDataContainer>()!;
        Assert.True(kanji.List.Value.Length > 300);
        crowded.AddRange(kanji.List.Value.SelectMany(one =>
        {
            kanji.Select(one);
            return LookAt("KanjiPage/Detail", one.KanjiEntry.Kanji.ToString());
        }));
        Assert.Empty(crowded);

        string[] LookAt(string page, string what)
        {
            game.Frames(2);
            return [.. Letters.Overlaps(game.Find(page)).Select(x => $"{what}: {x}")];
        }
    }
}
