using Zentoria.Toolkit.Audio;

namespace Zentoria.Interface.Animators;

/// <summary>The button pulses while what it started is heard.</summary>
[Requires(typeof(ContinuousScaleAnimator))]
public sealed class AudioButtonAnimationTrigger : Component
{
    ContinuousScaleAnimator animator = null!;
    IAudioPlayer? audioPlayer;
    bool isPlaying;

    protected override void OnCreated()
    {
        animator = Get<ContinuousScaleAnimator>()!;
        audioPlayer = GetInParents<IAudioPlayer>();
    }

    protected override void OnFrame()
    {
        var isHeard = audioPlayer is { IsPlayingAudio: true };
        if (isHeard == isPlaying) return;
        isPlaying = isHeard;
        if (isHeard) animator.StartAnimation();
        else Rest();
    }

    protected override void OnDisabled()
    {
        isPlaying = false;
        Rest();
    }

    void Rest()
    {
        animator.StopAnimation();
        Transform.LocalScale = Vector3.One;
    }
}
