using Zentoria.Engine.Animation;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Animators;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Options;

namespace Zentoria.Exams.Battles.Views;

/// <summary>Two blinks, then a cloth is drawn over the world and both sides take their seats.</summary>
public sealed class BattleStartAnimator : Component
{
    const float fadeCycleDurationSec = 0.4f;
    const int fadeCyclesCount = 2;
    const float scaleTransitionDurationSec = 1;

    [Authored] CanvasGroup _canvasGroup = null!;
    [Authored] RectTransform _fadeImageTransform = null!;
    [Authored] SceneObject _vsScreenContainer = null!;

    TweenSequence? sequence;

    protected override void OnEnabled()
    {
        _canvasGroup.Alpha = 0;
        // The last battle may have been left while it was drawn.
        SetWidth(1);
        sequence = TweenRunner.Current.Sequence().WithTarget(this);
        if (!AccessibilityOptions.Instance.DisableFlickeringEffects.Value)
            for (var i = 0; i < fadeCyclesCount; i++) sequence.Append(Fade(1)).Append(Fade(0));
        sequence.AppendCallback(CoverNothing).Append(TweenRunner.Current.To(_fadeImageTransform, static x => x.LocalScale.X,
            static (x, width) => x.LocalScale = x.LocalScale with { X = width }, 1, scaleTransitionDurationSec))
            .AppendCallback(() => _vsScreenContainer.Active = true);
    }

    protected override void OnDisabled()
    {
        sequence?.Kill();
        _vsScreenContainer.Active = false;
    }

    Tween Fade(float alpha) => TweenRunner.Current.To(_canvasGroup, static x => x.Alpha, static (x, a) => x.Alpha = a, alpha, fadeCycleDurationSec);

    void CoverNothing()
    {
        SetWidth(0);
        _canvasGroup.Alpha = 1;
    }

    void SetWidth(float width) => _fadeImageTransform.LocalScale = _fadeImageTransform.LocalScale with { X = width };
}

/// <summary>Shows who sits opposite, then lets the battle go on.</summary>
[Requires(typeof(AudioSource))]
public sealed class BattleVSScreenAnimator : Component
{
    const float duration = 3;
    const float soundDelay = 0.7f;
    const float textDelay = 1.3f;

    [Authored] BasicReversedAnimator[] _characterAnimations = [];
    [Authored] BasicReversedAnimator _challengeTextAnimation = null!;
    [Authored] GameSound _characterMoveSound = null!;

    protected override void OnEnabled()
    {
        foreach (var animation in _characterAnimations) animation.Animate();
        _challengeTextAnimation.Animate(delay: textDelay);
        Later.Seconds(soundDelay, () => _characterMoveSound.PlayAudio(Get<AudioSource>()!)).AddToEnabled(this);
        Later.Seconds(duration, GetInParents<BattleDataContainer>()!.StartIntroduction).AddToEnabled(this);
    }
}
