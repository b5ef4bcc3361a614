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
    [Authored] ConjugationSaveDataHolder _conjugationSavedData = null!;
    [Authored] FocusTestType _defaultTestType = null!;
    [Authored] FocusTestType _conjugationTestType = null!;
    [Authored] FocusTestType _grammarTestType = null!;
    [Authored] ConjugableEntryType _verb = null!;
    [Authored] ConjugableEntryType _iAdjectives = null!;
    [Authored] ConjugableEntryType _naAdjective = null!;
    [Authored] ConjugableEntryType _desu = null!;

    readonly ObservableValue<FocusTestType?> testTypeProperty = new();
    readonly ObservableValue<ConjugableEntryType?> conjugableTypeProperty = new();
    readonly List<UnlockableConjugationForm> originConjugationForms = [];
    readonly List<UnlockableConjugationForm> destinationConjugationForms = [];
    readonly Subject<Unit> onConjugationFormSelectionChanged = new();
    readonly ObservableValue<bool> isCurrentTestSettingValidProperty = new();
    Dictionary<ConjugableEntryType, string> examplePerTypeKeys = [];
    WordListDataContainer words = null!;

    public ReadOnlyValue<FocusTestType?> TestTypeProperty => testTypeProperty;
    public ReadOnlyValue<ConjugableEntryType?> ConjugableTypeProperty => conjugableTypeProperty;
    public ReadOnlyValue<bool> IsCurrentTestSettingValidProperty => isCurrentTestSettingValidProperty;
    /// <summary>The forms to ask for; an empty list stands for all of them.</summary>
    public IReadOnlyList<UnlockableConjugationForm> OriginConjugationForms => originConjugationForms;
    public IReadOnlyList<UnlockableConjugationForm> DestinationConjugationForms => destinationConjugationForms;
    public Observable<Unit> OnConjugationFormSelectionChanged => onConjugationFormSelectionChanged;

    protected override void OnCreated()
    {
        words = GetInParents<WordListDataContainer>()!;
        examplePerTypeKeys = new() { [_verb] = verbExample, [_iAdjectives] = iAdjectiveExample, [_naAdjective] = naAdjectiveExample, [_desu] = desuExample };
        SetTestType(_defaultTestType);
    }

    protected override void OnEnabled() => words.SelectedWord.Subscribe(_ => RefreshValidity()).AddToEnabled(this);

    public void SetTestType(FocusTestType? testType)
    {
        if (testType == testTypeProperty.Value) return;
        testTypeProperty.SetValue(testType);
        ResetForms();
    }

    public void SetConjugableType(ConjugableEntryType? conjugableType)
    {
        if (conjugableType == conjugableTypeProperty.Value) return;
        conjugableTypeProperty.SetValue(conjugableType);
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
    public bool IsConjugationTypeUnlocked(ConjugableEntryType? type) =>
        type is not null && examplePerTypeKeys.TryGetValue(type, out var key) && _wordSavedData.IsDiscovered(key);

    /// <summary>The forms that the player has learnt of a kind of words. です and な-adjectives have no stem.</summary>
    public UnlockableConjugationForm[] GetLearntForms(ConjugableEntryType? type) => IsConjugationTypeUnlocked(type)
        ? [.. _conjugationSavedData.GetUnlockedFormsForType(type!, onlyElligibleForTest: false)
            .Where(x => _dictionary.Get(examplePerTypeKeys[x.ConjugableType])?.HasConjugationForm(x) == true)]
        : [];

    public ConjugatedEntry? GetExempleConjugatedEntry(UnlockableConjugationForm form) =>
        _dictionary.Get(examplePerTypeKeys[form.ConjugableType])?.ConjugableEntry?.GetConjugatedWord(form.Form);

    public string GetExempleText(UnlockableConjugationForm form) =>
        $"({GetExempleConjugatedEntry(form)?.ToDisplayString(withFurigana: false, withColor: false)})".WithStyle(TextStyle.Meaning).NonBreaking();

    List<UnlockableConjugationForm> GetForms(bool isOrigin) => isOrigin ? originConjugationForms : destinationConjugationForms;

    void ResetForms()
    {
        originConjugationForms.Clear();
        destinationConjugationForms.Clear();
        NotifyForms();
    }

    void NotifyForms()
    {
        onConjugationFormSelectionChanged.OnNext(Unit.Default);
        RefreshValidity();
    }

    void RefreshValidity() => isCurrentTestSettingValidProperty.SetValue(IsCurrentTestSettingValid());

    bool IsCurrentTestSettingValid()
    {
        if (testTypeProperty.Value == _grammarTestType) return words.SelectedWord.Value is not null;
        if (testTypeProperty.Value != _conjugationTestType) return _wordSavedData.WordCount > 0;
        var learnt = GetLearntForms(conjugableTypeProperty.Value);
        var shown = originConjugationForms is [] ? learnt.Where(static x => !x.Form.HasSenseOfItsOwn) : originConjugationForms;
        var asked = destinationConjugationForms is [] ? learnt : destinationConjugationForms.ToArray();
        // です is its own dictionary form.
        return shown.Any(x => Array.Exists(asked, y => GetExempleConjugatedEntry(x)?.Word != GetExempleConjugatedEntry(y)?.Word));
    }
}
