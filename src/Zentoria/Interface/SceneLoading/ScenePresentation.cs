using System.Collections;
using Zentoria.Interface.Transitions;
using Zentoria.Toolkit.Display;

namespace Zentoria.Interface.SceneLoading;

/// <summary>How a change of scene is hidden from the player.</summary>
public enum LoadingType { LoadingScreen = 0, Fading = 1, None = 2 }

/// <summary>Covers a change of scene before it and reveals the new one after it.</summary>
static class ScenePresentation
{
    public static IEnumerator BeginFade(LoadingType loadingType, bool transition, bool preventFade)
    {
        var slides = transition && !preventFade;
        if (slides)
        {
            ScreenTransitionAnimator.Instance?.FadeOut();
            yield return Wait.Seconds(ScreenTransitionAnimator.Instance?.Duration ?? 0);
        }
        if (loadingType == LoadingType.None) yield break;

        if (loadingType == LoadingType.Fading)
        {
            if (!preventFade) ScreenFader.Instance?.FadeOut();
            yield return Wait.Seconds(ScreenFader.Instance?.FadeOutDuration ?? 0);
        }
        else
        {
            if (!preventFade)
            {
                yield return ScreenFader.Instance?.FadeOutAndFadeIn();
                ScreenTransitionAnimator.Instance?.Hide();
            }
            LoadingScreen.Instance?.StartLoading();
            if (!preventFade) yield return Wait.Seconds(ScreenFader.Instance?.FadeInDuration ?? 0);
        }
        if (slides) ScreenTransitionAnimator.Instance?.Hide();
    }

    /// <summary>Begins to reveal the new scene and does not wait for the end.</summary>
    public static IEnumerator EndFade(LoadingType loadingType, bool transition)
    {
        if (transition) ScreenTransitionAnimator.Instance?.FadeIn();
        if (loadingType == LoadingType.None) yield break;
        if (loadingType == LoadingType.LoadingScreen) LoadingScreen.Instance?.StopLoading();
        ScreenFader.Instance?.FadeIn();
        yield return null;
    }
}
