using SkiaSharp;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.World;
using Zentoria.Engine.World.People;
using Zentoria.World.Skins;

namespace Zentoria.Game.Slots;

/// <summary>The face of whoever is held above it, or else of whoever the model is about, on a disc of its colour.</summary>
public sealed class SkinPortraitView : Graphic
{
    PersonLook? look;

    protected override void OnStart()
    {
        var skin = GetInParents<CharacterSkinDataContainer>()?.Property ?? this.ListenClosestModel<ICharacter2DSkin>().Map(static x => x?.Character2DSkin);
        skin.Select(static x => x?.Looks ?? Observable.Return<CharacterSkin>(null!)).Switch().Subscribe(x => look = x?.ToLook()).AddTo(this);
    }

    protected override void Paint(Painter painter)
    {
        var radius = painter.Width / 2f;
        painter.Canvas.DrawCircle(radius, radius, radius, painter.Paint(Color));
        if (look is null) return;
        var portrait = WorldSystem.Instance.Sprites.Portrait(look, PersonExpression.Calm, painter.Width);
        using var disc = new SKPath();
        disc.AddCircle(radius, radius, radius);
        painter.Canvas.Save();
        painter.Canvas.ClipPath(disc, antialias: true);
        painter.Canvas.DrawImage(portrait.Image, portrait.Offset.X, portrait.Offset.Y, painter.Sampling, painter.Paint(SKColors.White));
        painter.Canvas.Restore();
    }
}
