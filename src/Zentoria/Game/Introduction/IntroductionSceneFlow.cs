using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Sound;

namespace Zentoria.Game.Introduction;

/// <summary>Begins the introduction once its scene can be seen.</summary>
[Requires(typeof(IntroductionDataContainer))]
public sealed class IntroductionStarter : Component
{
    [Authored] bool _waitForSceneToBeLoaded = true;

    public void StartIntroduction() => Get<IntroductionDataContainer>()!.StartIntroduction();

    protected override void OnStart()
    {
        if (_waitForSceneToBeLoaded) SceneLoader.Instance?.OnSceneLoaded.Subscribe(_ => StartIntroduction()).AddTo(this);
        else StartIntroduction();
    }
}

/// <summary>Leads from the introduction into the world, or back to where it was opened again.</summary>
[Requires(typeof(IntroductionDataContainer)), Requires(typeof(SceneTeleporter))]
public sealed class IntroductionNextSceneLoader : Component
{
    [Authored] IntroductionData _introductionData = null!;
    [Authored] float _delay = 2;

    protected override void OnStart() => Get<IntroductionDataContainer>()!.OnIntroductionFinished.Take(1).Subscribe(_ => Leave()).AddTo(this);

    /// <summary>Leaves the introduction. A replay has no place beneath it when the saved place is unknown.</summary>
    void Leave()
    {
        if (!Get<IntroductionDataContainer>()!.IsReplay) Later.Seconds(_delay, GoToNextScene).AddTo(this);
        else if (AdditionalSceneLoader.Instance.IsAnySceneToUnload())
            AdditionalSceneLoader.Instance.UnloadCurrentAdditionalScene(transitionIn: false, transitionOut: false);
        else GoToNextScene();
    }

    void GoToNextScene()
    {
        var teleporter = Get<SceneTeleporter>()!;
        teleporter.OverrideScene(_introductionData.NextScene, _introductionData.SpawnPoint);
        teleporter.LoadScene();
    }
}

/// <summary>
/// Begins the music behind the first step, where there are only footsteps to hear. After a replay the place it was opened from sounds again.
/// </summary>
public sealed class IntroductionMusic : Component
{
    [Authored] SceneReferenceHolder _place = null!;

    bool isReplay;
    bool isPlaying;

    protected override void OnStart()
    {
        var introduction = GetInParents<IntroductionDataContainer>()!;
        introduction.OnIntroductionStarted.Subscribe(Begin).AddTo(this);
        introduction.OnStepChanged.EndOfFrame().Where(_ => introduction.CurrentStepIndex > 0).Take(1)
            .Subscribe(_ => Play()).AddTo(this);
    }

    protected override void OnDestroyed()
    {
        if (isReplay && isPlaying) GameMusicPlayer.Instance?.Stop(_place.Music);
    }

    void Begin(bool again)
    {
        isReplay = again;
        if (!again) GameMusicPlayer.Instance?.ClearStack();
    }

    /// <summary>The place beneath may have the same music, which then goes on after the replay.</summary>
    void Play()
    {
        isPlaying = true;
        GameMusicPlayer.Instance?.PlayMusic(_place.Music, forceAddToStack: true);
    }
}
