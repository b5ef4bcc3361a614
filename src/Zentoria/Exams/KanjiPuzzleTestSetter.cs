using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Words;

namespace Zentoria.Exams;

/// <summary>Prepares the pictures of a kanji puzzle. Before the first kanji is learnt every kanji may be offered.</summary>
[Requires(typeof(TestDataContainer))]
public sealed class KanjiPuzzleTestSetter : Component
{
    [Authored] string[] _wordKeys = [];
    [Authored] JapaneseWordDictionary _dictionary = null!;
    [Authored] WordsSavedDataHolder _wordSaveData = null!;

    protected override void OnStart()
    {
        var tested = _wordKeys.Select(x => _dictionary.Get(x)
            ?? throw new InvalidOperationException(
                $"{Object.HierarchyName}: the kanji puzzle asks for the word \"{x}\", which the table of words lacks. Correct wordKeys."));
        var kanji = _wordSaveData.GetUnlockedKanjisDictionary();
        var isNewPlayer = kanji.Count == 0;
        var words = _dictionary.GetValues().Where(x => x.Word.IsSingleKanjiWord && (isNewPlayer || _wordSaveData.IsDiscovered(x.Key)));
        Get<TestDataContainer>()!.SetTest(new WordImageKanjiPuzzleTest(tested, [.. words], isNewPlayer ? _wordSaveData.GetAllKanjisDictionary() : kanji));
    }
}
