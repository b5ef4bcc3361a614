namespace Zentoria.Dictionary.Discoveries;

/// <summary>What the player has met so far.</summary>
public sealed class WordsSavedDataHolder : DataAsset
{
    readonly HashSet<char> kanjiUnlocked = [];

    public int GetKanjiUnlockedNumber() => kanjiUnlocked.Count;

    public bool IsKanjiUnlocked(char kanji) => kanjiUnlocked.Contains(kanji);

    public void UnlockKanji(char kanji) => kanjiUnlocked.Add(kanji);
}
