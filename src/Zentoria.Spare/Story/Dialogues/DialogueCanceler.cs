using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Dialogues;

public sealed class DialogueCanceler : TriggerableAction
{
    public override void Trigger(SceneObject? source) => DialogueManager.Instance?.CancelDialogue();
}
