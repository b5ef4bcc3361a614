/*
 * Reads the table of verbs, in which です has rows of its own kind. OnLoaded pairs the column
 * headers with forms, once for verbs and once for です. For each row GenerateDictionaryEntry reads
 * the category, which decides the columns, the dictionary form and the type, and which GetCategory
 * turns into the category object. Reading and filtering the cells is left to GetForms, which needs
 * the pairs from OnLoaded.
 */
namespace Zentoria.Dictionary.Conjugations;

/// <summary>The forms of verbs and of です.</summary>
public sealed class JapaneseVerbsData : ConjugationTableData
{
    public const string CategoryHeaderKey = "Category";
    /// <summary>
    /// A yes or no for each row, handed on to the making of every word from its cells, save the
    /// dictionary form.
    /// </summary>
    public const string HasFuriganaException = "HasFuriganaException";
    public const string NonpastPlainPositiveHeaderKey = "NonpastPlainPositive";
    /// <summary>
    /// The text is what finds the column, and it need not resemble the constant's name: this one
    /// reads the polite nonpast.
    /// </summary>
    public const string MasuHeaderKey = "NonpastPolitePositive";
    public const string MasenHeaderKey = "NonpastPoliteNegative";
    public const string MashouHeaderKey = "VolitionalPolitePositive";
    public const string StemHeaderKey = "Stem";
    public const string NonPastPlainNegativeKey = "NonpastPlainNegative";
    public const string NonPastPlainNegativeColKey = "NonpastPlainNegativeColl";
    public const string NonPastPoliteNegativeCasualKey = "NonpastPoliteNegativeCasual";
    public const string NonPastPoliteNegativeColKey = "NonpastPoliteNegativeColl";
    public const string NonPastPoliteNegativeFormalColKey = "NonpastFormalNegativeColl";
    public const string PastPoliteHeaderKey = "PastPolitePositive";
    public const string PastPlainHeaderKey = "PastPlainPositive";
    public const string TeHeaderKey = "Te";

    /// <summary>
    /// The category cell that marks です. It both picks the columns and names a category, so the two
    /// uses share one constant.
    /// </summary>
    const string desu = "desu";

    [Authored] ConjugableEntryType _verb = null!, _desuType = null!;
    [Authored] ConjugableEntryCategory _godan = null!, _ichidan = null!, _desu = null!, _suru = null!, _irregular = null!;
    [Authored] UnlockableConjugationForm _dictionary = null!, _nonPastPlainPositive = null!, _nonPastPlainNegative = null!,
        _nonPastPolitePositive = null!, _nonPastPoliteNegative = null!, _nonPastPoliteNegativeCasual = null!, _stem = null!,
        _volitionalPolitePositive = null!, _pastPolitePositive = null!, _pastPlainPositive = null!, _te = null!;
    /// <summary>
    /// です has its own form objects, among them three colloquial negatives that verbs lack.
    /// </summary>
    [Authored] UnlockableConjugationForm _dictionaryDesu = null!, _nonPastPlainPositiveDesu = null!, _nonPastPolitePositiveDesu = null!,
        _nonPastPoliteNegativeDesu = null!, _nonPastPlainNegativeColDesu = null!, _nonPastPoliteNegativeCasualDesu = null!,
        _nonPastPoliteNegativeColDesu = null!, _nonPastPlainNegativeDesu = null!, _nonPastPoliteNegativeFormalColDesu = null!, _stemDesu = null!,
        _pastPolitePositiveDesu = null!, _pastPlainPositiveDesu = null!, _teDesu = null!;

    (string Header, UnlockableConjugationForm Form)[] verbColumns = [], desuColumns = [];

    protected override void OnLoaded()
    {
        base.OnLoaded();
        // Order matters only if two columns lead to the same ConjugationFormData; the later filled
        // one then wins.
        verbColumns =
        [
            (NonpastPlainPositiveHeaderKey, _nonPastPlainPositive), (MasuHeaderKey, _nonPastPolitePositive),
            (NonPastPlainNegativeKey, _nonPastPlainNegative), (MasenHeaderKey, _nonPastPoliteNegative),
            (NonPastPoliteNegativeCasualKey, _nonPastPoliteNegativeCasual), (StemHeaderKey, _stem), (MashouHeaderKey, _volitionalPolitePositive),
            (PastPoliteHeaderKey, _pastPolitePositive), (PastPlainHeaderKey, _pastPlainPositive), (TeHeaderKey, _te),
        ];
        // There is no volitional here, so a cell under that header is ignored for です, as the
        // colloquial ones are for verbs.
        desuColumns =
        [
            (NonpastPlainPositiveHeaderKey, _nonPastPlainPositiveDesu), (MasuHeaderKey, _nonPastPolitePositiveDesu),
            (MasenHeaderKey, _nonPastPoliteNegativeDesu), (StemHeaderKey, _stemDesu), (NonPastPlainNegativeColKey, _nonPastPlainNegativeColDesu),
            (NonPastPoliteNegativeCasualKey, _nonPastPoliteNegativeCasualDesu), (NonPastPoliteNegativeColKey, _nonPastPoliteNegativeColDesu),
            (NonPastPlainNegativeKey, _nonPastPlainNegativeDesu), (NonPastPoliteNegativeFormalColKey, _nonPastPoliteNegativeFormalColDesu),
            (PastPoliteHeaderKey, _pastPolitePositiveDesu), (PastPlainHeaderKey, _pastPlainPositiveDesu), (TeHeaderKey, _teDesu),
        ];
    }

    protected override object GenerateDictionaryEntry(string key, string row)
    {
        var cells = SplitContent(row);
        var category = GetStringContent(CategoryHeaderKey, cells);
        // "godan" gives verbColumns, _dictionary, _verb and _godan; "desu" gives desuColumns,
        // _dictionaryDesu, _desuType and _desu.
        var isDesu = category == desu;
        var forms = GetForms(cells, GetBoolContent(HasFuriganaException, cells), isDesu ? desuColumns : verbColumns, isDesu ? _dictionaryDesu : _dictionary);
        return new ConjugationDataEntry(key, isDesu ? _desuType : _verb, forms, GetCategory(category));
    }

    /// <summary>
    /// The match is exact, with case and spaces: "irregular verb" is known, "irregular" is not. An
    /// unknown or empty category gives null, and the row is still read as a verb. A new category
    /// therefore needs an arm here, and its own columns only if its forms differ.
    /// </summary>
    ConjugableEntryCategory? GetCategory(string category) => category switch
    {
        "godan" => _godan,
        "suru" => _suru,
        "ichidan" => _ichidan,
        "irregular verb" => _irregular,
        desu => _desu,
        _ => null,
    };
}
