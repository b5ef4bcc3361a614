using System.Text.RegularExpressions;
using Zentoria.Japanese.Model;

namespace Zentoria.Dictionary.Words;

/// <summary>Selections from any words, in their order.</summary>
public static partial class CorvaneExtensions
{
    public static DictionaryEntry[] GetAllWordsFromPrefecture(this IEnumerable<DictionaryEntry> entries, int prefecture, int group) =>
        [.. entries.Where(x => x.Prefecture == prefecture && x.Group == group)];

    /// <param name="groups">None accepts every group.</param>
    public static DictionaryEntry[] GetAllWordsFromPrefecture(this IEnumerable<DictionaryEntry> entries, int prefecture, int[]? groups = null) =>
        [.. entries.Where(x => x.Prefecture == prefecture && (groups is null or [] || groups.Contains(x.Group)))];

    public static DictionaryEntry[] GetAllWordsUpToPrefectureAndGroup(this IEnumerable<DictionaryEntry> entries, int maxPrefecture, int maxGroup,
        bool includeProperNoun = false) =>
        [.. entries.Where(x => x.IsWithin(maxPrefecture, maxGroup) && (includeProperNoun || !x.IsProperNoun))];

    public static string[] GetUniqueKanjis(this IReadOnlyDictionary<string, DictionaryEntry> map, bool onlyLessonsWord = true) =>
        [.. map.Values.Where(x => !x.IsProperNoun && x.Word.HasKanji && !(onlyLessonsWord && x.IsNotInLesson))
            .SelectMany(static x => x.Word.Word).Where(static x => !x.IsKana()).Distinct().Select(static x => x.ToString())];

    /// <summary>Without the keywords by which words are found.</summary>
    public static string WithoutHashTags(this string text) => text.Contains("[#") ? HashTag().Replace(text, "").TrimEnd() : text;

    [GeneratedRegex(@"\[#[^\]]*\]")]
    private static partial Regex HashTag();
}
