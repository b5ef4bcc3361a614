using R3;
using Xunit;
using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Kanjidex;
using Zentoria.Engine.Scenes;
using Zentoria.Engine.Storage;
using Zentoria.Save.Holders;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Dictionary;

/// <summary>What the player has met, and what he knows of it.</summary>
public sealed class ProgressTests : IDisposable
{
    readonly DictionaryGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void CompletedLessonsTellWhatThePlayerHasMet()
    {
        Assert.Equal((-1, 0), (game.Discoveries.GetMaxPrefecture(), game.Discoveries.GetMaxGroupOfWordUnlockedFromPrefecture(1)));
        game.Lessons.Load(DictionaryGame.Slot);
        game.Complete("p0g1", "teForm", "p0g2");
        game.Discoveries.Load(DictionaryGame.Slot);

        Assert.Equal(game.Words.GetWordsKeysFromLessons(["p0g1", "p0g2"]).Order(),
            game.Discoveries.GetWords(includeBonus: true).Select(static x => x.Key).Order());
        Assert.Equal((0, 2), (game.Discoveries.GetMaxPrefecture(), game.Discoveries.GetMaxGroupOfWordUnlockedFromPrefecture(0)));
        Assert.Equal((8, 8), game.Discoveries.GetWordDiscoveringProgress(0, [1]));
        Assert.Equal("海山家何魚肉鳥", string.Concat(game.Discoveries.KanjiUnlockedReactiveCollection));
        Assert.Equal(["うみ"], game.Discoveries.GetUnlockedReadingsFromKanji('海').Select(static x => x.Reading));
        Assert.Equal((1, true), (game.Discoveries.GetAllKanjis(true)[0].UnlockedTime, game.Discoveries.GetAllKanjis(true)[0].IsUnlocked));
        Assert.Equal(Asset<KanjidexDictionary>("dictionary/kanji").Value.Count, game.Discoveries.GetAllKanjis(false).Length);
        Assert.Contains(new KanjiRadicalModel(Asset<KanjiRadicalDictionary>("dictionary/radicals").Get("氵")!), game.Discoveries.GetAllRadicals(true));
        Assert.All(game.Discoveries.GetKanjiFromRadical("氵", onlyUnlockedKanji: true), static x => Assert.Equal('海', x.KanjiEntry.Kanji));
        Assert.Equal(game.Discoveries.GetUnlockedKanjisDictionary().Keys.Order(), game.Discoveries.GetKanjiDictionaryUpToPrefectureAndGroup(0, 2).Keys.Order());
    }

    [Fact]
    public void VoicedKanaComeWithTheirLesson()
    {
        game.Discoveries.UnlockWord("K00010", save: false);
        Assert.Equal(["こ", "れ"], game.Discoveries.GetKanaUnlocked());
        game.Discoveries.RefreshDakutenInKanaListIfNeeded();
        Assert.False(game.Discoveries.IsKanaUnlocked("ご"));

        game.Frames();
        game.Complete("dakuten");
        game.Frames();
        Assert.True(game.Discoveries.IsKanaUnlocked("ご"));
    }

    [Fact]
    public void AllWordsTogetherHoldEveryHiragana()
    {
        var trigger = new SceneObject("All hiragana");
        trigger.AddComponent<TriggerWhenAllHiraganaDiscovered>().With("wordSavedData", game.Discoveries);
        var fired = trigger.AddComponent<Bell>();
        game.App.Scenes.Active.Add(trigger);
        game.Complete("dakuten");
        foreach (var word in game.Words.GetValues()) game.Discoveries.UnlockWord(word.Key, save: false);
        game.Discoveries.RefreshDakutenInKanaListIfNeeded();
        game.Frames();
        Assert.Equal(WordsSavedDataHolder.MaxHiraganaCount, game.Discoveries.GetHiraganaUnlockedCount());
        Assert.Equal(1, fired.Rings);
        Assert.Equal(Asset<KanjidexDictionary>("dictionary/kanji").Value.Count, game.Discoveries.GetKanjiUnlockedNumber());
    }

