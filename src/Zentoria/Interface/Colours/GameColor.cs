using SkiaSharp;
using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Colours;

/// <summary>A colour of the palette, with another one for players who could not tell it from its neighbours.</summary>
public sealed class GameColor : DataAsset
{
    [Authored] SKColor _color = SKColors.White;
    [Authored] Optional<SKColor> _colorBlind = default;

    /// <summary>The colour for the player's present option. Whoever keeps it asks again when the option changes.</summary>
    public SKColor Color => _colorBlind.TryGet(out var other) && AccessibilityOptions.Instance.ColorBlind.Value ? other : _color;
}
