using System.Globalization;
using System.Text;

namespace Zentoria.Engine.Text;

/// <summary>Takes markup apart into pieces and their formats. What is no known tag is text.</summary>
sealed class MarkupParser(ParsedText text)
{
    const int longestName = 16;

    enum Property { Bold, Italic, Line, Strikethrough, Weight, Color, Alpha, Size, Rise, Spacing, Unbroken, Alignment, Link, Mark }

    readonly List<(Property Property, TextFormat Before)> open = [];
    readonly List<StyleDefinition?> openStyles = [];
    TextStyleSheet? sheet;
    TextFormat format;
    int formatNumber;
    int groups;

    public void Parse(string markup, bool hasTags, TextStyleSheet? styles)
    {
        text.Clear();
        open.Clear();
        openStyles.Clear();
        sheet = styles;
        format = new TextFormat();
        formatNumber = -1;
        groups = 0;
        Read(markup, hasTags, null);
        text.OwnPieces = text.Pieces.Count;
    }

    /// <param name="source">The place of all characters when a style inserts them.</param>
    void Read(ReadOnlySpan<char> markup, bool hasTags, int? source)
    {
        for (var at = 0; at < markup.Length;)
        {
            var place = source ?? at;
            if (hasTags && markup[at] == '<' && TagLength(markup[at..]) is var length and > 0 && Apply(markup.Slice(at + 1, length - 2), place))
            {
                at += length;
                continue;
            }
            Rune.DecodeFromUtf16(markup[at..], out var rune, out var taken);
            Add(rune.Value == '\n' ? PieceKind.LineBreak : PieceKind.Character, rune.Value, place);
            at += taken;
        }
    }

    static int TagLength(ReadOnlySpan<char> from)
    {
        var end = from[1..].IndexOfAny('<', '>') + 1;
        return end > 1 && from[end] == '>' ? end + 1 : 0;
    }

    bool Apply(ReadOnlySpan<char> inside, int source)
    {
        var tag = new Tag(inside);
        if (tag.Name.Length is 0 or > longestName) return false;
        Span<char> lower = stackalloc char[tag.Name.Length];
        tag.Name.ToLowerInvariant(lower);
        return tag.IsClosing ? Close(lower) : Open(lower, tag, source);
    }

    bool Open(ReadOnlySpan<char> name, Tag tag, int source)
    {
        switch (name)
        {
            case "b":
                return Change(Property.Bold, format with { Bold = true });
            case "i":
                return Change(Property.Italic, format with { Italic = true });
            case "s":
                return Change(Property.Strikethrough, format with { Strikethrough = true });
            case "u":
                return Change(Property.Line, format with { Line = Line(tag) });
            case "nobr":
                return Change(Property.Unbroken, format with { Unbroken = ++groups });
            case "font-weight" when Tag.TryNumber(tag.Value, out var weight):
                return Change(Property.Weight, format with { Weight = (int)weight });
            case "color" when Tag.TryColor(tag.Value, out var color):
                return Change(Property.Color, format with { Color = color });
            case "alpha" when tag.Value is ['#', .. var hex] && byte.TryParse(hex, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var alpha):
                return Change(Property.Alpha, format with { Alpha = alpha });
            case "size" when Tag.TryLength(tag.Value, format.Size, out var size):
                return Change(Property.Size, format with { Size = size });
            case "voffset" when Tag.TryLength(tag.Value, format.Size, out var rise):
                return Change(Property.Rise, format with { Rise = rise });
            case "cspace" when Tag.TryLength(tag.Value, format.Size, out var spacing):
                return Change(Property.Spacing, format with { Spacing = spacing });
            case "align" when Alignment(tag.Value) is { } alignment:
                return Change(Property.Alignment, format with { Alignment = alignment });
            case "mark" when Tag.TryColor(tag.Value, out var color):
                return Change(Property.Mark, format with { Mark = new MarkLook(++groups, color, Room(tag)) });
            case "link" when tag.WholeValue.Length > 0:
                text.Links.Add(tag.WholeValue.ToString());
                return Change(Property.Link, format with { Link = text.Links.Count - 1 });
            case "style" when tag.WholeValue.Length > 0:
                return OpenStyle(tag.WholeValue.ToString(), source);
            case "space" when Tag.TryLength(tag.Value, format.Size, out var space):
                return Add(PieceKind.Space, 0, source, space);
            case "sprite" when tag.TryGet("name", out var sprite):
                text.Sprites.Add(new SpritePiece(sprite.ToString(), tag.TryGet("color", out var value) && Tag.TryColor(value, out var tint) ? tint : null));
                return Add(PieceKind.Sprite, text.Sprites.Count - 1, source);
            case "br":
                return Add(PieceKind.LineBreak, '\n', source);
            case "page":
                return Add(PieceKind.Page, 0, source);
            default:
                return false;
        }
    }

