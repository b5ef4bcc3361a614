/*
 * Fires its trigger when the authored tutorial becomes the current one; if that is already
 * completed at start, the object removes itself instead.
 */
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Tutorials;

public sealed class TriggerOnTutorialStarted : BaseTrigger
{
    [Authored] TutorialData _tutorial = null!;
    [Authored] TutorialsSavedDataHolder _saveData = null!;

    protected override void OnStart()
    {
        if (_saveData.IsTutorialCompleted(_tutorial)) Object.DestroyNow();
        else TutorialManager.Instance?.CurrentTutorial.Where(x => x == _tutorial).Subscribe(_ => Trigger()).AddTo(this);
    }
}
