namespace Zentoria.Toolkit.Options;

/// <summary>Knows every option made so far by its key.</summary>
public sealed class OptionsManager : AppWide<OptionsManager>
{
    readonly Dictionary<string, BaseOption> options = [];
    readonly Subject<BaseOption> onOptionChanged = new();
    readonly Subject<BaseOption> onOptionRegistered = new();

    public IReadOnlyCollection<BaseOption> Options => options.Values;
    public Observable<BaseOption> OnOptionChanged => onOptionChanged;
    public Observable<BaseOption> OnOptionRegistered => onOptionRegistered;

    public void Register(BaseOption option)
    {
        options[option.Key] = option;
        onOptionRegistered.OnNext(option);
    }

    public void NotifyOptionChanged(BaseOption option) => onOptionChanged.OnNext(option);

    public void SetOptionValue(string key, string text, DataType type)
    {
        if (options.TryGetValue(key, out var option)) option.SetOption(text);
        else SetOptionValueInPrefs(key, text, type);
    }

    /// <summary>Stores the value of an option that nobody has made yet; it will start from this.</summary>
    public static void SetOptionValueInPrefs(string key, string text, DataType type)
    {
        switch (type)
        {
            case DataType.String:
                LocalPrefs.Instance.SetString(key, text);
                break;
            case DataType.Boolean when bool.TryParse(text, out var value):
                LocalPrefs.Instance.SetInt(key, value ? 1 : 0);
                break;
            case DataType.Float when FloatOption.TryParse(text, out var value):
                LocalPrefs.Instance.SetFloat(key, value);
                break;
            case DataType.Int when int.TryParse(text, out var value):
                LocalPrefs.Instance.SetInt(key, value);
                break;
        }
    }
}
