using Zentoria.Save.Storage;

namespace Zentoria.Save.Holders;

/// <summary>
/// What is saved within one frame belongs together: a scene that counts as seen has given what it gives. At the end of the frame
/// all of it reaches the disk, or nothing. Outside of frames everything is written at once.
/// </summary>
public sealed class SaveFrame : AppWide<SaveFrame>
{
    readonly OrderedDictionary<(string Slot, string File), byte[]> files = [];
    readonly List<BasicSaveData> holders = [];
    bool isCollecting;

    public void Begin() => isCollecting = true;

    public void End()
    {
        WriteNow();
        isCollecting = false;
    }

    /// <summary>Whatever needs the files themselves comes after this.</summary>
    public void WriteNow()
    {
        if (files.Count == 0) return;
        var (changes, savers) = (files.ToLookup(static x => x.Key.Slot, static x => (x.Key.File, x.Value)), holders.ToArray());
        files.Clear();
        holders.Clear();
        try
        {
            foreach (var slot in changes) SaveStorage.Current.WriteFiles(slot.Key, [.. slot.Where(x => IsNew(slot.Key, x.File, x.Value))]);
        }
        catch (Exception error)
        {
            foreach (var holder in savers) holder.OnNotWritten(error);
        }
    }

    /// <summary>Nothing more is written into a slot that is gone or another one now.</summary>
    public void Forget(string slot)
    {
        foreach (var key in files.Keys.Where(x => x.Slot == slot).ToArray()) files.Remove(key);
    }

    /// <summary>Hears when the disk refuses in the end what was written so far.</summary>
    internal void Add(BasicSaveData holder)
    {
        if (isCollecting && !holders.Contains(holder)) holders.Add(holder);
    }

    internal void Write(string slot, string file, byte[] bytes)
    {
        if (isCollecting) files[(slot, file)] = bytes;
        else SaveStorage.Current.WriteFile(slot, file, bytes);
    }

    internal byte[]? Read(string slot, string file) => files.GetValueOrDefault((slot, file)) ?? SaveStorage.Current.ReadFile(slot, file);

    internal bool Exists(string slot, string file) => files.ContainsKey((slot, file)) || SaveStorage.Current.FileExists(slot, file);

    static bool IsNew(string slot, string file, byte[] bytes) => !bytes.AsSpan().SequenceEqual(SaveStorage.Current.ReadFile(slot, file));
}
