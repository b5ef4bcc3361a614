using Zentoria.Engine.Audio;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Pools;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Minigames.Dartfold;

/// <summary>The player's answer, on its way to a dart; after a mistake it hits something else.</summary>
public sealed class ShurikenTargetDestroyer : Component
{
    const float turnsPerSecond = 3;

    [Authored] DartfoldConfig _config = null!;
    [Authored] MinigameEvents _events = null!;

    NinjaShurikenGenerator generator = null!;
    SceneObject target = null!;

    public void Throw(SceneObject target, Vector3 from, NinjaShurikenGenerator generator)
    {
        (this.target, this.generator) = (target, generator);
        Transform.Position = from;
    }

    protected override void OnFrame()
    {
        // What would still hit when the game is over no longer counts.
        if (_events.CurrentState != GameState.Started) return;
        var time = App.Current.Time.DeltaTime;
        Transform.LocalRotation += 360 * turnsPerSecond * time;
        var way = target.Transform.Position - Transform.Position;
        var step = _config.SurikenSpeed * Transform.LossyScale.X * time;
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

/// <summary>Throws the player's answer: a shuriken at the nearest dart with that reading.</summary>
public sealed class NinjaShurikenThrower : Component
{
    [Authored] KunaiCollectionReactiveDataHolder _currentKana = null!;
    [Authored] SceneObject[] _randomTargets = [];

    protected override void OnStart()
    {
        DartfoldEvents.Instance.InputSuccededObservable.Subscribe(x => ThrowAtKana(x.Romanji)).AddTo(this);
        DartfoldEvents.Instance.InputFailedObservable.Subscribe(_ => ThrowAt(_randomTargets.PickOneRandomElement()!)).AddTo(this);
    }

    void ThrowAtKana(string romanji)
    {
        if (_currentKana.Value.Where(x => !x.IsTargeted && x.IsReadAs(romanji))
            .MinBy(x => Vector3.DistanceSquared(x.Transform.Position, Transform.Position)) is not { } kunai) return;
        kunai.SetIsTargeted();
        ThrowAt(kunai.Object);
    }

    void ThrowAt(SceneObject target)
    {
        var generator = GetInParents<NinjaShurikenGenerator>()!;
        generator.Get().Throw(target, Transform.Position, generator);
    }
}

[Requires(typeof(AudioSource))]
public sealed class ShurikenThrowingSoundHandler : Component
{
    [Authored] GameSound _shurikenThrowSound = null!;

    protected override void OnStart()
    {
        DartfoldEvents.Instance.InputSuccededObservable.Subscribe(_ => PlayThrowSound()).AddTo(this);
        DartfoldEvents.Instance.InputFailedObservable.Subscribe(_ => PlayThrowSound()).AddTo(this);
    }

    void PlayThrowSound() => _shurikenThrowSound.PlayAudio(Get<AudioSource>()!);
}
