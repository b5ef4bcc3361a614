/*
 * Turns one table row into the forms of a word, for subclasses that supply the columns. GetForms
 * reads the word and its reading once, sends each column's cell through GetJapaneseWord, and
 * builds the dictionary form from the infinitive itself. Forms without a usable word are left out,
 * so whoever reads the result must allow for missing keys.
 */
using Zentoria.Japanese.Furigana;
using Zentoria.Japanese.Model;
using Zentoria.Toolkit.Tables;

namespace Zentoria.Dictionary.Conjugations;

/// <summary>A table with a word a row and a form a column.</summary>
public abstract class ConjugationTableData : CSVDictionaryData
{
    /// <summary>
    /// A cell with this text is skipped just as an empty one is.
    /// </summary>
    public const string NotAvailable = "N/A";
    public const string DictionaryHeaderKey = "Dictionary";
    public const string FuriganaHeaderKey = "Furigana";

    /// <summary>The dictionary form comes last.</summary>
    /// <param name="isFuriganaException">The cells carry readings of their own.</param>
    protected Dictionary<ConjugationFormData, JapaneseWord> GetForms(
        string[] cells, bool isFuriganaException, (string Header, UnlockableConjugationForm Form)[] columns, UnlockableConjugationForm dictionaryForm)
    {
        var furigana = GetStringContent(FuriganaHeaderKey, cells);
        var infinitive = GetStringContent(DictionaryHeaderKey, cells);
        var forms = new Dictionary<ConjugationFormData, JapaneseWord>(columns.Length + 1);
        foreach (var (header, form) in columns)
            AddToConjugationDictionaryIfNeeded(forms, form, GetJapaneseWord(header, cells, furigana, infinitive, isFuriganaException));
        // The indexer overwrites, so if a column shares its ConjugationFormData with the
        // dictionary form, this word wins.
        AddToConjugationDictionaryIfNeeded(forms, dictionaryForm, new JapaneseWord(infinitive, furigana, null));
        return forms;
    }

    JapaneseWord? GetJapaneseWord(string header, string[] cells, string furigana, string infinitive, bool isFuriganaException) =>
        GetStringContent(header, cells) is var cell and not ("" or NotAvailable)
            ? FuriganaUtils.GetJapaneseWord(cell, furigana, infinitive, isFuriganaException) : null;

    static void AddToConjugationDictionaryIfNeeded(Dictionary<ConjugationFormData, JapaneseWord> forms, UnlockableConjugationForm form, JapaneseWord? word)
    {
        // A null word fails the pattern as well, and a form that is not unlockable stays out even
        // when its cell is filled.
        if (word is { Word: not "" } && form.IsUnlockable) forms[form.Form] = word;
    }
}
