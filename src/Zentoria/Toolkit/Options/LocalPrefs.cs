namespace Zentoria.Toolkit.Options;

public enum DataType { String = 0, Boolean = 1, Float = 2, Int = 3 }

/// <summary>Small values of this device by key.</summary>
public class LocalPrefs : AppWide<LocalPrefs>
{
    readonly Zentoria.Engine.Storage.Preferences store = App.Current.Services.Get<Zentoria.Engine.Storage.Preferences>();

    /// <summary>Whether the device's own store is in use, and not a file beside the save slots.</summary>
    public static bool IsUsingDevicePrefs => true;

    public void Init() { }

    public virtual float GetFloat(string key) => store.GetFloat(key);

    public virtual int GetInt(string key) => store.GetInt(key);

    public virtual string GetString(string key) => store.GetString(key);

    public virtual void SetFloat(string key, float value) => store.Set(key, value);

    public virtual void SetInt(string key, int value) => store.Set(key, value);

    public virtual void SetString(string key, string value) => store.Set(key, value);

    public virtual bool HasKey(string key) => store.Has(key);
}
