using Zentoria.Engine.Canvas;
using Zentoria.Interface.Animators;
using Zentoria.Interface.Buttons;
using Zentoria.Interface.Localization;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Sound;
using Zentoria.Interface.Typewriter;

namespace Zentoria.Story.CutScenes;

// What a scene is made of that shows the cut scene where the save says the player is.

public sealed class CutSceneDataContainer : Component
{
    [Authored] SceneTagSaveData _saveData = null!;
    [Authored] GameSceneList _gameCutSceneList = null!;
    [Authored] bool _waitForSceneToBeLoaded = true;

    readonly ObservableValue<CutSceneData?> cutScene = new();

    public ReadOnlyValue<CutSceneData?> CutScene => cutScene;

    protected override void OnStart()
    {
        if (_waitForSceneToBeLoaded) SceneLoader.Instance?.OnSceneLoaded.Subscribe(_ => Resolve()).AddTo(this);
        else Resolve();
    }

    void Resolve() => cutScene.SetValue(_gameCutSceneList.GetScene(_saveData.SceneTag) as CutSceneData);
}

public sealed class CutSceneNextScenePreloader : Component
{
    protected override void OnStart() => GetInParents<CutSceneDataContainer>()!.CutScene.Where(static x => x is not null).Take(1)
        .Subscribe(static x => SceneLoader.Instance?.PreloadScene(x!.NextScene.ScenePath)).AddTo(this);
}

[Requires(typeof(CutSceneDataContainer))]
public sealed class CutSceneMusicPlayer : Component
{
    protected override void OnStart() => Get<CutSceneDataContainer>()!.CutScene
        .Subscribe(static x => GameMusicPlayer.Instance?.PlayMusic(x?.MusicRef, forceAddToStack: false)).AddTo(this);
}

/// <summary>The small picture beside a text; the frame is hidden where there is none.</summary>
[Requires(typeof(Image))]
public sealed class CutSceneSnapshot : Component
{
    [Authored] SceneObject _frame = null!;

    protected override void OnStart() => GetInParents<CutSceneDataContainer>()!.CutScene.Subscribe(x =>
    {
        Get<Image>()!.Sprite = x?.Snapshot;
        _frame.Get<CanvasGroup>()!.Alpha = x?.Snapshot is null ? 0 : 1;
    }).AddTo(this);
}

/// <summary>Something of the picture that is there only with some of its texts.</summary>
[Requires(typeof(FadeAnimator))]
public sealed class CutSceneLatecomer : Component
{
    [Authored] CutSceneData[] _with = [];

    protected override void OnStart() =>
        GetInParents<CutSceneDataContainer>()!.CutScene.Where(_with.Contains)
            .Subscribe(x => Get<FadeAnimator>()!.Animate(overrideDuration: x == _with[0] ? -1 : 0)).AddTo(this);
}

/// <summary>Types the text and leads to the next scene.</summary>
public sealed class CutSceneView : Component
{
    [Authored] TextTyper _typer = null!;
    [Authored] SceneTeleporter _sceneTeleporter = null!;

    CutSceneDataContainer data = null!;

    protected override void OnCreated() => data = GetInParents<CutSceneDataContainer>()!;

    protected override void OnStart()
    {
        data.CutScene.Subscribe(Show).AddTo(this);
        LanguageOptions.Instance.OnLanguageChanged.Subscribe(_ => Type(data.CutScene.Value)).AddTo(this);
    }

    void Show(CutSceneData? cutScene)
    {
        Type(cutScene);
        if (cutScene is not null) _sceneTeleporter.OverrideScene(cutScene.NextScene, cutScene.SpawnPointValue);
    }

    void Type(CutSceneData? cutScene)
    {
        if (cutScene is not null) _typer.Type(cutScene.Text);
    }
}

public sealed class MarkCutSceneAsSeenButton : BasicButton
{
    [Authored] CutSceneSavedDataHolder _cutScenes = null!;

    protected override void ClickAction() => _cutScenes.MarkAsSeen(GetInParents<CutSceneDataContainer>()!.CutScene.Value);
}
