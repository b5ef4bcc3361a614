using System.Text;
using R3;
using Xunit;
using Zentoria.Save.Manager;
using Zentoria.Save.PlatformToolkit;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;
using Zentoria.Toolkit.Platforms;

namespace Zentoria.Tests.Save;

public sealed class PlatformToolkitTests : IDisposable
{
    readonly SaveGame game = new(holders: """<CharacterNameSavedDataHolder name="playerName" saveFileName="playerName" />""");

    public void Dispose() => game.Dispose();

    string Name => game.Get<CharacterNameSavedDataHolder>("saves/playerName").CharacterName;

    void Start(FakePlatform platform)
    {
        game.App.Services.Add<IPlatformToolkit>(platform);
        game.Manager.Object.AddComponent<PlatformToolkitInitializer>();
        game.Manager.Object.AddComponent<GameLoaderAfterPlatformInit>();
        game.Seconds(.2);
    }

    void Call(string name)
    {
        game.Get<CharacterNameSavedDataHolder>("saves/playerName").ChangeName(name);
        game.Seconds(3);
    }

    static PlatformToolkitSaveStorage Open(FakeSavingSystem system) => PlatformToolkitSaveStorage.CreateAsync(system, TimeSpan.FromSeconds(2)).Result;

    [Theory]
    [InlineData("version.data", "version")]
    [InlineData("Player.data", "-player")]
    [InlineData("D/d_1.data", "-d-1d-21")]
    [InlineData("settings.json", "settings-0json-4")]
    [InlineData("x.data.data", "x-0data")]
    [InlineData("a-b Ä.data", "a-3b-90020-900c4")]
    [InlineData("", "-4")]
    public void NamesOfFilesComeBackFromThePlatform(string name, string encoded)
    {
        Assert.Equal(encoded, PlatformSaveNameCodec.Encode(name));
        Assert.True(PlatformSaveNameCodec.TryDecode(encoded, out var decoded));
        Assert.Equal(name, decoded);
    }

    [Theory]
    [InlineData("")]
    [InlineData("--meta")]
    [InlineData("a-")]
    [InlineData("-900C4")]
    [InlineData("-900c")]
    [InlineData("-5")]
    [InlineData("Abc")]
    [InlineData("a.b")]
    public void OtherFilesAreNoneOfTheGame(string encoded) => Assert.False(PlatformSaveNameCodec.TryDecode(encoded, out _));

    [Fact]
    public void WhatChangedIsOnThePlatformAMomentLater()
    {
        var system = new FakeSavingSystem();
        var storage = Open(system);
        storage.CreateSaveSlot("main");
        storage.WriteFile("main", "D/d_0.data", [1]);
        storage.WriteFile("main", "gone.data", [2]);
        storage.WriteGlobalFile("settings.json", [3]);
        game.Seconds(1.5);
        Assert.Empty(system.Saves);
        game.Seconds(1);
        Assert.Equal(2, system.Saves.Count);
        storage.ReplaceSaveSlotContent("main", new SaveSlotContent("other", [new("D/d_0.data", [4], default)], []));
        storage.CreateSaveSlot("short");
        storage.DeleteSaveSlot("short");
        game.Seconds(3);

        var next = Open(system);
        Assert.Equal(["main"], next.GetSaveSlots());
        Assert.Equal(["D/d_0.data"], next.ListFiles("main", "D"));
        Assert.Equal([4], next.ReadFile("main", "D/d_0.data"));
        Assert.Null(next.ReadFile("main", "gone.data"));
        Assert.Equal([3], next.ReadGlobalFile("settings.json"));
        Assert.Equal(storage.GetSaveSlotLastModified("main"), next.GetSaveSlotLastModified("main"));
        next.DeleteSaveSlot("main");
        game.Seconds(3);
        Assert.Equal(["global"], system.Saves.Keys);
    }

