/*
 * Runs one routine at a time that fades out, waits and fades in. Whether it is running both blocks
 * a second trigger and decides if there is anything to cancel.
 */
using System.Collections;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Transitions;

/// <summary>Covers the screen for a while. Ended early, it shows the screen at once.</summary>
public sealed class ScreenFaderTriggerable : TriggerableAction
{
    [Authored] float _duration = 0;

    Routine? fade;

    public override void Trigger(SceneObject? source)
    {
        if (!HasNoEffect()) fade = StartRoutine(Fade());
    }

    public override bool HasNoEffect() => fade is { IsRunning: true };

    public override void Cancel()
    {
        if (!HasNoEffect()) return;
        fade!.Stop();
        // The stopped routine no longer reaches its own FadeIn.
        ScreenFader.Instance?.FadeIn();
    }

    protected override void OnDisabled() => Cancel();

    IEnumerator Fade()
    {
        if (ScreenFader.Instance is not { } fader) yield break;
        fader.FadeOut();
        // The wait includes the fading: .5 s of it and a duration of 2 give 2.5 s, so the duration
        // counts from full cover.
        yield return Wait.Seconds(fader.FadeOutDuration + _duration);
        fader.FadeIn();
    }
}
