using System.Numerics;
using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Kanjidex.Lists;
using Zentoria.Dictionary.Lists;
using Zentoria.Dictionary.Words;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Features;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Screens;

namespace Zentoria.Tests.Dictionary;

/// <summary>Some words have long meanings and some kanji many readings: whatever there is to tell has room on its page.</summary>
public sealed class PageRoomTests
{
    const float airOfLetters = 8;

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
        game.IsDrawn = false;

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
            return [.. Overlaps(game.Find(page)).Select(x => $"{what}: {x}")];
        }
    }

    static IEnumerable<string> Overlaps(SceneObject page)
    {
        var texts = page.GetAllInChildren<Text>().Where(static x => x.IsActiveAndEnabled && x.Value.Length > 0)
            .Select(static x => (Text: x, Place: Letters.PlaceOf(x), Scrolls: x.Object.GetInParents<ScrollView>() is not null)).ToArray();
        for (var i = 0; i < texts.Length; i++)
        {
            var one = texts[i];
            foreach (var other in texts.Skip(i + 1).Where(x => x.Scrolls == one.Scrolls))
            {
                var common = Vector2.Min(one.Place.Max, other.Place.Max) - Vector2.Max(one.Place.Min, other.Place.Min);
                if (common.X > airOfLetters && common.Y > airOfLetters) yield return $"{one.Text.Value} lies over {other.Text.Value}";
            }
        }
    }
}
