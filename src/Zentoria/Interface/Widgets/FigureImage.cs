using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World;
using Zentoria.Engine.World.People;

namespace Zentoria.Interface.Widgets;

/// <summary>
/// Somebody from head to foot, as the world shows them. The height of its rectangle is that of the drawings: a grown person fills
/// four fifths of it and stands a little above its lower edge.
/// </summary>
public sealed class FigureImage : Graphic, IPersonImage
{
    const float tile = 64;

    // One look for each expression.
    readonly Dictionary<PersonExpression, PersonLook> shown = [];
    float paintedTile;

    public PersonLook? Look
    {
        get;
        set
        {
            if (Equals(field, value)) return;
            field = value;
            shown.Clear();
        }
    }

    public PersonExpression Expression { get; set; }
    public MapFacing Facing { get; set; } = MapFacing.Down;
    public MapPosture Posture { get; set; }

    /// <summary>Draws the person with every expression.</summary>
    public void Prepare(PersonLook look)
    {
        var (sprites, facing, posture, size) = (WorldSystem.Instance.Sprites, Facing, Posture,
            TileOf((int)MathF.Round(Rect.Rect.Height * GetInParents<UICanvas>()!.ScaleFactor)));
        Task.Run(() =>
        {
            foreach (var expression in Enum.GetValues<PersonExpression>())
                sprites.Figure(look.Feeling(expression), facing, step: 1, size, shadow: false, posture);
        });
    }

    /// <summary>Forgets the pictures, as nobody else shows people this large.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        foreach (var look in shown.Values) WorldSystem.Instance.Sprites.Forget(look, paintedTile);
    }

    protected override int Picture => HashCode.Combine(Look, Expression, Facing, Posture, Color);

    protected override void Paint(Painter painter)
    {
        if (Look is null) return;
        paintedTile = TileOf(painter.Height);
        var image = WorldSystem.Instance.Sprites.Figure(LookWith(Expression), Facing, step: 1, paintedTile, shadow: false, Posture);
        var foot = painter.Height * PersonPainter.FigureFoot.Y / PersonPainter.FigureSize.Height;
        painter.Canvas.DrawImage(image.Image, painter.Width / 2 + image.Offset.X, (int)foot + image.Offset.Y, painter.Sampling,
            painter.Paint(SKColors.White.WithAlpha(Color.Alpha)));
    }

    static float TileOf(int height) => tile * height / PersonPainter.FigureSize.Height;

    PersonLook LookWith(PersonExpression expression)
    {
        if (!shown.TryGetValue(expression, out var look)) shown[expression] = look = Look!.Feeling(expression);
        return look;
    }
}
