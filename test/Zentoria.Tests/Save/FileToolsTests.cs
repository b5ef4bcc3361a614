using System.Security.Cryptography;
using System.Text;
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Storage;
using Zentoria.Online.Accounts;
using Zentoria.Toolkit.Files;

namespace Zentoria.Tests.Save;

public sealed class FileToolsTests : IDisposable
{
    const string key = "AAECAwQFBgcICQoLDA0ODw==", vector = "Dw4NDAsKCQgHBgUEAwIBAA==";

    readonly App app = new();
    readonly MemoryFiles files;

    public FileToolsTests()
    {
        app.PrepareForTest();
        files = (MemoryFiles)app.Services.Get<IFiles>();
    }

    public void Dispose() => app.Dispose();

    [Fact]
    public void ABackupCarriesTheTimeAndTheLaterOfOneSecondStays()
    {
        Faults.Expect("the disk is full");
        Assert.False(FileUtils.BackupFileWithTimestamp("/data/options.data", ".bak"));
        files.Write("/data/options.data", [1]);
        Assert.True(FileUtils.BackupFileWithTimestamp("/data/options.data", ".bak"));
        files.Write("/data/options.data", [2]);
        Assert.True(FileUtils.BackupFileWithTimestamp("/data/options.data", ".bak"));
        Assert.Equal([2], files.Read("/data/options.data.bak.2024-05-05_10-20-30")!);
        files.WriteError = new IOException("full", 28);
        Assert.False(FileUtils.BackupFileWithTimestamp("/data/options.data", ".bak"));
    }

    [Fact]
    public void AnExportLandsAmongTheDocumentsOrSaysNo()
    {
        Faults.Expect("the place is read-only");
        Assert.True(FileUtils.TrySaveFileInDocumentsOfSystem("stats.csv", "Zentoria", "猫", out var path));
        Assert.Equal([0xEF, 0xBB, 0xBF, .. Encoding.UTF8.GetBytes("猫")], files.Read(path)!);
        files.WriteError = new UnauthorizedAccessException();
        Assert.False(FileUtils.TrySaveFileInDocumentsOfSystem("stats.csv", "Zentoria", "犬", out path));
        Assert.Equal("", path);
        files.DocumentsFolder = null;
        Assert.False(FileUtils.TrySaveFileInDocumentsOfSystem("stats.csv", "Zentoria", "犬", out _));
    }

    [Theory]
    [InlineData("a/b.c/file", "a/b.c/file")]
    [InlineData("a/file.tar.gz", "a/file.tar")]
    public void OnlyTheLastEndingIsRemoved(string path, string expected) => Assert.Equal(expected, FileUtils.RemoveFileExtension(path));

    [Theory]
    [InlineData(null, "Player")]
    [InlineData("", "Player")]
    [InlineData("ゆき/はな", "ゆき_はな")]
    public void NamesBecomeFileNames(string? name, string expected) => Assert.Equal(expected, FileUtils.SanitizeFileName(name));

    [Theory]
    [InlineData("", "793EJab6DF8l5EQJLrD1Aw==")]
    [InlineData("ゆき@example.jp", "XIu3nFzQeVn0yXXRosWgDTQ5oGaKB12Q5Ii38lCZkm0=")]
    public void TextsAreEncipheredWithAKeyFromOutside(string text, string expected)
    {
        Assert.Equal(expected, EncryptionUtility.Encrypt(text, key, vector));
        Assert.Equal(text, EncryptionUtility.Decrypt(expected, key, vector));
        Assert.Throws<CryptographicException>(() => EncryptionUtility.Encrypt(text, "AAEC", vector));
    }
}
