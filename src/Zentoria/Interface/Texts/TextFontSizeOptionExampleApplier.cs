/*
 * Shows its text at the size of one fixed option, whatever the player has chosen. The authored
 * sizes are read once on creation, and each enabling multiplies those, so the factor never piles
 * up: 20 at Big stays 25.
 */
using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Texts;

/// <summary>A sample of one of the sizes, beside its choice.</summary>
[Requires(typeof(Text))]
public sealed class TextFontSizeOptionExampleApplier : Component
{
    [Authored] TextFontOptions.Size _size = default;

    Text text = null!;
    float size;
    Optional<float> minSize;

    protected override void OnCreated()
    {
        text = Get<Text>()!;
        (size, minSize) = (text.FontSize, text.MinFontSize);
    }

    protected override void OnEnabled()
    {
        var multiplier = TextFontOptions.GetFontSizeMultiplier(_size);
        text.FontSize = size * multiplier;
        text.MinFontSize = minSize with { Value = minSize.Value * multiplier };
    }
}
