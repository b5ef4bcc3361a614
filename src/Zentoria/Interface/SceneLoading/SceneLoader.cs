using System.Collections;
using Zentoria.Interface.Transitions;

namespace Zentoria.Interface.SceneLoading;

/// <summary>
/// Loads, unloads and preloads scenes, one load at a time, and tells how far it is. A scene is named by its path. Everything
/// waits in game time, so nothing is loaded while the game is paused.
/// </summary>
public sealed class SceneLoader : ComponentSingleton<SceneLoader>
{
    const float heldProgress = 0.9f;
    const float loadProgressMultiplier = 0.9f;
    const double loadingScreenSeconds = 3.5;

    readonly ObservableValue<float> loadingProgress = new();
    readonly Subject<string> onSceneLoaded = new();
    readonly Subject<string> onSceneUnloaded = new();
    readonly Subject<string> onSceneLoadingStarted = new();
    readonly Subject<Unit> onFadeOutFinished = new();
    readonly Dictionary<string, SceneOperation> preloadedScenes = [];
    bool isLoading;
    bool isUnloading;

    /// <summary>How far the present load is, from 0 to 1. Stays at 1 after an unload.</summary>
    public ReadOnlyValue<float> LoadingProgress => loadingProgress;

    /// <summary>Tells the path of a new scene that lives but is still covered.</summary>
    public Observable<string> OnSceneLoaded => onSceneLoaded;
    public Observable<string> OnSceneUnloaded => onSceneUnloaded;
    public Observable<string> OnSceneLoadingStarted => onSceneLoadingStarted;

    /// <summary>Tells that a load or an unload has covered the old scene.</summary>
    public Observable<Unit> OnFadeOutFinished => onFadeOutFinished;

    /// <summary>Whether a load or unload runs. Requests to load are dropped meanwhile.</summary>
    public bool IsBusy => isLoading || isUnloading;

    /// <summary>The place that is still there is covered already, and its time is over.</summary>
    public bool IsLeaving { get; private set; }

    static double Now => App.Current.Time.Time;

    /// <param name="transitionIn">The panel slides away after the load.</param>
    /// <param name="transitionOut">The panel slides in before the load.</param>
    /// <param name="waitForBeforeLoading">The load begins when this has ended, well or not.</param>
    public void LoadScene(string? scenePath, LoadingType loadingType, SceneLoadMode loadSceneMode, bool transitionIn, bool transitionOut,
        bool preventBeginFadeEffect = false, Task? waitForBeforeLoading = null)
    {
        if (IsBusy) return;
        if (string.IsNullOrEmpty(scenePath)) throw new ArgumentException("Scene path is empty.");
        if (!App.Current.Scenes.Exists(scenePath)) throw new ArgumentException($"There is no scene '{scenePath}'. Correct its path in the list of scenes.");
        onSceneLoadingStarted.OnNext(scenePath);
        StartRoutine(LoadSceneRoutine(scenePath, loadingType, loadSceneMode, transitionIn, transitionOut, preventBeginFadeEffect, waitForBeforeLoading));
    }

    /// <summary>Unloads a scene. This is never refused, also during a load.</summary>
    public void UnloadScene(string scenePath, LoadingType loadingType, bool transitionIn, bool transitionOut, bool preventBeginFadeEffect = false) =>
        StartRoutine(UnloadSceneRoutine(scenePath, loadingType, transitionIn, transitionOut, preventBeginFadeEffect));

    /// <summary>Reads a scene ahead of time, so that a later load only has to wake it.</summary>
    public void PreloadScene(string scenePath)
    {
        if (preloadedScenes.ContainsKey(scenePath)) return;
        var operation = App.Current.Scenes.Load(scenePath, SceneLoadMode.Additive);
        operation.AllowActivation = false;
        preloadedScenes.Add(scenePath, operation);
    }

    IEnumerator LoadSceneRoutine(string path, LoadingType loadingType, SceneLoadMode mode, bool transitionIn, bool transitionOut,
        bool preventBeginFade, Task? waitFor)
    {
        isLoading = IsLeaving = true;
        var start = Now;
        loadingProgress.SetValue(0);
        yield return ScenePresentation.BeginFade(loadingType, transitionOut, preventBeginFade);
        onFadeOutFinished.OnNext(Unit.Default);
        if (waitFor is not null) yield return Wait.Until(() => waitFor.IsCompleted);

        var operation = BeginLoad(path, mode);
        ShowProgress(operation);
        while (operation.Progress < heldProgress)
        {
            yield return null;
            ShowProgress(operation);
        }
        if (loadingType == LoadingType.LoadingScreen) yield return Wait.Until(() => Now - start > loadingScreenSeconds);

        loadingProgress.SetValue(1);
        IsLeaving = false;
        operation.AllowActivation = true;
        yield return Wait.Seconds(0.3);
        yield return Wait.Until(() => operation.IsDone);

        if (loadingType == LoadingType.LoadingScreen && ScreenFader.Instance is { } fader)
        {
            fader.FadeOut();
            yield return Wait.Seconds(fader.FadeOutDuration);
        }
        yield return null;
        onSceneLoaded.OnNext(path);
        yield return ScenePresentation.EndFade(loadingType, transitionIn);
        isLoading = false;
        loadingProgress.SetValue(0);
    }

    SceneOperation BeginLoad(string path, SceneLoadMode mode)
    {
        if (!preloadedScenes.Remove(path, out var operation)) operation = App.Current.Scenes.Load(path);
        operation.Mode = mode;
        operation.AllowActivation = false;
        if (mode == SceneLoadMode.Single) ForgetPreloadedScenes();
        return operation;
    }

    void ForgetPreloadedScenes()
    {
        foreach (var preloaded in preloadedScenes.Values) App.Current.Scenes.Cancel(preloaded);
        preloadedScenes.Clear();
    }

    IEnumerator UnloadSceneRoutine(string path, LoadingType loadingType, bool transitionIn, bool transitionOut, bool preventBeginFade)
    {
        isUnloading = true;
        var start = Now;
        loadingProgress.SetValue(0);
        yield return ScenePresentation.BeginFade(loadingType, transitionOut, preventBeginFade);
        onFadeOutFinished.OnNext(Unit.Default);

        if (preloadedScenes.Remove(path, out var preloaded)) App.Current.Scenes.Cancel(preloaded);
        var operation = App.Current.Scenes.Unload(path);
        while (operation is { IsDone: false })
        {
            ShowProgress(operation);
            yield return null;
        }
        if (loadingType == LoadingType.LoadingScreen) yield return Wait.Until(() => Now - start > loadingScreenSeconds);

        loadingProgress.SetValue(1);
        yield return Wait.Seconds(0.5);
        yield return null;
        onSceneUnloaded.OnNext(path);
        yield return ScenePresentation.EndFade(loadingType, transitionIn);
        isUnloading = false;
    }

    void ShowProgress(SceneOperation operation) => loadingProgress.SetValue(Math.Clamp(operation.Progress, 0, 1) * loadProgressMultiplier);
}
