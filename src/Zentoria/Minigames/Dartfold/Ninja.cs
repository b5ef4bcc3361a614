using Zentoria.Engine.Animation;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.Sound;
using Zentoria.Japanese.Audio;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Pools;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Minigames.Dartfold;

/// <summary>One of the throwers; the others join him as time goes on.</summary>
public sealed class NinjaSpawner : Component
{
    [Authored] MinigameEvents _events = null!;
    [Authored] int _index = 0;
    [Authored] SceneObject _ninjaObject = null!;
    [Authored] GameClock _clock = null!;
    [Authored] DartfoldConfig _config = null!;

    public int Index => _index;

    protected override void OnStart()
    {
        _events.GameStateProperty.Where(static x => x is GameState.NotStarted or GameState.Init).Subscribe(_ => _ninjaObject.Active = false).AddTo(this);
        _clock.ElapsedTimeMsProperty.CombineLatest(_events.GameStateProperty, static (time, state) => (time, state))
            .Where(x => x.state == GameState.Started && x.time >= _config.GetNinjaSpawnTime(_index)).Subscribe(_ => _ninjaObject.Active = true).AddTo(this);
    }
}

/// <summary>Late in the game the throwers come closer, a step at a time.</summary>
public sealed class NinjaWalkHandler : Component
{
    const float stepDuration = .8f;

    [Authored] DartfoldConfig _config = null!;
    [Authored] GameClock _clock = null!;
    [Authored] MinigameEvents _events = null!;
    [Authored] GameSound _walkingSound = null!;

    Vector3 origin;
    int walkItterations;

    bool IsLeader => GetInParents<NinjaSpawner>()!.Index == 0;

    protected override void OnCreated() => origin = Transform.LocalPosition;

    protected override void OnEnabled()
    {
        (Transform.LocalPosition, walkItterations) = (origin, 0);
        _clock.ElapsedTimeSecondsRoundedProperty.Where(IsTimeForAStep).Subscribe(_ => Step()).AddToEnabled(this);
    }

    bool IsTimeForAStep(int seconds) => _events.CurrentState == GameState.Started && walkItterations < _config.NinjaWalkMaxItterations
        && seconds >= (_config.GetNinjaStartWalkTime() + walkItterations * _config.NinjaWalkDelayMs) / 1000;

    void Step()
    {
        walkItterations++;
        if (IsLeader) _walkingSound.PlayAudio(GetInParents<AudioSource>(), stopCurrent: false);
        TweenRunner.Current.To(Transform, static x => x.LocalPosition, static (x, p) => x.LocalPosition = p,
            origin - Vector3.UnitX * _config.NinjaStartWalkStepDistance * walkItterations, stepDuration).WithEase(Ease.InOutSine);
    }
}

/// <summary>Swings his arm with every dart.</summary>
[Requires(typeof(Image))]
public sealed class NinjaPose : Component
{
    const float throwSeconds = .35f;

    [Authored] Sprite _idle = null!;
    [Authored] Sprite _throwing = null!;
    [Authored] GameSound _kunaiSound = null!;

    readonly SerialDisposable back = new();

    protected override void OnStart()
    {
        back.AddTo(this);
        Get<KanaGenerator>()!.KanaGenerated.Subscribe(_ => Throw()).AddTo(this);
    }

    void Throw()
    {
        Get<Image>()!.Sprite = _throwing;
        back.Disposable = Later.Seconds(throwSeconds, () => Get<Image>()!.Sprite = _idle);
        _kunaiSound.PlayAudio(GetInParents<AudioSource>(), stopCurrent: false);
    }
}

/// <summary>The player's answer, on its way to a dart; after a mistake it hits something else.</summary>
public sealed class ShurikenTargetDestroyer : Component
{
    const float turnsPerSecond = 3;

    [Authored] DartfoldConfig _config = null!;

    NinjaShurikenGenerator generator = null!;
    SceneObject target = null!;

    public void Throw(SceneObject target, Vector3 from, NinjaShurikenGenerator generator)
    {
        (this.target, this.generator) = (target, generator);
        Transform.Position = from;
    }

