using System.Collections;
using Zentoria.Interface.Texts.FontFallback;

namespace Zentoria.Interface.SceneLoading;

/// <summary>Brings the player back to where the save slot left off.</summary>
public sealed class SceneLoaderFromSavedData : Component
{
    [Authored] SceneTagSaveData _saveData = null!;
    [Authored] GameSceneList _sceneList = null!;
    [Authored] bool _preventLoadingFadeEffectAtTheBegining = false;
    [Authored] bool _includeFontLoadingInsideTheProcess = false;

    protected override void OnCreated() => _saveData.OnDataLoaded.Subscribe(_ =>
    {
        StopRoutines();
        StartRoutine(LoadSavedScene());
    }).AddTo(this);

    /// <summary>Begins to load the saved scene. The rest of the slot is loaded in this same frame, long before the scene wakes.</summary>
    IEnumerator LoadSavedScene()
    {
        if (!_sceneList.Exists(_saveData.SceneTag)) ReturnToFirstScene();
        // Somebody may have been on the way elsewhere, and would begin this journey there.
        while (SceneLoader.Instance is { IsBusy: true }) yield return null;
        SceneLoader.Instance?.LoadScene(_sceneList.GetPath(_saveData.SceneTag), LoadingType.LoadingScreen, SceneLoadMode.Single,
            transitionIn: true, transitionOut: false, _preventLoadingFadeEffectAtTheBegining, _includeFontLoadingInsideTheProcess ? WaitForFonts() : null);
    }

    /// <summary>Chooses the first scene, without saving: the slot may come from a newer version that knows its scene.</summary>
    void ReturnToFirstScene()
    {
        Log.Error($"The save slot is in the scene '{_saveData.SceneTag}', which the game does not have. The player goes back to the first one.");
        _saveData.UpdateSceneTag(_saveData.GetDefaultValue().Scene, save: false);
    }

    Task WaitForFonts()
    {
        var loaded = new TaskCompletionSource();
        Later.Frames(10, () => OSFontsLoader.FontLoaded.Where(static x => x).Take(1).Subscribe(_ => loaded.SetResult()).AddTo(this)).AddTo(this);
        return loaded.Task;
    }
}
