using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Tutorials;

/// <summary>Explains something, unless the player has seen it or wants no explanations.</summary>
public class TutorialStarter : TriggerableAction
{
    [Authored] TutorialData _tutorial = null!;
    [Authored] TutorialsSavedDataHolder _tutorialSavedData = null!;

    public bool IsCompleted() => _tutorialSavedData.IsTutorialCompleted(_tutorial);

    public virtual bool CanBeTriggered() => TutorialOptions.Instance.Enable.Value && !IsCompleted();

    public override void Trigger(SceneObject? source)
    {
        if (CanBeTriggered()) TutorialManager.Instance?.StartTutorial(_tutorial);
    }

    public override bool HasNoEffect() => IsCompleted();
}