    [Fact]
    public void FormsAreLearntOneByOne()
    {
        var forms = game.Conjugations;
        forms.Load(DictionaryGame.Slot);
        var (masu, te) = (Asset<UnlockableConjugationForm>("dictionary-forms/vMasu"), Asset<UnlockableConjugationForm>("dictionary-forms/vTe"));
        Assert.Equal((10, true, false), (forms.Count, forms.IsUnlocked(masu), forms.IsUnlocked(te)));
        Assert.False(forms.IsUnlocked((ConjugatedEntry)game.All.Get("K00048te", 'v')!));

        var told = new List<UnlockableConjugationForm>();
        using var _ = forms.OnUnlocked.Subscribe(told.Add);
        forms.Unlock(te, save: true);
        forms.Unlock(te, save: true);
        Assert.Equal([te], told);
        Assert.Equal([masu, te], forms.GetUnlockedFormsForType(masu.ConjugableType, onlyElligibleForTest: true));
        forms.Load(DictionaryGame.Slot);
        Assert.True(forms.IsUnlocked((ConjugatedEntry)game.All.Get("K00048te", 'v')!));

        forms.WriteData(DictionaryGame.Slot, new SerializableConjugationSaveData { V = [] });
        forms.Load(DictionaryGame.Slot);
        Assert.Equal(0, forms.Count);
        forms.With("defaultValue", new SerializableConjugationSaveData()).WriteData(DictionaryGame.Slot, new SerializableConjugationSaveData());
        Assert.True(forms.Load(DictionaryGame.Slot));
        Assert.Equal(0, forms.Count);
    }

    [Fact]
    public void FuriganaFollowsThePlayersWish()
    {
        var (sea, mountain) = (game.Words.Get("K00005")!, game.Words.Get("K00006")!);
        var father = game.All.Get("father", 'n')!;
        game.Furigana.Load(DictionaryGame.Slot);
        game.Reviews.Load(DictionaryGame.Slot);
        var changes = 0;
        using var _ = game.Furigana.OnOptionChanged.Subscribe(_ => changes++);

        Assert.True(game.Furigana.ShowFurigana(sea, show: false));
        Assert.False(game.Furigana.ShowFurigana(sea, show: false));
        Assert.Equal((true, true, true, true), Shown());
        game.Furigana.ChangeOption(3);
        Assert.Equal((false, true, true, true), Shown());
        game.Furigana.ChangeOption(1);
        Assert.Equal((false, false, false, false), Shown());
        Assert.Equal("<link=n:father>長井一夫</link>", father.GetText());
        game.Furigana.ChangeOption(2);
        game.Furigana.ChangeOption(2);
        Assert.Equal((true, true, true, true), Shown());
        game.Reviews.AddNewWord(mountain.Key, save: false);
        for (var i = 0; i < 5; i++)
        {
            game.Clock.Now += TimeSpan.FromDays(20);
            game.Reviews.NotifySuccess(mountain.Key, true, save: false);
        }
        Assert.Equal((true, false, true, true), Shown());
        Assert.Equal(4, changes);

        game.Furigana.ChangeOption(3);
        game.Furigana.Load(DictionaryGame.Slot);
        Assert.Equal((false, true, true, true), Shown());

        (bool, bool, bool, bool) Shown() =>
            (game.Furigana.ShouldHaveFurigana(sea), game.Furigana.ShouldHaveFurigana(mountain), game.Furigana.ShouldHaveFurigana(father),
                game.Furigana.ShouldHaveFurigana());
    }

    [Fact]
    public void ALongPlayedSlotLoadsWhole()
    {
        var folder = Directory.CreateTempSubdirectory("zentoria-reviews-").FullName;
        try
        {
            using (var first = new DictionaryGame(new DeviceFiles(folder)))
            {
                var holders = Asset<SaveDataList>("saves/all").Value;
                foreach (var holder in holders) holder.Load(DictionaryGame.Slot);
                foreach (var lesson in Asset<LessonDataList>("lessons/all").Value) first.Lessons.CompleteLesson(lesson, save: false);
                foreach (var word in first.Words.Keys) first.Reviews.AddNewWord(word, save: false);
                for (var i = 0; i < 15; i++)
                {
                    first.Clock.Now += TimeSpan.FromDays(400);
                    foreach (var word in first.Words.Keys) first.Reviews.NotifySuccess(word, i % 3 > 0, save: false);
                }
                Assert.All(holders, static x => x.Save());
            }
            using var game = new DictionaryGame(new DeviceFiles(folder));
            foreach (var holder in Asset<SaveDataList>("saves/all").Value.OrderByDescending(static x => x.LoadPriority))
                Assert.True(holder.Load(DictionaryGame.Slot));
            Assert.Equal((game.Reviews.TotalLearnableWords, game.Reviews.TotalLearnableWords), (game.Reviews.Count, game.Discoveries.WordCount));
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }
}
