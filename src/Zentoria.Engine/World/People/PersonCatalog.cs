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
    const string none = "-";

    readonly Dictionary<string, PersonLook> looks = [];
    readonly Dictionary<string, float> sizes = [];
    readonly Dictionary<(string Category, string Name), PersonElement> elements = [];
    readonly PersonLayer[] indoors;

    /// <param name="folder">The folder with cast.tsv, sizes.tsv and elements.tsv.</param>
    public PersonCatalog(string folder)
    {
        ReadSizes(TextTable.Load(Path.Combine(folder, "sizes.tsv"), "key"));
        ReadLooks(TextTable.Load(Path.Combine(folder, "passers_by.tsv"), "key"));
        ReadLooks(TextTable.Load(Path.Combine(folder, "cast.tsv"), "key"));
        ReadElements(TextTable.Load(Path.Combine(folder, "elements.tsv"), "element"));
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

    void ReadSizes(TextTable table)
    {
        for (var row = 0; row < table.Keys.Count; row++) sizes[table.Keys[row]] = table.Number(row, "size");
    }

    /// <summary>A row a layer.</summary>
    void ReadLooks(TextTable table)
    {
        foreach (var person in Enumerable.Range(0, table.Keys.Count).GroupBy(row => table.Keys[row]))
            looks[person.Key] = new PersonLook(
                person.Select(row => new PersonLayer(
                    table.Cell(row, "category"), table.Cell(row, "element"), Tint(table, row, "tint"), Tint(table, row, "second tint"))),
                sizes.GetValueOrDefault(PersonOf(person.Key), 1));
    }

    void ReadElements(TextTable table)
    {
        for (var row = 0; row < table.Keys.Count; row++)
        {
            var (category, name) = (table.Cell(row, "category"), table.Keys[row]);
            elements[(category, name)] = new PersonElement(category, name, Tint(table, row, "tint"), Tint(table, row, "second tint"),
                Text("hides"), Text("found"), table.Cell(row, "worn") == none ? PersonWear.OnBody : table.Word<PersonWear>(row, "worn"));

            string Text(string column) => table.Cell(row, column) is not none and var text ? text : "";
        }
    }

    static SKColor? Tint(TextTable table, int row, string column) => table.Cell(row, column) == none ? null : table.Colour(row, column);
}
