using Zentoria.Engine.Input.Actions;
using Zentoria.Save.Manager;

namespace Zentoria.Interface.Tutorials;

/// <summary>Runs one tutorial at a time; the views follow its current step.</summary>
[AssetPath("Singletons/TutorialManager")]
public sealed class TutorialManager : SingletonFromAsset<TutorialManager>
{
    readonly ObservableValue<TutorialData?> currentTutorial = new();
    readonly ObservableValue<TutorialStep?> currentTutorialStep = new();
    readonly Subject<TutorialData> onTutorialFinished = new();
    readonly SerialDisposable pendingStep = new();

    [Authored] TutorialsSavedDataHolder _tutorialSavedData = null!;

    int stepIndex;

    public ReadOnlyValue<TutorialData?> CurrentTutorial => currentTutorial;

    /// <summary>The step on show; nothing while the next one is still waited for.</summary>
    public ReadOnlyValue<TutorialStep?> CurrentTutorialStep => currentTutorialStep;

    /// <summary>Tells of each tutorial that ends, before the current values are cleared.</summary>
    public Observable<TutorialData> OnTutorialFinished => onTutorialFinished;

    /// <summary>Whether a step is on show. <see cref="TutorialStatusData.IsTutorialRunning"/> also counts the waiting between steps.</summary>
    public bool IsTutorialRunning => currentTutorialStep.Value is not null;

    /// <summary>Whether the player is asked to try this right now.</summary>
    public bool Awaits(string deed) => currentTutorialStep.Value?.Deed == deed;

    /// <summary>Whoever has done what a step asks for needs no more of it.</summary>
    public void Note(string deed)
    {
        if (Awaits(deed)) GoToNextStep();
    }

    /// <summary>Whether it waits to be read first, and for nothing that this shortcut does.</summary>
    public bool HoldsBack(InputActionReference shortcut) =>
        currentTutorial.Value is not null && currentTutorialStep.Value is not { Deed: not "" } && currentTutorialStep.Value?.Shortcut != shortcut;

    public void StartTutorial(TutorialData tutorial)
    {
        pendingStep.Disposable = null;
        currentTutorial.SetValue(tutorial);
        stepIndex = 0;
        currentTutorialStep.SetValue(tutorial.GetStep(0));
        TutorialStatusData.Instance.SetIsTutorialRunning(true);
    }

    public void GoToNextStep()
    {
        var tutorial = currentTutorial.Value!;
        stepIndex++;
        if (stepIndex >= tutorial.NSteps)
        {
            FinishTutorial(tutorial);
            return;
        }
        var step = tutorial.GetStep(stepIndex);
        if (step.StartDelaySec > 0) currentTutorialStep.SetValue(null);
        pendingStep.Disposable = Later.Seconds(step.StartDelaySec, () => currentTutorialStep.SetValue(step));
    }

    /// <summary>Ends this tutorial, and whatever other one runs.</summary>
    public void FinishTutorial(TutorialData tutorial)
    {
        onTutorialFinished.OnNext(tutorial);
        _tutorialSavedData.FinishTutorial(tutorial);
        Forget();
    }

    protected override void OnCreated()
    {
        pendingStep.AddTo(this);
        SaveManager.Instance?.OnSlotClosed.Subscribe(_ => Forget()).AddTo(this);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        TutorialStatusData.Instance.SetIsTutorialRunning(false);
    }

    void Forget()
    {
        pendingStep.Disposable = null;
        currentTutorial.SetValue(null);
        currentTutorialStep.SetValue(null);
        TutorialStatusData.Instance.SetIsTutorialRunning(false);
    }
}
