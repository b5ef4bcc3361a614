namespace Zentoria.Save.Storage;

/// <summary>Stands by while nobody is signed in: nothing to read, nowhere to write.</summary>
public sealed class NoUserSaveStorage : ISaveStorage
{
    public bool IsReady => false;

    public IReadOnlyList<string> GetSaveSlots() => [];
    public bool SaveSlotExists(string saveSlot) => false;
    public bool CreateSaveSlot(string saveSlot) => false;
    public bool DeleteSaveSlot(string saveSlot) => false;
    public DateTime GetSaveSlotLastModified(string saveSlot) => DateTime.MinValue;

    public Observable<Unit> OpenSaveSlot(string saveSlot) =>
        Observable.Throw<Unit>(new InvalidOperationException($"Cannot open the slot {saveSlot}: no user save storage yet."));

    public byte[]? ReadFile(string saveSlot, string file) => null;
    public void WriteFile(string saveSlot, string file, byte[] bytes) { }
    public bool FileExists(string saveSlot, string file) => false;
    public IReadOnlyList<string> ListFiles(string saveSlot, string folder = "") => [];
    public bool BackupFile(string saveSlot, string file) => false;

    public SaveSlotContent? ReadSaveSlotContent(string saveSlot) => null;
    public void ReplaceSaveSlotContent(string saveSlot, SaveSlotContent content) { }

    public byte[]? ReadGlobalFile(string file) => null;
    public void WriteGlobalFile(string file, byte[] bytes) { }
}