    [Fact]
    public void WhatChangesDuringACommitIsNeverForgotten()
    {
        var system = new FakeSavingSystem();
        var storage = Open(system);
        storage.WriteFile("main", "a.data", [1]);
        storage.WriteFile("main", "b.data", [1]);
        system.Failures.Enqueue(PlatformErrorKind.Other);
        system.DuringCommit = () =>
        {
            system.DuringCommit = null;
            storage.WriteFile("main", "a.data", [2]);
            storage.ReplaceSaveSlotContent("main", new SaveSlotContent("main", [new("a.data", [3], default)], []));
        };
        storage.FlushAsync();
        game.Seconds(3);
        Assert.Equal(["--meta", "a"], system.Saves.Single().Value.Keys.Order());
        Assert.Equal([3], system.Saves.Single().Value["a"]);

        storage.CreateSaveSlot("second");
        system.DuringCommit = () => storage.DeleteSaveSlot("second");
        storage.FlushAsync();
        game.Seconds(3);
        Assert.Single(system.Saves);
    }

    [Fact]
    public void OfTwoSavesOfOneSlotTheLaterCountsAndOneWithoutADateStopsNobody()
    {
        var system = new FakeSavingSystem();
        Put("slot-a", "main", new DateTime(2024, 1, 1).ToBinary());
        Put("slot-b", "main", new DateTime(2024, 1, 2).ToBinary());
        Put("slot-c", "main", new DateTime(2024, 1, 1).ToBinary());
        Put("slot-d", "broken", long.MaxValue >> 1);
        system.Saves["slot-e"] = new() { ["--meta"] = "nonsense"u8.ToArray() };
        var storage = Open(system);
        Assert.Equal(["main"], storage.GetSaveSlots());
        Assert.Equal("slot-b", Encoding.UTF8.GetString(storage.ReadFile("main", "who.data")!));
        Assert.Contains("slot-d", Assert.Single(storage.LoadErrors).Message);

        void Put(string save, string slot, long time) => system.Saves[save] = new()
        {
            ["--meta"] = Encoding.UTF8.GetBytes($$"""{"S":"{{slot}}","T":{{time}}}"""),
            ["who"] = Encoding.UTF8.GetBytes(save)
        };
    }

    [Fact]
    public void EverybodyFindsTheirOwnJourney()
    {
        var (ann, bob) = (new FakeAccount(), new FakeAccount());
        var platform = new FakePlatform { Player = ann };
        Start(platform);
        Call("Ann");
        platform.Player = bob;
        platform.Changes.OnNext((ann, false));
        game.Seconds(.2);
        Assert.Equal("", Name);
        Call("Bob");
        platform.Changes.OnNext((ann, true));
        game.Seconds(.2);
        Assert.Equal("Ann", Name);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void WhoeverSignsInAgainGoesOnAtOnce()
    {
        var ann = new FakeAccount();
        var platform = new FakePlatform { Player = ann };
        Start(platform);
        var storage = SaveStorage.Current;
        platform.Player = null;
        platform.Changes.OnNext((ann, false));
        ann.Saves.Failures.Enqueue(PlatformErrorKind.InvalidAccount);
        Call("Ann");
        Assert.Equal((51, true), (Assert.Single(game.Errors).Code, game.Errors[0].ShowExitGameButton));
        platform.Changes.OnNext((ann, true));
        game.Seconds(.2);
        Assert.Same(storage, SaveStorage.Current);
        Assert.Equal("Ann", Name);
        Assert.Contains("playername", string.Join(' ', ann.Saves.Saves.Values.SelectMany(static x => x.Keys)).Replace("-", ""));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WithoutAnAccountThePlatformMaySaveAllTheSame(bool hasAccounts)
    {
        var local = new FakeSavingSystem();
        Start(new FakePlatform { HasAccounts = hasAccounts, LocalSaving = local });
        Call("Ann");
        Assert.NotEmpty(local.Saves);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void ARowOfFailuresIsToldOnce()
    {
        var ann = new FakeAccount();
        Start(new FakePlatform { Player = ann });
        foreach (var kind in new[] { PlatformErrorKind.InvalidSystem, PlatformErrorKind.NotEnoughSpace, PlatformErrorKind.Other })
            ann.Saves.Failures.Enqueue(kind);
        Call("1");
        Call("2");
        Assert.Equal(2, ann.Asked);
        Assert.Equal([52], Codes());
        Call("3");
        ann.Saves.Failures.Enqueue(PlatformErrorKind.Other);
        Call("4");
        Assert.Equal([52, 53], Codes());
        IEnumerable<int> Codes() => game.Errors.Select(static x => x.Code);
    }
}
