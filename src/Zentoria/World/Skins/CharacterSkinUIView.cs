using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content.Maps;
using Zentoria.Engine.World;
using Zentoria.Engine.World.People;
using Zentoria.World.Directions;

namespace Zentoria.World.Skins;

/// <summary>
/// Shows the skin held above it as a whole person as high as its rectangle, in the step and facing of the walk above it, or else
/// standing and looking at the player.
/// </summary>
public sealed class CharacterSkinUIView : Graphic
{
    PersonLook? look;
    MapFacing facing = MapFacing.Down;
    int step = 1;

    protected override int Picture => HashCode.Combine(look, facing, step, Color);

    protected override void OnStart()
    {
        GetInParents<CharacterSkinDataContainer>()!.Property
            .Select(static skin => skin?.Looks ?? Observable.Return<CharacterSkin>(null!)).Switch().Subscribe(Show).AddTo(this);
        if (GetInParents<WalkAnimator>() is not { } animator) return;
        animator.FrameProperty.Subscribe(frame => step = WalkAnimator.StepAt(frame)).AddTo(this);
        animator.DirectionProperty.Subscribe(direction => facing = direction.ToFacing()).AddTo(this);
    }

    protected override void Paint(Painter painter)
    {
        if (look is null) return;
        var size = PersonPainter.FigureSize;
        var image = WorldSystem.Instance.Sprites.Figure(look, facing, step, 64 * painter.Height / size.Height);
        var foot = PersonPainter.FigureFoot.Y / size.Height * painter.Height;
        painter.Canvas.DrawImage(image.Image, painter.Width / 2f + image.Offset.X, MathF.Round(foot) + image.Offset.Y, painter.Sampling,
            painter.Paint(SKColors.White.WithAlpha(Color.Alpha)));
    }

    void Show(CharacterSkin? skin)
    {
        if (look is not null) WorldSystem.Instance.Sprites.Forget(look);
        look = skin?.ToLook();
    }
}
