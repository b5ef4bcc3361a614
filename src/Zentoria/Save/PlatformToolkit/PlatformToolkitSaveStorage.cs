using System.Globalization;
using Zentoria.Engine.Platform;
using Zentoria.Save.Storage;
using Zentoria.Toolkit.Platforms;

namespace Zentoria.Save.PlatformToolkit;

/// <summary>
/// Slots in the saving system of a platform. The game reads and writes memory; what changed reaches the platform a moment after
/// the last change, each slot whole or not at all.
/// </summary>
public sealed class PlatformToolkitSaveStorage : ISaveStorage, IDisposable
{
    public static readonly TimeSpan DefaultFlushDelay = TimeSpan.FromSeconds(2);

    const string globalSave = "global";
    const string slotSavePrefix = "slot-";
    const string nameCharacters = "abcdefghijklmnopqrstuvwxyz0123456789";
    const int nameLength = 8;

    readonly TimeSpan autoFlushDelay;
    readonly List<SlotSave> slots = [];
    readonly List<string> savesToDelete = [];
    readonly List<Exception> loadErrors = [];
    readonly SerialDisposable flushTimer = new();
    readonly Subject<Exception> onError = new();
    readonly Subject<Unit> onFlushSucceeded = new();
    IPlatformSavingSystem savingSystem;
    SaveFiles global = new(globalSave, isCommitted: false);
    Task flushTask = Task.CompletedTask;

    PlatformToolkitSaveStorage(IPlatformSavingSystem savingSystem, TimeSpan autoFlushDelay) =>
        (this.savingSystem, this.autoFlushDelay) = (savingSystem, autoFlushDelay);

    public IReadOnlyList<Exception> LoadErrors => loadErrors;
    public Observable<Exception> OnError => onError;
    public Observable<Unit> OnFlushSucceeded => onFlushSucceeded;
    public bool IsReady => true;

    static DateTime Now => App.Current.Services.Get<TimeProvider>().GetUtcNow().LocalDateTime;

    /// <summary>Everything is loaded at once; what cannot be read stays on the platform as it is.</summary>
    public static async Task<PlatformToolkitSaveStorage> CreateAsync(IPlatformSavingSystem savingSystem, TimeSpan autoFlushDelay)
    {
        var storage = new PlatformToolkitSaveStorage(savingSystem, autoFlushDelay);
        foreach (var save in await savingSystem.GetSaveNames())
        {
            if (save != globalSave && !save.StartsWith(slotSavePrefix, StringComparison.Ordinal)) continue;
            if (await storage.TryLoadAsync(save) is { } loaded) storage.Take(save, loaded.Files, loaded.Meta);
        }
        return storage;
    }

    /// <summary>Later work goes to the new system; what is in memory stays.</summary>
    public void SetSavingSystem(IPlatformSavingSystem savingSystem) => this.savingSystem = savingSystem;

    /// <summary>Never fails: see <see cref="OnError"/>. Flushes run one after the other.</summary>
    public Task FlushAsync()
    {
        flushTimer.Disposable = null;
        var (previous, done) = (flushTask, new TaskCompletionSource());
        flushTask = done.Task;
        _ = FlushAfterAsync(previous, done);
        return done.Task;
    }

    /// <summary>From now on only flushes that are asked for run.</summary>
    public void Dispose() => flushTimer.Dispose();

    public IReadOnlyList<string> GetSaveSlots() => [.. slots.Select(static x => x.Slot)];

    public bool SaveSlotExists(string saveSlot) => Find(saveSlot) is not null;

    public bool CreateSaveSlot(string saveSlot)
    {
        if (SaveSlotExists(saveSlot)) return false;
        slots.Add(new SlotSave(NewSlotSaveName(), saveSlot, Now, isCommitted: false));
        ScheduleFlush();
        return true;
    }

    public bool DeleteSaveSlot(string saveSlot)
    {
        if (Find(saveSlot) is not { } slot) return false;
        slots.Remove(slot);
        if (!slot.IsCommitted) return true;
        savesToDelete.Add(slot.Name);
        ScheduleFlush();
        return true;
    }

    public DateTime GetSaveSlotLastModified(string saveSlot) => Find(saveSlot)?.LastModified ?? DateTime.MinValue;

    public Observable<Unit> OpenSaveSlot(string saveSlot) => Observable.Return(Unit.Default);

    public byte[]? ReadFile(string saveSlot, string file) => Find(saveSlot)?.Read(file);

    public void WriteFile(string saveSlot, string file, byte[] bytes)
    {
        var slot = FindOrCreate(saveSlot);
        slot.Write(file, bytes);
        slot.MarkMetaChanged(Now);
        ScheduleFlush();
    }

    public bool FileExists(string saveSlot, string file) => ReadFile(saveSlot, file) is not null;

    public IReadOnlyList<string> ListFiles(string saveSlot, string folder = "")
    {
        var prefix = folder == "" ? "" : folder + "/";
        return [.. (Find(saveSlot)?.Files.Keys ?? Enumerable.Empty<string>())
            .Where(x => x.StartsWith(prefix, StringComparison.Ordinal) && !x.AsSpan(prefix.Length).Contains('/')).Order(StringComparer.Ordinal)];
    }

