using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Kanjidex;
using Zentoria.Dictionary.Words;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Dictionary.Texts;

/// <summary>Finds the word behind a link: a tag for the dictionary, then a key.</summary>
public sealed class JapaneseWordsDictionaries : DataAsset
{
    const char nameTag = 'n';

    [Authored] JapaneseWordDictionary _wordDictionary = null!;
    [Authored] GameTextDictionaryVariable _nameDictionary = null!;
    [Authored] ConjugatedEntriesDictionaryVariable _conjugatedVerbs = null!;
    [Authored] ConjugatedEntriesDictionaryVariable _conjugatedAdjectives = null!;
    [Authored] KanjiReadingDictionary _kanjiReadings = null!;

    public KanjiReadingDictionary KanjiReadings => _kanjiReadings;

    public IJapaneseWordWithMeaning? Get(string key, char tag)
    {
        if (tag == _conjugatedVerbs.DictionaryTag) return _conjugatedVerbs.Get(key);
        if (tag == _conjugatedAdjectives.DictionaryTag) return _conjugatedAdjectives.Get(key);
        return tag switch
        {
            nameTag => _nameDictionary.Get<IJapaneseWordWithMeaning>(key),
            DictionaryEntry.DictionaryTag => _wordDictionary.Get(key),
            _ => null,
        };
    }

    public DictionaryEntry? GetDictionaryEntry(string key) => Get(key, DictionaryEntry.DictionaryTag) as DictionaryEntry;
}

/// <summary>The dictionaries that texts use; none before a setter has brought them.</summary>
public sealed class JapaneseWordsDictionariesSingletonContainer : AppWide<JapaneseWordsDictionariesSingletonContainer>
{
    public JapaneseWordsDictionaries? Data { get; private set; }

    public void SetDictionaries(JapaneseWordsDictionaries dictionaries) => Data = dictionaries;
}

public sealed class JapaneseWordsDictionaryContainerSetter : Component
{
    [Authored] JapaneseWordsDictionaries _dictionaries = null!;

    protected override void OnCreated()
    {
        Object.KeepAcrossScenes();
        JapaneseWordsDictionariesSingletonContainer.Instance.SetDictionaries(_dictionaries);
    }
}
