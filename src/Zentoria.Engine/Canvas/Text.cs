using System.Numerics;
using SkiaSharp;
using Zentoria.Engine.Canvas.Layout;
using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.Core;
using Zentoria.Engine.Text;

namespace Zentoria.Engine.Canvas;

/// <summary>Shows a marked-up text within its rectangle.</summary>
public sealed class Text : Graphic, ILayoutSize
{
    [Authored] string _text = "";
    [Authored] string _style = "Body";
    [Authored] bool _onDark;
    [Authored] float _fontSize;
    [Authored] FontStyles _fontStyle;
    [Authored] HorizontalAlignment _align;
    [Authored] VerticalAlignment _verticalAlign = VerticalAlignment.Middle;
    [Authored] TextOverflow _overflow;
    [Authored] bool _wrap = true;
    [Authored] bool _markup = true;
    [Authored] Optional<float> _minFontSize;
    /// <summary>Presses beside its links go through it.</summary>
    [Authored] bool _onlyLinksReceivePresses;

    TextLayout? layout;
    int looksVersion = -1;
    Vector2 natural;
    float heightFor = -1;
    float height;

    public Text() => ReceivesPresses = false;

    /// <summary>With markup, unless <see cref="HasMarkup"/> is off.</summary>
    public string Value
    {
        get => _text;
        set
        {
            if (_text == value) return;
            _text = value;
            OpenedLink = null;
            if (layout is not null) layout.Markup = value;
            MarkSizeChanged();
        }
    }

    /// <summary>A link that lets presses through, too: it has told what it leads to. The next text and the next page know nothing of it.</summary>
    public string? OpenedLink { get; set; }

    /// <summary>Says of the id of a link whether it leads nowhere at present. Presses go through such links.</summary>
    public Predicate<string>? IsLinkIdle { get; set; }

    /// <summary>A name of <c>text/looks.tsv</c>.</summary>
    public string Style { get => _style; set => Set(ref _style, value); }

    /// <summary>Light colours, for dark panels.</summary>
    public bool OnDark { get => _onDark; set => Set(ref _onDark, value); }

    /// <summary>As authored, before the player's choice of size. That of the style unless set; 0 goes back to it.</summary>
    public float FontSize { get => _fontSize > 0 ? _fontSize : Look.Size; set => Set(ref _fontSize, value); }

    public FontStyles FontStyle { get => _fontStyle; set => Set(ref _fontStyle, value); }
    public HorizontalAlignment Align { get => _align; set => Set(ref _align, value); }
    public VerticalAlignment VerticalAlign { get => _verticalAlign; set => Set(ref _verticalAlign, value); }

    /// <summary>With <see cref="TextOverflow.Page"/> the text is divided into pages as high as the rectangle.</summary>
    public TextOverflow Overflow { get => _overflow; set => Set(ref _overflow, value); }

    public bool Wraps { get => _wrap; set => Set(ref _wrap, value); }
    public bool HasMarkup { get => _markup; set => Set(ref _markup, value); }

    /// <summary>When enabled, letters shrink down to this size until the text fits.</summary>
    public Optional<float> MinFontSize { get => _minFontSize; set => Set(ref _minFontSize, value); }

    /// <summary>From 1.</summary>
    public int Page
    {
        get => Layout.Page;
        set
        {
            if (value != Layout.Page) OpenedLink = null;
            Layout.Page = value;
        }
    }

    public int PageCount => Layout.Pages.Length;

    /// <summary>Characters from this one on stay hidden.</summary>
    public int MaxVisibleCharacters { get => Layout.MaxVisibleCharacters; set => Layout.MaxVisibleCharacters = value; }

    /// <summary>Lines, characters, links and their corners, as laid out in the present rectangle.</summary>
    public TextLayout Layout
    {
        get
        {
            var current = Current();
            current.MaxSize = Rect.Size;
            return current;
        }
    }

    public float PreferredWidth
    {
        get
        {
            Measure();
            return natural.X;
        }
    }

