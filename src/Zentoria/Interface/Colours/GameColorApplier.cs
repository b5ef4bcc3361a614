using SkiaSharp;
using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Colours;

/// <summary>Paints the graphic beside it with a colour of the palette.</summary>
[Requires(typeof(Graphic))]
public sealed class GameColorApplier : Component
{
    [Authored] GameColor? _color = null;

    Graphic? graphic;

    Graphic Graphic => graphic ??= Get<Graphic>()!;

    public void ApplyDefaultColor()
    {
        if (_color is not null) Graphic.Color = _color.Color;
    }

    public void ApplyDefaultColor(float alpha) => OverrideColor(_color!, alpha);

    public void OverrideColor(SKColor color) => Graphic.Color = color;

    public void OverrideColor(GameColor color) => Graphic.Color = color.Color;

    public void OverrideColor(GameColor color, float alpha) => Graphic.Color = color.Color.ChangeAlpha(alpha);

    protected override void OnCreated() => ApplyDefaultColor();
}
