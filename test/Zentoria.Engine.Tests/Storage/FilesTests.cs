/*
 * Checks that file storage on disk and in memory behaves alike, and that a failed write explains
 * itself and does no damage. xUnit makes a new instance for each test case, so each has its own
 * temporary folder, which Dispose deletes with its contents. The shared test reaches both kinds
 * through IFiles and builds its paths below DataFolder, while the failure tests create the
 * concrete class they need.
 */
using Xunit;
using Zentoria.Engine.Storage;

namespace Zentoria.Engine.Tests.Storage;

public sealed class FilesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zentoria-files-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    IFiles Create(string kind) => kind == "device" ? new DeviceFiles(folder) : new MemoryFiles();

    [Theory]
    [InlineData("device")]
    [InlineData("memory")]
    public void BothKindsKeepTheSamePromises(string kind)
    {
        var files = Create(kind);
        string At(string path) => files.DataFolder + "/" + path;

        Assert.Null(files.Read(At("Save/a/one.data")));
        Assert.Empty(files.ListFiles(At("Save")));
        files.Write(At("Save/a/one.data"), [1, 2]);
        files.Write(At("Save/a/one.data"), [3]);
        // An empty file must come back as an empty array, not as null, which Read gives for a
        // missing file.
        files.Write(At("Save/a/D/two.data"), []);
        files.CreateFolder(At("Save/b/empty"));
        Assert.Equal([3], files.Read(At("Save/a/one.data"))!);
        Assert.Equal([], files.Read(At("Save/a/D/two.data"))!);

        Assert.Equal(["a", "b"], Names(files.ListFolders(At("Save"))));
        Assert.Equal(["one.data"], Names(files.ListFiles(At("Save/a"))));
        Assert.Equal(["one.data", "two.data"], Names(files.ListFiles(At("Save"), true)));
        Assert.Equal(["D", "a", "b", "empty"], Names(files.ListFolders(At("Save"), true)));

        var time = new DateTime(2024, 5, 5, 10, 20, 30, DateTimeKind.Local);
        files.SetLastWriteTime(At("Save/a/one.data"), time);
        Assert.Equal(time, files.GetLastWriteTime(At("Save/a/one.data")));

        files.Copy(At("Save/a/one.data"), At("Save/a/one.data.bak"));
        files.Delete(At("Save/a/one.data"));
        files.MoveFolder(At("Save/a"), At("Save/c"));
        Assert.False(files.FolderExists(At("Save/a")));
        Assert.Equal([3], files.Read(At("Save/c/one.data.bak"))!);
        files.DeleteFolder(At("Save"));
        Assert.False(files.FolderExists(At("Save/c/D")));
        Assert.False(files.FileExists(At("Save/c/one.data.bak")));
    }

    /// <summary>
    /// Sorting takes the order of listing out of the comparison. Ordinal order puts capitals first,
    /// hence D before a.
    /// </summary>
    static IEnumerable<string> Names(IEnumerable<string> paths) => paths.Select(path => Path.GetFileName(path)).Order(StringComparer.Ordinal);

    [Theory]
    [InlineData(112, true, false, "disk is full")]
    [InlineData(28, true, false, "disk is full")]
    [InlineData(unchecked((int)0x80070070), true, false, "disk is full")]
    [InlineData(30, false, true, "read-only")]
    [InlineData(5, false, false, "broken")]
    public void ARefusedWriteSaysWhyAndKeepsTheOldFile(int code, bool isFull, bool isReadOnly, string reason)
    {
        var files = new MemoryFiles();
        files.Write("/data/a", [1]);
        // The code becomes the exception's HResult. 0x80070070 holds 112 in its low 16 bits, so it
        // must be classed like the plain 112. Code 5 belongs to neither class, and the new message
        // must then still carry the text "broken" given here.
        files.WriteError = new IOException("broken", code);
        var error = Assert.Throws<IOException>(() => files.Write("/data/a", [2]));
        Assert.Equal((isFull, isReadOnly), (FileErrors.IsDiskFull(error), FileErrors.IsReadOnly(error)));
        Assert.Contains(reason, error.Message);
        Assert.Contains("/data/a", error.Message);
        Assert.Equal([1], files.Read("/data/a")!);
    }

    [Fact]
    public void AFileThatCannotBeReplacedLeavesNothingBehind()
    {
        var files = new DeviceFiles(folder);
        var taken = Path.Combine(folder, "taken");
        files.CreateFolder(taken);
        // A folder already has this name, so the write must fail. GetFiles leaves out folders, so
        // only a file left beside it would break the next assertion.
        Assert.Throws<IOException>(() => files.Write(taken, [1]));
        Assert.Empty(Directory.GetFiles(folder));
    }
}
