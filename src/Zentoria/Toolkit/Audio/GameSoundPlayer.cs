using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Toolkit.Audio;

public static class AudioSourceExtensions
{
    public static void PlayIfPossible(this AudioSource source, AudioClip? audioClip, float volume = 1, bool stopCurrent = true, float pitch = 1)
    {
        if (stopCurrent && source.IsPlaying) source.Stop();
        if (audioClip is not null) source.PlayOnce(audioClip, volume, pitch);
    }

    public static void PlayGameSound(this AudioSource source, GameSound gameSound, bool stopCurrent = true) => gameSound.PlayAudio(source, stopCurrent);
}

public sealed class GameSoundPlayer : TriggerableAction
{
    [Authored] GameSound _clip = null!;
    [Authored] float _triggerDelaySec = 0;

    readonly SerialDisposable pending = new();
    AudioSource? source;

    protected override void OnCreated() => pending.AddTo(this);

    public override void Trigger(SceneObject? source) => pending.Disposable = Later.Seconds(_triggerDelaySec, Play);

    public override void Cancel() => pending.Disposable = null;

    void Play()
    {
        source ??= GetInParents<AudioSource>();
        source?.PlayGameSound(_clip);
    }
}
