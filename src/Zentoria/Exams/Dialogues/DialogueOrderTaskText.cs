using Zentoria.Interface.Texts;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Exams.Dialogues;

/// <summary>Says what the sentence is to say. Blocks alone do not tell that.</summary>
public sealed class DialogueOrderTaskText : BasicText
{
    [Authored] GameText _withoutHint = new();

    protected override void OnEnabled() => GetInParents<DialogueDataContainer>()!.CurrentDialogue.Subscribe(node =>
        SetText((node?.HasHint() == true ? node.GetHint() : _withoutHint).ToString())).AddToEnabled(this);
}
