using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Dialogues;

public sealed class DialogueCanceler : TriggerableAction
{
    public override void Trigger(SceneObject? source) => DialogueManager.Instance?.CancelDialogue();
}

public sealed class TextInfoDialogueStarter : TriggerableAction
{
    [Authored] GameText[] _texts = [];

    public override void Trigger(SceneObject? source) => DialogueManager.Instance?.DisplayTextInfo(_texts);
}

public sealed class SingleDialogueSelector : Component, IDialogueSelector
{
    [Authored] DialogueNodeData? _dialogue = null;

    public DialogueNodeData? GetDialogue() => _dialogue;
}

public sealed class DialogueBasedOnPosition
{
    [Authored] internal Transform Position = null!;
    [Authored] internal DialogueNodeData? Dialogue = null;
}

/// <summary>The dialogue of the place that is nearest.</summary>
public sealed class DialogueBasedOnPositionSelector : Component, IDialogueSelector
{
    [Authored] DialogueBasedOnPosition[] _dialoguesBasedOnPosition = [];

    public DialogueNodeData? GetDialogue() =>
        _dialoguesBasedOnPosition.MinBy(x => Vector3.Distance(x.Position.Position, Transform.Position))?.Dialogue;
}
