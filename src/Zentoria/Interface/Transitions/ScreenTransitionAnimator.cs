using Zentoria.Engine.Animation;
using Zentoria.Engine.Canvas;

namespace Zentoria.Interface.Transitions;

/// <summary>A panel that slides in from the left until it covers the screen, and out again.</summary>
[AssetPath("Singletons/ScreenTransitionAnimator")]
public sealed class ScreenTransitionAnimator : SingletonFromAsset<ScreenTransitionAnimator>
{
    const float startPositionFadeInX = 0, finalPositionFadeInX = -2400;

    [Authored] float _duration = 1;
    [Authored] Ease _ease = Ease.Unset;
    [Authored] RectTransform _object = null!;

    public float Duration => _duration;

    /// <summary>Whether the panel still hides a part of the screen.</summary>
    public bool IsCovering => _object.Object.Active;

    /// <summary>Farther away where the window is wider than that.</summary>
    float OutOfSightX => Math.Min(finalPositionFadeInX, -_object.Width);

    public void FadeOut() => Slide(OutOfSightX, startPositionFadeInX);

    public void FadeIn() => Slide(startPositionFadeInX, OutOfSightX).OnComplete(Hide);

    public void Hide() => _object.Object.Active = false;

    /// <summary>Ends the slide before it, which would hide the panel again.</summary>
    Tween Slide(float from, float to)
    {
        TweenRunner.Current.KillAll(_object);
        _object.AnchoredPosition = new Vector2(from, 0);
        _object.Object.Active = true;
        return TweenRunner.Current.To(_object, static x => x.AnchoredPosition.X, static (x, p) => x.AnchoredPosition = x.AnchoredPosition with { X = p }, to,
            _duration).WithEase(_ease);
    }
}
