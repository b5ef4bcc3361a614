/*
 * Ties tutorials to triggers: a starter that is allowed only while the screen stack is empty, an
 * action that finishes a tutorial, and a trigger that fires when a tutorial becomes the current
 * one. The last two ask the saved data first whether the tutorial is completed.
 */
using Zentoria.Interface.Screens;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Interface.Tutorials;

/// <summary>The same for walking about, which nobody learns behind a screen.</summary>
public sealed class JoystickTutorialStarter : TutorialStarter
{
    [Authored] UIScreenStack _stack = null!;

    public override bool CanBeTriggered() => base.CanBeTriggered() && _stack.IsEmpty;
}

public class TutorialFinisher : TriggerableAction
{
    [Authored] TutorialData _tutoData = null!;
    [Authored] TutorialsSavedDataHolder _tutoSavedData = null!;

    public override void Trigger(SceneObject? source) => FinishTutorial();

    public override bool HasNoEffect() => _tutoSavedData.IsTutorialCompleted(_tutoData);

    public void FinishTutorial()
    {
        // A completed tutorial is not passed to the manager again, and without a manager nothing
        // happens.
        if (!HasNoEffect()) TutorialManager.Instance?.FinishTutorial(_tutoData);
    }
}

public sealed class TriggerOnTutorialStarted : BaseTrigger
{
    [Authored] TutorialData _tutorial = null!;
    [Authored] TutorialsSavedDataHolder _saveData = null!;

    protected override void OnStart()
    {
        // Checked once, at start; a completed tutorial removes the object, so no subscription is
        // made.
        if (_saveData.IsTutorialCompleted(_tutorial)) Object.DestroyNow();
        else TutorialManager.Instance?.CurrentTutorial.Where(x => x == _tutorial).Subscribe(_ => Trigger()).AddTo(this);
    }
}
