using Zentoria.Engine.Storage;

namespace Zentoria.Tests.Save;

/// <summary>Files whose machine dies after so many changes: nothing later reaches them.</summary>
sealed class DyingFiles(IFiles inner) : IFiles
{
    public const string Error = "The machine is dead.";

    public IFiles Inner => inner;
    public int ChangesLeft { get; set; } = int.MaxValue;
    public bool IsDead { get; private set; }

    public string DataFolder => inner.DataFolder;
    public string? DocumentsFolder => inner.DocumentsFolder;

    public bool FileExists(string path) => inner.FileExists(path);
    public bool FolderExists(string path) => inner.FolderExists(path);
    public byte[]? Read(string path) => inner.Read(path);
    public IReadOnlyList<string> ListFiles(string folder, bool withSubfolders = false) => inner.ListFiles(folder, withSubfolders);
    public IReadOnlyList<string> ListFolders(string folder, bool withSubfolders = false) => inner.ListFolders(folder, withSubfolders);
    public DateTime GetLastWriteTime(string path) => inner.GetLastWriteTime(path);

    public void Write(string path, ReadOnlySpan<byte> content, bool toDisk = true)
    {
        Change();
        inner.Write(path, content, toDisk);
    }

    public void Copy(string path, string target) => Write(target, inner.Read(path));

    public void Delete(string path)
    {
        Change();
        inner.Delete(path);
    }

    public void CreateFolder(string path)
    {
        Change();
        inner.CreateFolder(path);
    }

    public void MoveFolder(string path, string target)
    {
        Change();
        inner.MoveFolder(path, target);
    }

    /// <summary>One file after the other, as systems do.</summary>
    public void DeleteFolder(string path)
    {
        foreach (var file in inner.ListFiles(path, withSubfolders: true)) Delete(file);
        Change();
        inner.DeleteFolder(path);
    }

    public void SetLastWriteTime(string path, DateTime time)
    {
        Change();
        inner.SetLastWriteTime(path, time);
    }

    void Change()
    {
        IsDead |= ChangesLeft-- <= 0;
        if (IsDead) throw new IOException(Error);
    }
}
