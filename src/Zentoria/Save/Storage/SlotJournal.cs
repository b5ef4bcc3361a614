using System.Text.Json;
using Zentoria.Engine.Storage;

namespace Zentoria.Save.Storage;

/// <summary>
/// Writes several files of a slot as one: they stand together in a file of their own until each is in its place, and whoever
/// comes after an interruption brings them there.
/// </summary>
sealed class SlotJournal(IFiles files, string root)
{
    const string name = "unfinished.json";

    readonly HashSet<string> interrupted = [.. files.ListFolders(root).Where(x => files.FileExists($"{x}/{name}")).Select(static x => Path.GetFileName(x))];

    public void Write(string slot, IReadOnlyCollection<(string Path, byte[] Bytes)> changes)
    {
        FinishInterrupted(slot);
        if (changes.Count > 1)
        {
            files.Write(JournalOf(slot), JsonSerializer.SerializeToUtf8Bytes(changes.ToDictionary(static x => x.Path, static x => x.Bytes)));
            interrupted.Add(slot);
            FinishInterrupted(slot);
        }
        else foreach (var (path, bytes) in changes) files.Write($"{root}/{slot}/{path}", bytes);
    }

    /// <summary>Before anything else is done to a slot.</summary>
    public void FinishInterrupted(string slot)
    {
        if (!interrupted.Contains(slot)) return;
        if (files.FileExists(JournalOf(slot)))
        {
            foreach (var (path, bytes) in Read(slot)) files.Write($"{root}/{slot}/{path}", bytes);
            files.Delete(JournalOf(slot));
        }
        interrupted.Remove(slot);
    }

    public void FinishAll()
    {
        foreach (var slot in interrupted.ToArray())
            try
            {
                FinishInterrupted(slot);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Error($"The last changes of the save slot {slot} wait in {JournalOf(slot)}: {error.Message}");
            }
    }

    string JournalOf(string slot) => $"{root}/{slot}/{name}";

    /// <summary>The slot may come from outside: no path leads out of it.</summary>
    Dictionary<string, byte[]> Read(string slot)
    {
        try
        {
            var changes = JsonSerializer.Deserialize<Dictionary<string, byte[]>>(files.Read(JournalOf(slot))) ?? [];
            return changes.Keys.All(FileSystemSaveStorage.IsInside) ? changes : [];
        }
        catch (JsonException error)
        {
            Log.Error($"{JournalOf(slot)} is damaged, and what it held is lost: {error.Message}");
            return [];
        }
    }
}
