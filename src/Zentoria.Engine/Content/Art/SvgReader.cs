using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Zentoria.Engine.Content.Art;

/// <summary>
/// Reads the part of SVG that the game's art uses. What it does not know is refused,
/// so that a drawing never looks different here than in the program it was drawn with.
/// </summary>
sealed class SvgReader(string file, TypefaceSource typefaces)
{
    static readonly XNamespace Svg = "http://www.w3.org/2000/svg";
    static readonly XName Link = (XNamespace)"http://www.w3.org/1999/xlink" + "href";

    static readonly HashSet<string> Inherited =
    [
        "fill", "fill-opacity", "fill-rule", "stroke", "stroke-opacity", "stroke-width", "stroke-linecap", "stroke-linejoin",
        "stroke-dasharray", "shape-rendering", "font-family", "font-size", "font-weight", "text-anchor",
    ];

    static readonly HashSet<string> Common = ["id", "transform", "opacity", "clip-path", "mask"];

    static readonly Dictionary<string, string[]> Own = new()
    {
        ["svg"] = ["viewBox", "width", "height"],
        ["g"] = [], ["defs"] = [], ["title"] = [], ["desc"] = [],
        ["path"] = ["d"],
        ["rect"] = ["x", "y", "width", "height", "rx", "ry"],
        ["circle"] = ["cx", "cy", "r"],
        ["ellipse"] = ["cx", "cy", "rx", "ry"],
        ["line"] = ["x1", "y1", "x2", "y2"],
        ["polyline"] = ["points"], ["polygon"] = ["points"],
        ["use"] = ["href", "x", "y"],
        ["symbol"] = [], ["clipPath"] = [],
        ["mask"] = ["x", "y", "width", "height", "maskUnits"],
        ["pattern"] = ["x", "y", "width", "height", "patternUnits"],
        ["linearGradient"] = ["x1", "y1", "x2", "y2", "gradientUnits"],
        ["radialGradient"] = ["cx", "cy", "r", "gradientUnits"],
        ["stop"] = ["offset", "stop-color", "stop-opacity"],
        ["text"] = ["x", "y"],
    };

    readonly Dictionary<string, XElement> named = [];
    readonly Dictionary<XElement, SKPath> outlines = [];
    readonly HashSet<XElement> open = [];

