/*
 * Two views react to the current toast message, each through its own FollowMessage callback: one
 * fires a coloured burst, the other moves its object.
 */
using Zentoria.Engine.Canvas;
using Zentoria.Input;

namespace Zentoria.Interface.Toasts;

[Requires(typeof(ParticleBurst))]
public sealed class MicroMessageParticleView : Component
{
    protected override void OnStart()
    {
        var particle = Get<ParticleBurst>()!;
        this.FollowMessage(model =>
        {
            // Null fails the pattern too, so no message means no burst.
            if (model is not { ShowParticle: true }) return;
            particle.Color = model.ParticleColor;
            particle.Play();
        });
    }
}

/// <summary>Puts the toast at the pointer when it asks for that.</summary>
public sealed class MicroMessageMousePositionerView : Component
{
    protected override void OnStart()
    {
        var canvas = GetInParents<UICanvas>()!.Root.Rect;
        this.FollowMessage(model =>
        {
            // Without a message the object stays where the last one put it.
            if (model is null) return;
            // The other branch goes back to zero, which undoes the pointer position of an earlier
            // toast.
            if (model.ShowAtMousePosition) Object.Rect().SetAtMousePosition(canvas);
            else Object.Rect().AnchoredPosition = Vector2.Zero;
        });
    }
}
