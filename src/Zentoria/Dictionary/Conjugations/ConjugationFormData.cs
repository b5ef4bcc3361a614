using Zentoria.Dictionary.Sentences;
using Zentoria.Dictionary.Words;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Dictionary.Conjugations;

/// <summary>A grammatical form, such as the polite past.</summary>
public sealed class ConjugationFormData : DataAsset
{
    public const int MaxDisplayOrderMultiplier = 100000;

    [Authored] string _tag = "";
    [Authored] GameText _fullName = new();
    [Authored] bool _isDictionaryForm = false;
    [Authored] bool _isContracted = false;
    [Authored] PolitnessLevel _politness = null!;
    [Authored] OverrideAdditionalInformation[] _overrideAdditionalInformation = [];
    [Authored] ConjugationFormCategory[] _categories = [];
    [Authored] Optional<string> _audioTag = default;
    [Authored] Optional<GameText> _otherName = default;
    [Authored] Optional<GameText> _nameOfAdjectives = default;
    [Authored] Optional<GameText> _complementaryInformation = default;
    [Authored] ConjugationFormData[] _alsoRight = [];

    /// <summary>Ends the keys of all words in this form.</summary>
    public string Tag => _tag;
    public bool IsDictionaryForm => _isDictionaryForm;
    public bool IsContracted => _isContracted;
    public PolitnessLevel Politness => _politness;

    /// <summary>The headings above it in a table of forms, the outermost first.</summary>
    public ConjugationFormCategory[] Categories => _categories;
    public string AudioTag => _audioTag.Or(_tag);
    public string FullText => _otherName.TryGet(out var other) ? $"{_fullName} | {other}" : _fullName;
    public string TableDisplayName => _categories is [.., var innermost] ? innermost.Title.ToString().Capitalised() : _fullName;

    /// <summary>
    /// A past or a negative, which put into the polite form could stay one or not; or half a word, such as 進み. None of them is shown to ask for another form.
    /// </summary>
    public bool HasSenseOfItsOwn => Array.Exists(_categories, static x => x.ChangesSense);

    public bool IsNegative => Array.Exists(_categories, static x => x.Denies);

    /// <summary>Forms that its name fits as well: 寒くないです is as polite a negative as 寒くありません.</summary>
    public ConjugationFormData[] AlsoRight => _alsoRight;

    public string FullTextOf(ConjugableEntryType type) => GetNameOfAdjectives(type) ?? FullText;

    public string TableDisplayNameOf(ConjugableEntryType type) => GetNameOfAdjectives(type)?.Capitalised() ?? TableDisplayName;

    public int GetDisplayOrder()
    {
        var (order, weight) = (0, MaxDisplayOrderMultiplier);
        foreach (var category in _categories)
        {
            order += category.DisplayOrder * weight;
            weight /= 10;
        }
        return order;
    }

    public string GeAdditionalInformation(ConjugableEntryType type, ConjugableEntryCategory? category)
    {
        if (Array.Find(_overrideAdditionalInformation, x => x.EntryType == type && x.Category == category) is { } special)
            return special.Text?.ToString() ?? "";
        return _complementaryInformation.TryGet(out var information) ? information : "";
    }

    public bool HasTooltip(ConjugableEntryType type, ConjugableEntryCategory? category) => GeAdditionalInformation(type, category) != "";

    string? GetNameOfAdjectives(ConjugableEntryType type) =>
        type.Key != DictionaryEntryCategory.Verb && _nameOfAdjectives.TryGet(out var name) ? name.ToString() : null;
}

/// <summary>What is to be said of a form for one kind of word only.</summary>
public sealed record OverrideAdditionalInformation(ConjugableEntryType EntryType, ConjugableEntryCategory? Category = null, GameText? Text = null);

/// <summary>A heading in the table of a word's forms.</summary>
public sealed class ConjugationFormCategory : DataAsset
{
    [Authored] GameText _title = new();
    [Authored] Optional<GameText> _additionalInfo = default;
    [Authored] int _displayOrder = 0;
    [Authored] bool _isVisible = true;
    [Authored] bool _changesSense = false;
    [Authored] bool _denies = false;

    public string Title => _title;
    public string? AdditionalInfo => _additionalInfo.TryGet(out var info) ? info.ToString() : null;
    public bool HasTooltip => AdditionalInfo is not null;
    public int DisplayOrder => _displayOrder;
    public bool IsVisible => _isVisible;
    public bool ChangesSense => _changesSense;
    /// <summary>What its forms say is not so.</summary>
    public bool Denies => _denies;
}

/// <summary>Tags of forms and of their voice clips that the game knows by name.</summary>
public static class ConjugatedFormTagConstants
{
    public static string GetDictionaryFormTag() => "z";

    public static string GetPresentPoliteAffirmativeTag(bool isVerb) => isVerb ? "bv" : "ba";

    public static string GetDictionaryFormAudioTag() => "z";

    public static string PresentPoliteNegativeAudioTag(bool isVerb) => isVerb ? "cv" : "ca";

    public static string GetPresentPoliteAffirmativeAudioTag(bool isVerb, bool isDesu) => isDesu ? "z" : GetPresentPoliteAffirmativeTag(isVerb);
}
