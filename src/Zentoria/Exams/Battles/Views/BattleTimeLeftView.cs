using Zentoria.Interface.Animators;
using Zentoria.Toolkit.Display;

namespace Zentoria.Exams.Battles.Views;

/// <summary>The bar of the clock blinks when little time is left.</summary>
public sealed class BattleTimeLeftView : Component
{
    const float full = 0.9999f;

    [Authored] float _flickerThreshold = 0.2f;
    [Authored] CanvasContinuousFadeAnimator _fadeAnimator = null!;

    IProgressBar _progressBar = null!;

    protected override void OnStart()
    {
        _progressBar = Get<IProgressBar>()!;
        GetInParents<BattleTimer>()!.TimeLeftPrc.Subscribe(Refresh).AddTo(this);
    }

    void Refresh(float timeLeft)
    {
        _progressBar.SetValue(timeLeft);
        if (timeLeft < _flickerThreshold) _fadeAnimator.StartAnimationIfNeeded();
        else if (timeLeft > full)
        {
            _fadeAnimator.StopAnimation();
            _fadeAnimator.ResetAlphaToOne();
        }
    }
}
