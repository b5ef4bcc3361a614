using Zentoria.Toolkit.Utilities;

namespace Zentoria.Interface.SceneLoading;

/// <summary>Opens one scene over the present one, which sleeps meanwhile: a lesson, a minigame.</summary>
public sealed class AdditionalSceneLoader : AppWide<AdditionalSceneLoader>
{
    readonly List<SceneObject> sleeping = [];
    string currentScenePath = "";
    Scene? previousScene;

    static SceneList Scenes => App.Current.Scenes;

    /// <summary>Whether an additional scene is open. A load that replaced the scene underneath took it along.</summary>
    public bool IsAnySceneToUnload() => currentScenePath != "" && Scenes.Loaded.Contains(previousScene);

    /// <summary>Opens a scene over the present one. Answers once when it is open, or at once when none can be opened now.</summary>
    public Observable<Unit> LoadAdditionalScene(string scenePath, bool transitionIn, bool transitionOut)
    {
        if (IsAnySceneToUnload() || SceneLoader.Instance is not { IsBusy: false } loader) return Observable.Return(Unit.Default);
        loader.LoadScene(scenePath, LoadingType.LoadingScreen, SceneLoadMode.Additive, transitionIn, transitionOut);
        (currentScenePath, previousScene) = (scenePath, Scenes.Active);
        var opened = new ReplaySubject<Unit>(1);
        loader.OnSceneLoaded.Take(1).Subscribe(_ =>
        {
            PutPreviousSceneToSleep();
            // Whoever travels on from here never comes back to wake them.
            loader.OnSceneLoaded.Take(1).Subscribe(_ => sleeping.RemoveAll(static x => x.IsDestroyed));
            Finish(opened);
        });
        return opened;
    }

    /// <summary>Closes the additional scene. Answers once when it is gone, or at once when none is open.</summary>
    public Observable<Unit> UnloadCurrentAdditionalScene(bool transitionIn, bool transitionOut)
    {
        if (!IsAnySceneToUnload() || SceneLoader.Instance is not { } loader) return Observable.Return(Unit.Default);
        var closed = new ReplaySubject<Unit>(1);
        loader.OnFadeOutFinished.Take(1).Subscribe(_ =>
        {
            Scenes.Find(currentScenePath)?.SetActive(false);
            Later.Frames(1, WakePreviousScene);
        });
        loader.OnSceneUnloaded.Take(1).Subscribe(_ =>
        {
            currentScenePath = "";
            Finish(closed);
        });
        loader.UnloadScene(currentScenePath, LoadingType.Fading, transitionIn, transitionOut);
        return closed;
    }

    /// <summary>Switches the scene underneath off. Objects that were off already stay off afterwards.</summary>
    void PutPreviousSceneToSleep()
    {
        sleeping.AddRange(previousScene!.Roots.Where(static x => x.Active));
        previousScene.SetActive(false);
    }

    void WakePreviousScene()
    {
        foreach (var root in sleeping) root.Active = true;
        sleeping.Clear();
    }

    static void Finish(ReplaySubject<Unit> stream)
    {
        stream.OnNext(Unit.Default);
        stream.OnCompleted();
    }
}
