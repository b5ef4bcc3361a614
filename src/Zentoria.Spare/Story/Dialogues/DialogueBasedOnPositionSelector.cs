namespace Zentoria.Story.Dialogues;

/// <summary>The dialogue of the place that is nearest.</summary>
public sealed class DialogueBasedOnPositionSelector : Component, IDialogueSelector
{
    [Authored] DialogueBasedOnPosition[] _dialoguesBasedOnPosition = [];

    public DialogueNodeData? GetDialogue() =>
        _dialoguesBasedOnPosition.MinBy(x => Vector3.Distance(x.Position.Position, Transform.Position))?.Dialogue;
}
