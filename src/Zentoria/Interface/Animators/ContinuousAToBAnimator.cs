using Zentoria.Engine.Animation;

namespace Zentoria.Interface.Animators;

/// <summary>Moves from one point to another, again and again.</summary>
public sealed class ContinuousAToBAnimator : Component
{
    [Authored] float _duration = 2;
    [Authored] Vector3 _a = default;
    [Authored] Vector3 _b = default;
    [Authored] Ease _ease = Ease.Unset;
    [Authored] bool _resetFirstStartPosition = true;

    Tween? move;

    /// <param name="isFirst">The first round may begin wherever the object is.</param>
    public void StartAnimation(bool isFirst)
    {
        move?.Kill();
        if (!isFirst || _resetFirstStartPosition) Transform.LocalPosition = _a;
        move = TweenRunner.Current.To(Transform, static x => x.LocalPosition, static (x, p) => x.LocalPosition = p, _b, _duration)
            .WithEase(_ease).OnComplete(() => StartAnimation(isFirst: false));
    }

    protected override void OnCreated()
    {
        if (_resetFirstStartPosition) Transform.LocalPosition = _a;
    }

    protected override void OnEnabled() => StartAnimation(isFirst: true);

    protected override void OnDisabled() => move?.Kill();
}
