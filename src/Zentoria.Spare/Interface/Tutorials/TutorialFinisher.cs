/*
 * Finishes the authored tutorial, on a trigger or by a direct call to FinishTutorial.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Tutorials;

public class TutorialFinisher : TriggerableAction
{
    [Authored] TutorialData _tutoData = null!;
    [Authored] TutorialsSavedDataHolder _tutoSavedData = null!;

    public override void Trigger(SceneObject? source) => FinishTutorial();

    public override bool HasNoEffect() => _tutoSavedData.IsTutorialCompleted(_tutoData);

    public void FinishTutorial()
    {
        // The manager hears nothing of a tutorial already saved as completed.
        if (!HasNoEffect()) TutorialManager.Instance?.FinishTutorial(_tutoData);
    }
}
