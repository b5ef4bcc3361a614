namespace Zentoria.Engine.Storage;

/// <summary>The real file system.</summary>
public sealed class DeviceFiles(string dataFolder) : IFiles
{
    // A write that was cut off leaves such a file; nobody ever sees it, and the next write of that file replaces it.
    const string unfinished = ".unfinished";

    public string DataFolder { get; } = dataFolder;

    public string? DocumentsFolder =>
        new[] { Environment.SpecialFolder.MyDocuments, Environment.SpecialFolder.DesktopDirectory, Environment.SpecialFolder.UserProfile }
            .Select(Environment.GetFolderPath).FirstOrDefault(folder => folder != "");

    /// <summary>Uses the folder that the system reserves for the data of this user's applications.</summary>
    public static DeviceFiles ForApplication(string name) =>
        new(Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), name));

    public bool FileExists(string path) => File.Exists(path);
    public bool FolderExists(string path) => Directory.Exists(path);
    public byte[]? Read(string path) => File.Exists(path) ? File.ReadAllBytes(path) : null;

    public void Write(string path, ReadOnlySpan<byte> content, bool toDisk = true)
    {
        var unfinished = path + DeviceFiles.unfinished;
        try
        {
            if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
            using (var file = new FileStream(unfinished, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
            {
                file.Write(content);
                file.Flush(toDisk);
            }
            File.Move(unfinished, path, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            RemoveQuietly(unfinished);
            throw FileErrors.Explain(path, error);
        }
    }

    static void RemoveQuietly(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The error that led here is the one to report.
        }
    }

    public void Copy(string path, string target) => Write(target, File.ReadAllBytes(path));
    public void Delete(string path) => File.Delete(path);
    public void CreateFolder(string path) => Directory.CreateDirectory(path);
    public void MoveFolder(string path, string target) => Directory.Move(path, target);
    public void DeleteFolder(string path) => Directory.Delete(path, recursive: true);

    public IReadOnlyList<string> ListFiles(string folder, bool withSubfolders = false) =>
        !Directory.Exists(folder)
            ? []
            : [.. Directory.EnumerateFiles(folder, "*", Depth(withSubfolders)).Where(path => !path.EndsWith(unfinished, StringComparison.Ordinal))];

    public IReadOnlyList<string> ListFolders(string folder, bool withSubfolders = false) =>
        !Directory.Exists(folder) ? [] : Directory.GetDirectories(folder, "*", Depth(withSubfolders));

    static SearchOption Depth(bool withSubfolders) => withSubfolders ? SearchOption.AllDirectories : SearchOption.TopDirectoryOnly;

    public DateTime GetLastWriteTime(string path) => File.GetLastWriteTime(path);
    public void SetLastWriteTime(string path, DateTime time)
    {
        if (Directory.Exists(path)) Directory.SetLastWriteTime(path, time);
        else File.SetLastWriteTime(path, time);
    }
}
