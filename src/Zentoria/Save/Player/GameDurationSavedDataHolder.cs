/*
 * Adds up seconds played and stores the sum as one number. Sums that come from a record, of this
 * slot or another, pass through Sane first, while increments are added as given.
 */
using Zentoria.Save.Holders;

namespace Zentoria.Save.Player;

public sealed class SerializableGameDurationSavedData
{
    public long D;
}

/// <summary>How long the slot was played, in whole seconds.</summary>
public sealed class GameDurationSavedDataHolder : JsonBasedSaveData<SerializableGameDurationSavedData>
{
    const long mostSeconds = long.MaxValue / TimeSpan.TicksPerSecond;

    long seconds;

    public TimeSpan Duration => TimeSpan.FromSeconds(seconds);

    public void IncrementGameDuration(long seconds, bool save)
    {
        this.seconds += seconds;
        if (save) Save();
    }

    /// <summary>The time played in any slot.</summary>
    public TimeSpan ReadDuration(string slot) => TimeSpan.FromSeconds(Sane(ReadData(slot)?.D ?? 0));

    protected override void ClearContent() => seconds = 0;

    protected override void Load(SerializableGameDurationSavedData record) => seconds = Sane(record.D);

    /// <summary>
    /// A negative sum, or one of 922,337,203,685 seconds or more, reads as 0, which keeps
    /// TimeSpan.FromSeconds from overflowing.
    /// </summary>
    static long Sane(long seconds) => seconds is >= 0 and < mostSeconds ? seconds : 0;

    protected override SerializableGameDurationSavedData ToSerializableData() => new() { D = seconds };
}
