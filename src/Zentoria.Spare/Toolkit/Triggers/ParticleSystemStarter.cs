using Zentoria.Engine.World.Components;

namespace Zentoria.Toolkit.Triggers;

public sealed class ParticleSystemStarter : TriggerableAction
{
    [Authored] Optional<ParticleSystem> _particleSystem = default;
    [Authored] float _delaySec = 0;

    public override void Trigger(SceneObject? source) =>
        Later.Seconds(_delaySec, () => (_particleSystem.TryGet(out var given) ? given : Get<ParticleSystem>())?.Play()).AddTo(this);
}