    /// <summary>Under the name that backups have on a disk.</summary>
    public bool BackupFile(string saveSlot, string file)
    {
        if (ReadFile(saveSlot, file) is not { } bytes) return false;
        WriteFile(saveSlot,
            string.Create(CultureInfo.InvariantCulture, $"{file}.bak.{App.Current.Services.Get<TimeProvider>().GetUtcNow():yyyy-MM-dd_HH-mm-ss}"), bytes);
        return true;
    }

    public SaveSlotContent? ReadSaveSlotContent(string saveSlot) => Find(saveSlot) is { } slot
        ? new SaveSlotContent(saveSlot, [.. slot.Files.Select(x => new SaveSlotFile(x.Key, x.Value, slot.LastModified))], [])
        : null;

    public void ReplaceSaveSlotContent(string saveSlot, SaveSlotContent content)
    {
        var slot = FindOrCreate(saveSlot);
        foreach (var file in slot.Files.Keys.Except(content.Files.Select(static x => x.Path)).ToList()) slot.Delete(file);
        foreach (var file in content.Files) slot.Write(file.Path, file.Bytes);
        slot.MarkMetaChanged(Now);
        FlushAsync();
    }

    public byte[]? ReadGlobalFile(string file) => global.Read(file);

    public void WriteGlobalFile(string file, byte[] bytes)
    {
        global.Write(file, bytes);
        ScheduleFlush();
    }

    SlotSave? Find(string saveSlot) => slots.Find(x => x.Slot == saveSlot);

    SlotSave FindOrCreate(string saveSlot)
    {
        CreateSaveSlot(saveSlot);
        return Find(saveSlot)!;
    }

    async Task<(Dictionary<string, byte[]> Files, SlotMeta? Meta)?> TryLoadAsync(string saveName)
    {
        try
        {
            var files = new Dictionary<string, byte[]>();
            SlotMeta? meta = null;
            await using var save = await savingSystem.OpenForReading(saveName);
            foreach (var file in await save.GetFileNames())
            {
                if (file == SlotMeta.FileName) meta = SlotMeta.FromBytes(await save.Read(file));
                else if (PlatformSaveNameCodec.TryDecode(file, out var name)) files[name!] = await save.Read(file);
            }
            return (files, meta);
        }
        catch (Exception error) when (error is not PlatformToolkitException { Kind: PlatformErrorKind.InvalidAccount or PlatformErrorKind.InvalidSystem })
        {
            loadErrors.Add(error);
            return null;
        }
    }

    void Take(string saveName, Dictionary<string, byte[]> files, SlotMeta? meta)
    {
        if (saveName == globalSave)
        {
            global = new SaveFiles(globalSave, isCommitted: true);
            global.SetLoadedFiles(files);
            return;
        }
        if (string.IsNullOrEmpty(meta?.S) || ReadDate(saveName, meta.T) is not { } lastModified) return;
        if (Find(meta.S) is { } other)
        {
            if (other.LastModified >= lastModified) return;
            slots.Remove(other);
        }
        var slot = new SlotSave(saveName, meta.S, lastModified, isCommitted: true);
        slot.SetLoadedFiles(files);
        slots.Add(slot);
    }

    DateTime? ReadDate(string saveName, long binary)
    {
        try
        {
            return DateTime.FromBinary(binary);
        }
        catch (ArgumentException error)
        {
            loadErrors.Add(new InvalidDataException($"The save {saveName} has no valid date and was left out.", error));
            return null;
        }
    }

    string NewSlotSaveName()
    {
        var chance = App.Current.Services.Get<RandomSources>().NewGenerator();
        string name;
        do name = slotSavePrefix + new string(chance.GetItems<char>(nameCharacters, nameLength));
        while (slots.Exists(x => x.Name == name) || savesToDelete.Contains(name));
        return name;
    }

    void ScheduleFlush() => flushTimer.Disposable = RealTime.Wait(autoFlushDelay.TotalSeconds).Subscribe(_ => FlushAsync());

    async Task FlushAfterAsync(Task previous, TaskCompletionSource done)
    {
        await previous;
        try
        {
            await FlushNowAsync();
            onFlushSucceeded.OnNext(Unit.Default);
        }
        catch (Exception error)
        {
            onError.OnNext(error);
        }
        done.SetResult();
    }

    async Task FlushNowAsync()
    {
        foreach (var save in savesToDelete.ToList())
        {
            await savingSystem.Delete(save);
            savesToDelete.Remove(save);
        }
        foreach (var slot in slots.Where(static x => x.HasChanges).ToList())
        {
            await CommitAsync(slot);
            if (slots.Contains(slot) || savesToDelete.Contains(slot.Name)) continue;
            // It was deleted during its first commit.
            savesToDelete.Add(slot.Name);
            ScheduleFlush();
        }
        if (global.HasChanges) await CommitAsync(global);
    }

    async Task CommitAsync(SaveFiles save)
    {
        var changes = save.TakeChanges();
        try
        {
            await using var target = await savingSystem.OpenForWriting(save.Name);
            foreach (var (file, bytes) in changes.Written) await target.Write(PlatformSaveNameCodec.Encode(file), bytes);
            foreach (var file in changes.Deleted) await target.Delete(PlatformSaveNameCodec.Encode(file));
            if (save is SlotSave slot) await target.Write(SlotMeta.FileName, new SlotMeta { S = slot.Slot, T = slot.LastModified.ToBinary() }.ToBytes());
            await target.Commit();
            save.OnCommitted(changes);
        }
        catch
        {
            save.RestoreChanges(changes);
            throw;
        }
    }
}
