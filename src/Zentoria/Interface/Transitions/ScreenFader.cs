using System.Collections;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Animators;

namespace Zentoria.Interface.Transitions;

/// <summary>A sheet over everything, also over a change of scenes. Fading out covers the screen, fading in reveals it.</summary>
[AssetPath("Singletons/ScreenFader")]
public sealed class ScreenFader : SingletonFromAsset<ScreenFader>
{
    [Authored] FadeAnimator _fadeAnimator = null!;

    public float FadeOutDuration => _fadeAnimator.ShowDuration;
    public float FadeInDuration => _fadeAnimator.HideDuration;

    public void FadeOut(float overrideDuration = -1)
    {
        Begin(isCovering: true);
        _fadeAnimator.Animate(overrideDuration: overrideDuration);
    }

    public void FadeIn(float overrideDuration = -1)
    {
        Begin(isCovering: false);
        _fadeAnimator.ReverseAnimate(overrideDuration: overrideDuration);
    }

    /// <summary>Covers the screen and reveals it again; ends when the screen begins to show.</summary>
    public IEnumerator FadeOutAndFadeIn()
    {
        FadeOut();
        yield return Wait.Seconds(FadeOutDuration);
        FadeIn();
    }

    /// <summary>Ends the fade before it: the last wish counts, however soon it comes. Nobody presses what is behind the cover.</summary>
    void Begin(bool isCovering)
    {
        _fadeAnimator.Kill();
        _fadeAnimator.Get<CanvasGroup>()!.BlocksPresses = isCovering;
    }
}
