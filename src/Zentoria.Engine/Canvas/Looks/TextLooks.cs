using Zentoria.Engine.Canvas.Layout;
using Zentoria.Engine.Content;
using Zentoria.Engine.Core;
using Zentoria.Engine.Text;

namespace Zentoria.Engine.Canvas.Looks;

/// <summary>How texts look by their use (<c>content/text/looks.tsv</c>): a title, a button, running text.</summary>
public sealed class TextLooks
{
    static readonly AppLocal<TextLooks> instance = new(() => new TextLooks(Path.Combine(ContentFolder.Find(), "text")));

    readonly TextTable table;
    readonly Dictionary<(string Name, bool OnDark), TextStyle> styles = [];
    readonly TextStyleSheet paper;
    readonly TextStyleSheet dark;
    float scale = 1;

    TextLooks(string folder)
    {
        table = TextTable.Load(Path.Combine(folder, "looks.tsv"));
        paper = TextStyleSheet.Load(Path.Combine(folder, "styles-paper.tsv"));
        dark = TextStyleSheet.Load(Path.Combine(folder, "styles-dark.tsv"));
    }

    public static TextLooks Instance => instance.Value;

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

    /// <summary>Finds every fault in the list at once.</summary>
    public void ReadAll()
    {
        foreach (var name in table.Keys)
        {
            Get(name);
            Get(name, onDark: true);
        }
    }

    /// <summary>How much larger than authored texts of this use are written. Captions only grow: smaller ones could not be read.</summary>
    public float ScaleOf(string name) => scale == 1 ? 1 : table.Cell(RowOf(name), "Scales") switch
    {
        "yes" => scale,
        "up" => Math.Max(scale, 1),
        _ => 1,
    };

    TextStyle Make(string name, bool onDark)
    {
        var row = RowOf(name);
        return new TextStyle
        {
            Font = Fonts.Instance.Game,
            Size = table.Number(row, "Size"),
            Weight = (int)table.Number(row, "Weight"),
            LineHeight = table.Number(row, "Line"),
            Color = table.Colour(row, onDark ? "Dark" : "Color"),
            RoomAbove = table.Number(row, "Room"),
            Sheet = onDark ? dark : paper,
            Sprites = App.Current.Services.Find<ITextSprites>() ?? IconSprites.Instance,
        };
    }

    int RowOf(string name) => table.IndexOf(name) is >= 0 and var row ? row
        : throw new ArgumentException($"No text looks like '{name}'. {table.Source} has {string.Join(", ", table.Keys)}.");
}
