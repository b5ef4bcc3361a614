namespace Zentoria.Japanese.Charts;

/// <summary>Knows which kana the player has met.</summary>
public interface IUnlockedKana
{
    IReadOnlySet<string> GetKanaUnlocked();
}
