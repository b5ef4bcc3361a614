namespace Zentoria.Save.Storage;

/// <summary>
/// Where save slots live. Files of a slot are named by their path inside it, with "/" between folders. What is missing reads
/// as nothing; errors of writing reach the caller.
/// </summary>
public interface ISaveStorage
{
    bool IsReady { get; }

    IReadOnlyList<string> GetSaveSlots();
    bool SaveSlotExists(string saveSlot);
    /// <summary>False when it exists already or cannot be made.</summary>
    bool CreateSaveSlot(string saveSlot);
    bool DeleteSaveSlot(string saveSlot);
    /// <summary>Local time of the latest change to anything in the slot.</summary>
    DateTime GetSaveSlotLastModified(string saveSlot);
    /// <summary>One value when the slot can be read and written, else a failure.</summary>
    Observable<Unit> OpenSaveSlot(string saveSlot);

    byte[]? ReadFile(string saveSlot, string file);
    void WriteFile(string saveSlot, string file, byte[] bytes);
    /// <summary>All of them or none, where the storage can.</summary>
    void WriteFiles(string saveSlot, IReadOnlyCollection<(string Path, byte[] Bytes)> changes)
    {
        foreach (var (path, bytes) in changes) WriteFile(saveSlot, path, bytes);
    }
    bool FileExists(string saveSlot, string file);
    /// <summary>The files directly in the slot, or in a folder of it and named with that folder.</summary>
    IReadOnlyList<string> ListFiles(string saveSlot, string folder = "");
    /// <summary>Keeps a copy with the present time beside the file.</summary>
    bool BackupFile(string saveSlot, string file);

    SaveSlotContent? ReadSaveSlotContent(string saveSlot);
    void ReplaceSaveSlotContent(string saveSlot, SaveSlotContent content);

    /// <summary>Global files belong to no slot.</summary>
    byte[]? ReadGlobalFile(string file);
    void WriteGlobalFile(string file, byte[] bytes);
}