    /// <summary>Only what the tag itself changed goes back, so tags may cross each other.</summary>
    bool Close(ReadOnlySpan<char> name)
    {
        if (name is "style") return CloseStyle();
        if (PropertyOf(name) is not { } property) return false;
        var last = open.FindLastIndex(o => o.Property == property);
        if (last < 0) return true;
        var before = open[last].Before;
        open.RemoveAt(last);
        formatNumber = -1;
        switch (property)
        {
            case Property.Bold: format.Bold = before.Bold; break;
            case Property.Italic: format.Italic = before.Italic; break;
            case Property.Line: format.Line = before.Line; break;
            case Property.Strikethrough: format.Strikethrough = before.Strikethrough; break;
            case Property.Weight: format.Weight = before.Weight; break;
            case Property.Color: format.Color = before.Color; break;
            case Property.Alpha: format.Alpha = before.Alpha; break;
            case Property.Size: format.Size = before.Size; break;
            case Property.Rise: format.Rise = before.Rise; break;
            case Property.Spacing: format.Spacing = before.Spacing; break;
            case Property.Unbroken: format.Unbroken = before.Unbroken; break;
            case Property.Alignment: format.Alignment = before.Alignment; break;
            case Property.Link: format.Link = before.Link; break;
            case Property.Mark: format.Mark = before.Mark; break;
        }
        return true;
    }

    static Property? PropertyOf(ReadOnlySpan<char> name) => name switch
    {
        "b" => Property.Bold,
        "i" => Property.Italic,
        "u" => Property.Line,
        "s" => Property.Strikethrough,
        "font-weight" => Property.Weight,
        "color" => Property.Color,
        "alpha" => Property.Alpha,
        "size" => Property.Size,
        "voffset" => Property.Rise,
        "cspace" => Property.Spacing,
        "nobr" => Property.Unbroken,
        "align" => Property.Alignment,
        "link" => Property.Link,
        "mark" => Property.Mark,
        _ => null,
    };

    public static bool HasClosing(ReadOnlySpan<char> name) => name is "style" || PropertyOf(name) is not null;

    bool OpenStyle(string name, int source)
    {
        var style = sheet?.Find(name);
        openStyles.Add(style);
        if (style is not null) Read(style.Opening, true, source);
        return true;
    }

    bool CloseStyle()
    {
        if (openStyles.Count == 0) return true;
        var style = openStyles[^1];
        openStyles.RemoveAt(openStyles.Count - 1);
        if (style is not null) Read(style.Closing, true, text.Pieces.Count == 0 ? 0 : text.Pieces[^1].Source);
        return true;
    }

    bool Change(Property property, TextFormat next)
    {
        open.Add((property, format));
        format = next;
        formatNumber = -1;
        return true;
    }

    bool Add(PieceKind kind, int value, int source, Length space = default)
    {
        if (formatNumber < 0)
        {
            formatNumber = text.Formats.Count;
            text.Formats.Add(format);
        }
        text.Pieces.Add(new Piece(kind, value, formatNumber, source, space));
        return true;
    }

    LineLook Line(Tag tag) => new(
        ++groups,
        tag.TryGet("color", out var value) && Tag.TryColor(value, out var color) ? color : null,
        tag.TryGet("width", out value) && Tag.TryNumber(value, out var width) ? width : null,
        tag.Has("dots"));

    static float Room(Tag tag) => tag.TryGet("room", out var value) && Tag.TryNumber(value, out var room) ? room : MarkBox.Side;

    static HorizontalAlignment? Alignment(ReadOnlySpan<char> name) =>
        Enum.TryParse<HorizontalAlignment>(name, true, out var alignment) && !char.IsAsciiDigit(name[0]) ? alignment : null;
}
