using Zentoria.Save.Holders;

namespace Zentoria.Save.Player;

public sealed class SerializableGameDurationSavedData
{
    public long D;
}

/// <summary>How long the slot was played, in whole seconds.</summary>
public sealed class GameDurationSavedDataHolder : JsonBasedSaveData<SerializableGameDurationSavedData>
{
    long seconds;

    public TimeSpan Duration => TimeSpan.FromSeconds(seconds);

    public void IncrementGameDuration(long seconds, bool save)
    {
        this.seconds += seconds;
        if (save) Save();
    }

    /// <summary>The time played in any slot.</summary>
    public TimeSpan ReadDuration(string slot) => TimeSpan.FromSeconds(ReadData(slot)?.D ?? 0);

    protected override void ClearContent() => seconds = 0;

    protected override void Load(SerializableGameDurationSavedData record) => seconds = record.D;

    protected override SerializableGameDurationSavedData ToSerializableData() => new() { D = seconds };
}
