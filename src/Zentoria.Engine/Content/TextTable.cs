using System.Globalization;
using SkiaSharp;

namespace Zentoria.Engine.Content;

/// <summary>
/// A tab-separated text file: the first line names the columns, every further line is a row with a key.
/// Rows stay whole until a cell is asked for, so that loading costs little more than reading the file.
/// </summary>
public sealed class TextTable
{
    public const char Separator = '\t';

    const string usualKey = "Key";

    readonly string[] header;
    readonly List<string> keys = [];
    readonly List<string> rows = [];
    readonly List<int> lines = [];
    readonly Dictionary<string, int> indexes = [];

    TextTable(string source, string header)
    {
        Source = source;
        this.header = header.Split(Separator);
    }

    /// <summary>Where the table comes from, as errors name it.</summary>
    public string Source { get; }

    public IReadOnlyList<string> Header => header;

    /// <summary>The row keys in table order. Of several rows with one key, look-ups find the first.</summary>
    public IReadOnlyList<string> Keys => keys;

    /// <summary>The unsplit text of every row, in the order of <see cref="Keys"/>.</summary>
    public IReadOnlyList<string> Rows => rows;

    public static TextTable Load(string path, string keyColumn = usualKey) =>
        keyColumn == usualKey ? FilesRead.Get(path, static x => Parse(File.ReadAllText(x), x)) : Parse(File.ReadAllText(path), path, keyColumn);

    public static TextTable Parse(string text, string source, string keyColumn = usualKey)
    {
        var lines = text.AsSpan().EnumerateLines();
        lines.MoveNext();
        var table = new TextTable(source, lines.Current.ToString());
        var keyIndex = table.ColumnOf(keyColumn);
        if (keyIndex < 0)
            throw new ContentException($"{source}, line 1", $"no column '{keyColumn}'. The first line must name the columns, with tabs between them.");

        for (var number = 2; lines.MoveNext(); number++)
            if (!lines.Current.IsWhiteSpace()) table.Add(lines.Current.ToString(), number, keyIndex);
        return table;
    }

    /// <summary>The position of the first row with this key, or -1.</summary>
    public int IndexOf(string key) => indexes.GetValueOrDefault(key, -1);

    /// <summary>The position of the first column with this title, or -1.</summary>
    public int ColumnOf(string title) => Array.IndexOf(header, title);

    public string Cell(string key, string column) => IndexOf(key) is >= 0 and var row
        ? Cell(row, column)
        : throw new KeyNotFoundException($"{Source}: no row '{key}'.");

    public string Cell(int row, string column)
    {
        var position = ColumnOf(column);
        if (position < 0) throw Fault(row, column, "the table has no such column.");
        return Cell(rows[row], position) ?? throw Fault(row, column, "the row ends before this column.");
    }

    /// <summary>For a last column that most rows leave out.</summary>
    public string? CellOrNone(int row, string column) => Cell(rows[row], ColumnOf(column));

    public float Number(int row, string column)
    {
        try
        {
            return AuthoredNumber.Read<float>(Cell(row, column));
        }
        catch (FormatException e)
        {
            throw Fault(row, column, e.Message);
        }
    }

    public int Whole(int row, string column) => Whole(row, column, Cell(row, column));

    /// <summary>Any number of them, with spaces between.</summary>
    public int[] Wholes(int row, string column) =>
        Array.ConvertAll(Cell(row, column).Split(' ', StringSplitOptions.RemoveEmptyEntries), x => Whole(row, column, x));

    public SKColor Colour(int row, string column)
    {
        var text = Cell(row, column);
        return text is ['#', ..] && text.Length == "#RRGGBB".Length && SKColor.TryParse(text, out var colour) ? colour
            : throw Fault(row, column, $"'{text}' is no colour; write #RRGGBB.");
    }

    /// <summary>An empty cell says no.</summary>
    public bool IsYes(int row, string column) => Cell(row, column) switch
    {
        "yes" => true,
        "no" or "" => false,
        var other => throw Fault(row, column, $"'{other}' is neither yes nor no."),
    };

    /// <summary>A cell in which one of a few words may stand.</summary>
    public T Word<T>(int row, string column) where T : struct, Enum
    {
        var (word, known) = (Cell(row, column), Enum.GetNames<T>());
        return known.Contains(word, StringComparer.OrdinalIgnoreCase) ? Enum.Parse<T>(word, ignoreCase: true)
            : throw Fault(row, column, $"'{word}' means nothing here.{ContentException.Suggest(word, known.Select(static x => x.ToLowerInvariant()))}");
    }

    /// <summary>An error that tells the writer of the table where to look.</summary>
    public ContentException Fault(int row, string column, string what) =>
        new($"{Source}, line {lines[row]}, row '{keys[row]}', column '{column}'", what);

    int Whole(int row, string column, string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw Fault(row, column, $"'{text}' is no whole number.");

    void Add(string row, int line, int keyIndex)
    {
        if (row.AsSpan().Count(Separator) >= header.Length)
            throw new ContentException($"{Source}, line {line}", $"the row '{row}' has more cells than the first line names; a tab is too many.");
        var key = Cell(row, keyIndex) ?? "";
        indexes.TryAdd(key, rows.Count);
        keys.Add(key);
        rows.Add(row);
        lines.Add(line);
    }

    static string? Cell(string row, int position)
    {
        foreach (var range in row.AsSpan().Split(Separator))
            if (position-- == 0) return row[range];
        return null;
    }
}
