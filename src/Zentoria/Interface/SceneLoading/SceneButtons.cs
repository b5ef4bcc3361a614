using Zentoria.Interface.Buttons;

namespace Zentoria.Interface.SceneLoading;

/// <summary>Follows the way into another scene that lies beside it.</summary>
[Requires(typeof(ISceneLoader))]
public sealed class GoToSceneButton : BasicButton
{
    protected override void ClickAction() => Get<ISceneLoader>()!.LoadScene();
}

/// <summary>Leaves the additional scene; when there is none, it goes to another scene instead.</summary>
public sealed class UnloadAdditionalSceneButton : BasicButton, ISceneLoader
{
    [Authored] SceneReferenceHolder _fallbackScene = null!;
    [Authored] SpawnPoint _fallbackSpawnPoint = null!;
    [Authored] SpawnPointVariable _currentSpawnPoint = null!;
    [Authored] SceneTagSaveData _sceneTagSaveData = null!;

    public void LoadScene()
    {
        if (AdditionalSceneLoader.Instance.IsAnySceneToUnload())
        {
            AdditionalSceneLoader.Instance.UnloadCurrentAdditionalScene(transitionIn: false, transitionOut: false);
            return;
        }
        _sceneTagSaveData.UpdateSceneTag(_fallbackScene.Tag, save: true);
        _currentSpawnPoint.Set(_fallbackSpawnPoint.SpawnPointValue);
        Later.Frames(1, () =>
            SceneLoader.Instance?.LoadScene(_fallbackScene.Path, LoadingType.LoadingScreen, SceneLoadMode.Single, transitionIn: true,
                transitionOut: true)).AddTo(this);
    }

    protected override void ClickAction() => LoadScene();
}
