using Zentoria.Engine.Audio;
using Zentoria.Interface.Sound;
using Zentoria.Japanese.Audio;
using Zentoria.Toolkit.Pools;

namespace Zentoria.Minigames.Dartfold;

/// <summary>A puff of paper where a dart was.</summary>
[Requires(typeof(TemplateBasedPoolHandler))]
public sealed class KunaiDestroyedParticleHandler : Component
{
    const float seconds = .29f;

    [Authored] KunaiCollectionReactiveDataHolder _currentKunai = null!;
    [Authored] MinigameEvents _events = null!;

    protected override void OnStart() =>
        _currentKunai.Value.Removed.Where(_ => _events.CurrentState == GameState.Started).Subscribe(x => Puff(x.Value.Transform.Position)).AddTo(this);

    void Puff(Vector3 position)
    {
        var pool = Get<TemplateBasedPoolHandler>()!;
        var puff = pool.Get();
        puff.Transform.Position = position;
        Later.Seconds(seconds, () => pool.Release(puff)).AddTo(this);
    }
}

/// <summary>Says every kana that was read.</summary>
[Requires(typeof(AudioSource))]
public sealed class DartfoldPronunciationSoundHandler : Component
{
    protected override void OnStart() =>
        DartfoldEvents.Instance.InputSuccededObservable.Subscribe(x => KanaAudioUtils.PlayRomanjiSound(x.Romanji, Get<AudioSource>()!)).AddTo(this);

    protected override void OnDestroyed() => KanaAudioUtils.ClearCache();
}

/// <summary>Lets the music hurry after the first minute.</summary>
public sealed class DartfoldMusicSpeedModifier : Component
{
    const float calmSeconds = 60, secondsToFullSpeed = 120, mostFaster = .2f;

    [Authored] GameClock _clock = null!;
    [Authored] MinigameEvents _events = null!;

    protected override void OnStart() =>
        _clock.ElapsedTimeSecondsRoundedProperty.CombineLatest(_events.GameStateProperty, static (seconds, state) => (seconds, state)).Subscribe(x =>
    {
        if (x.state == GameState.Started) GameMusicPlayer.Instance!.SetPitch(1 + mostFaster * Math.Clamp((x.seconds - calmSeconds) / secondsToFullSpeed, 0, 1));
        else GameMusicPlayer.Instance!.RestorePitch();
    }).AddTo(this);
}
