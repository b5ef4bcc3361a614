using System.Globalization;
using SkiaSharp;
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

    /// <summary>The player's choice of size; it counts for running text, dialogue and answers.</summary>
    public float Scale
    {
        get => scale;
        set
        {
            if (scale == value) return;
            scale = value;
            styles.Clear();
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

    TextStyle Make(string name, bool onDark)
    {
        var row = table.IndexOf(name);
        if (row < 0) throw new ArgumentException($"No text looks like '{name}'. {table.Source} has {string.Join(", ", table.Keys)}.");
        var grows = table.Cell(row, "Scales") == "yes";
        return new TextStyle
        {
            Font = Fonts.Instance.Game,
            Size = Number("Size") * (grows ? scale : 1),
            Weight = (int)Number("Weight"),
            LineHeight = Number("Line"),
            Color = SKColor.Parse(table.Cell(row, onDark ? "Dark" : "Color")),
            RoomAbove = Number("Room"),
            Sheet = onDark ? dark : paper,
            Sprites = App.Current.Services.Find<ITextSprites>() ?? IconSprites.Instance,
        };

        float Number(string column) => float.Parse(table.Cell(row, column), CultureInfo.InvariantCulture);
    }
}
