using Zentoria.Engine.Canvas.Layout;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Text;

namespace Zentoria.Engine.Canvas.Looks;

/// <summary>How texts look by their use (<c>content/text/looks.tsv</c>): a title, a button, running text.</summary>
public sealed class TextLooks
{
    static readonly AppLocal<TextLooks> instance = new(static () => new TextLooks());

    readonly TextTable table = TextTable.Load(Path.Combine(ContentFolder.Find(), "text", "looks.tsv"));
    readonly Dictionary<(string Name, bool OnDark), TextStyle> styles = [];
    float scale = 1;

    TextLooks() { }

    public static TextLooks Instance => instance.Value;

    public IReadOnlyList<string> Names => table.Keys;

    /// <summary>The player's choice of size; it counts for what is read, not for titles and buttons.</summary>
    public float Scale
    {
        get => scale;
        set
        {
            if (scale == value) return;
            scale = value;
            Version++;
            CanvasLayout.MarkAll();
        }
    }

    /// <summary>Grows when texts have to ask for their look again.</summary>
    internal int Version { get; private set; }

    public TextStyle Get(string name, bool onDark = false)
    {
        if (styles.TryGetValue((name, onDark), out var known)) return known;
        return styles[(name, onDark)] = Make(name, onDark);
    }

    /// <summary>Finds a fault in the list before a text is to look so.</summary>
    public void ReadAll()
    {
        foreach (var name in Names)
        {
            Get(name);
            Get(name, onDark: true);
            _ = Scaled(name);
        }
    }

    /// <summary>How much larger than authored texts of this use are written. Captions only grow: smaller ones could not be read.</summary>
    public float ScaleOf(string name) => scale == 1 ? 1 : Scaled(name);

    float Scaled(string name) => table.Cell(RowOf(name), "Scales") switch
    {
        "yes" => scale,
        "up" => Math.Max(scale, 1),
        "" => 1,
        var other => throw table.Fault(RowOf(name), "Scales", $"'{other}' means nothing here; write yes, up or nothing."),
    };

    TextStyle Make(string name, bool onDark)
    {
        var row = RowOf(name);
        return new TextStyle
        {
            Font = Fonts.Instance.Game,
            Size = table.Number(row, "Size"),
            Weight = table.Whole(row, "Weight"),
            LineHeight = table.Number(row, "Line"),
            Color = table.Colour(row, onDark ? "Dark" : "Color"),
            RoomAbove = table.Number(row, "Room"),
            Sheet = onDark ? TextStyleSheet.OnDark : TextStyleSheet.OnPaper,
            Sprites = App.Current.Services.Find<ITextSprites>() ?? IconSprites.Instance,
        };
    }

    int RowOf(string name) => table.IndexOf(name) is >= 0 and var row ? row
        : throw new ArgumentException($"No text looks like '{name}'. {table.Source} has {string.Join(", ", Names)}.");
}
