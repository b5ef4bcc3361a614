using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas;
using Zentoria.Lessons.Running;
using Zentoria.Toolkit.Options;

namespace Zentoria.Lessons.Views;

/// <summary>Opens each lesson with a picture that blinks and fills; then the first page comes. A screen closed meanwhile starts nothing.</summary>
public sealed class LessonStartAnimator : Component
{
    public const float FadeCycleDurationSec = 0.4f;
    public const int FadeCyclesCount = 2;
    public const float FillAnimationDurationSec = 1.5f;

    // The press that began the lesson is often one of two.
    const double secondsBeforeHurry = .6;

    // A press for the picture may come when the first page has just taken its place, and would leave that unread.
    const float secondsCovered = .5f;

    [Authored] CanvasGroup _canvasGroup = null!;
    [Authored] Image _image = null!;
    [Authored] SceneObject _container = null!;

    LessonDataContainer data = null!;
    TweenSequence? sequence;
    double startedAt;

    static double Now => App.Current.Time.Time;

    protected override void OnCreated()
    {
        data = GetInParents<LessonDataContainer>()!;
        data.CurrentLessonState.Where(static x => x == LessonState.Started).DelayFrame(1).Subscribe(_ => StartAnimation()).AddTo(this);
    }

    protected override void OnDisabled()
    {
        sequence?.Kill();
        _container.Active = false;
    }

    public void StartAnimation()
    {
        sequence?.Kill();
        startedAt = Now;
        _container.Active = true;
        _canvasGroup.Alpha = 0;
        // The last one may have been left half full.
        _image.FillAmount = 1;
        sequence = TweenRunner.Current.Sequence().WithTarget(this);
        if (!AccessibilityOptions.Instance.DisableFlickeringEffects.Value)
            for (var i = 0; i < FadeCyclesCount; i++) sequence.Append(FadeTo(1, FadeCycleDurationSec)).Append(FadeTo(0, FadeCycleDurationSec));
        sequence.Append(FillTo(0, 0)).Append(FadeTo(1, 0)).Append(FillTo(1, FillAnimationDurationSec)).AppendCallback(FinishAnimation)
            .AppendInterval(secondsCovered).AppendCallback(() => _container.Active = false);
    }

    /// <summary>For whoever has seen it often enough.</summary>
    public void Hurry()
    {
        if (data.CurrentLessonState.Value != LessonState.Started || Now - startedAt < secondsBeforeHurry) return;
        sequence?.Kill();
        _container.Active = false;
        FinishAnimation();
    }

    void FinishAnimation()
    {
        _canvasGroup.Alpha = 0;
        data.StartLesson();
    }

    Tween FadeTo(float alpha, float seconds) => TweenRunner.Current.To(_canvasGroup, static x => x.Alpha, static (x, v) => x.Alpha = v, alpha, seconds);

    Tween FillTo(float amount, float seconds) => TweenRunner.Current.To(_image, static x => x.FillAmount, static (x, v) => x.FillAmount = v, amount, seconds);
}
