namespace Zentoria.Engine.Storage;

/// <summary>Files that end with the test. <see cref="WriteError"/> plays a full or protected disk.</summary>
public sealed class MemoryFiles(TimeProvider? clock = null) : IFiles
{
    readonly record struct Entry(byte[] Content, DateTime Time);

    readonly SortedDictionary<string, Entry> files = new(StringComparer.Ordinal);
    readonly SortedDictionary<string, DateTime> folders = new(StringComparer.Ordinal);
    readonly TimeProvider clock = clock ?? TimeProvider.System;

    DateTime Now => clock.GetLocalNow().DateTime;

    public string DataFolder => "/data";
    public string? DocumentsFolder { get; set; } = "/documents";
    public Exception? WriteError { get; set; }

    static string Clean(string path) => path.Replace('\\', '/').TrimEnd('/');
    static string Parent(string path) => path[..Math.Max(0, path.LastIndexOf('/'))];
    static bool IsIn(string path, string folder, bool withSubfolders) =>
        path.StartsWith(folder + "/", StringComparison.Ordinal) && (withSubfolders || Parent(path) == folder);

    public bool FileExists(string path) => files.ContainsKey(Clean(path));
    public bool FolderExists(string path) => folders.ContainsKey(Clean(path));
    public byte[]? Read(string path) => files.TryGetValue(Clean(path), out var file) ? [.. file.Content] : null;

    public void Write(string path, ReadOnlySpan<byte> content, bool toDisk = true)
    {
        if (WriteError != null) throw FileErrors.Explain(path, WriteError);
        path = Clean(path);
        CreateFolder(Parent(path));
        if (!files.ContainsKey(path)) folders[Parent(path)] = Now;
        files[path] = new Entry(content.ToArray(), Now);
    }

    public void Copy(string path, string target) =>
        Write(target, Read(path) ?? throw new FileNotFoundException($"There is no file {path} to copy.", path));

    public void Delete(string path) => files.Remove(Clean(path));

    public void CreateFolder(string path)
    {
        for (path = Clean(path); path != "" && !folders.ContainsKey(path); path = Parent(path)) folders[path] = Now;
    }

    public void MoveFolder(string path, string target)
    {
        (path, target) = (Clean(path), Clean(target));
        if (!folders.ContainsKey(path)) throw new DirectoryNotFoundException($"There is no folder {path} to move.");
        if (folders.ContainsKey(target) || files.ContainsKey(target)) throw new IOException($"{path} cannot be moved: {target} exists already.");
        CreateFolder(Parent(target));
        Move(files);
        Move(folders);

        void Move<T>(SortedDictionary<string, T> entries)
        {
            foreach (var old in entries.Keys.Where(key => key == path || IsIn(key, path, true)).ToList())
            {
                entries[target + old[path.Length..]] = entries[old];
                entries.Remove(old);
            }
        }
    }

    public void DeleteFolder(string path)
    {
        path = Clean(path);
        if (!folders.Remove(path)) throw new DirectoryNotFoundException($"There is no folder {path} to delete.");
        foreach (var file in ListFiles(path, true)) files.Remove(file);
        foreach (var folder in ListFolders(path, true)) folders.Remove(folder);
    }

    public IReadOnlyList<string> ListFiles(string folder, bool withSubfolders = false) =>
        [.. files.Keys.Where(path => IsIn(path, Clean(folder), withSubfolders))];

    public IReadOnlyList<string> ListFolders(string folder, bool withSubfolders = false) =>
        [.. folders.Keys.Where(path => IsIn(path, Clean(folder), withSubfolders))];

    public DateTime GetLastWriteTime(string path) =>
        files.TryGetValue(Clean(path), out var file) ? file.Time : folders.GetValueOrDefault(Clean(path));

    public void SetLastWriteTime(string path, DateTime time)
    {
        path = Clean(path);
        if (files.TryGetValue(path, out var file)) files[path] = file with { Time = time };
        else if (folders.ContainsKey(path)) folders[path] = time;
        else throw new FileNotFoundException($"There is no {path} whose time could be set.", path);
    }
}
