using Zentoria.Dictionary.Texts;
using Zentoria.Exams.Ordering;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Exams.Dialogues;

/// <summary>The answer is a sentence to be put in order.</summary>
[Requires(typeof(DialogueAnswerDataContainer))]
public sealed class DialoguePutSentenceInOrderAnswerView : DialogueAnswerModeView
{
    [Authored] AnswerByBlocksDataContainer _putSentenceInOrderData = null!;
    [Authored] TextFormatter _names = null!;

    protected override void Init(DialogueAnswer[] answers, bool isSameText)
    {
        var answer = answers[0];
        Get<DialogueAnswerDataContainer>()!.SetValue(answer);
        if (isSameText && !_putSentenceInOrderData.AreAllBlocksInResult()) return;
        if (answer.GetGameText().GetSentenceByBlock(_names) is { } sentence) _putSentenceInOrderData.Init(sentence);
        else Log.Warning($"The answer '{answer.GetGameText().Key}' is to be put in order, but has no Japanese sentence.");
    }
}

/// <summary>Tells the dialogue how the sentence was, and goes on after the player has seen it.</summary>
[Requires(typeof(DialogueAnswerDataContainer))]
public sealed class DialogueAnswerByBlockResultChecker : Component
{
    [Authored] AnswerByBlocksDataContainer _answerByBlockData = null!;

    readonly SerialDisposable completedDisposable = new();

    protected override void OnStart()
    {
        completedDisposable.AddTo(this);
        var dialogueData = GetInParents<DialogueDataContainer>()!;
        _answerByBlockData.OnAnswerConfirmed.Subscribe(x =>
        {
            var (answer, status) = (Get<DialogueAnswerDataContainer>()!.Value!, x.IsCorrect ? DialogueAnswerStatus.Correct : DialogueAnswerStatus.Wrong);
            dialogueData.AnswerDialogue(answer, status, goToNextDialogue: false);
            completedDisposable.Disposable = _answerByBlockData.OnCompleted.Take(1).Subscribe(_ => dialogueData.GoToNextDialogueFromAnswer(answer, status));
        }).AddTo(this);
    }
}

/// <summary>Leaves a right sentence on show for a moment. A wrong one waits for the player, who compares it with the right one.</summary>
[Requires(typeof(AnswerByBlocksDataContainer))]
public sealed class AnswerByBlockAutoCompleter : Component
{
    [Authored] float _delaySec = 1;

    protected override void OnStart()
    {
        var data = Get<AnswerByBlocksDataContainer>()!;
        data.OnAnswerConfirmed.Where(static x => x.IsCorrect).DelaySeconds(_delaySec).Subscribe(_ => data.TriggerCompleteManually()).AddTo(this);
    }
}
