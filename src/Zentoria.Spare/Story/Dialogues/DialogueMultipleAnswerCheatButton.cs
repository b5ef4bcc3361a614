using Zentoria.Interface.Buttons;

namespace Zentoria.Story.Dialogues;

/// <summary>For whoever develops: chooses the right answer. It is there only while one is offered.</summary>
public sealed class DialogueMultipleAnswerCheatButton : BasicButton
{
    DialogueAnswer? correctAnswer;

    protected override void OnStart()
    {
        base.OnStart();
        GetInParents<DialogueDataContainer>()!.CurrentDialogue.Subscribe(_ => Offer(null)).AddTo(this);
        GetInParents<DialogueMultipleAnswersView>()!.OnAnswersDisplayed
            .Subscribe(answers => Offer(Array.Find(answers, static x => x.Status == DialogueAnswerStatus.Correct))).AddTo(this);
    }

    protected override void ClickAction()
    {
        if (correctAnswer is { } answer) GetInParents<DialogueDataContainer>()!.AnswerDialogue(answer, answer.Status, goToNextDialogue: true);
    }

    void Offer(DialogueAnswer? answer)
    {
        correctAnswer = answer;
        Object.Active = answer is not null;
    }
}
