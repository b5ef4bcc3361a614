/*
 * Shows its content while a sequence that involves the player is running, rechecking whenever the
 * number of current sequences changes.
 */
namespace Zentoria.Story.Sequences;

/// <summary>Shown while a scripted scene has the player's character.</summary>
public sealed class ActionSequenceRelatedToPlayerObjectDisplayView : Component
{
    [Authored] SceneObject _content = null!;

    public void Show(bool show) => _content.Active = show;

    protected override void OnStart()
    {
        // The count only signals a change; the flag is what decides.
        ActionSequenceEvents.Instance.CurrentActionSequences.CountValue.Subscribe(
            _ => Show(ActionSequenceEvents.Instance.IsActionSequenceRelatedToPlayerRunning)).AddTo(this);
    }
}
