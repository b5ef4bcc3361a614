/*
 * Reads the table of adjectives, where each row is either an い- or a な-adjective. OnLoaded pairs
 * the column headers with the forms of each kind, and GenerateDictionaryEntry uses the row's type
 * to pick the columns, the dictionary form and the entry type before GetForms does the rest. The
 * pairs must be in place before a row is read: with empty columns a word would get no form but its
 * dictionary form.
 */
namespace Zentoria.Dictionary.Conjugations;

/// <summary>The forms of い- and な-adjectives.</summary>
public sealed class JapaneseAdjectivesData : ConjugationTableData
{
    /// <summary>
    /// These texts must match the headers of the table. Some differ from the constant's name, as
    /// those ending in "Coll" do.
    /// </summary>
    public const string TypeHeaderKey = "Type";
    public const string NounKey = "Noun";
    public const string PresentPlainPositiveHeaderKey = "PresentPlainPositive";
    public const string PresentPolitePositiveHeaderKey = "PresentPolitePositive";
    public const string PresentPoliteNegativeHeaderKey = "PresentPoliteNegative";
    public const string StemHeaderKey = "Stem";
    public const string PresentPlainNegativeKey = "PresentPlainNegative";
    public const string PresentPoliteNegativeCasualKey = "PresentPoliteNegativeCasual";
    public const string PresentPlainNegativeColKey = "PresentPlainNegativeColl";
    public const string PresentPoliteNegativeColKey = "PresentPoliteNegativeColl";
    public const string PresentPoliteNegativeCasualColKey = "PresentPoliteNegativeCasualColl";
    public const string PastPlainPositiveKey = "PastPlainPositive";
    public const string PastPolitePositiveKey = "PastPolitePositive";
    public const string TeKey = "Te";

    [Authored] ConjugableEntryType _naAdjective = null!, _iAdjective = null!;
    /// <summary>
    /// Each kind has form objects of its own, even under the same header, so the two can be
    /// unlocked apart.
    /// </summary>
    [Authored] UnlockableConjugationForm _dictionary_i = null!, _presentPlainPositive_i = null!, _presentPolitePositive_i = null!, _stem_i = null!,
        _presentPoliteNegative_i = null!, _presentPoliteNegativeCasual_i = null!, _presentPlainNegative_i = null!, _te_i = null!,
        _pastPlainPositive_i = null!, _pastPolitePositive_i = null!;
    [Authored] UnlockableConjugationForm _dictionary_na = null!, _presentPlainPositive_na = null!, _presentPolitePositive_na = null!,
        _presentPoliteNegative_na = null!, _stem_na = null!, _presentPoliteNegativeCasual_na = null!, _presentPlainNegative_na = null!, _noun_na = null!,
        _presentPlainNegativeCol_na = null!, _presentPoliteNegativeCol_na = null!, _presentPoliteNegativeCasualCol_na = null!, _te_na = null!,
        _pastPlainPositive_na = null!, _pastPolitePositive_na = null!;

    (string Header, UnlockableConjugationForm Form)[] iColumns = [], naColumns = [];

    /// <summary>
    /// The pairs are made here and not in the field initialisers, which cannot read the authored
    /// fields. They copy the references, so a field changed later has no effect on them.
    /// </summary>
    protected override void OnLoaded()
    {
        base.OnLoaded();
        iColumns =
        [
            (PresentPlainPositiveHeaderKey, _presentPlainPositive_i), (PresentPolitePositiveHeaderKey, _presentPolitePositive_i),
            (PresentPoliteNegativeHeaderKey, _presentPoliteNegative_i), (StemHeaderKey, _stem_i), (PresentPlainNegativeKey, _presentPlainNegative_i),
            (PresentPoliteNegativeCasualKey, _presentPoliteNegativeCasual_i), (PastPlainPositiveKey, _pastPlainPositive_i),
            (PastPolitePositiveKey, _pastPolitePositive_i), (TeKey, _te_i),
        ];
        // Has four columns more than iColumns: the noun and the three colloquial negatives. Cells
        // under those headers are ignored in the row of an い-adjective.
        naColumns =
        [
            (NounKey, _noun_na), (PresentPlainPositiveHeaderKey, _presentPlainPositive_na), (PresentPolitePositiveHeaderKey, _presentPolitePositive_na),
            (PresentPoliteNegativeHeaderKey, _presentPoliteNegative_na), (StemHeaderKey, _stem_na), (PresentPlainNegativeKey, _presentPlainNegative_na),
            (PresentPoliteNegativeCasualKey, _presentPoliteNegativeCasual_na), (PresentPlainNegativeColKey, _presentPlainNegativeCol_na),
            (PresentPoliteNegativeColKey, _presentPoliteNegativeCol_na), (PresentPoliteNegativeCasualColKey, _presentPoliteNegativeCasualCol_na),
            (PastPlainPositiveKey, _pastPlainPositive_na), (PastPolitePositiveKey, _pastPolitePositive_na), (TeKey, _te_na),
        ];
    }

    protected override object GenerateDictionaryEntry(string key, string row)
    {
        var cells = SplitContent(row);
        var isNa = GetIsNaAdjective(cells);
        // Columns and dictionary form must be of the same kind, so one flag chooses both, and the
        // type below as well.
        var forms = GetForms(cells, isFuriganaException: false, isNa ? naColumns : iColumns, isNa ? _dictionary_na : _dictionary_i);
        // Adjectives have no category, hence the null; only the type tells the two kinds apart.
        return new ConjugationDataEntry(key, isNa ? _naAdjective : _iAdjective, forms, null);
    }

    /// <summary>
    /// Only "na" makes a な-adjective; other content, an empty cell included, is taken for い.
    /// </summary>
    bool GetIsNaAdjective(string[] cells) => GetStringContent(TypeHeaderKey, cells) == "na";
}
