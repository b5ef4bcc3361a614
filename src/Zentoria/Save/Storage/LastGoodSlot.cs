using System.Text.Json;
using Zentoria.Save.Cloud;
using Zentoria.Save.Format;
using Zentoria.Save.Holders;

namespace Zentoria.Save.Storage;

/// <summary>
/// A slot keeps all its readable files a second time, in one archive, as they were when it was last opened or left. What is
/// damaged or gone later comes back from there.
/// </summary>
public static class LastGoodSlot
{
    public const string Archive = SlotFiles.EarlierFolder + "/last.zip.gz";

    /// <param name="holders">A file that one of them could not load stays as it was kept before.</param>
    public static void Keep(string slot, BasicSaveData[] holders)
    {
        SaveFrame.Instance.WriteNow();
        if (SaveStorage.Current.ReadSaveSlotContent(slot) is not { } content) return;
        // What cannot be read today stays as it was kept before.
        var archive = Read(slot) ?? new CloudArchive(slot);
        foreach (var file in content.Files.Where(static x => IsHolderFile(x.Path)))
            if (!IsSame(file.Bytes, archive.GetEntryBytes(file.Path)) && IsReadable(file.Path, file.Bytes, holders)
                && !Array.Exists(holders, x => x.HasLostData && x.Owns(file.Path)))
                archive.SetEntry(file.Path, file.Bytes, file.LastWriteTime);
        SaveStorage.Current.WriteFile(slot, Archive, archive.Pack());
    }

    /// <summary>Before anything of the slot is read. True when something came back.</summary>
    public static bool Mend(string slot, BasicSaveData[] holders)
    {
        var isMended = false;
        foreach (var good in Read(slot)?.ToSlotContent().Files ?? [])
        {
            if (SaveStorage.Current.ReadFile(slot, good.Path) is { } present && (IsSame(present, good.Bytes) || IsReadable(good.Path, present, holders)))
                continue;
            isMended |= BringBack(slot, good);
        }
        return isMended;
    }

    /// <summary>For a holder that found something wrong in files that looked right. False when nothing better is kept.</summary>
    public static bool Mend(string slot, BasicSaveData holder)
    {
        var isMended = false;
        foreach (var good in Read(slot)?.ToSlotContent().Files ?? [])
            if (holder.Owns(good.Path) && !IsSame(good.Bytes, SaveStorage.Current.ReadFile(slot, good.Path))) isMended |= BringBack(slot, good);
        return isMended;
    }

    static bool BringBack(string slot, SaveSlotFile good)
    {
        if (!SlotFiles.KeepCopy(slot, good.Path)) return false;
        SaveStorage.Current.WriteFile(slot, good.Path, good.Bytes);
        Log.Warning($"{good.Path} of the save slot {slot} was damaged or missing and is now as it was when the slot was last opened or left.");
        return true;
    }

    /// <summary>Nothing from an archive that is damaged itself.</summary>
    static CloudArchive? Read(string slot)
    {
        if (SaveStorage.Current.ReadFile(slot, Archive) is not { } bytes) return null;
        try
        {
            return CloudArchive.Unpack(bytes);
        }
        catch (InvalidDataException error)
        {
            Log.Warning($"{Archive} of the save slot {slot} is damaged and will be made anew: {error.Message}");
            return null;
        }
    }

    static bool IsHolderFile(string path) =>
        path.EndsWith(".data", StringComparison.Ordinal) && path != "version.data" && !path.StartsWith(SlotFiles.EarlierFolder + "/", StringComparison.Ordinal);

    static bool IsSame(byte[] bytes, byte[]? others) => bytes.AsSpan().SequenceEqual(others);

    static bool IsReadable(string path, byte[] bytes, BasicSaveData[] holders) =>
        Array.Find(holders, x => x.Owns(path)) is { } holder ? holder.CanRead(path, bytes) : IsRecord(bytes);

    /// <summary>Holders write JSON, bare or as Base64.</summary>
    static bool IsRecord(byte[] bytes)
    {
        var text = JsonFileHelper.ReadJson(bytes, isBase64: true) ?? JsonFileHelper.ReadJson(bytes, isBase64: false)!;
        try
        {
            using var record = JsonDocument.Parse(text);
            return record.RootElement.ValueKind == JsonValueKind.Object;
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
