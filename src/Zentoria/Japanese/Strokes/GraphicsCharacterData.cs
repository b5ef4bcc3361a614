using SkiaSharp;
using Zentoria.Japanese.Tables;

namespace Zentoria.Japanese.Strokes;

/// <summary>The strokes of many characters, read from a table below <c>content/packages</c> when the first is asked for.</summary>
public abstract class GraphicsCharacterData : DataAsset
{
    [Authored] string _table = "strokes";

    readonly Dictionary<string, CharacterStrokes> _cache = [];
    CharacterStrokes[]? _data;

    public int Size => Data.Length;

    public IEnumerable<string> Characters => Data.Select(static x => x.character);

    CharacterStrokes[] Data => _data ??= Load();

    public CharacterStrokes? Get(string character)
    {
        if (_cache.TryGetValue(character, out var known)) return known;
        if (Array.Find(Data, x => x.character == character) is not { } found) return null;
        return _cache[character] = found;
    }

    public void SetData(CharacterStrokes[] data) => _data = data;

    /// <summary>The characters it is meant to hold; none when any will do.</summary>
    public virtual IEnumerable<string> GetAllowedCharacters() => [];

    CharacterStrokes[] Load()
    {
        var file = Path.Combine(ContentLibrary.Current.Folder, "packages", _table + ".tsv");
        if (!File.Exists(file))
        {
            Log.Warning($"Characters are shown without their strokes, since {file} is missing. Build again with npm and a network to fetch it.");
            return [];
        }
        var table = TextTable.Load(file);
        var allowed = GetAllowedCharacters().ToHashSet();
        return table.Keys.Where(x => allowed.Count == 0 || allowed.Contains(x)).Select(x => Read(table, x)).ToArray();
    }

    static CharacterStrokes Read(TextTable table, string character) => new(
        character,
        table.Cell(character, "Strokes").Split('|'),
        Array.ConvertAll(table.Cell(character, "Points").Split('|'), static x => new StrokeControlPoints(Array.ConvertAll(x.Split(' '), ReadPoint))));

    static SKPointI ReadPoint(string text) => text.Split(',') is [var x, var y] && int.TryParse(x, out var left) && int.TryParse(y, out var top)
        ? new SKPointI(left, top)
        : throw new FormatException($"'{text}' is no point of a stroke; write x,y in whole numbers.");
}

public sealed class GraphicsKanaData : GraphicsCharacterData
{
    public override IEnumerable<string> GetAllowedCharacters() =>
        JapaneseConstants.HiraganaList.Concat(JapaneseConstants.KatakanaList).Select(static x => x.ToString());
}

public sealed class GraphicsKanjiData : GraphicsCharacterData;