    public float PreferredHeight
    {
        get
        {
            if (_text.Length == 0) return 0;
            Measure();
            var width = Rect.Width;
            if (!_wrap || natural.X <= width) return natural.Y;
            if (heightFor == width) return height;
            layout!.MaxSize = new Vector2(width, float.PositiveInfinity);
            heightFor = width;
            return height = layout.Size.Y;
        }
    }

    /// <summary>A point of the screen as <see cref="Layout"/> counts: from the upper left corner, y upwards.</summary>
    public Vector2 ToLayout(Vector2 screenPoint)
    {
        var rect = Rect.Rect;
        return Rect.FromScreen(screenPoint) - new Vector2(rect.X, rect.Y + rect.Height);
    }

    /// <summary>Back to the space of the rectangle, seen from its pivot.</summary>
    public Vector2 FromLayout(Vector2 point)
    {
        var rect = Rect.Rect;
        return point + new Vector2(rect.X, rect.Y + rect.Height);
    }

    public override bool IsHit(Vector2 localPoint) =>
        base.IsHit(localPoint)
            && (!_onlyLinksReceivePresses || Layout.LinkAt(localPoint - FromLayout(Vector2.Zero)).Link is var link && LeadsOn(link) && link.Id != OpenedLink);

    public bool LeadsOn(TextLink link) => link.Id is { } id && IsLinkIdle?.Invoke(id) != true;

    protected override SKColor DefaultColor => Look.Color;

    TextStyle Look => TextLooks.Instance.Get(_style, _onDark);

    protected internal override void Paint(Painter painter)
    {
        if (_text.Length == 0) return;
        if (Material is { Kind: not MaterialKind.Tint } material)
        {
            painter.Canvas.SaveLayer();
            Draw(painter);
            Gradients.Cover(painter, material);
            return;
        }
        Draw(painter);
    }

    protected internal override float Margin => FontSize * TextLooks.Instance.ScaleOf(_style);

    protected internal override int Picture => _text.Length == 0 ? 0 : HashCode.Combine(Layout.Version, Alpha, Material);

    protected override void OnLookChanged() => looksVersion = -1;

    protected override void OnDestroyed() => layout?.Dispose();

    void Draw(Painter painter)
    {
        painter.Canvas.Scale(painter.Scale);
        Layout.Draw(painter.Canvas, 0, 0, painter.Opacity * Alpha);
        painter.Canvas.Scale(1 / painter.Scale);
    }

    TextLayout Current()
    {
        if (layout is not null && looksVersion == TextLooks.Instance.Version) return layout;
        looksVersion = TextLooks.Instance.Version;
        heightFor = -1;
        var style = MakeStyle();
        layout ??= new TextLayout(_text, style);
        layout.Style = style;
        return layout;
    }

    TextStyle MakeStyle()
    {
        var scale = TextLooks.Instance.ScaleOf(_style);
        var size = FontSize * scale;
        var color = Material is { Kind: MaterialKind.Tint } material ? material.Color : ShownColor;
        return Look with
        {
            Size = size,
            Color = color.WithAlpha(255),
            Styles = _fontStyle,
            Alignment = _align,
            VerticalAlignment = _verticalAlign,
            Overflow = _overflow,
            Wrap = _wrap,
            Markup = _markup,
            AutoSize = SizesFor(scale),
        };
    }

    /// <summary>Large letters never leave a box that holds the authored ones: they grow as far as there is room.</summary>
    SizeRange? SizesFor(float scale)
    {
        if (_minFontSize.Enabled) return new SizeRange(_minFontSize.Value * Math.Min(scale, 1), FontSize * scale);
        return scale > 1 ? new SizeRange(FontSize, FontSize * scale) : null;
    }

    void Measure()
    {
        var current = Current();
        if (heightFor >= 0) return;
        current.MaxSize = new Vector2(float.PositiveInfinity);
        natural = current.Size;
        heightFor = 0;
    }

    void MarkSizeChanged()
    {
        heightFor = -1;
        if (Object is not null) CanvasLayout.Mark(Rect);
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        looksVersion = -1;
        MarkSizeChanged();
    }
}
