using System.Text.Json;
using Zentoria.Save.Cloud;
using Zentoria.Save.Format;

namespace Zentoria.Save.Holders;

/// <summary>
/// A holder that keeps one record in one file of the slot. Derived classes say how their state becomes a record and back:
/// public fields with the names of the file, marked as authored where an asset gives a default record.
/// </summary>
public abstract class JsonBasedSaveData<T> : BasicSaveData where T : class, new()
{
    public const string Extension = ".data";

    [Authored] string _saveFileName = "";
    [Authored] bool _isCrypted = true;
    [Authored] int _loadPriority = 0;
    [Authored] bool _displaySaveFeedback = true;
    [Authored] T _defaultValue = new();

    public virtual string SaveFileName => _saveFileName;
    public string FileNameWithExtension => SaveFileName + Extension;
    public override int LoadPriority => _loadPriority;

    /// <summary>Written in the form that stores what is absent as empty.</summary>
    protected virtual bool UseEngineJsonSerialization => false;

    public override bool CanDisplaySavefeedback() => _displaySaveFeedback;

    public override bool SaveFileExists(string slot) => SaveFrame.Instance.Exists(slot, FileNameWithExtension);

    public override string ReadSaveFileContent(string slot) =>
        JsonFileHelper.ReadJson(SaveFrame.Instance.Read(slot, FileNameWithExtension), _isCrypted) ?? "";

    /// <summary>What the file of any slot holds; nothing without one. The holder itself does not change.</summary>
    public T? ReadData(string slot) => SlotFiles.Read<T>(slot, FileNameWithExtension, _isCrypted, UseEngineJsonSerialization);

    public void WriteData(string slot, T record) => SlotFiles.Write(slot, FileNameWithExtension, record, _isCrypted, UseEngineJsonSerialization);

    /// <summary>Nothing for a file that is missing or damaged.</summary>
    public T? ReadDataFromArchive(CloudArchive? archive)
    {
        try
        {
            return JsonFileHelper.Load<T>(archive?.GetEntryBytes(FileNameWithExtension), _isCrypted, UseEngineJsonSerialization);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public void WriteDataToArchive(CloudArchive archive, T record) => archive.SetEntry(
        FileNameWithExtension,
        JsonFileHelper.ToJsonFileBytes(record, _isCrypted, UseEngineJsonSerialization),
        App.Current.Services.Get<TimeProvider>().GetLocalNow().DateTime);

    public void WriteWithDefaultValue(string slot) => WriteData(slot, _defaultValue);

    /// <summary>A fresh copy each time: a holder may go on working with the lists of its record.</summary>
    public T GetDefaultValue() => JsonFileHelper.Deserialize<T>(JsonFileHelper.Serialize(_defaultValue))!;

    /// <summary>Takes the live state from a record, which the holder may keep.</summary>
    protected abstract void Load(T record);

    protected abstract T ToSerializableData();

    protected override void LoadProcess(string slot)
    {
        var record = ReadData(slot);
        if (record is null) LoadDefaultData();
        else Load(record);
        JustAfterLoadProcess(hadNoData: record is null);
    }

    protected override void LoadDefaultData() => Load(GetDefaultValue());

    protected override void SaveProcess(string slot) => WriteData(slot, ToSerializableData());

    internal override bool Owns(string file) => file == FileNameWithExtension;

    internal override bool CanRead(string file, byte[] bytes) => JsonFileHelper.CanLoad<T>(bytes, _isCrypted, UseEngineJsonSerialization);

    internal override void WarmUp()
    {
        GetDefaultValue();
        JsonFileHelper.WarmUp(_defaultValue, _isCrypted, UseEngineJsonSerialization);
    }

    protected override void BackupSaveWithError(string slot) => SlotFiles.KeepCopy(slot, FileNameWithExtension);
}
