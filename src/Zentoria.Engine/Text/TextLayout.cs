using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zentoria.Engine.Text;

/// <summary>
/// A marked-up text, broken into lines and pages, drawn, and asked what lies where. Changes take effect when something
/// is next asked of it or drawn. Places are those of its box: x to the right, y upwards from the top left corner.
/// </summary>
public sealed class TextLayout : IDisposable
{
    readonly ParsedText text = new();
    readonly MarkupParser parser;
    readonly TextMeasure measure;
    readonly LineBreaker breaker;
    readonly LineShortener shortener;
    readonly PageDivider divider;
    readonly LinePlacer placer;
    readonly TextMeshBuilder builder;
    readonly TextPainter painter;
    readonly TextMesh mesh = new();
    readonly List<TextWord> words = [];
    readonly List<TextLink> links = [];

    string markup;
    TextStyle style;
    Vector2 maxSize;
    int page = 1;
    int limit = int.MaxValue;
    float fontSize;
    int fontVersion;
    int version;
    bool needsParsing = true, needsLayout = true, needsMesh = true, isPushed;

    public TextLayout(string markup, TextStyle style, float maxWidth = float.PositiveInfinity, float maxHeight = float.PositiveInfinity)
    {
        this.markup = markup;
        this.style = style;
        maxSize = new Vector2(maxWidth, maxHeight);
        parser = new MarkupParser(text);
        measure = new TextMeasure(text);
        breaker = new LineBreaker(text, measure);
        shortener = new LineShortener(measure, breaker);
        divider = new PageDivider(text, measure, breaker);
        placer = new LinePlacer(text, measure, breaker, divider);
        builder = new TextMeshBuilder(text, placer, mesh);
        painter = new TextPainter(text, measure, placer, builder, mesh);
    }

    public string Markup
    {
        get => markup;
        set
        {
            if (value == markup) return;
            markup = value;
            needsParsing = true;
        }
    }

    public TextStyle Style
    {
        get => style;
        set
        {
            if (ReferenceEquals(value, style) || value == style) return;
            needsParsing |= value.Markup != style.Markup || !ReferenceEquals(value.Sheet, style.Sheet);
            needsLayout |= !value.HasShapeOf(style);
            needsMesh = true;
            style = value;
        }
    }

    /// <summary>The box's width and height; either may be infinite.</summary>
    public Vector2 MaxSize
    {
        get => maxSize;
        set
        {
            if (value == maxSize) return;
            maxSize = value;
            needsLayout = true;
        }
    }

    /// <summary>The shown page, from 1; the last one when there are fewer.</summary>
    public int Page
    {
        get => page;
        set
        {
            if (value == page) return;
            page = value;
            needsMesh = true;
        }
    }

    /// <summary>Characters from this one on are not drawn.</summary>
    public int MaxVisibleCharacters
    {
        get => limit;
        set
        {
            if (value == limit) return;
            limit = value;
            needsMesh = true;
        }
    }

    /// <summary>Of the widest line and the highest page.</summary>
    public Vector2 Size => Current().placer.Size;

    /// <summary>The size of letters in use; with an automatic size, what was found to fit.</summary>
    public float FontSize => Current().fontSize;

    public ReadOnlySpan<TextCharacter> Characters => CollectionsMarshal.AsSpan(Current().placer.Characters);

    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(Current().placer.Lines);

    public ReadOnlySpan<TextPage> Pages => CollectionsMarshal.AsSpan(Current().placer.Pages);

    public ReadOnlySpan<TextWord> Words => CollectionsMarshal.AsSpan(Current().words);

    public ReadOnlySpan<TextLink> Links => CollectionsMarshal.AsSpan(Current().links);

    /// <summary>Grows whenever it would be drawn differently.</summary>
    public int Version => Current().version;

    public TextMesh Mesh => Current().mesh;

    /// <summary>Lays out what changed and puts every character back at rest, in its own colour.</summary>
    public void Rebuild()
    {
        if (isPushed) needsMesh = true;
        Current();
    }

    /// <summary>Shows what was written into <see cref="Mesh"/>.</summary>
    public void Push()
    {
        isPushed = true;
        version++;
        painter.Refresh();
    }

