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
        // What cannot be read today stays as it was kept before.
        var files = Read(slot);
        foreach (var file in content.Files.Where(static x => IsHolderFile(x.Path) && IsReadable(x.Bytes))) files[file.Path] = file.Bytes;
        SaveStorage.Current.WriteFile(slot, Archive, Pack(files));
    }

    /// <summary>Before anything of the slot is read.</summary>
    public static void Mend(string slot)
    {
        foreach (var (file, good) in Read(slot))
        {
            if (SaveStorage.Current.ReadFile(slot, file) is { } present && IsReadable(present)) continue;
            if (!SlotFiles.KeepCopy(slot, file)) continue;
            SaveStorage.Current.WriteFile(slot, file, good);
            Log.Warning($"{file} of the save slot {slot} was damaged or missing and is now as it was when the slot was last opened or left.");
        }
    }

    static byte[] Pack(Dictionary<string, byte[]> files)
    {
        var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (file, content) in files)
            {
                using var entry = archive.CreateEntry(file, CompressionLevel.Fastest).Open();
                entry.Write(content);
            }
        return bytes.ToArray();
    }

    /// <summary>Nothing from an archive that is damaged itself.</summary>
    static Dictionary<string, byte[]> Read(string slot)
    {
        var files = new Dictionary<string, byte[]>();
        if (SaveStorage.Current.ReadFile(slot, Archive) is not { } bytes) return files;
        try
        {
            using var archive = new ZipArchive(new MemoryStream(bytes));
            foreach (var entry in archive.Entries)
            {
                using var content = entry.Open();
                var copy = new MemoryStream();
                content.CopyTo(copy);
                files[entry.FullName] = copy.ToArray();
            }
        }
        catch (InvalidDataException error)
        {
            Log.Warning($"{Archive} of the save slot {slot} is damaged and will be made anew: {error.Message}");
        }
        return files;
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
