using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.World;
using Zentoria.Engine.World.People;

namespace Zentoria.Interface.Widgets;

/// <summary>Shows somebody, and how they feel.</summary>
public interface IPersonImage
{
    PersonLook? Look { get; set; }
    PersonExpression Expression { get; set; }

    /// <summary>Draws somebody on another thread who will soon be shown.</summary>
    void Prepare(PersonLook look);
}

/// <summary>Head and shoulders of somebody, standing on the lower edge of its rectangle.</summary>
public sealed class PortraitImage : Graphic, IPersonImage
{
    /// <summary>Whether its picture is forgotten with it, being large and wanted nowhere else.</summary>
    [Authored] bool _isShownOnce = false;

    int paintedSide;

    [Authored] PersonExpression _expression = PersonExpression.Calm;

    public PersonLook? Look { get; set; }
    public PersonExpression Expression { get => _expression; set => _expression = value; }

    public void Prepare(PersonLook look)
    {
        var (sprites, expression, scale) = (WorldSystem.Instance.Sprites, Expression, GetInParents<UICanvas>()!.ScaleFactor);
        var side = (int)MathF.Round(Math.Min(Rect.Rect.Width, Rect.Rect.Height) * scale);
        Task.Run(() => sprites.Portrait(look, expression, side));
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (_isShownOnce && Look is not null) WorldSystem.Instance.Sprites.Forget(Look, paintedSide);
    }

    protected override int Picture => HashCode.Combine(Look, Expression, Color);

    protected override void Paint(Painter painter)
    {
        if (Look is null) return;
        var side = paintedSide = Math.Min(painter.Width, painter.Height);
        var image = WorldSystem.Instance.Sprites.Portrait(Look, Expression, side);
        painter.Canvas.DrawImage(image.Image, (painter.Width - side) / 2 + image.Offset.X, painter.Height - side + image.Offset.Y,
            painter.Sampling, painter.Paint(SKColors.White.WithAlpha(Color.Alpha)));
    }
}
