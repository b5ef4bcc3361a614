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

    public static void Keep(string slot)
    {
        if (SaveStorage.Current.ReadSaveSlotContent(slot) is not { } content) return;
        // What cannot be read today stays as it was kept before.
        var archive = Read(slot) ?? new CloudArchive(slot);
        foreach (var file in content.Files.Where(static x => IsHolderFile(x.Path) && IsReadable(x.Bytes))) archive.SetEntry(file.Path, file.Bytes, file.LastWriteTime);
        SaveStorage.Current.WriteFile(slot, Archive, archive.Pack());
    }

    /// <summary>Before anything of the slot is read.</summary>
    public static void Mend(string slot)
    {
        foreach (var good in Read(slot)?.ToSlotContent().Files ?? [])
        {
            if (SaveStorage.Current.ReadFile(slot, good.Path) is { } present && IsReadable(present)) continue;
            if (!SlotFiles.KeepCopy(slot, good.Path)) continue;
            SaveStorage.Current.WriteFile(slot, good.Path, good.Bytes);
            Log.Warning($"{good.Path} of the save slot {slot} was damaged or missing and is now as it was when the slot was last opened or left.");
        }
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

    /// <summary>Holders write JSON, bare or as Base64.</summary>
    static bool IsReadable(byte[] bytes)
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
