using Zentoria.Interface.Buttons;

namespace Zentoria.Story.Dialogues;

/// <summary>For whoever develops: what is to be written or put in order counts as right.</summary>
public sealed class DialogueOpenAnswerCheatButton : BasicButton
{
    protected override void ClickAction()
    {
        if (GetInParents<DialogueAnswerDataContainer>()!.Value is { } answer)
            GetInParents<DialogueDataContainer>()!.AnswerDialogue(answer, DialogueAnswerStatus.Correct, goToNextDialogue: true);
    }
}
