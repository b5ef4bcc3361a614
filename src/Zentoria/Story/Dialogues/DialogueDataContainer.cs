using Zentoria.Interface.Screens;
using Zentoria.Save.Manager;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Dialogues;

/// <summary>The dialogue that is on screen: walks from text to text and from answer to answer.</summary>
[Requires(typeof(GameTextDataContainer))]
public sealed class DialogueDataContainer : Component
{
    [Authored] ReactiveDialogueNodeDataHolder _endDialogueData = null!;
    [Authored] ReactiveDialogueNodeDataHolder _currentDialogueData = null!;

    readonly Subject<Unit> onDialogueFinished = new();
    readonly Subject<(DialogueAnswer Answer, DialogueAnswerStatus Status)> onDialogueAnswer = new();
    readonly HashSet<IGameText> cachedGameTexts = [];
    GameTextDataContainer gameTextData = null!;
    UIScreen? screen;
    int textIndex;
    int begun;

    public bool IsPreviousText { get; set; }
    public bool IsFirstTextFromDialoguesSerie { get; set; }
    public bool LastDialogueWasCanceled { get; set; }
    public bool IsCurrentDialogueExitable { get; set; } = true;

    /// <summary>Their own, as the player has just written it in answer; empty when they gave up.</summary>
    public string WrittenName { get; set; } = "";

    public ReadOnlyValue<DialogueNodeData?> CurrentDialogue => _currentDialogueData.Property;
    public Observable<Unit> OnDialogueFinished => onDialogueFinished;
    public Observable<(DialogueAnswer Answer, DialogueAnswerStatus Status)> OnDialogueAnswer => onDialogueAnswer;
    public bool IsFirstTextFromDialogue => textIndex == 0;
    public bool IsCurrentTextLastForThisDialogue => Current is not { } node || textIndex == node.NText - 1;

    DialogueNodeData? Current => _currentDialogueData.Value;

    protected override void OnCreated()
    {
        _currentDialogueData.SetValue(null);
        gameTextData = Get<GameTextDataContainer>()!;
        // Left there, it would count as the last thing said on the next journey.
        SaveManager.Instance?.OnSlotClosed.Subscribe(_ => _endDialogueData.SetValue(null)).AddTo(this);
    }

    protected override void OnDestroyed() => DisposeDialogues();

    /// <summary>Begins a dialogue at once; the answer tells when it is over. Closing its screen by other means cancels it.</summary>
    public Observable<Unit> StartDialogue(DialogueNodeData? dialogueNode, UIScreen dialogueScreen, bool isExitable)
    {
        IsCurrentDialogueExitable = isExitable;
        if (dialogueNode == null) return Observable.Return(Unit.Default);

        screen = dialogueScreen;
        LastDialogueWasCanceled = false;
        if (dialogueNode.NText == 0)
        {
            SetDialogue(dialogueNode, false, true);
            return Observable.Return(Unit.Default);
        }
        dialogueScreen.Open();
        SetDialogue(dialogueNode, false, true);
        var own = ++begun;
        return dialogueScreen.IsInStack.DelayFrame(1).Where(static x => !x).Take(1).Select(_ =>
        {
            // By then the next one may have begun.
            if (own == begun && Current is not null) EndDialogue(notify: true, canceled: true);
            return Unit.Default;
        });
    }

    public void SetDialogue(DialogueNodeData? dialogueNode, bool isPreviousDialogue, bool isFirstDialogue)
    {
        if (dialogueNode is not { NText: > 0 })
        {
            if (dialogueNode is not null) _currentDialogueData.SetValue(dialogueNode);
            EndDialogue(notify: true, canceled: false);
            return;
        }
        IsFirstTextFromDialoguesSerie = isFirstDialogue;
        _endDialogueData.SetValue(null);
        IsPreviousText = isPreviousDialogue;
        textIndex = isPreviousDialogue ? dialogueNode.NText - 1 : 0;
        _currentDialogueData.SetValue(dialogueNode, forceNotify: true);
        ShowText(dialogueNode);
    }

    public void ContinueOrEndDialogue()
    {
        IsPreviousText = false;
        IsFirstTextFromDialoguesSerie = false;
        textIndex++;
        if (Current is not { } node) return;
        if (textIndex < node.NText) ShowText(node);
        else if (node.NAnswers > 0) AnswerDialogue(node.GetAnswers()[0]);
        else EndDialogue(notify: true, canceled: false);
    }

    public void AnswerDialogue(DialogueAnswer answer) => AnswerDialogue(answer, answer.Status, !answer.DontGoToNextDialogueNode);

    public void AnswerDialogue(DialogueAnswer answer, DialogueAnswerStatus status, bool goToNextDialogue)
    {
        onDialogueAnswer.OnNext((answer, status));
        if (goToNextDialogue) GoToNextDialogueFromAnswer(answer, status);
    }

    public void GoToNextDialogueFromAnswer(DialogueAnswer answer, DialogueAnswerStatus status) =>
        SetDialogue(answer.GetNextDialogue(status), false, false);

    public bool GoToPreviousTextOfCurrentDialogue()
    {
        if (textIndex == 0 || Current is not { } node) return false;
        IsPreviousText = true;
        IsFirstTextFromDialoguesSerie = false;
        textIndex--;
        ShowText(node);
        return true;
    }

    public void CancelDialogue() => EndDialogue(notify: true, canceled: true);

    public void EndDialogue(bool notify, bool canceled)
    {
        LastDialogueWasCanceled = canceled;
        var (ended, own) = (Current, begun);
        if (screen is { IsInStack.Value: true }) screen.Close();
        if (notify)
        {
            onDialogueFinished.OnNext(Unit.Default);
            _endDialogueData.SetValue(ended);
        }
        // Its end may have begun the next one.
        if (own != begun) return;
        _currentDialogueData.SetValue(null);
        DisposeDialogues();
        IsCurrentDialogueExitable = true;
    }

    /// <summary>Gives back the voices of the texts shown; one that still speaks waits for the next time.</summary>
    public void DisposeDialogues()
    {
        foreach (var text in cachedGameTexts.ToArray())
        {
            if (text is not IDisposable disposable || text is IAudioFromResource voice && voice.IsAudioBeingPlayed()) continue;
            disposable.Dispose();
            cachedGameTexts.Remove(text);
        }
    }

    void ShowText(DialogueNodeData node)
    {
        var text = node.GetText(textIndex);
        gameTextData.SetValue(text, forceNotify: true);
        if (text.GetIGameText() is { } entry) cachedGameTexts.Add(entry);
    }
}
