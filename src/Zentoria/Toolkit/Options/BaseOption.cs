using System.Globalization;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Toolkit.Options;

/// <summary>Something the player may choose, kept on the device under its key.</summary>
public abstract class BaseOption(string key, bool onlyForThisDevice, bool beginsAnew) : IKey
{
    /// <summary>Whether the option belongs to the device and is not copied into save slots.</summary>
    public bool OnlyForThisDevice { get; } = onlyForThisDevice;

    /// <summary>Whether a new journey begins with it as it was made, since whoever played before may have needed less help.</summary>
    public bool BeginsAnew { get; } = beginsAnew;

    /// <summary>Whether somebody else sees to it that a choice on the title reaches the next journey: the option holds more than was chosen.</summary>
    public bool HasOwnKeeper { get; init; }

    public virtual string Key => key;

    public abstract DataType Type { get; }

    public abstract void SetOption(string text);

    public abstract string GetOptionValue();

    public abstract void ResetToDefault();
}

/// <summary>A typed option that can be watched.</summary>
public abstract class Option<T> : BaseOption
{
    readonly ObservableValue<T> property = new();
    readonly T defaultValue;

    protected Option(string key, T defaultValue, bool onlyForThisDevice, bool beginsAnew = false) : base(key, onlyForThisDevice, beginsAnew)
    {
        this.defaultValue = defaultValue;
        property.SetValue(Value);
        OptionsManager.Instance.Register(this);
    }

    public ReadOnlyValue<T> Property => property;

    public T Value
    {
        get => Exists(Key) ? Get(Key) : defaultValue;
        set => SetValue(value);
    }

    protected T Default => defaultValue;

    public static bool Exists(string key) => LocalPrefs.Instance.HasKey(key);

    public void SetValue(T value)
    {
        if (Value is { } current && current.Equals(value)) return;
        Set(Key, value);
        property.SetValue(value);
        OptionsManager.Instance.NotifyOptionChanged(this);
    }

    /// <summary>What the game takes for granted until the player chooses. Unlike a choice it goes along into no journey.</summary>
    public void Assume(T value)
    {
        Set(Key, value);
        property.SetValue(value);
    }

    public override void SetOption(string text)
    {
        var value = ParseValue(text, out var success);
        if (success) SetValue(value);
    }

    public override string GetOptionValue() => Convert.ToString(Value, CultureInfo.CurrentCulture) ?? "";

    public override void ResetToDefault() => SetValue(defaultValue);

    protected abstract void Set(string key, T value);

    protected abstract T ParseValue(string text, out bool success);

    protected abstract T Get(string key);
}

public sealed class StringOption(string key, string defaultValue, bool onlyForThisDevice = false) : Option<string>(key, defaultValue, onlyForThisDevice)
{
    public override DataType Type => DataType.String;

    protected override void Set(string key, string value) => LocalPrefs.Instance.SetString(key, value);

    protected override string Get(string key) => LocalPrefs.Instance.GetString(key);

    protected override string ParseValue(string text, out bool success)
    {
        success = true;
        return text;
    }
}

public sealed class BoolOption(string key, bool defaultValue, bool onlyForThisDevice = false, bool beginsAnew = false)
    : Option<bool>(key, defaultValue, onlyForThisDevice, beginsAnew)
{
    public override DataType Type => DataType.Boolean;

    protected override void Set(string key, bool value) => LocalPrefs.Instance.SetInt(key, value ? 1 : 0);

    protected override bool Get(string key) => LocalPrefs.Instance.GetInt(key) == 1;

    protected override bool ParseValue(string text, out bool success) => (success = bool.TryParse(text, out var value)) ? value : Default;
}

public sealed class FloatOption(string key, float defaultValue, bool onlyForThisDevice = false) : Option<float>(key, defaultValue, onlyForThisDevice)
{
    public override DataType Type => DataType.Float;

    protected override void Set(string key, float value) => LocalPrefs.Instance.SetFloat(key, value);

    protected override float Get(string key) => LocalPrefs.Instance.GetFloat(key);

    protected override float ParseValue(string text, out bool success) => (success = TryParse(text, out var value)) ? value : Default;

    /// <summary>Reads a finite number with either decimal sign, since a slot may come from a device of another language. Neither groups digits.</summary>
    public static bool TryParse(string text, out float value) =>
        float.TryParse(text.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out value) && float.IsFinite(value);
}

public sealed class IntOption(string key, int defaultValue, bool onlyForThisDevice = false) : Option<int>(key, defaultValue, onlyForThisDevice)
{
    public override DataType Type => DataType.Int;

    protected override void Set(string key, int value) => LocalPrefs.Instance.SetInt(key, value);

    protected override int Get(string key) => LocalPrefs.Instance.GetInt(key);

    protected override int ParseValue(string text, out bool success) => (success = int.TryParse(text, out var value)) ? value : Default;
}
