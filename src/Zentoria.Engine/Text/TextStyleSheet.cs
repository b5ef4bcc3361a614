using Zentoria.Engine.Content;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Text;

/// <summary>What the tags <c>&lt;style=Name&gt;</c> and <c>&lt;/style&gt;</c> stand for.</summary>
public sealed record StyleDefinition(string Opening, string Closing);

/// <summary>Named styles, each a fragment of markup before and one after the text.</summary>
public sealed class TextStyleSheet
{
    static readonly AppLocal<Dictionary<string, TextStyleSheet>> loaded = new(() => []);

    readonly Dictionary<string, StyleDefinition> styles = new(StringComparer.Ordinal);

    /// <summary>The game's styles for text on paper.</summary>
    public static TextStyleSheet OnPaper => Named("styles-paper");

    /// <summary>The same names for text on dark panels.</summary>
    public static TextStyleSheet OnDark => Named("styles-dark");

    public IReadOnlyDictionary<string, StyleDefinition> Styles => styles;

    /// <summary>The closing fragment ends the opening's tags in reverse order.</summary>
    public TextStyleSheet Add(string name, string opening) => Add(name, opening, TextMarkup.Closing(opening));

    public TextStyleSheet Add(string name, string opening, string closing)
    {
        styles[name] = new StyleDefinition(opening, closing);
        return this;
    }

    public StyleDefinition? Find(string name) => styles.GetValueOrDefault(name);

    static TextStyleSheet Named(string name)
    {
        if (!loaded.Value.TryGetValue(name, out var sheet))
            loaded.Value[name] = sheet = Load(Path.Combine(ContentFolder.Find(), "text", $"{name}.tsv"));
        return sheet;
    }

    /// <summary>Lines of name, tab, opening fragment; after a second tab a closing fragment. <c>#</c> begins a remark.</summary>
    public static TextStyleSheet Load(string path)
    {
        var sheet = new TextStyleSheet();
        var number = 0;
        foreach (var line in File.ReadLines(path))
        {
            number++;
            if (line.Length == 0 || line[0] == '#') continue;
            var cells = line.Split('\t', StringSplitOptions.RemoveEmptyEntries);
            if (cells.Length is < 2 or > 3)
                throw new ContentException($"{path}({number})", $"a style needs a name, a tab and its opening markup; this line has {cells.Length} cells.");
            if (Array.Find(cells[1..], TextMarkup.HasUnreadableTag) is { } wrong)
                throw new ContentException($"{path}({number})", $"'{wrong}' has a tag that cannot be read, and would stand in the text.");
            if (cells.Length == 2) sheet.Add(cells[0], cells[1]);
            else sheet.Add(cells[0], cells[1], cells[2]);
        }
        return sheet;
    }
}
