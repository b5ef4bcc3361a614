using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Sentences;

namespace Zentoria.Dictionary.Words;

/// <summary>
/// Has everything the game knows about Japanese explained in the player's language. The dictionaries are only marked: each is
/// made when somebody asks it, so that neither the start nor a change of language waits for it.
/// </summary>
public sealed class WordsDataInitializer : Singleton<WordsDataInitializer>
{
    [Authored] KanjidexData _kanjidexData = null!;
    [Authored] KanjidexDictionary _kanjidexDictionary = null!;
    [Authored] JapaneseWordDictionary _wordDictionary = null!;
    [Authored] ExempleSentencesDictionary _sentencesDictionary = null!;
    [Authored] ConjugatedEntriesDictionaryVariable _conjugatedVerbsDictionary = null!;
    [Authored] ConjugatedEntriesDictionaryVariable _conjugatedAdjectivesDictionary = null!;
    [Authored] KanjiRadicalDictionary _kanjiRadicalDictionary = null!;

    protected override bool Register()
    {
        if (!base.Register()) return false;
        _sentencesDictionary.Init();
        _kanjidexData.GetRelatedLanguageVariable().Property.Subscribe(_ => RefreshLocalization()).AddTo(this);
        return true;
    }

    /// <summary>At once, for texts are drawn again at the end of the frame in which the language changed.</summary>
    void RefreshLocalization()
    {
        _kanjidexDictionary.SetValue(_kanjidexData.GenerateDictionary<KanjiEntry>());
        _wordDictionary.MarkAsDirty();
        _sentencesDictionary.RefreshLocalization();
        _conjugatedVerbsDictionary.MarkAsDirty();
        _conjugatedAdjectivesDictionary.MarkAsDirty();
        _kanjiRadicalDictionary.MarkAsDirty();
    }
}
