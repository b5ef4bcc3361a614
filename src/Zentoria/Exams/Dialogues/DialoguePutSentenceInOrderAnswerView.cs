using System.Collections;
using Zentoria.Dictionary.Texts;
using Zentoria.Engine.Audio;
using Zentoria.Exams.Answers;
using Zentoria.Exams.Ordering;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Exams.Dialogues;

/// <summary>The answer is a sentence to be put in order.</summary>
[Requires(typeof(DialogueAnswerDataContainer))]
public sealed class DialoguePutSentenceInOrderAnswerView : DialogueAnswerModeView, ISentenceAudio
{
    [Authored] AnswerByBlocksDataContainer _putSentenceInOrderData = null!;
    [Authored] TextFormatter _names = null!;

    public IPlayableAudio? GetSentenceAudio() => Get<DialogueAnswerDataContainer>()!.Value?.GetGameText().GetIGameText();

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

/// <summary>Has a right sentence said and leaves it on show for a moment. A wrong one waits for the player, who compares it with the right one.</summary>
[Requires(typeof(AnswerByBlocksDataContainer)), Requires(typeof(AudioSource))]
public sealed class AnswerByBlockAutoCompleter : Component
{
    [Authored] float _delaySec = 1;

    protected override void OnStart() =>
        Get<AnswerByBlocksDataContainer>()!.OnAnswerConfirmed.Where(static x => x.IsCorrect).Subscribe(_ => StartRoutine(Complete())).AddTo(this);

    IEnumerator Complete()
    {
        var end = App.Current.Time.Time + _delaySec;
        if (!GameOptions.Instance.DisableDialogueVoiceAutoPlaying.Value)
            yield return GetInParents<ISentenceAudio>()?.GetSentenceAudio().SayAfterBlocks(Get<AudioSource>()!);
        while (App.Current.Time.Time < end) yield return null;
        Get<AnswerByBlocksDataContainer>()!.TriggerCompleteManually();
    }
}
