using System.Text.Json;
using Zentoria.Save.Format;
using Zentoria.Save.Storage;

namespace Zentoria.Save.Holders;

/// <summary>
/// Records in the files of a slot. A file from which no record could be read may still hold the player's progress, so it is
/// never written over before a copy of it is kept.
/// </summary>
public static class SlotFiles
{
    static readonly AppLocal<HashSet<(string Slot, string File)>> unreadable = new(static () => []);

    /// <summary>Nothing for a file that is missing, empty or not the Base64 it should be.</summary>
    /// <exception cref="JsonException">The file is damaged.</exception>
    public static T? Read<T>(string slot, string file, bool isBase64, bool useEngineSerialization = false) where T : class
    {
        var isNews = unreadable.Value.Add((slot, file));
        var bytes = SaveStorage.Current.ReadFile(slot, file);
        try
        {
            var record = JsonFileHelper.Load<T>(bytes, isBase64, useEngineSerialization);
            if (bytes is null || record is not null) unreadable.Value.Remove((slot, file));
            else if (isNews) Log.Warning($"{file} of the save slot {slot} holds nothing that could be read, so it starts anew; a copy of it is kept.");
            return record;
        }
        catch (JsonException error)
        {
            throw new JsonException($"{file} of the save slot {slot} is damaged: {error.Message}", error);
        }
    }

    public static void Write<T>(string slot, string file, T record, bool isBase64, bool useEngineSerialization = false)
    {
        if (unreadable.Value.Contains((slot, file)) && !KeepCopy(slot, file))
            throw new IOException($"{file} of the save slot {slot} was not written: what it held could not be read, and no copy of it could be kept.");
        SaveStorage.Current.WriteFile(slot, file, JsonFileHelper.ToJsonFileBytes(record, isBase64, useEngineSerialization));
    }

    /// <summary>Keeps the file as it is under another name, unless that was done before.</summary>
    public static bool KeepCopy(string slot, string file)
    {
        var isSafe = !SaveStorage.Current.FileExists(slot, file) || HasCopy(slot, file) || SaveStorage.Current.BackupFile(slot, file);
        if (isSafe) unreadable.Value.Remove((slot, file));
        else unreadable.Value.Add((slot, file));
        return isSafe;
    }

    static bool HasCopy(string slot, string file)
    {
        var storage = SaveStorage.Current;
        var folder = file.Contains('/') ? file[..file.LastIndexOf('/')] : "";
        try
        {
            return storage.ReadFile(slot, file) is { } content
                && storage.ListFiles(slot, folder).Any(x => x.StartsWith(file + ".bak", StringComparison.Ordinal) && content.AsSpan().SequenceEqual(storage.ReadFile(slot, x)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
