using System.Globalization;

namespace Zentoria.Toolkit.Tables;

/// <summary>Ties the name that code uses for a column to the column's title in the table.</summary>
public sealed record DictionaryHeader(string Key, string Value);

/// <summary>
/// A tab-separated table below <c>content/tables</c>, or several as one, whose rows become dictionary entries. Columns are
/// found by title. A row that cannot be read is left out; of several rows with one key the first counts.
/// </summary>
public abstract class CSVDictionaryData : DataAsset
{
    [Authored] string[] _table = [];
    [Authored] string _keyHeader = "Key";
    [Authored] DictionaryHeader[] _headers = [];
    [Authored] string[] _keysToSkip = [];

    readonly Dictionary<string, int> headerIndexes = [];
    string[] header = [];
    string[] keys = [];
    string[] content = [];

    public int Size => content.Length;
    public string[] Header => header;
    public string[] Keys => keys;
    /// <summary>Where to add a row.</summary>
    public string File => _table is [var first, ..] ? $"content/tables/{first}.tsv" : Name;
    public virtual char Separator => TextTable.Separator;

    protected override void OnLoaded()
    {
        if (_table.Length > 0)
            Import(Array.ConvertAll(_table, x => TextTable.Load(Path.Combine(ContentLibrary.Current.Folder, "tables", x + ".tsv"), _keyHeader)));
    }

    /// <summary>The first table names the columns; the rows of the others are put in the same order.</summary>
    public void Import(params TextTable[] tables)
    {
        header = [.. tables[0].Header];
        var rows = tables.SelectMany(RowsOf).Where(x => !_keysToSkip.Contains(x.Key)).ToList();
        keys = [.. rows.Select(static x => x.Key)];
        content = [.. rows.Select(static x => x.Row)];
    }

    IEnumerable<(string Key, string Row)> RowsOf(TextTable table)
    {
        if (header.SequenceEqual(table.Header)) return table.Keys.Zip(table.Rows);
        var columns = Array.ConvertAll(header, table.ColumnOf);
        return table.Keys.Zip(table.Rows, (key, row) =>
        {
            var cells = SplitContent(row);
            return (key, string.Join(Separator, columns.Select(x => x >= 0 && x < cells.Length ? cells[x] : "")));
        });
    }

    public string[] GetHeader() => header;

    public string[] GetContents() => content;

    public char GetSeparator() => Separator;

    public string GetKey(int index) => keys[index];

    public string GetContent(int index) => content[index];

    public int GetIndex(string key) => Array.IndexOf(keys, key);

    public bool ContainsKey(string key) => GetIndex(key) >= 0;

    public string[] SplitContent(string row) => row.Split(Separator);

    public void RefreshIndexes()
    {
        headerIndexes.Clear();
        foreach (var column in _headers)
            if (Array.IndexOf(header, column.Value) is var index and >= 0) headerIndexes.Add(column.Key, index);
    }

    public virtual void RefreshIndexesStep() => RefreshIndexes();

    public virtual void GenerateDictionaryLog() { }

    public int GetHeaderIndex(string headerKey) => headerIndexes[headerKey];

    public string GetStringContent(string headerKey, string[] fields) => fields[GetHeaderIndex(headerKey)].Trim();

    /// <summary>The largest number when the cell holds none.</summary>
    public int GetIntContent(string headerKey, string[] fields) =>
        int.TryParse(GetStringContent(headerKey, fields), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : int.MaxValue;

    public bool GetBoolContent(string headerKey, string[] fields)
    {
        var text = GetStringContent(headerKey, fields);
        return int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
            ? number != 0
            : text.Equals("true", StringComparison.OrdinalIgnoreCase);
    }

    public char[] GetCharArrayContent(string headerKey, string[] fields) => GetStringContent(headerKey, fields).ToCharArray();

    public Dictionary<string, object> GenerateDictionary() => GenerateDictionary(keys, content);

    public Dictionary<string, T> GenerateDictionary<T>() => GenerateDictionary().ToDictionary(static x => x.Key, static x => (T)x.Value);

    public Dictionary<string, object> GenerateDictionary(string[] rowKeys, string[] rows)
    {
        var dictionary = new Dictionary<string, object>(rowKeys.Length);
        RefreshIndexesStep();
        GenerateDictionaryLog();
        for (var i = 0; i < rowKeys.Length; i++)
            if (!dictionary.ContainsKey(rowKeys[i]) && TryGenerate(rowKeys[i], i < rows.Length ? rows[i] : null) is { } entry)
                dictionary.Add(rowKeys[i], entry);
        return dictionary;
    }

    protected abstract object GenerateDictionaryEntry(string key, string row);

    object? TryGenerate(string key, string? row)
    {
        try
        {
            return row is null ? null : GenerateDictionaryEntry(key, row);
        }
        catch (Exception)
        {
            return null;
        }
    }
}
