using System.Globalization;
using Zentoria.Engine.Platform;
using Zentoria.Save.Storage;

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

    readonly TimeSpan _autoFlushDelay;
    readonly List<SlotSave> _slots = [];
    readonly List<string> _savesToDelete = [];
    readonly List<Exception> _loadErrors = [];
    readonly SerialDisposable _flushTimer = new();
    readonly Subject<Exception> _onError = new();
    readonly Subject<Unit> _onFlushSucceeded = new();
    IPlatformSavingSystem _savingSystem;
    SaveFiles _global = new(globalSave, isCommitted: false);
    Task _flushTask = Task.CompletedTask;

    PlatformToolkitSaveStorage(IPlatformSavingSystem savingSystem, TimeSpan autoFlushDelay) => (_savingSystem, _autoFlushDelay) = (savingSystem, autoFlushDelay);

    public IReadOnlyList<Exception> LoadErrors => _loadErrors;
    public Observable<Exception> OnError => _onError;
    public Observable<Unit> OnFlushSucceeded => _onFlushSucceeded;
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
    public void SetSavingSystem(IPlatformSavingSystem savingSystem) => _savingSystem = savingSystem;

    /// <summary>Never fails: see <see cref="OnError"/>. Flushes run one after the other.</summary>
    public Task FlushAsync()
    {
        _flushTimer.Disposable = null;
        var (previous, done) = (_flushTask, new TaskCompletionSource());
        _flushTask = done.Task;
        _ = FlushAfterAsync(previous, done);
        return done.Task;
    }

    /// <summary>From now on only flushes that are asked for run.</summary>
    public void Dispose() => _flushTimer.Dispose();

    public IReadOnlyList<string> GetSaveSlots() => [.. _slots.Select(static x => x.Slot)];

    public bool SaveSlotExists(string saveSlot) => Find(saveSlot) is not null;

    public bool CreateSaveSlot(string saveSlot)
    {
        if (SaveSlotExists(saveSlot)) return false;
        _slots.Add(new SlotSave(NewSlotSaveName(), saveSlot, Now, isCommitted: false));
        ScheduleFlush();
        return true;
    }

    public bool DeleteSaveSlot(string saveSlot)
    {
        if (Find(saveSlot) is not { } slot) return false;
        _slots.Remove(slot);
        if (!slot.IsCommitted) return true;
        _savesToDelete.Add(slot.Name);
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
        WriteFile(saveSlot, string.Create(CultureInfo.InvariantCulture, $"{file}.bak.{Now:yyyyMMddHHmmssfff}"), bytes);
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

    public byte[]? ReadGlobalFile(string file) => _global.Read(file);

    public void WriteGlobalFile(string file, byte[] bytes)
    {
        _global.Write(file, bytes);
        ScheduleFlush();
    }

    SlotSave? Find(string saveSlot) => _slots.Find(x => x.Slot == saveSlot);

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
            await using var save = await _savingSystem.OpenForReading(saveName);
            foreach (var file in await save.GetFileNames())
            {
                if (file == SlotMeta.FileName) meta = SlotMeta.FromBytes(await save.Read(file));
                else if (PlatformSaveNameCodec.TryDecode(file, out var name)) files[name!] = await save.Read(file);
            }
            return (files, meta);
        }
        catch (Exception error) when (error is not PlatformToolkitException { Kind: PlatformErrorKind.InvalidAccount or PlatformErrorKind.InvalidSystem })
        {
            _loadErrors.Add(error);
            return null;
        }
    }

    void Take(string saveName, Dictionary<string, byte[]> files, SlotMeta? meta)
    {
        if (saveName == globalSave)
        {
            _global = new SaveFiles(globalSave, isCommitted: true);
            _global.SetLoadedFiles(files);
            return;
        }
        if (string.IsNullOrEmpty(meta?.S) || ReadDate(saveName, meta.T) is not { } lastModified) return;
        if (Find(meta.S) is { } other)
        {
            if (other.LastModified >= lastModified) return;
            _slots.Remove(other);
        }
        var slot = new SlotSave(saveName, meta.S, lastModified, isCommitted: true);
        slot.SetLoadedFiles(files);
        _slots.Add(slot);
    }

    DateTime? ReadDate(string saveName, long binary)
    {
        try
        {
            return DateTime.FromBinary(binary);
        }
        catch (ArgumentException error)
        {
            _loadErrors.Add(new InvalidDataException($"The save {saveName} has no valid date and was left out.", error));
            return null;
        }
    }

    string NewSlotSaveName()
    {
        var chance = App.Current.Services.Get<RandomSources>().NewGenerator();
        string name;
        do name = slotSavePrefix + new string(chance.GetItems<char>(nameCharacters, nameLength));
        while (_slots.Exists(x => x.Name == name) || _savesToDelete.Contains(name));
        return name;
    }

    void ScheduleFlush() => _flushTimer.Disposable = RealTime.Wait(_autoFlushDelay.TotalSeconds).Subscribe(_ => FlushAsync());

    async Task FlushAfterAsync(Task previous, TaskCompletionSource done)
    {
        await previous;
        try
        {
            await FlushNowAsync();
            _onFlushSucceeded.OnNext(Unit.Default);
        }
        catch (Exception error)
        {
            _onError.OnNext(error);
        }
        done.SetResult();
    }

    async Task FlushNowAsync()
    {
        foreach (var save in _savesToDelete.ToList())
        {
            await _savingSystem.Delete(save);
            _savesToDelete.Remove(save);
        }
        foreach (var slot in _slots.Where(static x => x.HasChanges).ToList())
        {
            await CommitAsync(slot);
            if (_slots.Contains(slot) || _savesToDelete.Contains(slot.Name)) continue;
            // It was deleted during its first commit.
            _savesToDelete.Add(slot.Name);
            ScheduleFlush();
        }
        if (_global.HasChanges) await CommitAsync(_global);
    }

    async Task CommitAsync(SaveFiles save)
    {
        var changes = save.TakeChanges();
        try
        {
            await using var target = await _savingSystem.OpenForWriting(save.Name);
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
