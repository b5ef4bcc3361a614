/*
 * Checks slot names and relative paths before turning them into paths on disk, then passes the
 * work on: reads and listings go to IFiles, writes into a slot to SlotJournal, and removing or
 * replacing a whole slot to SlotFolders. The constructor lets both helpers finish interrupted
 * work, so this has run before any method can be called. Creating and deleting a slot report a bad
 * name or an I/O error as false, whereas reading and writing files throw on a bad name. Global
 * files have their own root and bypass the journal.
 */
using Zentoria.Engine.Storage;
using Zentoria.Toolkit.Files;

namespace Zentoria.Save.Storage;

/// <summary>Slots as folders on this device. Nothing is kept in memory: each call goes to the disk.</summary>
public sealed class FileSystemSaveStorage : ISaveStorage
{
    const string backupExtension = ".bak";

    readonly IFiles files = App.Current.Services.Get<IFiles>();
    readonly SlotFolders folders;
    readonly SlotJournal journal;
    readonly string globalRoot;

    public FileSystemSaveStorage(string? slotsRoot = null, string? globalRoot = null)
    {
        SaveSlotsRoot = slotsRoot ?? DefaultSaveSlotsRoot;
        this.globalRoot = globalRoot ?? ApplicationPaths.GetLocalRootDataPath();
        folders = new SlotFolders(files, SaveSlotsRoot);
        folders.FinishInterrupted();
        journal = new SlotJournal(files, SaveSlotsRoot);
        journal.FinishAll();
    }

    public static string DefaultSaveSlotsRoot => ApplicationPaths.GetLocalRootDataPath() + "/Save";

    public string SaveSlotsRoot { get; }

    public bool IsReady => true;

    public IReadOnlyList<string> GetSaveSlots() => [.. files.ListFolders(SaveSlotsRoot).Select(static x => Path.GetFileName(x))];

    /// <summary>
    /// The name is tested first because SlotPath throws on a bad one; here it just means that there
    /// is no such slot.
    /// </summary>
    public bool SaveSlotExists(string saveSlot) => IsSlotName(saveSlot) && files.FolderExists(SlotPath(saveSlot));

    public bool CreateSaveSlot(string saveSlot) =>
        IsSlotName(saveSlot) && !SaveSlotExists(saveSlot) && Try(() => files.CreateFolder(SlotPath(saveSlot)));

    public bool DeleteSaveSlot(string saveSlot) => SaveSlotExists(saveSlot) && Try(() => folders.Remove(saveSlot));

    public DateTime GetSaveSlotLastModified(string saveSlot) => FileUtils.GetMostRecentFileTime(SlotPath(saveSlot));

    /// <summary>
    /// Folders need no opening, so the one value comes as soon as someone subscribes.
    /// </summary>
    public Observable<Unit> OpenSaveSlot(string saveSlot) => Observable.Return(Unit.Default);

    public byte[]? ReadFile(string saveSlot, string file) => files.Read(FilePath(saveSlot, file));

    public void WriteFile(string saveSlot, string file, byte[] bytes) => WriteFiles(saveSlot, [(file, bytes)]);

    public void WriteFiles(string saveSlot, IReadOnlyCollection<(string Path, byte[] Bytes)> changes)
    {
        if (!IsSlotName(saveSlot)) throw NoSlotName(saveSlot);
        // The list is built in full before the journal is called, so one bad path throws while no
        // file of the batch has been written.
        journal.Write(saveSlot, [.. changes.Select(static x => (PathInside(x.Path), x.Bytes))]);
    }

    public bool FileExists(string saveSlot, string file) => files.FileExists(FilePath(saveSlot, file));

    public IReadOnlyList<string> ListFiles(string saveSlot, string folder = "")
    {
        // The slot itself needs its own case, since PathInside rejects an empty path. For folder
        // "a" the prefix is "a/", so its file "b.data" is listed as "a/b.data", a name that
        // ReadFile accepts.
        var (path, prefix) = folder == "" ? (SlotPath(saveSlot), "") : (FilePath(saveSlot, folder), folder + "/");
        return [.. files.ListFiles(path).Select(x => prefix + Path.GetFileName(x))];
    }

