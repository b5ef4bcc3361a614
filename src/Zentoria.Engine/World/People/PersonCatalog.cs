using SkiaSharp;
using Zentoria.Engine.Content;

namespace Zentoria.Engine.World.People;

/// <summary>Something people can wear: its usual tints, what it hides when worn, and what gives it to the player ("" if nothing does).</summary>
public sealed record PersonElement(string Category, string Name, SKColor? Tint, SKColor? SecondTint, string Hides, string Found, PersonWear Worn)
{
    public bool FromTheStart => Found == "start";
}

public enum PersonWear
{
    OnBody,
    Hand,
    /// <summary>What everybody has on their feet where shoes stay at the door.</summary>
    Indoors,
    /// <summary>It stays on the foot even there.</summary>
    Always,
    /// <summary>Shoes drawn with socks, which have the first colour.</summary>
    Socks,
}

/// <summary>The looks of the cast and of passers-by, and every element there is. Read from the lists beside the art.</summary>
public sealed class PersonCatalog
{
    readonly Dictionary<string, PersonLook> looks = [];
    readonly Dictionary<string, float> sizes = [];
    readonly Dictionary<(string Category, string Name), PersonElement> elements = [];
    readonly PersonLayer[] indoors;

    /// <param name="folder">The folder with cast.tsv, sizes.tsv and elements.tsv.</param>
    public PersonCatalog(string folder)
    {
        var sized = TextTable.Load(Path.Combine(folder, "sizes.tsv"), "key");
        for (var row = 0; row < sized.Keys.Count; row++) sizes[sized.Keys[row]] = sized.Number(row, "size");
        foreach (var list in (string[])["passers_by.tsv", "cast.tsv"])
            foreach (var person in Rows(Path.Combine(folder, list)).GroupBy(row => row[0]))
                looks[person.Key] = new PersonLook(
                    person.Select(row => new PersonLayer(row[1], row[2], Colour(row, 3), Colour(row, 4))), sizes.GetValueOrDefault(PersonOf(person.Key), 1));
        foreach (var row in Rows(Path.Combine(folder, "elements.tsv")))
            elements[(row[0], row[1])] = new PersonElement(row[0], row[1], Colour(row, 2), Colour(row, 3), Text(row[4]), Text(row[5]), Wear(row));
        indoors = [.. elements.Values.Where(static x => x.Worn == PersonWear.Indoors).Select(static x => new PersonLayer(x.Category, x.Name))];
    }

    public IReadOnlyCollection<string> Names => looks.Keys;
    public IReadOnlyCollection<PersonElement> Elements => elements.Values;

    /// <summary>Who is not as tall as others.</summary>
    public IReadOnlyCollection<string> Sized => sizes.Keys;

    public PersonLook? Look(string name) => looks.GetValueOrDefault(name);

    public PersonElement? Element(string category, string name) => elements.GetValueOrDefault((category, name));

    /// <summary>Somebody in other clothes is still the same person: <c>tome_night</c> is Tome.</summary>
    public static string PersonOf(string look) => look.Split('_')[0];

    public PersonWear WornAs(PersonLayer layer) => Element(layer.Category, layer.Element)?.Worn ?? PersonWear.OnBody;

    /// <summary>Whoever wears shoes leaves them at the door.</summary>
    public PersonLook InSocks(PersonLook look) =>
        look.Layers.Any(IsLeftAtDoor) && look.Layers.Any(static x => x.Category == "body") ? look.With(indoors) : look;

    /// <summary>Nothing but what stands at the door meanwhile.</summary>
    public PersonLook ShoesAlone(PersonLook look) =>
        new(look.Layers.Where(IsLeftAtDoor).Select(x => WornAs(x) == PersonWear.Socks ? x with { Tint = SKColors.Transparent } : x), look.Size);

    bool IsLeftAtDoor(PersonLayer layer) => layer.Category == "shoes" && WornAs(layer) != PersonWear.Always;

    static PersonWear Wear(string[] row) =>
        row[6] == "-" ? PersonWear.OnBody : TableWord.Read<PersonWear>(row[6], "content/art/people/elements.tsv", row[1]);

    static string Text(string text) => text == "-" ? "" : text;

    static SKColor? Colour(string[] row, int column) => row[column] == "-" ? null
        : SKColor.TryParse(row[column], out var colour) ? colour
        : throw new ContentException("content/art/people", $"'{row[column]}' in the row '{string.Join(' ', row)}' is no colour; write #RRGGBB, or - for none.");

    static IEnumerable<string[]> Rows(string file)
    {
        var columns = 0;
        var number = 0;
        foreach (var line in File.ReadLines(file))
        {
            number++;
            var cells = line.Split('\t');
            if (number == 1)
                columns = cells.Length;
            else if (cells.Length == columns)
                yield return cells;
            else if (line != "")
                throw new ContentException($"{file}({number})", $"this row has {cells.Length} cells, the first line names {columns}");
        }
    }
}
