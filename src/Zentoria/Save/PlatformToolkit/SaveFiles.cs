using System.Text;
using System.Text.Json;
using Zentoria.Save.Format;

namespace Zentoria.Save.PlatformToolkit;

/// <summary>One save of the platform as the game has it in memory, with what the platform does not know yet.</summary>
class SaveFiles(string name, bool isCommitted)
{
    Dictionary<string, byte[]> written = [];
    HashSet<string> deleted = [];
    readonly HashSet<string> committedFiles = [];

    public string Name => name;
    /// <summary>Whether the platform has it.</summary>
    public bool IsCommitted { get; private set; } = isCommitted;
    public Dictionary<string, byte[]> Files { get; } = [];
    public bool MetaChanged { get; protected set; }
    public virtual bool HasChanges => MetaChanged || written.Count > 0 || deleted.Count > 0;

    public byte[]? Read(string file) => Files.GetValueOrDefault(file);

    public void Write(string file, byte[] bytes)
    {
        Files[file] = written[file] = bytes;
        deleted.Remove(file);
        MetaChanged = true;
    }

    public void Delete(string file)
    {
        if (!Files.Remove(file)) return;
        written.Remove(file);
        if (committedFiles.Contains(file)) deleted.Add(file);
        MetaChanged = true;
    }

    public SaveChanges TakeChanges()
    {
        var changes = new SaveChanges(written, deleted);
        (written, deleted, MetaChanged) = ([], [], false);
        return changes;
    }

    /// <summary>After a failed commit. What changed again meanwhile keeps its newer state.</summary>
    public void RestoreChanges(SaveChanges changes)
    {
        foreach (var file in changes.Written.Keys)
            if (Files.TryGetValue(file, out var bytes)) written[file] = bytes;
        deleted.UnionWith(changes.Deleted.Where(x => !Files.ContainsKey(x)));
        MetaChanged = true;
    }

    public void OnCommitted(SaveChanges changes)
    {
        IsCommitted = true;
        committedFiles.UnionWith(changes.Written.Keys);
        committedFiles.ExceptWith(changes.Deleted);
        // Whatever was written by this commit and deleted during it is on the platform now.
        deleted.UnionWith(changes.Written.Keys.Where(x => !Files.ContainsKey(x)));
    }

    public void SetLoadedFiles(Dictionary<string, byte[]> files)
    {
        foreach (var (file, bytes) in files) Files[file] = bytes;
        committedFiles.UnionWith(files.Keys);
    }
}

sealed record SaveChanges(Dictionary<string, byte[]> Written, HashSet<string> Deleted);

/// <summary>A slot of the game. It is kept also while it has no files.</summary>
sealed class SlotSave(string name, string slot, DateTime lastModified, bool isCommitted) : SaveFiles(name, isCommitted)
{
    public string Slot => slot;
    public DateTime LastModified { get; private set; } = lastModified;
    public override bool HasChanges => base.HasChanges || !IsCommitted;

    public void MarkMetaChanged(DateTime now)
    {
        LastModified = now;
        MetaChanged = true;
    }
}

/// <summary>Tells which slot a save of the platform is.</summary>
sealed class SlotMeta
{
    public const string FileName = "--meta";

    public string? S;
    /// <summary>The last change, in the binary form of a date.</summary>
    public long T;

    public static SlotMeta? FromBytes(byte[] bytes)
    {
        try
        {
            return JsonFileHelper.Deserialize<SlotMeta>(Encoding.UTF8.GetString(bytes));
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public byte[] ToBytes() => Encoding.UTF8.GetBytes(JsonFileHelper.Serialize(this));
}
