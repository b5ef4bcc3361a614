using System.Text;
using R3;
using Xunit;
using Zentoria.Save.Holders;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;

namespace Zentoria.Tests.Save;

public sealed class SaveManagerTests : IDisposable
{
    readonly SaveGame game = new();

    public void Dispose() => game.Dispose();

    CharacterNameSavedDataHolder Player => game.Get<CharacterNameSavedDataHolder>("saves/playerName");

    string Read(string path) => Encoding.UTF8.GetString(game.Files.Read($"{SaveGame.Root}/{path}")!);

    void Put(string path, string text) => game.Files.Write($"{SaveGame.Root}/{path}", Encoding.UTF8.GetBytes(text));

    [Fact]
    public void TheFirstStartMakesASlotAndTheNextOneFindsIt()
    {
        var wasLoaded = new List<bool>();
        game.Manager.OnDataLoaded.Subscribe(_ => wasLoaded.Add(game.Manager.DataLoadedAtLeastOnce));
        game.Manager.Load();
        var slot = Assert.Single(game.Manager.GetSaveSlots());
        Assert.Equal("1.00.08.00", Read(slot + "/version.data"));
        Assert.Equal([false], wasLoaded);
        Assert.True(game.Manager.DataLoadedAtLeastOnce);
        Assert.Empty(game.Versioning.Runs);
        Player.ChangeName("ゆき");
        var id = game.Get<PlayerIdSavedData>("saves/playerId").Id;
        Assert.Equal(53, id.Length);

        using var next = new SaveGame(game.Files);
        next.Manager.Load();
        Assert.Equal("ゆき", next.Get<CharacterNameSavedDataHolder>("saves/playerName").CharacterName);
        Assert.Equal(id, next.Get<PlayerIdSavedData>("saves/playerId").Id);
        Assert.Equal([(1000800, 1000800, slot)], next.Versioning.Runs);
        Assert.Equal([slot], next.Checker.Runs);
    }

    [Theory]
    [InlineData("1.00.07.03", 1000703)]
    [InlineData("\uFEFF1.04.00", 10400)]
    [InlineData("unknown", 1000800)]
    [InlineData("1.00.", 1000800)]
    [InlineData(null, 1000800)]
    public void ASlotOfAnyVersionIsBroughtUpToDateBeforeItIsLoaded(string? text, int number)
    {
        Put("old/playerName.data", "\uFEFFeyJOIjoi44KG44GNIn0=");
        if (text != null) Put("old/version.data", text);
        game.Versioning.Step = () => Player.WriteData("old", new SerializableCharacterNameSavedData { N = Player.ReadData("old")!.N + "!" });
        game.Manager.Load();
        Assert.Equal([(number, 1000800, "old")], game.Versioning.Runs);
        Assert.Equal("ゆき!", Player.CharacterName);
        Assert.Equal("1.00.08.00", Read("old/version.data"));
    }

    [Fact]
    public void AJourneyOfANewerGameStaysAsItIs()
    {
        Put("newer/version.data", "2.00.00.00");
        Put("newer/playerName.data", "eyJOIjoi44KG44GNIn0=");
        game.Manager.LoadSaveSlot("newer");
        Assert.Single(game.Errors);
        Assert.Equal(("2.00.00.00", "eyJOIjoi44KG44GNIn0="), (Read("newer/version.data"), Read("newer/playerName.data")));
        Assert.Empty(game.Versioning.Runs);
        Assert.False(game.Manager.DataLoadedAtLeastOnce);
    }

    [Fact]
    public void AnErrorOnTheWayIsToldAndEverythingLoadsAllTheSame()
    {
        Faults.Expect("quests are damaged");
        Put("old/version.data", "1.00.07.03");
        Put("old/playerName.data", "eyJOIjoi44KG44GNIn0=");
        game.Versioning.Step = () => throw new InvalidDataException("quests are damaged");
        game.Manager.Load();
        Assert.Equal("ゆき", Player.CharacterName);
        Assert.Contains("quests are damaged", Assert.Single(game.Errors).Text);
        Assert.Empty(game.Checker.Runs);
        Assert.Equal("1.00.07.03", Read("old/version.data"));
    }

