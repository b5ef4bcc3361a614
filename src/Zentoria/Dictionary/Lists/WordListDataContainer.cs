using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Search;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Screens;

namespace Zentoria.Dictionary.Lists;

/// <summary>A list of words, what its filter leaves of it, and the chosen word.</summary>
public sealed class WordListDataContainer : Component
{
    [Authored] LearningWordsSaveDataHolder _wordsDueDate = null!;
    [Authored] bool _selectFirstWord = true;

    readonly ObservableValue<DictionaryEntry[]> _wordList = new([]);
    readonly ObservableValue<DictionaryEntry?> _selectedWord = new();
    readonly ObservableValue<DictionaryEntry[]?> _fullWordList = new();
    DictionaryEntryFilter? _filter;

    /// <summary>Filtered and in order.</summary>
    public ReadOnlyValue<DictionaryEntry[]> WordList => _wordList;
    public ReadOnlyValue<DictionaryEntry?> SelectedWord => _selectedWord;
    public ReadOnlyValue<DictionaryEntry[]?> FullWordList => _fullWordList;

    public void SetWordList(DictionaryEntry[] entries)
    {
        _fullWordList.SetValue(entries);
        Refresh();
    }

    public void SelectWord(DictionaryEntry? word, bool forceNotify) => _selectedWord.SetValue(word, forceNotify);

    public void UnSelectWord() => SelectWord(null, forceNotify: false);

    protected override void OnCreated() => Get<DictionaryEntryFilterDataContainer>()?.Property.Subscribe(x =>
    {
        _filter = x;
        Refresh();
    }).AddTo(this);

    protected override void OnEnabled()
    {
        if (_selectFirstWord) _wordList.Subscribe(x => SelectWord(x.FirstOrDefault(), forceNotify: true)).AddToEnabled(this);
        else UnSelectWord();
    }

    void Refresh()
    {
        if (_fullWordList.Value is { } words) _wordList.SetValue((_filter ??= new DictionaryEntryFilter(_wordsDueDate)).Apply(words));
    }
}

/// <summary>Fills the list above it with the words the player has met, anew each time its screen opens.</summary>
public sealed class DictionaryWordListDataSetter : Component
{
    [Authored] WordsSavedDataHolder _savedWords = null!;
    [Authored] bool _includeBonusWords = true;
    [Authored] bool _setListOnEnable = false;
    [Authored] bool _onlyGrammar = false;
    [Authored] bool _onlyVocabulary = false;

    protected override void OnEnabled()
    {
        if (_setListOnEnable) SetList();
    }

    protected override void OnStart()
    {
        if (!_setListOnEnable) GetInParents<UIScreenDisplayer>()!.Screen.IsInStack.Where(static x => x).Subscribe(_ => SetList()).AddTo(this);
    }

    void SetList() => GetInParents<WordListDataContainer>()!.SetWordList(
        _onlyGrammar ? _savedWords.GetGrammarWords() : _onlyVocabulary ? _savedWords.GetVocabularyWords() : _savedWords.GetWords(_includeBonusWords));
}
