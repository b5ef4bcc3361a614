namespace Zentoria.Japanese.Model;

/// <summary>Words in which the particles は and へ are not said as they are written.</summary>
public static class WordPronunciationExceptions
{
    static readonly IReadOnlySet<string> haIsWa = new HashSet<string> { "ではありません", "は", "こんにちは", "こんばんは", "または" };
    static readonly IReadOnlySet<string> heIsE = new HashSet<string> { "へ" };

    public static bool IsHaException(string word) => haIsWa.Contains(word) || word.Contains("ではありません") || word.Contains("ではな");

    public static bool IsHeException(string key) => heIsE.Contains(key);
}
