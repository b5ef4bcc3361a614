/*
 * Follows the toast messages and fires a particle burst in the message's colour for those that ask
 * for one.
 */
using Zentoria.Engine.Canvas;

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
