using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Texts;

/// <summary>
/// Has a text follow the player's choice of size whose look does not (<c>Scales</c> in <c>text/looks.tsv</c>); a dynamic one
/// also while it is shown.
/// </summary>
[Requires(typeof(Text))]
public sealed class TextFontSizeApplier : Component
{
    [Authored] bool _isDynamic = false;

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
        if (_isDynamic) TextFontOptions.FontSizeMultiplierProperty.Subscribe(Apply).AddToEnabled(this);
        else Apply(TextFontOptions.TextFontSizeMultiplier);
    }

    /// <summary>Long texts may shrink as far as ever, but not less far because the player wants large letters.</summary>
    void Apply(float multiplier)
    {
        text.FontSize = size * multiplier;
        text.MinFontSize = minSize with { Value = minSize.Value * Math.Min(multiplier, 1) };
    }
}
