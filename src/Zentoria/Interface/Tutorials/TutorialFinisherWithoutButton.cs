namespace Zentoria.Interface.Tutorials;

/// <summary>Ends a tutorial that waits for a button which is no longer there, because the player closed its screen.</summary>
public sealed class TutorialFinisherWithoutButton : Component
{
    const double patienceSec = 1;

    [Authored] StringDataHolder _defaultButtonKey = null!;

    double lastSeen;

    static double Now => App.Current.Time.UnscaledTime;

    protected override void OnFrame()
    {
        if (TutorialManager.Instance is not { CurrentTutorial.Value: { } tutorial } manager || !IsMissing(manager.CurrentTutorialStep.Value)) lastSeen = Now;
        else if (Now - lastSeen > patienceSec) manager.FinishTutorial(tutorial);
    }

    bool IsMissing(TutorialStep? step) => step?.ButtonKey is { Length: > 0 } key && key != _defaultButtonKey.Value
        && App.Current.Scenes.FindComponents<TutorialNextStepButton>().Find(x => x.Key == key) is null;
}
