using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Texts;

/// <summary>The sizes a text was authored with, from which the player's choice is worked out.</summary>
readonly record struct FontSizes(float Size, Optional<float> MinSize)
{
    public static FontSizes Of(Text text) => new(text.FontSize, text.MinFontSize);

    public void Apply(Text text, float multiplier, float minMultiplier)
    {
        text.FontSize = Size * multiplier;
        text.MinFontSize = MinSize with { Value = MinSize.Value * minMultiplier };
    }
}

/// <summary>The text follows the player's choice of size; a dynamic one also while it is shown.</summary>
[Requires(typeof(Text))]
public sealed class TextFontSizeApplier : Component
{
    [Authored] bool _isDynamic = false;

    Text text = null!;
    FontSizes authored;

    protected override void OnCreated()
    {
        text = Get<Text>()!;
        authored = FontSizes.Of(text);
    }

    protected override void OnEnabled()
    {
        if (_isDynamic) TextFontOptions.FontSizeMultiplierProperty.Subscribe(Apply).AddToEnabled(this);
        else Apply(TextFontOptions.TextFontSizeMultiplier);
    }

    /// <summary>Sets the size. Long texts may shrink as far as ever, but not less far because the player wants large letters.</summary>
    void Apply(float multiplier) => authored.Apply(text, multiplier, Math.Min(multiplier, 1));
}

/// <summary>A sample of one of the sizes, beside its choice.</summary>
[Requires(typeof(Text))]
public sealed class TextFontSizeOptionExampleApplier : Component
{
    [Authored] TextFontOptions.Size _size = default;

    Text text = null!;
    FontSizes authored;

    protected override void OnCreated()
    {
        text = Get<Text>()!;
        authored = FontSizes.Of(text);
    }

    protected override void OnEnabled()
    {
        var multiplier = TextFontOptions.GetFontSizeMultiplier(_size);
        authored.Apply(text, multiplier, multiplier);
    }
}
