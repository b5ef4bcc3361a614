using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Colours;

/// <summary>Paints the graphic beside it with a colour of the palette, as the player's option wants it now.</summary>
[Requires(typeof(Graphic))]
public sealed class GameColorApplier : Component
{
    [Authored] GameColor? _color = null;

    Graphic? graphic;
    GameColor? shown;
    float? shownAlpha;

    Graphic Graphic => graphic ??= Get<Graphic>()!;

    public void ApplyDefaultColor()
    {
        if (_color is not null) OverrideColor(_color);
    }

    public void ApplyDefaultColor(float alpha) => OverrideColor(_color!, alpha);

    public void OverrideColor(SKColor color)
    {
        shown = null;
        Graphic.Color = color;
    }

    public void OverrideColor(GameColor color) => Show(color, null);

    public void OverrideColor(GameColor color, float alpha) => Show(color, alpha);

    protected override void OnCreated()
    {
        ApplyDefaultColor();
        AccessibilityOptions.Instance.ColorBlind.Property.Changes.Subscribe(_ =>
        {
            if (shown is not null) Show(shown, shownAlpha);
        }).AddTo(this);
    }

    void Show(GameColor color, float? alpha)
    {
        (shown, shownAlpha) = (color, alpha);
        Graphic.Color = alpha is { } share ? color.Color.ChangeAlpha(share) : color.Color;
    }
}
