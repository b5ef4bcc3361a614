using Zentoria.Dictionary.Curriculum;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Conjugations;

/// <summary>A form of one kind of words, which lessons teach.</summary>
public sealed class UnlockableConjugationForm : DataAsset, IKey, ILessonTopic
{
    [Authored] string _key = "";
    [Authored] ConjugationFormData _conjugationForm = null!;
    [Authored] ConjugableEntryType _conjugableType = null!;
    [Authored] bool _isUnlockable = true;
    [Authored] bool _elligibleForTest = true;
    [Authored] LessonData? _explainedFrom = null;

    public string Key => _key;
    public ConjugationFormData Form => _conjugationForm;
    public ConjugableEntryType ConjugableType => _conjugableType;
    /// <summary>What comes before ます is the stem of a verb, and no stem of an adjective.</summary>
    public string FullText => _conjugationForm.FullTextOf(_conjugableType);
    public bool IsUnlockable => _isUnlockable;
    public bool IsElligibleForTests => _elligibleForTest;
    /// <summary>After this lesson sentences use it, maybe long before the player learns to make it. None for what a new game begins with.</summary>
    public LessonData? ExplainedFrom => _explainedFrom;
}

public sealed class UnlockableConjugationFormArrayData : StaticDataHolder<UnlockableConjugationForm[]>
{
    public UnlockableConjugationForm? GetConjugationForm(ConjugationFormData conjugatedForm, ConjugableEntryType type) =>
        Array.Find(Value, x => x.Form == conjugatedForm && x.ConjugableType == type);

    public UnlockableConjugationForm? GetConjugationForm(ConjugatedEntry conjugatedEntry) => GetConjugationForm(conjugatedEntry.Form, conjugatedEntry.Type);
}

public sealed class UnlockableConjugationFormDataContainer : ReactivePropertyDataContainer<UnlockableConjugationForm?>;
