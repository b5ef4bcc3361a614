using System.IO.Compression;
using System.Text.Json;
using Zentoria.Save.Format;
using Zentoria.Save.Holders;

namespace Zentoria.Save.Storage;

/// <summary>
/// A slot keeps all its readable files a second time, in one archive, as they were when it was last opened or left. What is
/// damaged or gone later comes back from there.
/// </summary>
public static class LastGoodSlot
{
    public const string Archive = SlotFiles.EarlierFolder + "/last.zip";

    public static void Keep(string slot)
    {
        if (SaveStorage.Current.ReadSaveSlotContent(slot) is not { } content) return;
        var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var file in content.Files.Where(static x => IsHolderFile(x.Path) && IsReadable(x.Bytes)))
            {
                using var entry = archive.CreateEntry(file.Path, CompressionLevel.Fastest).Open();
                entry.Write(file.Bytes);
            }
        SaveStorage.Current.WriteFile(slot, Archive, bytes.ToArray());
    }

    /// <summary>Before anything of the slot is read.</summary>
    public static void Mend(string slot)
    {
        if (SaveStorage.Current.ReadFile(slot, Archive) is not { } bytes) return;
        using var archive = new ZipArchive(new MemoryStream(bytes));
        foreach (var entry in archive.Entries)
        {
            if (SaveStorage.Current.ReadFile(slot, entry.FullName) is { } present && IsReadable(present)) continue;
            if (!SlotFiles.KeepCopy(slot, entry.FullName)) continue;
            using var good = entry.Open();
            var content = new MemoryStream();
            good.CopyTo(content);
            SaveStorage.Current.WriteFile(slot, entry.FullName, content.ToArray());
            Log.Warning($"{entry.FullName} of the save slot {slot} was damaged or missing and is now as it was when the slot was last opened or left.");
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
            using var _ = JsonDocument.Parse(text);
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
