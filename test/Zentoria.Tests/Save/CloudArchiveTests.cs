using System.IO.Compression;
using Xunit;
using Zentoria.Save.Cloud;
using Zentoria.Save.Storage;

namespace Zentoria.Tests.Save;

public sealed class CloudArchiveTests
{
    static readonly DateTime noon = new(2024, 5, 5, 12, 0, 0);

    static byte[] Pack(params (string Name, byte[] Bytes)[] entries)
    {
        var zipped = new MemoryStream();
        using (var zip = new ZipArchive(zipped, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, bytes) in entries)
            {
                using var entry = zip.CreateEntry(name).Open();
                entry.Write(bytes);
            }
        var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest)) gzip.Write(zipped.ToArray());
        return packed.ToArray();
    }

    static string Describe(SaveSlotContent content) =>
        $"{content.SlotName}: {string.Join(' ', content.Files.Select(static x => $"{x.Path}={string.Join(',', x.Bytes)}"))} [{string.Join(' ', content.EmptyFolders)}]";

    [Fact]
    public void ASlotComesBackAsItWas()
    {
        var slot = new SaveSlotContent("ABC", [new("version.data", [1, 2], noon), new("D/d_0.data", [], new DateTime(1975, 1, 1))], ["empty", "D/inner"]);
        var back = CloudArchive.Unpack(CloudArchive.FromSlotContent(slot).Pack()).ToSlotContent();
        Assert.Equal(Describe(slot), Describe(back));
        Assert.Equal([noon, new DateTime(1980, 1, 1)], back.Files.Select(static x => x.LastWriteTime));
        Assert.Equal("none:  []", Describe(CloudArchive.Unpack(new CloudArchive("none").Pack()).ToSlotContent()));
    }

    [Theory]
    [InlineData("loose /rooted a/1 b/2 a/3", "a: 1=7 3=7 []")]
    [InlineData(@"a\D\1 a/1 a/D/1 a/2/", "a: 1=7 D/1=7 [2]")]
    [InlineData("loose", "No folder found inside the archive.")]
    [InlineData("a/../b", "Invalid entry path in the archive: a/../b")]
    [InlineData(@"a\..\..\b", @"Invalid entry path in the archive: a\..\..\b")]
    [InlineData("a//b", "Invalid entry path in the archive: a//b")]
    [InlineData("a/./b", "Invalid entry path in the archive: a/./b")]
    public void OnlyWhatLiesInOneFolderIsTaken(string names, string expected)
    {
        var packed = Pack([.. names.Split(' ').Select(static x => (x, x.EndsWith('/') ? Array.Empty<byte>() : [7]))]);
        if (expected.EndsWith(']')) Assert.Equal(expected, Describe(CloudArchive.Unpack(packed).ToSlotContent()));
        else Assert.Equal(expected, Assert.Throws<InvalidDataException>(() => CloudArchive.Unpack(packed)).Message);
    }

    /// <summary>A few kilobytes can unpack to gigabytes.</summary>
    [Fact]
    public void AnArchiveThatGrowsWithoutEndIsRefused()
    {
        var large = new byte[CloudArchive.MaxBytes / 2 + 1];
        Assert.Throws<InvalidDataException>(() => CloudArchive.Unpack(Pack(("a/1", large), ("a/2", large))));
        Assert.Throws<InvalidDataException>(
            () => CloudArchive.Unpack(Pack([.. Enumerable.Range(0, CloudArchive.MaxEntries + 1).Select(static x => ($"a/{x}", Array.Empty<byte>()))])));
    }
}
