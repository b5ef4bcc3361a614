using Zentoria.Interface.Buttons;

namespace Zentoria.Interface.Tutorials;

/// <summary>Leads a tutorial on when its step waits for a button with this key. What else the button does is done by others beside it.</summary>
public sealed class TutorialNextStepButton : BasicButton
{
    [Authored] StringDataHolder _key = null!;

    public string Key => _key.Value;

    public bool ShouldHaveAction() =>
        TutorialManager.Instance?.CurrentTutorialStep.Value?.ButtonKey is { Length: > 0 } key && key == Key;

    public void GoToNextStep() => TutorialManager.Instance?.GoToNextStep();

    protected override void ClickAction()
    {
        if (ShouldHaveAction()) GoToNextStep();
    }
}
