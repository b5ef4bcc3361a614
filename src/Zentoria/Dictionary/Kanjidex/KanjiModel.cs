using Zentoria.Dictionary.Words;

namespace Zentoria.Dictionary.Kanjidex;

/// <summary>A kanji together with what the player knows of it.</summary>
/// <param name="unlockedTime">How far on the way the player met it: prefecture × 100 + group.</param>
public sealed class KanjiModel(KanjiEntry kanjiEntry, KanjiReadingEntry[]? readings, bool isUnlocked, int unlockedTime,
    IEnumerable<DictionaryEntry>? words = null)
{
    public KanjiEntry KanjiEntry { get; } = kanjiEntry;

    /// <summary>Those that the player has met.</summary>
    public KanjiReadingEntry[] Readings { get; } = readings ?? [];
    public bool IsUnlocked { get; } = isUnlocked;
    public int UnlockedTime { get; } = unlockedTime;

    /// <summary>Those with this kanji that the player knows.</summary>
    public IEnumerable<DictionaryEntry> Words { get; } = words ?? [];
}

public sealed record KanjiRadicalModel(KanjiRadicalEntry Radical);
