using Zentoria.Interface.Animators;
using Zentoria.Interface.Colours;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Texts;

namespace Zentoria.Minigames.Views;

public sealed class GameRemainingTimeTextView : BasicText
{
    [Authored] GameTimeLimitData _timeLimit = null!;
    [Authored] GameClock _clock = null!;
    [Authored] LanguageVariable _currentLanguage = null!;

    protected override void OnStart() =>
        _clock.ElapsedTimeMsProperty.Select(x => Math.Max(0, (int)((_timeLimit.TimeLimitMiliSeconds - x) / 1000))).DistinctUntilChanged()
        .Subscribe(x => SetText(TimeSpan.FromSeconds(x).ToLocalizedString(_currentLanguage.Value!))).AddTo(this);
}

/// <summary>Colours the remaining time in the last stretch and lets it pulse.</summary>
[Requires(typeof(ContinuousScaleAnimator))]
public sealed class GameRemainingTimeStyleView : BasicText
{
    [Authored] GameClock _clock = null!;
    [Authored] GameTimeLimitData _timeLimit = null!;
    [Authored] GameColor _limitColor = null!;

    protected override void OnEnabled() =>
        _clock.ElapsedTimeSecondsRoundedProperty.Select(_timeLimit.IsLastStretch).DistinctUntilChanged().Subscribe(Show).AddToEnabled(this);

    void Show(bool isLastStretch)
    {
        SetColor(isLastStretch ? _limitColor.Color : DefaultColor);
        var pulse = Get<ContinuousScaleAnimator>()!;
        if (isLastStretch)
        {
            pulse.StartAnimation();
            return;
        }
        pulse.StopAnimation();
        Transform.LocalScale = Vector3.One;
    }
}
