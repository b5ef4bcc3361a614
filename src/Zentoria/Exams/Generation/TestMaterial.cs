using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Texts;
using Zentoria.Dictionary.Words;

namespace Zentoria.Exams.Generation;

/// <summary>What questions are made of: everything the player knows, and the dictionaries behind it.</summary>
/// <param name="Words">Also the source of wrong choices; earlier words win among equals.</param>
public sealed record TestMaterial(
    IReadOnlyList<DictionaryEntry> Words,
    IReadOnlyDictionary<char, KanjiEntry> Kanji,
    IReadOnlyList<ExempleSentence> Sentences,
    IReadOnlySet<char> Kana,
    JapaneseWordsDictionaries Dictionaries,
    IReadOnlySet<UnlockableConjugationForm> ConjugationForms)
{
    /// <summary>Keys of the words that are as right in a sentence: 船はもう行きました beside 船はもう出ました.</summary>
    public IEnumerable<string> FindReplacements(ExempleSentence sentence)
    {
        var words = sentence.GetReplacements().ToHashSet();
        return Words.Where(x => words.Contains(x.DictionaryFormWord.Word)).Select(static x => x.Key);
    }
}
