using SkiaSharp;
using Zentoria.Engine.Platform;
using Zentoria.Interface.Colours;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Skins;

/// <summary>Draws clothes, and colours that suit them.</summary>
public sealed class SkinRandomizer : DataAsset
{
    [Authored] BodyAndColors[] _possibleColors = [];

    public SkinElementData? GetRandomSkin(IReadOnlyList<SkinElementData> elements) =>
        elements.Count == 1 ? elements[0] : elements.PickOneRandomElement();

    public SKColorF GetRandomColor(BodyElement? bodyElement)
    {
        var random = App.Current.Services.Get<RandomSources>();
        if (Array.Find(_possibleColors, x => x.BodyElement == bodyElement) is not { } range) return ColorUtils.GetRandomColor();
        var (low, high) = (ToHsv(range.Min), ToHsv(range.Max));
        var drawn = low + (high - low) * new Vector3(random.NextShare(), random.NextShare(), random.NextShare());
        return SKColorF.FromHsv(drawn.X, drawn.Y, drawn.Z);
    }

    static Vector3 ToHsv(SKColorF color)
    {
        color.ToHsv(out var hue, out var saturation, out var value);
        return new Vector3(hue, saturation, value);
    }

    /// <summary>The corners of the colours that one place of the body may take.</summary>
    public sealed class BodyAndColors
    {
        [Authored] public BodyElement BodyElement = null!;
        [Authored] public SKColorF Min = SKColors.Black;
        [Authored] public SKColorF Max = SKColors.White;
    }
}