    [Fact]
    public void HoldersLoadByPriorityThenInTheOrderOfTheList()
    {
        using var other = new SaveGame(holders: """
            <Diary name="a" saveFileName="a" /><Diary name="b" saveFileName="b" loadPriority="10" /><Diary name="c" saveFileName="c" />
            <Diary name="d" saveFileName="d" loadPriority="10" /><Diary name="e" saveFileName="e" loadPriority="-1" />
            """);
        var loaded = new StringBuilder();
        foreach (var holder in other.Get<SaveDataList>("saves/all").Value) holder.OnDataLoaded.Subscribe(_ => loaded.Append(holder.Name));
        other.Manager.OnDataLoaded.Subscribe(_ => loaded.Append('!'));
        other.Manager.Load();
        Assert.Equal("bdace!", loaded.ToString());
    }

    [Fact]
    public void ANewGameLeavesTheOldSlotAsItIs()
    {
        game.Manager.Load();
        var old = Player.GetCurrentSaveDirectory();
        Player.ChangeName("ゆき");
        game.Manager.StartNewGame();
        Assert.Equal("", Player.CharacterName);
        Player.ChangeName("はな");
        Assert.Equal(2, game.Manager.GetSaveSlotNumber());
        game.Manager.LoadSaveSlot(old);
        Assert.Equal("ゆき", Player.CharacterName);
        game.Manager.LoadSaveSlot("none", createIfNotExisting: false);
        Assert.False(Player.IsInitialized());
        Assert.Equal(2, game.Manager.GetSaveSlotNumber());
    }

    /// <summary>The times of its files would say otherwise: of the future at first, and long after that newer than all others.</summary>
    [Fact]
    public void TheJourneyPlayedLastGoesOnAlsoWhenTheClockWasAhead()
    {
        game.Manager.Load();
        var first = Player.GetCurrentSaveDirectory();
        game.Clock.Now += TimeSpan.FromDays(30);
        game.Manager.StartNewGame();
        var second = Player.GetCurrentSaveDirectory();
        game.Clock.Now -= TimeSpan.FromDays(29);
        game.Manager.Load();
        Assert.Equal(second, Player.GetCurrentSaveDirectory());

        game.Manager.LoadSaveSlot(first);
        game.Manager.CloseSlot();
        game.Clock.Now += TimeSpan.FromDays(60);
        game.Manager.Load();
        Assert.Equal(first, Player.GetCurrentSaveDirectory());
        game.Manager.DeleteSave(first);
        game.Manager.Load();
        Assert.Equal(second, Player.GetCurrentSaveDirectory());
    }

    [Fact]
    public void ADeletedSlotDoesNotComeBackWithTheNextSave()
    {
        var deleted = new List<string>();
        game.Manager.OnSaveDeleted.Subscribe(deleted.Add);
        game.Manager.Load();
        var slot = Player.GetCurrentSaveDirectory();
        Player.ChangeName("ゆき");
        game.Manager.DeleteSave(slot);
        game.Manager.DeleteSave(slot);
        Assert.Equal([slot], deleted);
        Assert.False(Player.Save());
        Assert.Equal("ゆき", Player.CharacterName);
        Assert.Empty(game.Manager.GetSaveSlots());
        game.Manager.StartNewGame();
        Assert.True(Player.Save());
    }

    [Fact]
    public void ASlotThatCannotBeMadeIsToldWithAWayToTryAgain()
    {
        SaveStorage.SetCurrent(new NoUserSaveStorage());
        game.Manager.Load();
        SaveStorage.SetCurrent(null);
        Assert.False(Player.IsInitialized());
        Assert.Single(game.Errors).RetryAction!();
        Assert.True(Player.IsInitialized());
    }

    [Fact]
    public void OnlyTheLastSlotAskedForIsLoaded()
    {
        var storage = new SlowStorage(SaveStorage.Current);
        SaveStorage.SetCurrent(storage);
        game.Manager.LoadSaveSlot("a");
        game.Manager.LoadSaveSlot("b");
        storage.Openings["b"].OnNext(Unit.Default);
        storage.Openings["a"].OnNext(Unit.Default);
        Assert.Equal("b", Player.GetCurrentSaveDirectory());

        game.Manager.LoadSaveSlot("c");
        game.Manager.LoadSaveSlot("d");
        storage.Openings["c"].OnCompleted(Result.Failure(new IOException("c is gone")));
        storage.Openings["d"].OnCompleted(Result.Failure(new IOException("d is gone")));
        Assert.Equal((99, "d is gone"), (game.Errors.Single().Code, game.Errors.Single().Text));
        Assert.False(Player.IsInitialized());
    }
}
