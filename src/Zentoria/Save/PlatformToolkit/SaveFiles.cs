using System.Text;
using System.Text.Json;
using Zentoria.Save.Format;

namespace Zentoria.Save.PlatformToolkit;

/// <summary>One save of the platform as the game has it in memory, with what the platform does not know yet.</summary>
class SaveFiles(string name, bool isCommitted)
{
    Dictionary<string, byte[]> _written = [];
    HashSet<string> _deleted = [];
    readonly HashSet<string> _committedFiles = [];

    public string Name => name;
    /// <summary>Whether the platform has it.</summary>
    public bool IsCommitted { get; private set; } = isCommitted;
    public Dictionary<string, byte[]> Files { get; } = [];
    public bool MetaChanged { get; protected set; }
    public virtual bool HasChanges => MetaChanged || _written.Count > 0 || _deleted.Count > 0;

    public byte[]? Read(string file) => Files.GetValueOrDefault(file);

    public void Write(string file, byte[] bytes)
    {
        Files[file] = _written[file] = bytes;
        _deleted.Remove(file);
        MetaChanged = true;
    }

    public void Delete(string file)
    {
        if (!Files.Remove(file)) return;
        _written.Remove(file);
        if (_committedFiles.Contains(file)) _deleted.Add(file);
        MetaChanged = true;
    }

    public SaveChanges TakeChanges()
    {
        var changes = new SaveChanges(_written, _deleted);
        (_written, _deleted, MetaChanged) = ([], [], false);
        return changes;
    }

    /// <summary>After a failed commit. What changed again meanwhile keeps its newer state.</summary>
    public void RestoreChanges(SaveChanges changes)
    {
        foreach (var file in changes.Written.Keys)
            if (Files.TryGetValue(file, out var bytes)) _written[file] = bytes;
        _deleted.UnionWith(changes.Deleted.Where(x => !Files.ContainsKey(x)));
        MetaChanged = true;
    }

    public void OnCommitted(SaveChanges changes)
    {
        IsCommitted = true;
        _committedFiles.UnionWith(changes.Written.Keys);
        _committedFiles.ExceptWith(changes.Deleted);
        // Whatever was written by this commit and deleted during it is on the platform now.
        _deleted.UnionWith(changes.Written.Keys.Where(x => !Files.ContainsKey(x)));
    }

    public void SetLoadedFiles(Dictionary<string, byte[]> files)
    {
        foreach (var (file, bytes) in files) Files[file] = bytes;
        _committedFiles.UnionWith(files.Keys);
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
