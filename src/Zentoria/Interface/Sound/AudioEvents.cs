using Zentoria.Engine.Audio;

namespace Zentoria.Interface.Sound;

/// <summary>Knows whether anybody is speaking, anywhere in the game.</summary>
public sealed class AudioEvents : AppWide<AudioEvents>
{
    readonly Subject<Unit> onVoiceStarted = new();
    readonly Subject<Unit> onAllVoiceStopped = new();
    readonly HashSet<VoiceAudioSourceHandler> currentVoicesRunning = [];

    /// <summary>Tells of each voice that begins, also beside others.</summary>
    public Observable<Unit> OnVoiceStarted => onVoiceStarted;
    public Observable<Unit> OnAllVoiceStopped => onAllVoiceStopped;
    /// <summary>Tells once: now, or when whoever speaks has ended.</summary>
    public Observable<Unit> Silence => Observable.Defer(() => currentVoicesRunning.Count == 0 ? Observable.ReturnUnit() : onAllVoiceStopped.Take(1));
    public int CurrentVoicesRunningCount => currentVoicesRunning.Count;

    /// <summary>Ends what is being said, for somebody who wants to hear something else. Jingles go on.</summary>
    public void Hush()
    {
        foreach (var voice in currentVoicesRunning)
            if (voice.GetAudioSource() is { Group: AudioGroup.Voices } source) source.Stop();
    }

    public void SetVoiceStarted(VoiceAudioSourceHandler source)
    {
        currentVoicesRunning.Add(source);
        onVoiceStarted.OnNext(Unit.Default);
    }

    public void SetVoiceStopped(VoiceAudioSourceHandler source)
    {
        currentVoicesRunning.Remove(source);
        if (currentVoicesRunning.Count == 0) onAllVoiceStopped.OnNext(Unit.Default);
    }
}
