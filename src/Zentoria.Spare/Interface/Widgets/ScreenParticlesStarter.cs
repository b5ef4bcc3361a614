/*
 * Plays a particle burst after a delay, on request or, if so authored, on each enabling.
 */
using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Widgets;

[Requires(typeof(ParticleBurst))]
public sealed class ScreenParticlesStarter : Component
{
    [Authored] bool _autoStartOnEnable = false;
    [Authored] float _autoStartDelay = 0;

    /// <summary>
    /// The burst is looked up at the call, not when the delay ends.
    /// </summary>
    public void Play(float delay) => Later.Seconds(delay, Get<ParticleBurst>()!.Play).AddTo(this);

    protected override void OnEnabled()
    {
        if (_autoStartOnEnable) Play(_autoStartDelay);
    }
}