    public SvgPicture Read(Stream stream)
    {
        XElement root;
        try
        {
            root = XDocument.Load(stream, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException fault)
        {
            throw new InvalidDataException($"{file}({fault.LineNumber},{fault.LinePosition}): {fault.Message}", fault);
        }
        if (root.Name != Svg + "svg")
            throw Fault(root, $"a drawing begins with <svg xmlns=\"{Svg}\">, not <{root.Name.LocalName}>");
        foreach (var element in root.DescendantsAndSelf())
            Check(element);
        var view = Numbers(root, "viewBox");
        if (view is not [_, _, > 0, > 0]) throw Fault(root, "viewBox needs left, top, width and height");
        return new SvgPicture(SKRect.Create(view[0], view[1], view[2], view[3]), Group(root, Style(root, new SvgStyle())))
        {
            HasLetters = root.Descendants(Svg + "text").Any(),
            IsWhite = root.DescendantsAndSelf().Attributes().Where(static x => x.Name.LocalName is "fill" or "stroke").All(static x => IsWhite(x.Value)),
        };
    }

    static bool IsWhite(string paint) => paint == "none" || SKColor.TryParse(paint, out var colour) && colour == SKColors.White;

    void Check(XElement element)
    {
        var name = element.Name.LocalName;
        if (element.Name.Namespace != Svg || !Own.TryGetValue(name, out var own))
            throw Fault(element, $"<{name}> is not among the elements that drawings may use");
        foreach (var attribute in element.Attributes())
        {
            var key = attribute.Name.LocalName;
            if (!attribute.IsNamespaceDeclaration && !own.Contains(key) && !Common.Contains(key) && !Inherited.Contains(key))
                throw Fault(element, $"<{name}> has no attribute '{key}' that drawings may use");
        }
        if (element.Attribute("id") is { } id) named[id.Value] = element;
    }

    // ---- structure

    SvgNode? Node(XElement element, SvgStyle around)
    {
        var style = Style(element, around);
        switch (element.Name.LocalName)
        {
            case "g":
                return Group(element, style);
            case "use":
                return Use(element, style);
            case "text":
                return Shape(element, Letters(element, style), style);
            case "path" or "rect" or "circle" or "ellipse" or "line" or "polyline" or "polygon":
                return Shape(element, Outline(element), style);
            default:
                return null;    // definitions are drawn where they are used
        }
    }

    SvgGroup Group(XElement element, SvgStyle style) => new(Children(element, style))
    {
        Transform = Transform(element), Clip = Clip(element), Mask = Mask(element), Opacity = Number(element, "opacity", 1),
    };

    List<SvgNode> Children(XElement element, SvgStyle style)
    {
        var nodes = new List<SvgNode>();
        foreach (var child in element.Elements())
            if (Node(child, style) is { } node) nodes.Add(node);
        return nodes;
    }

    SvgGroup Use(XElement element, SvgStyle style)
    {
        var target = Target(element, (element.Attribute("href") ?? element.Attribute(Link))?.Value ?? "");
        if (!open.Add(target)) throw Fault(element, "this <use> draws itself");
        var node = target.Name.LocalName == "symbol" ? Group(target, Style(target, style)) : Node(target, style);
        open.Remove(target);
        return new SvgGroup(node is null ? [] : [node])
        {
            Transform = Transform(element).PreConcat(SKMatrix.CreateTranslation(Number(element, "x"), Number(element, "y"))),
            Clip = Clip(element), Mask = Mask(element), Opacity = Number(element, "opacity", 1),
        };
    }

    SvgShape Shape(XElement element, SKPath outline, SvgStyle style)
    {
        var opacity = Number(element, "opacity", 1);
        if (outline.FillType != style.FillRule) outline = new SKPath(outline) { FillType = style.FillRule };
        // One paint alone can carry the opacity itself, which spares a layer.
        if (opacity < 1 && (style.Fill is null || style.Stroke is null))
        {
            style = style with { FillOpacity = style.FillOpacity * opacity, StrokeOpacity = style.StrokeOpacity * opacity };
            opacity = 1;
        }
        return new SvgShape(outline, style)
        {
            Transform = Transform(element), Clip = Clip(element), Mask = Mask(element), Opacity = opacity,
        };
    }

    SKPath? Clip(XElement element)
    {
        if (element.Attribute("clip-path") is not { } clip) return null;
        var target = Target(element, Url(element, clip.Value));
        if (outlines.TryGetValue(target, out var known)) return known;
        var whole = Outlines(target.Elements());
        whole.Transform(Transform(target));
        return outlines[target] = whole;
    }

    SKPath Outlines(IEnumerable<XElement> parts)
    {
        SKPath? whole = null;
        foreach (var part in parts)
        {
            var name = part.Name.LocalName;
            SKPath outline;
            if (name == "use")
            {
                outline = Outlines([Target(part, (part.Attribute("href") ?? part.Attribute(Link))?.Value ?? "")]);
                outline.Transform(SKMatrix.CreateTranslation(Number(part, "x"), Number(part, "y")));
            }
            else if (name == "g")
                outline = Outlines(part.Elements());
            else
                outline = new SKPath(Outline(part)) { FillType = Style(part, new SvgStyle()).FillRule };
            outline.Transform(Transform(part));
            whole = whole is null ? outline : whole.Op(outline, SKPathOp.Union);
        }
        return whole ?? new SKPath();
    }

    SvgGroup? Mask(XElement element)
    {
        if (element.Attribute("mask") is not { } mask) return null;
        var target = Target(element, Url(element, mask.Value));
        var area = new SKPath();
        area.AddRect(SKRect.Create(Number(target, "x"), Number(target, "y"), Number(target, "width"), Number(target, "height")));
        return new SvgGroup(Children(target, Style(target, new SvgStyle()))) { Clip = area };
    }

    // ---- outlines

    SKPath Outline(XElement element)
    {
        if (outlines.TryGetValue(element, out var known)) return known;
        float Of(string name) => Number(element, name);
        var path = new SKPath();
        switch (element.Name.LocalName)
        {
            case "path":
                path = SKPath.ParseSvgPathData(element.Attribute("d")?.Value ?? "") ?? throw Fault(element, "the path data 'd' cannot be read");
                break;
            case "rect":
                var rx = Number(element, "rx", Of("ry"));
                path.AddRoundRect(SKRect.Create(Of("x"), Of("y"), Of("width"), Of("height")), rx, Number(element, "ry", rx));
                break;
            case "circle":
                path.AddCircle(Of("cx"), Of("cy"), Of("r"));
                break;
            case "ellipse":
                path.AddOval(new SKRect(Of("cx") - Of("rx"), Of("cy") - Of("ry"), Of("cx") + Of("rx"), Of("cy") + Of("ry")));
                break;
            case "line":
                path.MoveTo(Of("x1"), Of("y1"));
                path.LineTo(Of("x2"), Of("y2"));
                break;
            case "polyline" or "polygon":
                var points = Numbers(element, "points").Chunk(2).Select(pair => new SKPoint(pair[0], pair[^1])).ToArray();
                path.AddPoly(points, element.Name.LocalName == "polygon");
                break;
            default:
                throw Fault(element, $"<{element.Name.LocalName}> has no outline");
        }
        return outlines[element] = path;
    }

    SKPath Letters(XElement element, SvgStyle style)
    {
        var weight = new SKFontStyle(style.FontWeight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        var words = element.Value.Trim();
        using var font = new SKFont(typefaces(style.FontFamily, weight) ?? SKTypeface.Default, style.FontSize)
        {
            Hinting = SKFontHinting.None, LinearMetrics = true, Subpixel = true,
        };
        if (!font.ContainsGlyphs(words) && SKFontManager.Default.MatchCharacter(null, weight, null, char.ConvertToUtf32(words, 0)) is { } other)
            font.Typeface = other;
        var shift = style.TextAnchor switch { SKTextAlign.Center => .5f, SKTextAlign.Right => 1f, _ => 0f };
        return font.GetTextPath(words, new SKPoint(Number(element, "x") - font.MeasureText(words) * shift, Number(element, "y")));
    }

    // ---- values

    SvgStyle Style(XElement element, SvgStyle style)
    {
        foreach (var attribute in element.Attributes())
        {
            var value = attribute.Value;
            switch (attribute.Name.LocalName)
            {
                case "fill": style = style with { Fill = Paint(element, value) }; break;
                case "stroke": style = style with { Stroke = Paint(element, value) }; break;
                case "fill-opacity": style = style with { FillOpacity = Number(element, value: value) }; break;
                case "stroke-opacity": style = style with { StrokeOpacity = Number(element, value: value) }; break;
                case "stroke-width": style = style with { StrokeWidth = Number(element, value: value) }; break;
                case "stroke-linecap":
                    style = style with { Cap =
                        Choice(element, value, ("butt", SKStrokeCap.Butt), ("round", SKStrokeCap.Round), ("square", SKStrokeCap.Square)) }; break;
                case "stroke-linejoin":
                    style = style with { Join =
                        Choice(element, value, ("miter", SKStrokeJoin.Miter), ("round", SKStrokeJoin.Round), ("bevel", SKStrokeJoin.Bevel)) }; break;
                case "stroke-dasharray": style = style with { Dashes = value == "none" ? null : Dashes(Numbers(element, "stroke-dasharray")) }; break;
                case "fill-rule":
                    style = style with { FillRule = Choice(element, value, ("evenodd", SKPathFillType.EvenOdd), ("nonzero", SKPathFillType.Winding)) }; break;
                case "shape-rendering":
                    style = style with { Smooth = Choice(element, value, ("crispEdges", false), ("auto", true), ("geometricPrecision", true)) }; break;
                case "font-family": style = style with { FontFamily = value }; break;
                case "font-size": style = style with { FontSize = Number(element, value: value) }; break;
                case "font-weight": style = style with { FontWeight = (int)Number(element, value: value) }; break;
                case "text-anchor":
                    style = style with { TextAnchor =
                        Choice(element, value, ("start", SKTextAlign.Left), ("middle", SKTextAlign.Center), ("end", SKTextAlign.Right)) }; break;
            }
        }
        return style;
    }

    static float[] Dashes(float[] lengths) => lengths.Length % 2 == 0 ? lengths : [.. lengths, .. lengths];

    T Choice<T>(XElement element, string value, params ReadOnlySpan<(string Name, T Value)> choices)
    {
        foreach (var choice in choices)
            if (choice.Name == value) return choice.Value;
        throw Fault(element, $"'{value}' is not a value that drawings may use here");
    }

    SvgPaint? Paint(XElement element, string value)
    {
        if (value == "none") return null;
        if (!value.StartsWith("url(", StringComparison.Ordinal)) return new SvgColour(Colour(element, value));
        var target = Target(element, Url(element, value));
        return target.Name.LocalName switch
        {
            "pattern" => new SvgPattern(
                SKRect.Create(Number(target, "x"), Number(target, "y"), Number(target, "width"), Number(target, "height")),
                new SvgGroup(Children(target, Style(target, new SvgStyle())))),
            "linearGradient" => new SvgGradient(
                new SKPoint(Number(target, "x1"), Number(target, "y1")), new SKPoint(Number(target, "x2", 1), Number(target, "y2")),
                0, UserSpace(target), Stops(target)),
            "radialGradient" => new SvgGradient(
                new SKPoint(Number(target, "cx", .5f), Number(target, "cy", .5f)), default,
                Number(target, "r", .5f), UserSpace(target), Stops(target)),
            var other => throw Fault(element, $"<{other}> is no paint"),
        };
    }

    static bool UserSpace(XElement gradient) => gradient.Attribute("gradientUnits")?.Value == "userSpaceOnUse";

    SvgStop[] Stops(XElement gradient) =>
        [.. from stop in gradient.Elements()
            let alpha = (byte)(Number(stop, "stop-opacity", 1) * 255 + .5f)
            select new SvgStop(Number(stop, "offset"), Colour(stop, stop.Attribute("stop-color")?.Value ?? "#000").WithAlpha(alpha))];

    SKColor Colour(XElement element, string value) =>
        value.StartsWith('#') && SKColor.TryParse(value, out var colour) ? colour : throw Fault(element, $"'{value}' is no colour; write #RRGGBB");

    SKMatrix Transform(XElement element)
    {
        var matrix = SKMatrix.Identity;
        if (element.Attribute("transform")?.Value is not { } text) return matrix;
        foreach (var step in text.Split(')', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = step.Split('(');
            var n = parts.Length == 2 ? Numbers(element, parts[1].AsSpan()) : [];
            matrix = matrix.PreConcat((parts[0].Trim(' ', ','), n) switch
            {
                ("translate", [var x]) => SKMatrix.CreateTranslation(x, 0),
                ("translate", [var x, var y]) => SKMatrix.CreateTranslation(x, y),
                ("scale", [var k]) => SKMatrix.CreateScale(k, k),
                ("scale", [var x, var y]) => SKMatrix.CreateScale(x, y),
                ("rotate", [var angle]) => SKMatrix.CreateRotationDegrees(angle),
                ("rotate", [var angle, var x, var y]) => SKMatrix.CreateRotationDegrees(angle, x, y),
                ("skewX", [var angle]) => SKMatrix.CreateSkew(MathF.Tan(angle * MathF.PI / 180), 0),
                ("skewY", [var angle]) => SKMatrix.CreateSkew(0, MathF.Tan(angle * MathF.PI / 180)),
                ("matrix", [var a, var b, var c, var d, var e, var f]) => new SKMatrix(a, c, e, b, d, f, 0, 0, 1),
                _ => throw Fault(element, $"the transform '{step})' cannot be read"),
            });
        }
        return matrix;
    }

    string Url(XElement element, string value) =>
        value.StartsWith("url(", StringComparison.Ordinal) && value.EndsWith(')')
            ? value[4..^1].Trim('\'', '"')
            : throw Fault(element, $"'{value}' should read url(#name)");

    XElement Target(XElement element, string link) =>
        link.StartsWith('#') && named.TryGetValue(link[1..], out var target) ? target : throw Fault(element, $"nothing here has the id of '{link}'");

    float Number(XElement element, string name, float otherwise = 0) =>
        element.Attribute(name) is { } attribute ? Number(element, value: attribute.Value) : otherwise;

    float Number(XElement element, ReadOnlySpan<char> value)
    {
        var percent = value.EndsWith("%");
        if (!float.TryParse(percent ? value[..^1] : value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
            throw Fault(element, $"'{value}' is no number");
        return percent ? number / 100 : number;
    }

    float[] Numbers(XElement element, string name) => Numbers(element, (element.Attribute(name)?.Value).AsSpan());

    float[] Numbers(XElement element, ReadOnlySpan<char> text)
    {
        var numbers = new List<float>(6);
        foreach (var part in text.SplitAny(" ,\t\r\n"))
            if (!text[part].IsEmpty) numbers.Add(Number(element, value: text[part]));
        return [.. numbers];
    }

    InvalidDataException Fault(XElement element, string what)
    {
        var line = (IXmlLineInfo)element;
        return new InvalidDataException($"{file}({line.LineNumber},{line.LinePosition}): {what}");
    }
}
