using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Platform;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Animators;

/// <summary>A label that rises and fades away, such as points just won.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class FlaotingAndVanishingAnimator : TriggerableAction
{
    const float randomizeMaxCoeff = .25f;

    [Authored] bool _onEnable = false;
    [Authored] float _duration = 1;
    [Authored] float _randomizationFactor = 0;
    [Authored] Ease _fadeEase = Ease.Linear;
    [Authored] float _verticalSpeed = 1;
    [Authored] Ease _translationEase = Ease.Linear;

    public void Animate()
    {
        var spread = randomizeMaxCoeff * _randomizationFactor;
        var multiplier = App.Current.Services.Get<RandomSources>().Range(1 - spread, 1 + spread);
        var seconds = _duration * multiplier;
        var tweens = TweenRunner.Current;
        tweens.KillAll(this);

        var group = Get<CanvasGroup>()!;
        group.Alpha = 1;
        tweens.To(group, static x => x.Alpha, static (x, a) => x.Alpha = a, 0, seconds).WithEase(_fadeEase).WithTarget(this);
        Transform.LocalPosition = Vector3.Zero;
        tweens.To(Transform, static x => x.LocalPosition.Y, static (x, y) => x.LocalPosition = x.LocalPosition with { Y = y },
            _verticalSpeed * seconds * multiplier, seconds)
            .WithEase(_translationEase).WithTarget(this);
    }

    public override void Trigger(SceneObject? source)
    {
        Object.Active = true;
        if (!_onEnable) Animate();
    }

    protected override void OnEnabled()
    {
        if (_onEnable) Animate();
    }
}
