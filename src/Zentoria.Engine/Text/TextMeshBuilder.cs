/*
 * Turns the laid out characters of one page into quads and colours, and lists the marks, lines and
 * strikes that go with them. Run empties the mesh, adds a quad for every character to be seen,
 * then walks the characters once per kind of decoration to join neighbours into runs. Lines below
 * words get vertices behind those of the characters, while marks and strikes are kept as character
 * ranges only. Visibility and vertex indices are written back into the placer's characters, where
 * the painter reads them.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zentoria.Engine.Text;

enum DecorationKind : byte { Line, Dots, Strike, Mark }

/// <summary>A line through, below or a box behind the characters from the first to the last one.</summary>
readonly record struct Decoration(DecorationKind Kind, int First, int Last, SKColor Color, int VertexIndex);

/// <summary>Makes the mesh of the shown characters, all at rest.</summary>
sealed class TextMeshBuilder(ParsedText text, LinePlacer placer, TextMesh mesh)
{
    /// <summary>
    /// Set first in Run, because ColorOf, GroupOf and Add read it.
    /// </summary>
    TextStyle style = null!;

    public List<Decoration> Decorations { get; } = [];

    public void Run(TextStyle style, int page, int limit)
    {
        this.style = style;
        mesh.Clear();
        Decorations.Clear();
        var characters = CollectionsMarshal.AsSpan(placer.Characters);
        // A page past the last one gives the range 0 to -1, which no index meets, so nothing
        // becomes visible.
        var shown = page < placer.Pages.Count ? placer.Pages[page] : new TextPage(0, -1);
        for (var i = 0; i < characters.Length; i++)
        {
            ref var c = ref characters[i];
            c.UnderlineVertexIndex = 0;
            c.IsVisible = c.HasInk && i < limit && i >= shown.FirstCharacter && i <= shown.LastCharacter;
            // A hidden character gets 0, which is also the index of the first visible one: check
            // IsVisible before using it.
            c.VertexIndex = c.IsVisible ? mesh.AddQuad(c.Origin.X, c.Bottom, c.Origin.X + c.Advance, c.Top, ColorOf(c)) : 0;
        }
        Decorate(characters, DecorationKind.Mark);
        Decorate(characters, DecorationKind.Line);
        Decorate(characters, DecorationKind.Strike);
    }

    SKColor ColorOf(in TextCharacter character)
    {
        var piece = text.Pieces[character.Piece];
        ref var format = ref FormatOf(character);
        // Made opaque because the return below multiplies the style's alpha in; otherwise it would
        // count twice.
        var own = style.Color.WithAlpha(255);
        var color = format.Color ?? own;
        // A mark lies behind the word alone, so that colours made for it would be lost above.
        if (placer.IsReading(character) && (color == own || format.Mark.Number != 0)) color = style.Reading.Color ?? own;
        if (piece.Kind == PieceKind.Sprite)
        {
            var sprite = text.Sprites[piece.Value];
            color = sprite.Color ?? (style.Sprites?.Find(sprite.Name)?.TakesTextColor == true ? color : SKColors.White);
        }
        // Three alphas of 0 to 255 are multiplied and scaled back: 255, 128 and 128 give 64.
        return color.WithAlpha((byte)(color.Alpha * format.Alpha * style.Color.Alpha / (255 * 255)));
    }

    ref TextFormat FormatOf(in TextCharacter character) =>
        ref CollectionsMarshal.AsSpan(text.Formats)[text.Pieces[character.Piece].Format];

    /// <summary>Readings stand above their words and neither carry nor interrupt a decoration.</summary>
    void Decorate(Span<TextCharacter> characters, DecorationKind kind)
    {
        var (first, last, group) = (0, 0, 0);
        for (var i = 0; i < characters.Length; i++)
        {
            ref var c = ref characters[i];
            if (!c.IsVisible || placer.IsReading(c)) continue;
            var next = GroupOf(kind, FormatOf(c));
            // Hidden characters were skipped, so a run spans the spaces within it but starts and
            // ends at visible characters. A new line ends it too, as one box cannot cover two
            // lines.
            if (next != group || c.Line != characters[first].Line)
            {
                if (group != 0) Add(characters, kind, first, last);
                (first, group) = (i, next);
            }
            last = i;
        }
        if (group != 0) Add(characters, kind, first, last);
    }

    /// <summary>
    /// 0 means undecorated. Different numbers keep touching marks or lines apart; -1 has no number
    /// to tell runs apart, so neighbours join.
    /// </summary>
    int GroupOf(DecorationKind kind, in TextFormat format) => kind switch
    {
        DecorationKind.Mark => format.Mark.Number,
        DecorationKind.Line => format.Line.Number != 0 ? format.Line.Number : (style.Styles & FontStyles.Underline) != 0 ? -1 : 0,
        _ => format.Strikethrough || (style.Styles & FontStyles.Strikethrough) != 0 ? -1 : 0,
    };

    void Add(Span<TextCharacter> characters, DecorationKind kind, int first, int last)
    {
        var start = characters[first];
        ref var format = ref FormatOf(start);
        if (kind != DecorationKind.Line)
        {
            Decorations.Add(new Decoration(kind, first, last, format.Mark.Color, 0));
            return;
        }
        var look = format.Line;
        // The mesh colour already holds the style's alpha, a line's own colour does not.
        var color = look.Color is { } own ? own.WithAlpha((byte)(own.Alpha * style.Color.Alpha / 255)) : mesh.Colors[start.VertexIndex];
        var top = start.Origin.Y - LineLook.Gap * start.PointSize;
        var vertex = mesh.AddLine(start.Origin.X, top - look.WidthAt(start.PointSize), characters[last].Origin.X + characters[last].Advance, top, color);
        for (var i = first; i <= last; i++)
            if (!placer.IsReading(characters[i])) characters[i].UnderlineVertexIndex = vertex;
        Decorations.Add(new Decoration(look.Dots ? DecorationKind.Dots : kind, first, last, color, vertex));
    }
}
