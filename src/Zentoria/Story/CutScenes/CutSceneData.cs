using Zentoria.Interface.SceneLoading;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.CutScenes;

/// <summary>A picture with a few words on the way from one scene to another.</summary>
public sealed class CutSceneData : SceneReferenceHolder, ITransitionScene, ISpawnPoint
{
    [Authored] AssetReferenceAudio? _musicRef = null;
    [Authored] GameText _text = new();
    [Authored] Sprite? _snapshot = null;
    [Authored] bool _displayOnlyOnce = true;
    [Authored] CutSceneSavedDataHolder _savedData = null!;
    [Authored] SceneReferenceHolder _nextSceneToLoad = null!;
    [Authored] SpawnPoint? _targetSpawnPoint = null;

    public string Text => _text;
    /// <summary>What the text tells of, where a scene shows several texts.</summary>
    public Sprite? Snapshot => _snapshot;
    public AssetReferenceAudio? MusicRef => _musicRef;
    public IScene NextScene => _nextSceneToLoad;
    public bool SkipAndGoDirectlyToNextScene => _displayOnlyOnce && _savedData.HasBeenSeen(this);

    /// <summary>Without one, the next scene says itself where one arrives.</summary>
    public int SpawnPointValue => _targetSpawnPoint?.SpawnPointValue ?? SpawnPointVariable.NoValue;
}