    protected override void OnFrame()
    {
        var time = App.Current.Time.DeltaTime;
        Transform.LocalRotation += 360 * turnsPerSecond * time;
        var way = target.Transform.Position - Transform.Position;
        var step = _config.SurikenSpeed * time;
        if (way.Length() > step)
        {
            Transform.Position += Vector3.Normalize(way) * step;
            return;
        }
        generator.Release(this);
        target.Get<KunaiHandler>()?.DestroySelf();
    }
}

public sealed class NinjaShurikenGenerator : ComponentPoolHandler<ShurikenTargetDestroyer>
{
    [Authored] MinigameEvents _events = null!;

    protected override void OnStart() => _events.GameStateProperty.Where(static x => x is GameState.NotStarted or GameState.Init)
        .Subscribe(_ => ReleaseActiveElements()).AddTo(this);
}

/// <summary>Answers for the player: a shuriken for the nearest dart with that reading.</summary>
[Requires(typeof(AudioSource))]
public sealed class NinjaShurikenThrower : Component
{
    [Authored] KunaiCollectionReactiveDataHolder _currentKana = null!;
    [Authored] SceneObject[] _randomTargets = [];
    [Authored] GameSound _shurikenThrowSound = null!;

    protected override void OnStart()
    {
        DartfoldEvents.Instance.InputSuccededObservable.Subscribe(x => ThrowAtKana(x.Romanji)).AddTo(this);
        DartfoldEvents.Instance.InputFailedObservable.Subscribe(_ => ThrowAt(_randomTargets.PickOneRandomElement()!)).AddTo(this);
    }

    void ThrowAtKana(string romanji)
    {
        if (_currentKana.Value.Where(x => !x.IsTargeted && x.IsReadAs(romanji)).MinBy(x => Vector3.DistanceSquared(x.Transform.Position, Transform.Position)) is not { } kunai) return;
        kunai.SetIsTargeted();
        ThrowAt(kunai.Object);
    }

    void ThrowAt(SceneObject target)
    {
        var generator = GetInParents<NinjaShurikenGenerator>()!;
        generator.Get().Throw(target, Transform.Position, generator);
        _shurikenThrowSound.PlayAudio(Get<AudioSource>()!);
    }
}

/// <summary>A puff of paper where a dart was.</summary>
[Requires(typeof(TemplateBasedPoolHandler))]
public sealed class KunaiDestroyedParticleHandler : Component
{
    const float seconds = .29f;

    [Authored] KunaiCollectionReactiveDataHolder _currentKunai = null!;
    [Authored] MinigameEvents _events = null!;

    protected override void OnStart() => _currentKunai.Value.Removed.Where(_ => _events.CurrentState == GameState.Started).Subscribe(x => Puff(x.Value.Transform.Position)).AddTo(this);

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
    protected override void OnStart() => DartfoldEvents.Instance.InputSuccededObservable.Subscribe(x => KanaAudioUtils.PlayRomanjiSound(x.Romanji, Get<AudioSource>()!)).AddTo(this);

    protected override void OnDestroyed() => KanaAudioUtils.ClearCache();
}

/// <summary>After the first minute the music begins to hurry.</summary>
public sealed class DartfoldMusicSpeedModifier : Component
{
    const float calmSeconds = 60, secondsToFullSpeed = 120, mostFaster = .2f;

    [Authored] GameClock _clock = null!;
    [Authored] MinigameEvents _events = null!;

    protected override void OnStart() => _clock.ElapsedTimeSecondsRoundedProperty.CombineLatest(_events.GameStateProperty, static (seconds, state) => (seconds, state)).Subscribe(x =>
    {
        if (x.state == GameState.Started) GameMusicPlayer.Instance!.SetPitch(1 + mostFaster * Math.Clamp((x.seconds - calmSeconds) / secondsToFullSpeed, 0, 1));
        else GameMusicPlayer.Instance!.RestorePitch();
    }).AddTo(this);
}
