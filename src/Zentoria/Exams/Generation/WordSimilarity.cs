using Zentoria.Dictionary.Conjugations;
using Zentoria.Japanese.Model;

namespace Zentoria.Exams.Generation;

/// <summary>Which words are wanted beside a given one.</summary>
public sealed record WordSimilarity
{
    public required int Count { get; init; }
    public bool BasedOnReading { get; init; }
    public bool BasedOnMeaning { get; init; }
    public bool Shuffle { get; init; }
    /// <summary>The given word is one of those counted.</summary>
    public bool AddEntry { get; init; }
    public bool ExcludeReadingHomonyms { get; init; }
    public IReadOnlySet<string> KeysToExclude { get; init; } = new HashSet<string>();
    public IReadOnlySet<string> WordsToExclude { get; init; } = new HashSet<string>();
    /// <summary>The form in which the words will be shown.</summary>
    public ConjugationFormData? Form { get; init; }
    /// <summary>What will be shown of the words.</summary>
    public Func<IJapaneseWordWithMeaning, string> Text { get; init; } = static x => x.Word;

    /// <summary>Words needed beside the given one.</summary>
    public int OthersCount => AddEntry ? Count - 1 : Count;
}
