using Zentoria.Engine.Animation;
using Zentoria.Engine.Audio;
using Zentoria.Engine.Canvas;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Minigames.Dartfold;

/// <summary>Lets one of the throwers appear when his time has come.</summary>
public sealed class NinjaSpawner : Component, IIndex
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

/// <summary>Brings a thrower closer, a step at a time, late in the game.</summary>
public sealed class NinjaWalkHandler : Component
{
    const float stepDuration = .8f;

    [Authored] DartfoldConfig _config = null!;
    [Authored] GameClock _clock = null!;
    [Authored] MinigameEvents _events = null!;
    [Authored] GameSound _walkingSound = null!;

    Vector3 origin;
    int walkItterations;

    bool IsLeader => GetInParents<IIndex>()!.Index == 0;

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
            origin - Vector3.UnitX * _config.NinjaStartWalkStepDistance * walkItterations, stepDuration).WithEase(Ease.InOutSine).AddToEnabled(this);
    }
}

/// <summary>Swings the thrower's arm with every dart, and lets him see stars when it is read.</summary>
[Requires(typeof(Image))]
public sealed class NinjaPose : Component
{
    const float throwSeconds = .35f;
    const float hitSeconds = .5f;

    [Authored] Sprite _idle = null!;
    [Authored] Sprite _throwing = null!;
    [Authored] Sprite _hit = null!;

    readonly SerialDisposable back = new();

    protected override void OnStart()
    {
        back.AddTo(this);
        Get<KanaGenerator>()!.KanaGenerated.Subscribe(Throw).AddTo(this);
    }

    void Throw(KunaiHandler kunai)
    {
        if (Get<Image>()!.Sprite != _hit) Show(_throwing, throwSeconds);
        kunai.Destroyed.Take(1).Subscribe(_ => Show(_hit, hitSeconds)).AddToEnabled(this);
    }

    void Show(Sprite pose, float seconds)
    {
        Get<Image>()!.Sprite = pose;
        back.Disposable = Later.Seconds(seconds, () => Get<Image>()!.Sprite = _idle);
    }
}

/// <summary>Every dart can be heard, also while the one before still flies.</summary>
[Requires(typeof(KanaGenerator))]
public sealed class ThrowKunaiSoundHandler : Component
{
    [Authored] GameSound _kunaiSound = null!;

    protected override void OnStart() => Get<KanaGenerator>()!.KanaGenerated
        .Subscribe(_ => _kunaiSound.PlayAudio(GetInParents<AudioSource>(), stopCurrent: false)).AddTo(this);
}
