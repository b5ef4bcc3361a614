using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Sound;
using Zentoria.Interface.Texts;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Display;
using Zentoria.Toolkit.Options;

namespace Zentoria.Exams.Battles.Views;

/// <summary>The bar of the clock blinks when little time is left.</summary>
public sealed class BattleTimeLeftView : Component
{
    const float full = 0.9999f;

    [Authored] float _flickerThreshold = 0.2f;
    [Authored] CanvasContinuousFadeAnimator _fadeAnimator = null!;
    [Authored] RectTransform _hand = null!;

    IProgressBar progressBar = null!;
    Image bar = null!;

    protected override void OnStart()
    {
        (progressBar, bar) = (Get<IProgressBar>()!, Get<Image>()!);
        GetInParents<BattleTimer>()!.TimeLeftPrc.Subscribe(Refresh).AddTo(this);
    }

    void Refresh(float timeLeft)
    {
        // In steps of about a pixel, so that not every tick draws the screen anew.
        var shown = MathF.Round(Math.Clamp(timeLeft, 0, 1), 3);
        progressBar.SetValue(shown);
        _hand.AnchorMin = _hand.AnchorMax = new Vector2(shown, 0.5f);
        bar.Skin = timeLeft < _flickerThreshold ? "time_fill_low" : "time_fill";
        if (timeLeft < _flickerThreshold)
        {
            if (!AccessibilityOptions.Instance.DisableFlickeringEffects.Value) _fadeAnimator.StartAnimationIfNeeded();
        }
        else if (timeLeft > full)
        {
            _fadeAnimator.StopAnimation();
            _fadeAnimator.ResetAlphaToOne();
        }
    }
}

public sealed class BattleSecondsLeftText : BasicText
{
    protected override void OnStart()
    {
        var timer = GetInParents<BattleTimer>()!;
        timer.TimeLeftPrc.Select(_ => (int)MathF.Ceiling(timer.SecondsLeft)).DistinctUntilChanged()
            .Subscribe(x => SetText($"{x / 60}:{x % 60:00}")).AddTo(this);
    }
}

/// <summary>The last seconds are heard, and the music hurries.</summary>
[Requires(typeof(AudioSource))]
public sealed class BattleLastSecondsSounds : Component
{
    const int first = 10, counted = 5;
    const float hurry = 1.08f;

    [Authored] GameSound _nearlyOver = null!;
    [Authored] GameSound _tick = null!;

    protected override void OnEnabled()
    {
        var timer = GetInParents<BattleTimer>()!;
        timer.TimeLeftPrc.Changes.Select(_ => (int)MathF.Ceiling(timer.SecondsLeft)).DistinctUntilChanged().Subscribe(Sound).AddToEnabled(this);
    }

    protected override void OnDisabled() => GameMusicPlayer.Instance?.RestorePitch();

    void Sound(int secondsLeft)
    {
        if (secondsLeft == first)
        {
            _nearlyOver.PlayAudio(Get<AudioSource>()!, stopCurrent: false);
            GameMusicPlayer.Instance?.SetPitch(hurry);
        }
        else if (secondsLeft is > 0 and <= counted) _tick.PlayAudio(Get<AudioSource>()!, stopCurrent: false);
    }
}
