using Zentoria.Dictionary.Conjugations;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Dictionary.Lists;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.RichText;
using Zentoria.Interface.Texts;

namespace Zentoria.Exams.Focus;

/// <summary>What the player has chosen for a focus test. The words and kanji themselves are chosen in lists.</summary>
[Requires(typeof(WordListDataContainer))]
public sealed class FocusTestDataContainer : Component
{
    const string verbExample = "K00048", iAdjectiveExample = "K00191", naAdjectiveExample = "K00111", desuExample = "K00001";

    [Authored] JapaneseWordDictionary _dictionary = null!;
    [Authored] WordsSavedDataHolder _wordSavedData = null!;
    [Authored] FocusTestType _defaultTestType = null!;
    [Authored] FocusTestType _conjugationTestType = null!;
    [Authored] FocusTestType _grammarTestType = null!;
    [Authored] ConjugableEntryType _verb = null!;
    [Authored] ConjugableEntryType _iAdjectives = null!;
    [Authored] ConjugableEntryType _naAdjective = null!;
    [Authored] ConjugableEntryType _desu = null!;

    readonly ObservableValue<FocusTestType?> _testTypeProperty = new();
    readonly ObservableValue<ConjugableEntryType?> _conjugableTypeProperty = new();
    readonly List<UnlockableConjugationForm> _originConjugationForms = [];
    readonly List<UnlockableConjugationForm> _destinationConjugationForms = [];
    readonly Subject<Unit> _onConjugationFormSelectionChanged = new();
    readonly ObservableValue<bool> _isCurrentTestSettingValidProperty = new();
    Dictionary<ConjugableEntryType, string> _examplePerTypeKeys = [];
    WordListDataContainer _words = null!;

    public ReadOnlyValue<FocusTestType?> TestTypeProperty => _testTypeProperty;
    public ReadOnlyValue<ConjugableEntryType?> ConjugableTypeProperty => _conjugableTypeProperty;
    public ReadOnlyValue<bool> IsCurrentTestSettingValidProperty => _isCurrentTestSettingValidProperty;
    /// <summary>None stand for all.</summary>
    public IReadOnlyList<UnlockableConjugationForm> OriginConjugationForms => _originConjugationForms;
    public IReadOnlyList<UnlockableConjugationForm> DestinationConjugationForms => _destinationConjugationForms;
    public Observable<Unit> OnConjugationFormSelectionChanged => _onConjugationFormSelectionChanged;

    protected override void OnCreated()
    {
        _words = GetInParents<WordListDataContainer>()!;
        _examplePerTypeKeys = new() { [_verb] = verbExample, [_iAdjectives] = iAdjectiveExample, [_naAdjective] = naAdjectiveExample, [_desu] = desuExample };
        SetTestType(_defaultTestType);
    }

    protected override void OnEnabled() => _words.SelectedWord.Subscribe(_ => RefreshValidity()).AddToEnabled(this);

    public void SetTestType(FocusTestType? testType)
    {
        if (testType == _testTypeProperty.Value) return;
        _testTypeProperty.SetValue(testType);
        ResetForms();
    }

    public void SetConjugableType(ConjugableEntryType? conjugableType)
    {
        if (conjugableType == _conjugableTypeProperty.Value) return;
        _conjugableTypeProperty.SetValue(conjugableType);
        ResetForms();
    }

    public void AddConjugationForm(UnlockableConjugationForm form, bool isOrigin)
    {
        if (IsFormSelected(form, isOrigin)) return;
        GetForms(isOrigin).Add(form);
        NotifyForms();
    }

    public void RemoveConjugationForm(UnlockableConjugationForm form, bool isOrigin)
    {
        if (GetForms(isOrigin).Remove(form)) NotifyForms();
    }

    public bool IsFormSelected(UnlockableConjugationForm? form, bool isOrigin) => form is not null && GetForms(isOrigin).Contains(form);

    /// <summary>A kind of words is open to tests once the player has met its example.</summary>
    public bool IsConjugationTypeUnlocked(ConjugableEntryType? type) => type is not null && _examplePerTypeKeys.TryGetValue(type, out var key) && _wordSavedData.IsDiscovered(key);

    public ConjugatedEntry? GetExempleConjugatedEntry(UnlockableConjugationForm form) =>
        _dictionary.Get(_examplePerTypeKeys[form.ConjugableType])?.ConjugableEntry?.GetConjugatedWord(form.Form);

    public string GetExempleText(UnlockableConjugationForm form) =>
        $"({GetExempleConjugatedEntry(form)?.ToDisplayString(withFurigana: false, withColor: false)})".WithStyle(TextStyle.Meaning).NonBreaking();

    List<UnlockableConjugationForm> GetForms(bool isOrigin) => isOrigin ? _originConjugationForms : _destinationConjugationForms;

    void ResetForms()
    {
        _originConjugationForms.Clear();
        _destinationConjugationForms.Clear();
        NotifyForms();
    }

    void NotifyForms()
    {
        _onConjugationFormSelectionChanged.OnNext(Unit.Default);
        RefreshValidity();
    }

    void RefreshValidity() => _isCurrentTestSettingValidProperty.SetValue(IsCurrentTestSettingValid());

    bool IsCurrentTestSettingValid()
    {
        if (_testTypeProperty.Value == _grammarTestType) return _words.SelectedWord.Value is not null;
        if (_testTypeProperty.Value != _conjugationTestType) return _wordSavedData.WordCount > 0;
        if (!IsConjugationTypeUnlocked(_conjugableTypeProperty.Value)) return false;
        return (_originConjugationForms, _destinationConjugationForms) is not ([var origin], [var destination]) || origin != destination;
    }
}
