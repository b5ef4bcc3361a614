namespace Zentoria.Dictionary.Words;

/// <summary>Categories of words that mean something to the game.</summary>
public static class DictionaryEntryCategory
{
    public const string Noun = "noun";
    public const string Verb = "verb";
    public const string Adjective = "adjective";
    public const string Particle = "particle";
    public const string Adverb = "adverb";
    public const string Determiner = "determiner";
    public const string Conjunction = "conjunction";
    public const string Number = "number";
    public const string Question = "question";
    public const string CharacterName = "JapaneseProperNouns";
    public const string PrefectureName = "PrefectureNames";
    public const string TownName = "TownNames";

    public static bool IsJapaneseName(string category) => category == CharacterName;

    public static bool IsProperNoun(string category) => category is CharacterName or PrefectureName or TownName;
}

public static class DictionaryEntryKeys
{
    /// <summary>Numbers, counters and dates, which no main sentence illustrates.</summary>
    public static readonly IReadOnlySet<string> NoExempleSentenceWordKeys =
        Enumerable.Range(156, 14).Concat(Enumerable.Range(997, 10)).Concat([1020, 1022, 1077, 1082, 1085, 1087, 1088])
            .Select(static x => $"K{x:00000}").ToHashSet();

    public static bool HasNoMainExempleSentence(string key) => NoExempleSentenceWordKeys.Contains(key);
}
