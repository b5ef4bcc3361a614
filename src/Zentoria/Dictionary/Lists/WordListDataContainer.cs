using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Review;
using Zentoria.Dictionary.Search;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Filters;
using Zentoria.Interface.Screens;

namespace Zentoria.Dictionary.Lists;

/// <summary>A list of words, what its filter leaves of it, and the chosen word.</summary>
public sealed class WordListDataContainer : FilteredListDataContainer<DictionaryEntry, DictionaryEntryFilter>
{
    [Authored] LearningWordsSaveDataHolder _wordsDueDate = null!;
    /// <summary>The order that the player has chosen for the dictionary is not meant for this list.</summary>
    [Authored] bool _keepsOrder = false;

    public ReadOnlyValue<DictionaryEntry[]> WordList => List;
    public ReadOnlyValue<DictionaryEntry?> SelectedWord => SelectedElement;
    public ReadOnlyValue<DictionaryEntry[]> FullWordList => FullList;

    public void SetWordList(DictionaryEntry[] entries) => SetList(entries);

    public void SelectWord(DictionaryEntry? word, bool forceNotify) => Select(word, forceNotify);

    public void UnSelectWord() => Select(null, forceNotify: false);

    protected override DictionaryEntryFilter? CreateFilter() => _keepsOrder ? null : new(_wordsDueDate);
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
