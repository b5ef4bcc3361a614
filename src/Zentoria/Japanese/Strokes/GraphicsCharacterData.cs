using SkiaSharp;
using Zentoria.Japanese.Model;
using Zentoria.Japanese.Tables;

namespace Zentoria.Japanese.Strokes;

/// <summary>The strokes of many characters: a table below <c>content/packages</c> whose rows are read when they are needed.</summary>
public abstract class GraphicsCharacterData : DataAsset
{
    [Authored] string _table = "strokes";

    readonly Dictionary<string, CharacterStrokes> cache = [];
    TextTable? data;

    TextTable Data => data ??= Load();

    public CharacterStrokes? Get(string character)
    {
        if (cache.TryGetValue(character, out var known)) return known;
        if (Data.IndexOf(character) < 0) return null;
        return cache[character] = Read(character);
    }

    /// <summary>The characters that this table is meant to hold.</summary>
    public IEnumerable<string> GetAllowedCharacters() => Data.Keys.Where(IsAllowed);

    protected abstract bool IsAllowed(string character);

    TextTable Load()
    {
        var file = Path.Combine(ContentLibrary.Current.Folder, "packages", _table + ".tsv");
        if (File.Exists(file)) return TextTable.Load(file);
        Log.Warning($"Characters are shown without their strokes, since {file} is missing. Build again with npm and a network to fetch it.");
        return TextTable.Parse("Key", file);
    }

    CharacterStrokes Read(string character) => new(
        character,
        Data.Cell(character, "Strokes").Split('|'),
        Array.ConvertAll(Data.Cell(character, "Points").Split('|'), static x => new StrokeControlPoints(Array.ConvertAll(x.Split(' '), ReadPoint))));

    static SKPointI ReadPoint(string text) => text.Split(',') is [var x, var y] && int.TryParse(x, out var left) && int.TryParse(y, out var top)
        ? new SKPointI(left, top)
        : throw new FormatException($"'{text}' is no point of a stroke; write x,y in whole numbers.");
}

public sealed class GraphicsKanaData : GraphicsCharacterData
{
    protected override bool IsAllowed(string character) =>
        JapaneseConstants.HiranaganaList.Contains(character[0]) || JapaneseConstants.KatakanaList.Contains(character[0]);
}

public sealed class GraphicsKanjiData : GraphicsCharacterData
{
    protected override bool IsAllowed(string character) => character[0].IsKanji();
}
