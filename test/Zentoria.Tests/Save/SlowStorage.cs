using R3;
using Zentoria.Save.Storage;

namespace Zentoria.Tests.Save;

/// <summary>Opens a slot when the test says so.</summary>
sealed class SlowStorage(ISaveStorage inner) : ISaveStorage
{
    public Dictionary<string, Subject<Unit>> Openings { get; } = [];

    public Observable<Unit> OpenSaveSlot(string saveSlot) => Openings[saveSlot] = new Subject<Unit>();

    public bool IsReady => inner.IsReady;
    public IReadOnlyList<string> GetSaveSlots() => inner.GetSaveSlots();
    public bool SaveSlotExists(string saveSlot) => inner.SaveSlotExists(saveSlot);
    public bool CreateSaveSlot(string saveSlot) => inner.CreateSaveSlot(saveSlot);
    public bool DeleteSaveSlot(string saveSlot) => inner.DeleteSaveSlot(saveSlot);
    public DateTime GetSaveSlotLastModified(string saveSlot) => inner.GetSaveSlotLastModified(saveSlot);
    public byte[]? ReadFile(string saveSlot, string file) => inner.ReadFile(saveSlot, file);
    public void WriteFile(string saveSlot, string file, byte[] bytes) => inner.WriteFile(saveSlot, file, bytes);
    public bool FileExists(string saveSlot, string file) => inner.FileExists(saveSlot, file);
    public IReadOnlyList<string> ListFiles(string saveSlot, string folder = "") => inner.ListFiles(saveSlot, folder);
    public bool BackupFile(string saveSlot, string file) => inner.BackupFile(saveSlot, file);
    public SaveSlotContent? ReadSaveSlotContent(string saveSlot) => inner.ReadSaveSlotContent(saveSlot);
    public void ReplaceSaveSlotContent(string saveSlot, SaveSlotContent content) => inner.ReplaceSaveSlotContent(saveSlot, content);
    public byte[]? ReadGlobalFile(string file) => inner.ReadGlobalFile(file);
    public void WriteGlobalFile(string file, byte[] bytes) => inner.WriteGlobalFile(file, bytes);
}
