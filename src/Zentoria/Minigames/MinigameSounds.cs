using Zentoria.Engine.Audio;
using Zentoria.Interface.Sound;
using Zentoria.Toolkit.Audio;

namespace Zentoria.Minigames;

/// <summary>One music on the start screen, one for the game. What played before comes back when the player leaves.</summary>
public sealed class MinigameMusicPlayer : Component
{
    [Authored] AssetReferenceAudio? _gameRunningMusic = null;
    [Authored] AssetReferenceAudio? _gameIntroMusic = null;
    [Authored] MinigameEvents _events = null!;

    readonly SerialDisposable rest = new();

    protected override void OnStart()
    {
        rest.AddTo(this);
        _events.GameStateProperty.Subscribe(OnStateChanged).AddTo(this);
        // After a voice the music comes back, which it is not to do during a break.
        AudioEvents.Instance.OnAllVoiceStopped
            .Subscribe(_ => rest.Disposable = Later.Seconds(GameMusicVolumeBalancer.RestAfterVoice, StayInBackground)).AddTo(this);
    }

    protected override void OnDestroyed()
    {
        if (_events.CurrentState == GameState.Leaving || GameMusicPlayer.Instance is not { } music) return;
        // The player was taken to another place in the middle of the game, whose music is to be heard as ever.
        music.ToggleMute(false);
        music.RestorePitch();
        music.RestoreDefaultVolume();
    }

    void StayInBackground()
    {
        if (_events.CurrentState is GameState.Paused or GameState.GameOver) GameMusicPlayer.Instance!.StartBackgroundMode();
    }

    void OnStateChanged(GameState state)
    {
        var music = GameMusicPlayer.Instance!;
        switch (state)
        {
            case GameState.NotStarted:
                music.Stop(_gameRunningMusic);
                music.PlayMusic(_gameIntroMusic, forceAddToStack: false);
                music.RestoreDefaultVolume();
                break;
            case GameState.Started:
                music.RestoreDefaultVolume();
                music.PlayMusic(_gameRunningMusic, forceAddToStack: false);
                break;
            case GameState.Paused or GameState.GameOver:
                music.StartBackgroundMode();
                break;
            case GameState.Leaving:
                // In this order: each only leaves the top of what is to be played.
                music.Stop(_gameRunningMusic);
                music.Stop(_gameIntroMusic);
                music.RestoreDefaultVolume();
                break;
        }
    }
}

/// <summary>Mutes the music while a minigame is open, if its own option says so.</summary>
public abstract class MinigameMusicMuter : Component
{
    [Authored] MinigameEvents _events = null!;

    protected abstract ReadOnlyValue<bool> IsMuteProperty { get; }

    protected override void OnStart() => IsMuteProperty.CombineLatest(_events.GameStateProperty, static (isMute, state) => (isMute, state))
        .Where(static x => x.state != GameState.Init)
        .Subscribe(static x => GameMusicPlayer.Instance!.ToggleMute(x.isMute && x.state != GameState.Leaving)).AddTo(this);
}

[Requires(typeof(AudioSource))]
public sealed class GameOverSoundHandler : Component
{
    [Authored] GameSound _gameOverSound = null!;
    [Authored] MinigameEvents _events = null!;

    protected override void OnStart() => _events.GameStateProperty.Where(static x => x == GameState.GameOver)
        .Subscribe(_ => _gameOverSound.PlayAudio(Get<AudioSource>()!)).AddTo(this);
}

/// <summary>Sounds with every new step but the first, which was not earned.</summary>
[Requires(typeof(AudioSource))]
public sealed class MinigameStepSuccessSoundHandler : Component
{
    [Authored] GameSound _success = null!;
    [Authored] IntReactiveVariable _step = null!;

    protected override void OnEnabled() => _step.Property.Where(static x => x > 1).Subscribe(_ => _success.PlayAudio(Get<AudioSource>()!)).AddToEnabled(this);
}

[Requires(typeof(AudioSource))]
public sealed class MinigameFailSoundHandler : Component
{
    [Authored] GameSound _fail = null!;
    [Authored] MinigameEvents _events = null!;

    protected override void OnEnabled() => _events.OnFail.Subscribe(_ => _fail.PlayAudio(Get<AudioSource>()!)).AddToEnabled(this);
}
