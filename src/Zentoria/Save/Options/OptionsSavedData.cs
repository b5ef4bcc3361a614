using Zentoria.Save.Format;
using Zentoria.Save.Holders;
using Zentoria.Toolkit.Options;

namespace Zentoria.Save.Options;

/// <summary>
/// The slot's own copy of the player's options, all but those that belong to the device. Loading a slot brings them back, and
/// what it never had is as it was made; a slot without readable options takes those of the moment, but for help that begins anew.
/// </summary>
public sealed class OptionsSavedData : JsonBasedSaveData<DictionarySerializableData>
{
    readonly SerialDisposable optionChanges = new();
    readonly Dictionary<string, TypedDataSerializable> keyValues = [];
    bool isNew;

    public void Set(string key, string value, DataType type)
    {
        if (Change(key, value, type)) Save();
    }

    public void OnOptionChanged(BaseOption option)
    {
        var (key, value, type) = (option.Key, option.GetOptionValue(), option.Type);
        if (!option.OnlyForThisDevice && !option.HasOwnKeeper)
            ChooseForNextSlot(key, JsonFileHelper.Serialize(new TypedDataSerializable { V = value, T = type }));
        if (Change(option)) Save();
    }

    public void OverrideCurrentOptionsFromSavedData()
    {
        foreach (var (key, saved) in keyValues) OptionsManager.Instance.SetOptionValue(key, saved.V, saved.T);
    }

    protected override void OnLoaded() => Listen();

    protected override void Choose(string what, string? value)
    {
        var chosen = JsonFileHelper.Deserialize<TypedDataSerializable>(value!)!;
        Set(what, chosen.V, chosen.T);
        OptionsManager.Instance.SetOptionValue(what, chosen.V, chosen.T);
    }

    protected override void ClearContent() => keyValues.Clear();

    protected override void Load(DictionarySerializableData record)
    {
        foreach (var (key, value) in record.D ?? []) keyValues[key] = value;
    }

    protected override DictionarySerializableData ToSerializableData() => new() { D = keyValues };

    protected override void JustAfterLoadProcess(bool hadNoData)
    {
        // What is loaded must not be taken for a choice of the player.
        optionChanges.Disposable = null;
        isNew = hadNoData;
        OverrideCurrentOptionsFromSavedData();
        foreach (var option in OptionsManager.Instance.Options) ForgetOtherJourney(option);
        Listen();
        if (hadNoData) Add(OptionsManager.Instance.Options);
    }

    void Listen()
    {
        var options = OptionsManager.Instance;
        optionChanges.Disposable = Disposable.Combine(
            options.OnOptionChanged.Subscribe(OnOptionChanged),
            options.OnOptionRegistered.Where(_ => IsInitialized()).Subscribe(ForgetOtherJourney),
            // A screen brings dozens of options into being at once.
            options.OnOptionRegistered.BatchPerFrame().Subscribe(Add));
    }

    protected override void OnUnloaded() => optionChanges.Dispose();

    /// <summary>Texts are languages and keys: every journey has its own, and the game's own languages depend on the device.</summary>
    void ForgetOtherJourney(BaseOption option)
    {
        if (option.OnlyForThisDevice || option.Type == DataType.String || keyValues.ContainsKey(option.Key)) return;
        if (!isNew || option.BeginsAnew) option.ResetToDefault();
    }

    void Add(IReadOnlyCollection<BaseOption> options)
    {
        if (options.Count(Change) > 0) Save();
    }

    bool Change(BaseOption option) =>
        option.OnlyForThisDevice ? keyValues.Remove(option.Key) : Change(option.Key, option.GetOptionValue(), option.Type);

    bool Change(string key, string value, DataType type)
    {
        if (!keyValues.TryGetValue(key, out var known)) keyValues[key] = new TypedDataSerializable { V = value, T = type };
        else if (known.V == value) return false;
        else known.V = value;
        return true;
    }
}
