using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Engine.Core;
using Zentoria.Engine.World;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Game.Places;
using Zentoria.Game.Progress;
using Zentoria.Game.Stamps;
using Zentoria.Interface.Localization;
using Zentoria.Interface.SceneLoading;
using Zentoria.Save.Storage;
using Zentoria.Story.Quests;
using Zentoria.World.Maps;

namespace Zentoria.Tests.Game;

public sealed class PlaceTests : IDisposable
{
    const string slot = "mine";

    readonly TestGame game = new();

    public PlaceTests() => SaveStorage.Current.CreateSaveSlot(slot);

    public void Dispose() => game.Dispose();

    static LocationData[] Places => Asset<LocationDataList>("places/all").Value;

    [Fact]
    public void EverythingOnTheWayLiesInOnePlace()
    {
        Same([.. Asset<GameSceneList>("gameScenes/all").Value.Where(static x => WorldSystem.Instance.Maps.Exists(x.Path))], static x => x.GetRelatedScenes());
        Same(Asset<LessonDataList>("lessons/all").Value, static x => x.Lessons);
        Same(Asset<BattleDataList>("battles/all").Value, static x => x.Battles);
        Same(Asset<QuestArrayDataHolder>("quests/all").Value, static x => x.Quests);
        Same(Asset<HankoDataList>("stamps/all").Value, static x => x.Hankos);
    }

    [Fact]
    public void EveryPlaceCanBeTravelledTo()
    {
        Assert.Distinct(Places.Select(static x => x.Key));
        Assert.All(Places.Where(static x => !x.IsInDevelopment), static place =>
            Assert.Contains(WorldSystem.Instance.Maps.Load(place.GetMainScene()!.Path).AllSpots(),
                x => MapSpots.SpawnPointOf(x.Spot.Name) == place.SpawnPointValue));
        foreach (var prefecture in Asset<PrefectureDataList>("places/prefectures").Value)
        {
            var marks = prefecture.Locations!.Where(static x => x.VisibleOnMap).Select(static x => x.GetMapIndicatorPixelRect()).ToArray();
            Assert.All(marks, mark => Assert.Single(marks, x => x.Min.X < mark.Max.X && mark.Min.X < x.Max.X && x.Min.Y < mark.Max.Y && mark.Min.Y < x.Max.Y));
        }
    }

    [Fact]
    public void AnotherLanguageHasOtherNamesAtOnce()
    {
        var ritsurin = Asset<LocationData>("places/ritsurin");
        Assert.Equal("Ritsurin Garden", ritsurin.GetLocationName(allowSuffix: false));
        LanguageOptions.Instance.Language.SetValue("fr");
        Assert.Equal("Jardin Ritsurin", ritsurin.GetLocationName(allowSuffix: false));
    }

    [Fact]
    public void NamesGrowWithTheWordsThatThePlayerKnows()
    {
        Assert.Equal(("Takamatsu", "Hinase"), (Name("takamatsu"), Name("hinase")));
        Asset<LessonsSavedDataHolder>("saves/lessons").WriteData(slot, new() { C = ["p1g23", "p3g6"] });
        Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").Load(slot);
        Assert.Matches("^たかまつ<link=w:K00076>.*市.*</link>$", Name("takamatsu"));
        Assert.Matches("^ひなせ<link=w:K01051>.*地.*区.*</link>$", Name("hinase"));
        Assert.Equal("Konpira", Name("konpira"));
        Asset<WordsSavedDataHolder>("dictionary-saves/discoveries").UnlockWord("K00333", save: false);
        Assert.Matches("^<link=w:K00333>.*高.*松.*</link><link=w:K00076>", Name("takamatsu"));
        Assert.Matches("^1 - .*香.*川.*県.*$", PrefectureName("kagawa"));
        Assert.Equal("Arrival", PrefectureName("arrival"));

        static string Name(string place) => Asset<LocationData>("places/" + place).GetLocationName(allowSuffix: true);
        static string PrefectureName(string name) =>
            Asset<PrefectureData>("places/prefecture-" + name).GetPrefectureNameText(withIndex: true, withoutStyle: true, withKanji: true);
    }

    /// <summary>What the file of a slot lists before and after; nothing is written when it says so already.</summary>
    [Theory]
    [InlineData(null, "takamatsu", "")]
    [InlineData("konpira", "konpira takamatsu", "konpira")]
    [InlineData("takamatsu konpira takamatsu", "takamatsu konpira takamatsu", "konpira")]
    public void PlacesAreAddedToAndTakenFromAnySlot(string? before, string added, string removed)
    {
        var saved = Asset<LocationSaveDataHolder>("saves/places");
        var takamatsu = Asset<LocationData>("places/takamatsu");
        Write();
        saved.UnlockLocationIfNeeded(takamatsu, slot);
        Assert.Equal(added, Listed());
        Write();
        saved.RemoveSavedLocationIfNeeded(takamatsu, slot);
        Assert.Equal(removed, Listed());
        Assert.Equal(0, saved.Count);

        void Write() => saved.WriteData(slot, new() { L = before?.Split(' ') });
        string Listed() => string.Join(' ', saved.ReadData(slot)?.L ?? []);
    }

    [Fact]
    public void StarsAreCountedAndACompletePlaceIsMarked()
    {
        var saved = Asset<BattleSavedDataHolder>("saves/battles");
        saved.Load(slot);
        var ritsurin = Asset<LocationData>("places/ritsurin");
        Assert.Equal("0 / 3 <sprite name=\"Star\">", PlaceProgress.OfBattles([ritsurin], saved).GetText("Star"));
        saved.SaveBattleScore("teaHouse", 1500, save: false);
        Assert.Matches("^<b><color=#[0-9A-F]{6}>3 / 3 .*</color></b>$", PlaceProgress.OfBattles([ritsurin], saved).GetText("Star"));
    }

    /// <summary>It belongs to the garden, and begins in town with what is to be learnt there.</summary>
    [Fact]
    public void AQuestIsOpenWhereverAPartOfItIs()
    {
        var (book, saved, quest) = (Asset<QuestBook>("quests/book"), Asset<QuestSaveDataHolder>("saves/quests"), Asset<Quest>("quests/book/ritsurin"));
        saved.CompleteQuest(Asset<Quest>("quests/book/firstRoom"), save: false);
        Assert.Equal("1/2 0/1", Counted());
        foreach (var part in quest.GetObjectives().Where(x => book.PlanOf(x)!.Place == "takamatsu"))
            saved.CompleteObjective(quest, part, autoSwitchToQuest: true);
        Assert.Equal("2/2 0/1", Counted());

        string Counted() =>
            string.Join(' ', new[] { "takamatsu", "ritsurin" }.Select(
                x => PlaceProgress.OfQuests([Asset<LocationData>("places/" + x)], book, saved, optional: false)).Select(static x => $"{x.Current}/{x.Total}"));
    }

    static void Same<T>(T[] all, Func<LocationData, T[]?> ofPlace) where T : DataAsset =>
        Assert.Equal(all.Select(static x => x.Name).Order(), Places.SelectMany(x => ofPlace(x) ?? []).Select(static x => x.Name).Order());
}
