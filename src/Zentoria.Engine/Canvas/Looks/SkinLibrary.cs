using SkiaSharp;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Engine.Content;
using Zentoria.Engine.Content.Art;
using Zentoria.Engine.Core;

namespace Zentoria.Engine.Canvas.Looks;

/// <summary>
/// The looks of panels and controls (<c>content/art/ui/panels</c>), made into pixels once for each scale.
/// <c>ui/skins.tsv</c> tells how each of them stretches.
/// </summary>
public sealed class SkinLibrary : IDisposable
{
    const string folder = "ui/panels/";

    static readonly AppLocal<SkinLibrary> instance = new(() => new SkinLibrary(ArtLibrary.Instance));

    readonly ArtLibrary art;
    readonly Dictionary<string, SkinRule> rules = [];
    readonly Dictionary<string, Source> sources = [];
    readonly Dictionary<Key, Skin> skins = [];
    readonly Dictionary<(string Skin, ControlState State, string? Setting), string> states = [];
    readonly Dictionary<string, string?> marks = [];

    readonly record struct Source(SvgPicture Picture, SkinRule Rule, SKSize Box);

    readonly record struct Key(string Name, int Width, int Height, uint Tint);

    SkinLibrary(ArtLibrary art)
    {
        this.art = art;
        var table = TextTable.Load(art.PathOf("ui/skins.tsv"));
        for (var row = 0; row < table.Keys.Count; row++)
            rules[table.Keys[row]] = new SkinRule(table.Number(row, "Slice"), table.Word<SkinFit>(row, "Fit"), table.Number(row, "Air"));
    }

    public static SkinLibrary Instance => instance.Value;

    /// <summary>What has a row in the list, but no drawing.</summary>
    public IEnumerable<string> Undrawn => rules.Keys.Where(x => !x.EndsWith('*') && !art.Exists(folder + x));

    /// <summary>The drawing of a family for a state, or the nearest one it has: <c>button_accent</c> shares
    /// <c>button_disabled</c>. Empty when there is nothing to draw, as for a row at rest.</summary>
    internal string ForState(string family, ControlState state, string? setting)
    {
        if (states.TryGetValue((family, state, setting), out var known)) return known;
        // What a row looks like when selected is for what its list has chosen; of gamepad and keyboard its own ring tells enough.
        if (state == ControlState.Selected && setting is null && MarkOf(family) == $"{family}_ring")
            return states[(family, state, setting)] = ForState(family, ControlState.Normal, setting);
        var wide = family[..Math.Max(0, family.LastIndexOf('_'))];
        string?[] wanted =
        [
            state == ControlState.Disabled ? $"{family}_disabled" : null,
            state == ControlState.Disabled ? $"{wide}_disabled" : null,
            setting is null ? null : $"{family}_{setting}",
            setting == "on" ? $"{family}_selected" : null,
            setting is not null && state == ControlState.Selected ? $"{family}_hover" : $"{family}_{state.ToString().ToLowerInvariant()}",
            state is ControlState.Selected or ControlState.Pressed ? $"{family}_hover" : null,
            $"{family}_normal",
        ];
        return states[(family, state, setting)] = Array.Find(wanted, x => x is not null && art.Exists(folder + x))
            ?? (art.Exists(folder + family) ? family : "");
    }

    /// <summary>
    /// What marks the choice of gamepad and keyboard: none where it is part of the drawing of the selected state, else the family's
    /// own ring or the common one. That of rows lies within their edges, since lists cut off what lies around them.
    /// </summary>
    internal string? MarkOf(string family)
    {
        if (marks.TryGetValue(family, out var known)) return known;
        var isDrawn = family.StartsWith("button_", StringComparison.Ordinal) && art.Exists($"{folder}{family}_selected");
        return marks[family] = isDrawn ? null : art.Exists($"{folder}{family}_ring") ? $"{family}_ring" : "focus_ring";
    }

    internal bool StretchesOneWay(string name) => SourceOf(name).Rule.Fit is SkinFit.Sideways or SkinFit.Upwards;

    /// <summary>The skin for a box of so many pixels.</summary>
    internal Skin Get(string name, int width, int height, float scale, SKColor tint)
    {
        var (picture, rule, box) = SourceOf(name);
        var border = 2 * rule.Slice;
        var made = rule.Fit switch
        {
            SkinFit.Both => new SKSizeI(Side(box.Width, border, width, scale), Side(box.Height, border, height, scale)),
            SkinFit.Sideways => new SKSizeI(Side(box.Width, border, width, height / box.Height), height),
            SkinFit.Upwards => new SKSizeI(width, Side(box.Height, border, height, width / box.Width)),
            SkinFit.Repeat => new SKSizeI(Painter.Round(box.Width * scale), Painter.Round(box.Height * scale)),
            _ => new SKSizeI(width, height),
        };
        var key = new Key(name, Math.Max(1, made.Width), Math.Max(1, made.Height), (uint)tint);
        if (skins.TryGetValue(key, out var known)) return known;
        return skins[key] = Skin.Make(picture, rule, box, new SKSizeI(key.Width, key.Height), tint);
    }

    public void Dispose()
    {
        foreach (var skin in skins.Values) skin.Dispose();
        skins.Clear();
    }

    /// <summary>The drawing's own length, or the control's when that has no room for both borders.</summary>
    static int Side(float own, float borders, int wanted, float scale) =>
        wanted <= borders * scale + 1 ? wanted : Painter.Round(own * scale);

    Source SourceOf(string name)
    {
        if (sources.TryGetValue(name, out var known)) return known;
        var rule = RuleOf(name);
        var picture = art.Picture(folder + name);
        return sources[name] = new Source(picture, rule, new SKSize(picture.Size.Width - 2 * rule.Air, picture.Size.Height - 2 * rule.Air));
    }

    /// <summary>Its own rule, or that of the nearest family: <c>button_accent_*</c>, then <c>button_*</c>.</summary>
    SkinRule RuleOf(string name)
    {
        if (rules.TryGetValue(name, out var own)) return own;
        for (var end = name.LastIndexOf('_'); end > 0; end = name.LastIndexOf('_', end - 1))
            if (rules.TryGetValue(name[..(end + 1)] + "*", out var shared)) return shared;
        return new SkinRule(0, SkinFit.Whole, 16);
    }
}
