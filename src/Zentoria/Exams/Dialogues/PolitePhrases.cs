namespace Zentoria.Exams.Dialogues;

/// <summary>Whoever is asked for a word may answer in a sentence: とりです, とりだよ, とりをください.</summary>
public static class PolitePhrases
{
    static readonly string[] endings =
    [
        "", "です", "ですか", "ですね", "ですよ", "だ", "だね", "だよ", "ございます", "ください", "をください", "おねがいします", "をおねがいします", "にします", "がいいです",
    ];

    /// <summary>The phrase itself, the word in it, and every other way to end it. Thanks may also begin with どうも.</summary>
    public static IEnumerable<string> GetWaysToSay(string phrase)
    {
        var word = phrase[..^endings.Where(x => phrase.EndsWith(x, StringComparison.Ordinal)).Max(static x => x.Length)];
        string[] ways = [phrase, .. endings.Select(x => word + x)];
        return word.StartsWith("ありがとう", StringComparison.Ordinal) ? [.. ways, .. ways.Select(static x => "どうも" + x)] : ways;
    }
}
