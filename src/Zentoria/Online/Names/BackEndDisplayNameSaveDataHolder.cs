using Zentoria.Save.Holders;

namespace Zentoria.Online.Names;

public sealed class SerializableBackEndDisplayNameData
{
    public string? N;
    /// <summary>Whether the name still has to be sent.</summary>
    public bool D;
    /// <summary>Day of the last sending.</summary>
    public int R;
}

/// <summary>The name under which others see the player in rankings, as it was typed.</summary>
public sealed class BackEndDisplayNameSaveDataHolder : JsonBasedSaveData<SerializableBackEndDisplayNameData>
{
    public string DisplayName { get; private set; } = "";
    public bool IsDirty { get; private set; }
    public int LastRefreshDay { get; private set; }

    static int Today => (int)(App.Current.Services.Get<TimeProvider>().GetUtcNow().Ticks / TimeSpan.TicksPerDay);

    public void SetDisplayName(string name)
    {
        DisplayName = name;
        MarkAsDirty(dirty: true, save: true);
    }

    public void MarkAsDirty(bool dirty, bool save)
    {
        IsDirty = dirty;
        if (save) Save();
    }

    /// <summary>Notes that the name was sent today.</summary>
    public void SetRefreshTime()
    {
        LastRefreshDay = Today;
        Save();
    }

    /// <summary>Whether the name was sent more than so many days ago.</summary>
    public bool CanBeRefreshed(int days) => Today - LastRefreshDay > days;

    protected override void ClearContent() => (DisplayName, IsDirty) = ("", false);

    protected override void Load(SerializableBackEndDisplayNameData record) => (DisplayName, IsDirty, LastRefreshDay) = (record.N ?? "", record.D, record.R);

    protected override SerializableBackEndDisplayNameData ToSerializableData() => new() { N = DisplayName, D = IsDirty, R = LastRefreshDay };
}
