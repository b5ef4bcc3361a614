using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Toolkit.Options;

namespace Zentoria.Interface.Colours;

/// <summary>Paints the graphic beside it with a colour of the palette.</summary>
[Requires(typeof(Graphic))]
public sealed class GameColorApplier : Component
{
    [Authored] GameColor? _color = null;

    Graphic? graphic;
    bool isOverridden;

    Graphic Graphic => graphic ??= Get<Graphic>()!;

    public void ApplyDefaultColor()
    {
        isOverridden = false;
        if (_color is not null) Graphic.Color = _color.Color;
    }

    public void ApplyDefaultColor(float alpha) => OverrideColor(_color!, alpha);

    public void OverrideColor(SKColor color)
    {
        isOverridden = true;
        Graphic.Color = color;
    }

    public void OverrideColor(GameColor color) => OverrideColor(color.Color);

    public void OverrideColor(GameColor color, float alpha) => OverrideColor(color.Color.ChangeAlpha(alpha));

    protected override void OnCreated() => AccessibilityOptions.Instance.ColorBlind.Property.Subscribe(_ =>
    {
        if (!isOverridden) ApplyDefaultColor();
    }).AddTo(this);
}
