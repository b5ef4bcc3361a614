using Zentoria.Interface.Sound;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.SceneLoading;

public interface ISceneLoader
{
    void LoadScene();
}

/// <summary>Takes whoever walks into it somewhere else.</summary>
public interface ITeleporter
{
    bool CanBeTeleported(SceneObject target);

    void Teleport(SceneObject target);
}

/// <summary>A way into another scene, to one of its spawn points.</summary>
public sealed class SceneTeleporter : TriggerableAction, ISceneLoader, ITeleporter
{
    [Authored] SceneReferenceHolder? _destinationScene = null;
    [Authored] SpawnPoint? _destinationSpawnPoint = null;
    [Authored] SpawnPointVariable _spawnPoint = null!;
    [Authored] LoadingType _loadingType = LoadingType.LoadingScreen;
    [Authored] bool _transitionIn = true;
    [Authored] bool _transitionOut = true;
    [Authored] SceneTagSaveData _saveData = null!;
    [Authored] bool _save = true;
    [Authored] bool _delayFrame = false;
    [Authored] GameSound? _sound = null;

    (IScene Scene, int SpawnPoint)? overriding;
    bool isVisit;

    /// <summary>Makes it lead to another scene from now on, whatever was authored.</summary>
    /// <param name="isVisit">The journey goes on here, should it be left there.</param>
    public void OverrideScene(IScene scene, int spawnPoint, bool isVisit = false) => (overriding, this.isVisit) = ((scene, spawnPoint), isVisit);

    public void LoadScene()
    {
        // It would be refused, and the journey would be said to go on where nobody went.
        if (SceneLoader.Instance is { IsBusy: true }) return;
        var (scene, spawnPoint) = overriding ?? FindDestination();
        if (scene is SceneReferenceHolder known) _saveData.UpdateSceneTag(known.Tag, _save && !isVisit, spawnPoint);
        _spawnPoint.Set(spawnPoint);
        if (_sound is not null) LastingSoundPlayer.Instance?.PlaySound(_sound);
        Later.Frames(_delayFrame ? 1 : 0,
            () => SceneLoader.Instance?.LoadScene(scene.ScenePath, _loadingType, SceneLoadMode.Single, _transitionIn, _transitionOut)).AddTo(this);
    }

    public override void Trigger(SceneObject? source) => LoadScene();

    public bool CanBeTeleported(SceneObject target) => true;

    public void Teleport(SceneObject target) => LoadScene();

    /// <summary>The scene to load: scenes on the way that are to be skipped are passed over, and the last of them says where one arrives.</summary>
    (IScene, int) FindDestination()
    {
        if (_destinationScene is null)
            throw new InvalidOperationException($"{Object.HierarchyName} leads nowhere: it has no destinationScene, and no code has told it one.");
        if (_destinationScene is not ITransitionScene way) return (_destinationScene, _destinationSpawnPoint?.SpawnPointValue ?? SpawnPointVariable.NoValue);
        while (way.SkipAndGoDirectlyToNextScene)
        {
            if (way.NextScene is not ITransitionScene next) return (way.NextScene, SpawnPointOf(way));
            way = next;
        }
        return (way, SpawnPointOf(way));
    }

    static int SpawnPointOf(ITransitionScene scene) => (scene as ISpawnPoint)?.SpawnPointValue ?? SpawnPointVariable.NoValue;
}
