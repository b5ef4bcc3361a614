using Zentoria.Engine.Animation;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Animators;

public sealed class PunchScaleAnimator : TriggerableAction
{
    [Authored] float _delaySec = 2;
    [Authored] float _duration = 2;
    [Authored] int _vibrato = 10;
    [Authored] float _elasticity = 5;
    [Authored] float _maxScale = 1.5f;

    Tween? swing;

    public override void Trigger(SceneObject? source) => Later.Seconds(_delaySec, FeebackAnimation).AddTo(this);

    public void FeebackAnimation()
    {
        // It swings about the size it finds, which must not be that of an earlier swing.
        swing?.Complete();
        swing = TweenRunner.Current.Punch(Transform,
            static x => new Vector2(x.LocalScale.X, x.LocalScale.Y), static (x, s) => x.LocalScale = new Vector3(s, x.LocalScale.Z),
            new Vector2(_maxScale), _duration, _vibrato, _elasticity);
    }
}
