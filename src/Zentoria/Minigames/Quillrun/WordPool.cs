using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Words;

namespace Zentoria.Minigames.Quillrun;

/// <summary>The words that the boards are made of.</summary>
public sealed class WordPool : ReactiveVariable<DictionaryEntry[]>;

/// <summary>Takes the words with kanji that the player has met; before the first of them, all there are.</summary>
public sealed class WordPoolGenerator : Component
{
    [Authored] WordsSavedDataHolder _wordsSaveData = null!;
    [Authored] JapaneseWordDictionary _allWords = null!;
    [Authored] WordPool _wordPool = null!;

    protected override void OnCreated() => FillPool();

    public void FillPool()
    {
        DictionaryEntry[] known = [.. _wordsSaveData.GetWords(includeBonus: false).Where(static x => x.Word.HasKanji)];
        _wordPool.SetValue(known.Length > 0 ? known
            : [.. _allWords.GetValues().Where(static x => x.Word.HasKanji && !DictionaryEntry.IsBonus(x.Key) && x.Meaning != "")]);
    }
}