    /// <param name="x">The box's left edge.</param>
    /// <param name="y">The box's upper edge, y downwards as everything on the canvas.</param>
    public void Draw(SKCanvas canvas, float x, float y, float opacity = 1) => Current().painter.Draw(canvas, x, y, opacity, style.Sprites);

    TextLayout Current()
    {
        if (fontVersion != style.Font.Version) needsLayout = true;
        if (!needsParsing && !needsLayout && !needsMesh) return this;
        if (needsParsing) parser.Parse(markup, style.Markup, style.Sheet);
        if (needsParsing || needsLayout) Arrange();
        builder.Run(style, Math.Min(page, placer.Pages.Count) - 1, limit);
        version++;
        painter.Refresh();
        fontVersion = style.Font.Version;
        needsParsing = needsLayout = needsMesh = isPushed = false;
        return this;
    }

    void Arrange()
    {
        if (style.AutoSize is { } range) FindSize(range);
        else Break(style.Size);
        if (style is { Alignment: HorizontalAlignment.Center, Wrap: true, Overflow: not TextOverflow.Page }) Balance();
        if (style.Overflow == TextOverflow.Ellipsis) shortener.Run(maxSize);
        divider.Run(style, fontSize, maxSize);
        placer.Run(style, maxSize);
        FindWords();
        FindLinks();
    }

    void Break(float size)
    {
        fontSize = size;
        measure.Run(style, size);
        breaker.Turns.Clear();
        breaker.Run(style, size, maxSize.X);
    }

    void FindSize(SizeRange range)
    {
        const float step = .5f;
        if (style.Overflow == TextOverflow.Page)
        {
            // What needs several pages anyway has room for every size.
            Break(range.Min);
            if (!breaker.Fits(maxSize))
            {
                Break(range.Max);
                return;
            }
        }
        Break(range.Max);
        if (breaker.Fits(maxSize)) return;
        var (small, large) = (range.Min, range.Max);
        while (large - small > step)
        {
            var middle = (small + large) / 2;
            Break(middle);
            if (breaker.Fits(maxSize)) small = middle;
            else large = middle;
        }
        Break(small);
    }

    /// <summary>Centred lines are about equally long: none holds a last word alone.</summary>
    void Balance()
    {
        var lines = breaker.Lines.Count;
        if (lines < 2 || breaker.HasTornWord || !float.IsFinite(maxSize.X)) return;
        var (narrow, wide) = (0f, maxSize.X);
        while (wide - narrow > fontSize / 4)
        {
            var middle = (narrow + wide) / 2;
            breaker.Run(style, fontSize, middle);
            if (breaker.Lines.Count > lines || breaker.HasTornWord) narrow = middle;
            else wide = middle;
        }
        breaker.Run(style, fontSize, wide);
        // Readings may have come together in a line that is now too high.
        if (style.AutoSize is not null && !breaker.Fits(maxSize)) breaker.Run(style, fontSize, maxSize.X);
    }

    void FindWords()
    {
        words.Clear();
        var characters = CollectionsMarshal.AsSpan(placer.Characters);
        var start = -1;
        for (var i = 0; i <= characters.Length; i++)
        {
            var isInWord = i < characters.Length && (char.IsLetterOrDigit(characters[i].Character) || char.IsSurrogate(characters[i].Character));
            if (isInWord && start < 0) start = i;
            if (isInWord || start < 0) continue;
            words.Add(new TextWord(start, i - start));
            start = -1;
        }
    }

    void FindLinks()
    {
        links.Clear();
        if (text.Links.Count == 0) return;
        var characters = CollectionsMarshal.AsSpan(placer.Characters);
        for (var i = 0; i < characters.Length;)
        {
            var link = LinkOf(characters[i]);
            var end = i + 1;
            while (end < characters.Length && LinkOf(characters[end]) == link) end++;
            if (link >= 0) links.Add(new TextLink(text.Links[link], TextOf(characters[i..end]), i, end - i));
            i = end;
        }
    }

    int LinkOf(in TextCharacter character) => text.Formats[text.Pieces[character.Piece].Format].Link;

    static string TextOf(ReadOnlySpan<TextCharacter> characters)
    {
        Span<char> letters = characters.Length <= 256 ? stackalloc char[characters.Length] : new char[characters.Length];
        for (var i = 0; i < letters.Length; i++) letters[i] = characters[i].Character;
        return new string(letters);
    }

    public void Dispose() => painter.Dispose();
}