    public bool BackupFile(string saveSlot, string file) => FileUtils.BackupFileWithTimestamp(FilePath(saveSlot, file), backupExtension);

    public SaveSlotContent? ReadSaveSlotContent(string saveSlot)
    {
        if (!SaveSlotExists(saveSlot)) return null;
        journal.FinishInterrupted(saveSlot);
        var root = SlotPath(saveSlot);
        // Empty folders are listed separately because no file path would reveal them. A file that
        // can no longer be read as bytes enters with empty content.
        return new SaveSlotContent(saveSlot,
            [.. files.ListFiles(root, withSubfolders: true).Select(x => new SaveSlotFile(Relative(x), files.Read(x) ?? [], files.GetLastWriteTime(x)))],
            [.. files.ListFolders(root, withSubfolders: true).Where(IsEmpty).Select(Relative)]);

        // With root "/s/A", the path "/s/A/x/y.data" is cut to "/x/y.data" and becomes "x/y.data".
        string Relative(string path) => path[root.Length..].Replace('\\', '/').TrimStart('/');
        bool IsEmpty(string folder) => files.ListFiles(folder).Count == 0 && files.ListFolders(folder).Count == 0;
    }

    public void ReplaceSaveSlotContent(string saveSlot, SaveSlotContent content)
    {
        // The content may come from outside: all its paths are checked before anything is touched.
        var empty = content.EmptyFolders.Select(x => PathInside(x)).ToList();
        // ToList makes the checks run here; left lazy, they would throw only inside the callback,
        // with the replacement under way.
        var filled = content.Files.Select(x => (Path: PathInside(x.Path), File: x)).ToList();
        if (!IsSlotName(saveSlot)) throw NoSlotName(saveSlot);
        folders.Replace(saveSlot, folder =>
        {
            foreach (var path in empty) files.CreateFolder($"{folder}/{path}");
            foreach (var (path, file) in filled)
            {
                files.Write($"{folder}/{path}", file.Bytes);
                // Set after the write, which would otherwise leave the present time on the file.
                files.SetLastWriteTime($"{folder}/{path}", file.LastWriteTime);
            }
        });
    }

    public byte[]? ReadGlobalFile(string file) => files.Read(Path.Combine(globalRoot, PathInside(file)));

    public void WriteGlobalFile(string file, byte[] bytes) => files.Write(Path.Combine(globalRoot, PathInside(file)), bytes);

    string SlotPath(string saveSlot) => IsSlotName(saveSlot) ? $"{SaveSlotsRoot}/{saveSlot}" : throw NoSlotName(saveSlot);

    string FilePath(string saveSlot, string file) => $"{SlotPath(saveSlot)}/{PathInside(file)}";

    /// <summary>
    /// Without separators a name can only mean a folder directly below SaveSlotsRoot.
    /// </summary>
    static bool IsSlotName(string name) => IsInside(name) && name.IndexOfAny(['/', '\\']) < 0;

    /// <summary>
    /// "a/b.data" passes. "a/../b", "a//b", the empty path and rooted paths throw, because no part
    /// may be empty once dots and blanks are trimmed.
    /// </summary>
    static string PathInside(string path) =>
        IsInside(path) ? path : throw new ArgumentException($"'{path}' leads out of its folder. Name a file inside it, with '/' between folders.");

    // Windows drops dots and blanks at the end of a name, so "..." is as bad as "..".
    internal static bool IsInside(string path) => !Path.IsPathRooted(path) && path.Split('/', '\\').All(static x => x.Trim(' ', '.') != "");

    static ArgumentException NoSlotName(string name) => new($"'{name}' cannot name a save slot.");

    /// <summary>
    /// Turns I/O and access errors into false and a log entry; other exceptions still reach the
    /// caller.
    /// </summary>
    static bool Try(Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The save slots could not be changed: {error.Message}");
            return false;
        }
    }
}
