using System.Text;
using R3;
using Xunit;
using Zentoria.Engine.Storage;

namespace Zentoria.Tests.Save;

public sealed class HolderTests : IDisposable
{
    const string holders = """
        <Diary name="diary" saveFileName="d"><defaultValue p="1" l="first" /></Diary>
        <Diary name="plain" saveFileName="p" isCrypted="false" />
        """;

    readonly SaveGame game = new(holders: holders);
    readonly MemoryFiles files;
    readonly Diary diary;

    public HolderTests()
    {
        files = (MemoryFiles)game.Files;
        diary = game.Get<Diary>("saves/diary");
    }

    public void Dispose() => game.Dispose();

    byte[]? Read(string file) => files.Read($"{SaveGame.Root}/a/{file}");

    void Put(string file, byte[] content) => files.Write($"{SaveGame.Root}/a/{file}", content);

    IEnumerable<string> Names() => files.ListFiles(SaveGame.Root + "/a").Select(static x => Path.GetFileName(x));

    static byte[] WithMark(string text) => [0xEF, 0xBB, 0xBF, .. Encoding.UTF8.GetBytes(text)];

    [Theory]
    [InlineData("diary", "d.data", "eyJQIjozLCJMIjpbIueMqyJdfQ==")]
    [InlineData("plain", "p.data", """{"P":3,"L":["猫"]}""")]
    public void AFileIsAMarkThenTheRecordInBase64OrBare(string name, string file, string text)
    {
        var holder = game.Get<Diary>("saves/" + name);
        Put(file, WithMark(text));
        Assert.True(holder.Load("a"));
        Assert.Equal((3, "猫"), (holder.Page, holder.Lines.Single()));
        Assert.True(holder.Save());
        Assert.Equal(WithMark(text), Read(file));

        Put(file, [.. Encoding.Unicode.Preamble, .. Encoding.Unicode.GetBytes(text)]);
        Assert.Equal(3, holder.ReadData("a")!.P);
    }

    [Fact]
    public void WithoutAFileTheDefaultRecordStandsInAndNeverChanges()
    {
        Assert.False(diary.Save());
        for (var i = 0; i < 2; i++)
        {
            Assert.True(diary.Load("a"));
            Assert.Equal(["first"], diary.Lines);
            diary.Lines.Add("second");
        }
        Assert.Empty(Names());
    }

    /// <summary>What each of these held may be the player's progress.</summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("eyJQIjozL", false)]
    [InlineData("no Base64 at all!", false)]
    [InlineData("bnVsbA==", false)]
    [InlineData("eyJQIjoz", true)]
    [InlineData("eyJQIjoidGhyZWUifQ==", true)]
    [InlineData("eyJMIjpudWxsLCJQIjozfQ==", true)]
    public void WhatCannotBeReadIsKeptBeforeItIsWrittenOver(string text, bool isError)
    {
        if (isError) Faults.Expect("diary was not loaded");
        var content = Encoding.UTF8.GetBytes(text);
        Put("d.data", content);
        for (var start = 0; start < 3; start++)
        {
            Assert.Equal(!isError, diary.Load("a"));
            Assert.Equal((1, "first", false), (diary.Page, diary.Lines.Single(), diary.IsLoading.Value));
        }
        Assert.Equal(content, Read("d.data"));
        Assert.Equal(isError ? 3 : 0, game.LoadErrors.Count);
        Assert.All(game.LoadErrors, static x => Assert.StartsWith("diary: ", x));

        Assert.True(diary.Save());
        Assert.True(diary.Save());
        Assert.Equal(["d.data", "d.data.bak.2024-05-05_10-20-30"], Names());
        Assert.Equal(content, Read("d.data.bak.2024-05-05_10-20-30"));
        Assert.True(diary.Load("a"));
    }

    [Fact]
    public void NothingUnreadableIsWrittenOverWhileNoCopyCanBeKept()
    {
        Faults.Expect("no copy of it could be kept");
        Faults.Expect("the disk is full");
        Put("d.data", [1, 2, 3]);
        diary.Load("a");
        files.WriteError = new IOException("full", 28);
        Assert.False(diary.Save());
        Assert.Equal([1, 2, 3], Read("d.data"));
        files.WriteError = null;
        Assert.True(diary.Save());
        Assert.Equal([1, 2, 3], Read("d.data.bak.2024-05-05_10-20-30"));
    }

    [Theory]
    [InlineData(28, "disk is full")]
    [InlineData(30, "read-only")]
    public void ARefusedSaveIsToldOnceAndDoneAsSoonAsTheDiskAllows(int code, string reason)
    {
        Faults.Expect("diary was not saved");
        diary.Load("a");
        diary.Save();
        var old = Read("d.data");
        files.WriteError = new IOException("", code);
        diary.Page = 7;
        Assert.False(diary.Save());
        game.Seconds(30);
        Assert.Contains(reason, Assert.Single(game.SaveErrors));
        Assert.Equal(old, Read("d.data"));
        Assert.False(diary.IsSaving.Value);

        files.WriteError = null;
        game.Seconds(11);
        Assert.Equal(7, diary.ReadData("a")!.P);
    }

    [Fact]
    public void WhoeverHearsThatASlotIsLeftCanStillWriteIntoIt()
    {
        diary.Load("a");
        using var _ = diary.OnDataUnload.Subscribe(_ =>
        {
            diary.Page++;
            diary.Save();
        });
        diary.Unload();
        Assert.Equal(2, diary.ReadData("a")!.P);
        Assert.False(diary.IsInitialized());
        Assert.Empty(diary.Lines);
        Assert.False(diary.Save());
    }
}
