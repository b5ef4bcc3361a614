using System.Globalization;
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
    /// <summary>Where a slot keeps what its updates changed, a folder for each of them.</summary>
    public const string EarlierFolder = "earlier";

    static readonly AppLocal<HashSet<(string Slot, string File)>> unreadable = new(static () => []);
    static readonly AppLocal<Update> update = new(static () => new Update());

    /// <summary>
    /// Until the end of an update each file is kept as it was before the first change to it, and a damaged one counts as missing:
    /// it must not stop the repair of the others.
    /// </summary>
    public static IDisposable BeginUpdate()
    {
        var now = App.Current.Services.Get<TimeProvider>().GetUtcNow();
        update.Value.Folder = string.Create(CultureInfo.InvariantCulture, $"{EarlierFolder}/{now:yyyy-MM-dd_HH-mm-ss}");
        return Disposable.Create(static () => update.Value.Folder = null);
    }

    /// <summary>Nothing for a file that is missing, empty or not the Base64 it should be.</summary>
    /// <exception cref="JsonException">The file is damaged.</exception>
    public static T? Read<T>(string slot, string file, bool isBase64, bool useEngineSerialization = false) where T : class
    {
        var isNews = unreadable.Value.Add((slot, file));
        var bytes = SaveFrame.Instance.Read(slot, file);
        try
        {
            var record = JsonFileHelper.Load<T>(bytes, isBase64, useEngineSerialization);
            if (bytes is null || record is not null) unreadable.Value.Remove((slot, file));
            else if (isNews) Log.Warning($"{file} of the save slot {slot} holds nothing that could be read, so it starts anew; a copy of it is kept.");
            return record;
        }
        catch (JsonException error) when (update.Value.Folder is not null)
        {
            if (isNews) Log.Warning($"{file} of the save slot {slot} is damaged and counts as missing: {error.Message}");
            return null;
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
        var bytes = JsonFileHelper.ToJsonFileBytes(record, isBase64, useEngineSerialization);
        if (update.Value.Folder is { } earlier) KeepEarlier(slot, file, bytes, $"{earlier}/{file}");
        SaveFrame.Instance.Write(slot, file, bytes);
    }

    /// <summary>Keeps the file as it is under another name, unless that was done before.</summary>
    public static bool KeepCopy(string slot, string file)
    {
        var isSafe = !SaveStorage.Current.FileExists(slot, file) || HasCopy(slot, file) || SaveStorage.Current.BackupFile(slot, file);
        if (isSafe) unreadable.Value.Remove((slot, file));
        else unreadable.Value.Add((slot, file));
        return isSafe;
    }

    static void KeepEarlier(string slot, string file, byte[] next, string copy)
    {
        var storage = SaveStorage.Current;
        if (storage.ReadFile(slot, file) is { } old && !old.AsSpan().SequenceEqual(next) && !storage.FileExists(slot, copy)) storage.WriteFile(slot, copy, old);
    }

    static bool HasCopy(string slot, string file)
    {
        var storage = SaveStorage.Current;
        var folder = file.Contains('/') ? file[..file.LastIndexOf('/')] : "";
        try
        {
            return storage.ReadFile(slot, file) is { } content
                && storage.ListFiles(slot, folder)
                    .Any(x => x.StartsWith(file + ".bak", StringComparison.Ordinal) && content.AsSpan().SequenceEqual(storage.ReadFile(slot, x)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    sealed class Update
    {
        /// <summary>Nothing while no slot is updated.</summary>
        public string? Folder;
    }
}
