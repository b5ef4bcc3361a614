using R3;
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Engine.Storage;
using Zentoria.Save.Storage;

namespace Zentoria.Tests.Save;

public sealed class StorageTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zentoria-slots-").FullName;
    readonly App app = new();

    public StorageTests() => app.PrepareForTest();

    public void Dispose()
    {
        app.Dispose();
        Directory.Delete(folder, true);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASlotIsAFolderThatCanBeCopiedWhole(bool onDisk)
    {
        if (onDisk) app.Services.Add<IFiles>(new DeviceFiles(folder));
        var files = app.Services.Get<IFiles>();
        var storage = new FileSystemSaveStorage();
        Assert.Empty(storage.GetSaveSlots());
        Assert.Null(SaveSlotsUtils.GetMostRecentSlot(storage));

        var slot = SaveSlotsUtils.CreateNewSlot(storage)!;
        Assert.Matches("^[A-Za-z0-9]{16}$", slot);
        Assert.False(storage.CreateSaveSlot(slot));
        storage.WriteFile(slot, "one.data", [1]);
        storage.WriteFile(slot, "D/two.data", [2, 2]);
        storage.WriteFile(slot, "D/deep/three.data", []);
        files.CreateFolder($"{storage.SaveSlotsRoot}/{slot}/D/empty");
        files.SetLastWriteTime($"{storage.SaveSlotsRoot}/{slot}/D/two.data", new DateTime(2023, 1, 2, 3, 4, 5));
        Assert.Equal(["one.data"], storage.ListFiles(slot));
        Assert.Equal(["D/two.data"], storage.ListFiles(slot, "D"));

        storage.CreateSaveSlot("copy");
        storage.WriteFile("copy", "old.data", [9]);
        storage.ReplaceSaveSlotContent("copy", storage.ReadSaveSlotContent(slot)!);
        Assert.Equal(Describe(storage, slot), Describe(storage, "copy"));
        Assert.Contains("D/two.data 0202 2023-01-02T03:04:05", Describe(storage, "copy"));
        Assert.Contains("D/empty", Describe(storage, "copy"));

        Assert.True(storage.DeleteSaveSlot("copy"));
        Assert.False(storage.DeleteSaveSlot("copy"));
        Assert.Equal([slot], storage.GetSaveSlots());
        Assert.Single(files.ListFolders(files.DataFolder));
    }

    [Fact]
    public void TheJourneyPlayedLastIsFoundAlsoWhileTheClockIsBehind()
    {
        var storage = new FileSystemSaveStorage();
        Play("first", days: 1);
        Play("last", days: 3);
        Play("middle", days: 2);
        Assert.Equal("last", SaveSlotsUtils.GetMostRecentSlot(storage));
        Play("now", days: 0);
        Assert.Equal("now", SaveSlotsUtils.GetMostRecentSlot(storage));

        void Play(string slot, int days)
        {
            storage.CreateSaveSlot(slot);
            storage.WriteFile(slot, "one.data", [1]);
            var time = app.Services.Get<TimeProvider>().GetLocalNow().DateTime.AddDays(days);
            foreach (var path in new[] { slot, $"{slot}/one.data" }) app.Services.Get<IFiles>().SetLastWriteTime($"{storage.SaveSlotsRoot}/{path}", time);
        }
    }

    static IEnumerable<string> Describe(ISaveStorage storage, string slot)
    {
        var content = storage.ReadSaveSlotContent(slot)!;
        return content.Files.Select(x => $"{x.Path} {Convert.ToHexString(x.Bytes)} {x.LastWriteTime:s}").Concat(content.EmptyFolders)
            .Order(StringComparer.Ordinal);
    }

    [Fact]
    public void TheSlotChangedLastIsTheOneToPlay()
    {
        var clock = (TestClock)app.Services.Get<TimeProvider>();
        var storage = SaveStorage.Current;
        foreach (var slot in (string[])["b", "a", "c"]) storage.CreateSaveSlot(slot);
        Assert.Equal(storage.GetSaveSlots()[0], SaveSlotsUtils.GetMostRecentSlot(storage));
        clock.Now = clock.Now.AddMinutes(1);
        storage.WriteFile("b", "D/deep/one.data", []);
        Assert.Equal("b", SaveSlotsUtils.GetMostRecentSlot(storage));
    }

    [Theory]
    [InlineData("..")]
    [InlineData(".")]
    [InlineData("... ")]
    [InlineData("")]
    [InlineData("a/../../b")]
    [InlineData("a//b")]
    [InlineData("/etc")]
    [InlineData(@"..\b")]
    public void NothingOutsideTheSlotsCanBeNamed(string name)
    {
        var storage = SaveStorage.Current;
        storage.CreateSaveSlot("a");
        storage.WriteFile("a", "one.data", [1]);
        Assert.False(storage.SaveSlotExists(name));
        Assert.False(storage.CreateSaveSlot(name));
        Assert.False(storage.DeleteSaveSlot(name));
        Assert.Throws<ArgumentException>(() => storage.WriteFile(name, "one.data", []));
        Assert.Throws<ArgumentException>(() => storage.ReadFile("a", name));
        Assert.Throws<ArgumentException>(() => storage.WriteGlobalFile(name, []));
        Assert.Throws<ArgumentException>(() => storage.ReplaceSaveSlotContent("a", new SaveSlotContent("a", [new SaveSlotFile(name, [], default)], [])));
        Assert.Equal([1], storage.ReadFile("a", "one.data")!);
    }

    [Fact]
    public void AReplacementThatFailsLeavesTheSlotAsItWas()
    {
        var storage = SaveStorage.Current;
        var files = (MemoryFiles)app.Services.Get<IFiles>();
        storage.CreateSaveSlot("a");
        storage.WriteFile("a", "one.data", [1]);
        files.WriteError = new IOException("full", 28);
        Assert.Throws<IOException>(() => storage.ReplaceSaveSlotContent("a", new SaveSlotContent("a", [new SaveSlotFile("one.data", [2], default)], [])));
        Assert.Equal([1], storage.ReadFile("a", "one.data")!);
        Assert.Equal(["a"], storage.GetSaveSlots());
    }

    [Fact]
    public void WithoutAUserThereIsNothingToReadAndOpeningFails()
    {
        var seen = new List<bool>();
        SaveStorage.OnChanged.Subscribe(x => seen.Add(x.IsReady));
        SaveStorage.SetCurrent(new NoUserSaveStorage());
        SaveStorage.Current.WriteGlobalFile("x", [1]);
        Assert.Null(SaveStorage.Current.ReadGlobalFile("x"));
        Exception? error = null;
        SaveStorage.Current.OpenSaveSlot("a").Subscribe(static _ => { }, x => error = x.Exception);
        Assert.Equal("Cannot open the slot a: no user save storage yet.", error?.Message);
        SaveStorage.SetCurrent(null);
        Assert.Same(SaveStorage.DefaultStorage, SaveStorage.Current);
        Assert.Equal([false, true], seen);
    }
}
