namespace Zentoria.Engine.Storage;

/// <summary>
/// The file system as the game sees it. Paths are whole paths, "/" is understood everywhere. A file is written whole or not
/// at all; errors of writing are of type <see cref="IOException"/> and say what the player can do, see <see cref="FileErrors"/>.
/// </summary>
public interface IFiles
{
    /// <summary>Where the application keeps what must last.</summary>
    string DataFolder { get; }
    /// <summary>The player's documents, else the desktop, else nothing.</summary>
    string? DocumentsFolder { get; }

    bool FileExists(string path);
    bool FolderExists(string path);

    /// <summary>The whole file, or nothing when there is none.</summary>
    byte[]? Read(string path);
    /// <summary>Creates or replaces the file, and its folder when missing.</summary>
    /// <param name="toDisk">Waits until the disk has it, so that it survives a power cut too.</param>
    void Write(string path, ReadOnlySpan<byte> content, bool toDisk = true);
    /// <summary>Replaces what stands at the target.</summary>
    void Copy(string path, string target);
    void Delete(string path);

    void CreateFolder(string path);
    /// <summary>Moves a folder with all it holds to a place where nothing stands.</summary>
    void MoveFolder(string path, string target);
    /// <summary>Deletes a folder with all it holds.</summary>
    void DeleteFolder(string path);

    /// <summary>Whole paths, in no particular order; nothing for a missing folder.</summary>
    IReadOnlyList<string> ListFiles(string folder, bool withSubfolders = false);
    IReadOnlyList<string> ListFolders(string folder, bool withSubfolders = false);

    /// <summary>Local time of a file's or folder's last change.</summary>
    DateTime GetLastWriteTime(string path);
    void SetLastWriteTime(string path, DateTime time);
}
