using System.Globalization;
using SkiaSharp;
using Zentoria.Engine.Content;

namespace Zentoria.Engine.World.People;

/// <summary>Something people can wear: its usual tints, what it hides when worn, and what gives it to the player ("" if nothing does).</summary>
public sealed record PersonElement(string Category, string Name, SKColor? Tint, SKColor? SecondTint, string Hides, string Found, bool IsInHand)
{
    public bool FromTheStart => Found == "start";
}

/// <summary>The looks of the cast and of passers-by, and every element there is. Read from the lists beside the art.</summary>
public sealed class PersonCatalog
{
    readonly Dictionary<string, PersonLook> looks = [];
    readonly Dictionary<(string Category, string Name), PersonElement> elements = [];

    /// <param name="folder">The folder with cast.tsv, sizes.tsv and elements.tsv.</param>
    public PersonCatalog(string folder)
    {
        var sizes = Rows(Path.Combine(folder, "sizes.tsv")).ToDictionary(row => row[0], row => float.Parse(row[1], CultureInfo.InvariantCulture));
        foreach (var list in (string[])["passers_by.tsv", "cast.tsv"])
            foreach (var person in Rows(Path.Combine(folder, list)).GroupBy(row => row[0]))
                looks[person.Key] = new PersonLook(
                    person.Select(row => new PersonLayer(row[1], row[2], Colour(row[3]), Colour(row[4]))),
                    sizes.GetValueOrDefault(person.Key, person.Key.StartsWith("child", StringComparison.Ordinal) ? .8f : 1));
        foreach (var row in Rows(Path.Combine(folder, "elements.tsv")))
            elements[(row[0], row[1])] = new PersonElement(row[0], row[1], Colour(row[2]), Colour(row[3]), Text(row[4]), Text(row[5]), row[6] == "hand");
    }

    public IReadOnlyCollection<string> Names => looks.Keys;
    public IReadOnlyCollection<PersonElement> Elements => elements.Values;

    public PersonLook? Look(string name) => looks.GetValueOrDefault(name);

    public PersonElement? Element(string category, string name) => elements.GetValueOrDefault((category, name));

    static string Text(string text) => text == "-" ? "" : text;

    static SKColor? Colour(string text) => text == "-" ? null : SKColor.Parse(text);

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
