using Zentoria.Interface.Screens;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Dialogues;

/// <summary>The one way to show a dialogue; only one runs at a time.</summary>
[Requires(typeof(DialogueDataContainer))]
public sealed class DialogueManager : Singleton<DialogueManager>
{
    [Authored] GameTextDataContainer _nameData = null!;
    [Authored] ReactiveSpriteDataContainer _portraitData = null!;
    [Authored] UIScreen _infoDialogueScreen = null!;
    [Authored] UIScreen _interactiveDialogueScreen = null!;

    readonly Subject<Unit> onInfoDialogueStarted = new();
    readonly Subject<Unit> onInfoDialogueFinished = new();
    DialogueDataContainer dialogueData = null!;

    public Observable<Unit> OnInfoDialogueStarted => onInfoDialogueStarted;
    public Observable<Unit> OnInfoDialogueFinished => onInfoDialogueFinished;
    public bool IsDialogueRunning => _infoDialogueScreen.IsInStack.Value || _interactiveDialogueScreen.IsInStack.Value;
    public bool LastDialogueCanceled => dialogueData.LastDialogueWasCanceled;

    protected override bool Register()
    {
        if (!base.Register()) return false;
        dialogueData = Get<DialogueDataContainer>()!;
        return true;
    }

    /// <summary>Completes without a value when another dialogue runs.</summary>
    public Observable<Unit> DisplayTextInfoObservable(params GameText[] texts)
    {
        if (IsDialogueRunning) return Observable.Empty<Unit>();
        onInfoDialogueStarted.OnNext(Unit.Default);
        return dialogueData.StartDialogue(DialogueNodeData.FromGameTexts(texts), _infoDialogueScreen, isExitable: true)
            .Do(onCompleted: _ => onInfoDialogueFinished.OnNext(Unit.Default));
    }

    public void DisplayTextInfo(params GameText[] texts) => DisplayTextInfoObservable(texts).Subscribe();

    public Observable<Unit> StartInteractiveDialogueObservable(DialogueNodeData? dialogue, Sprite? portrait, GameText? interactableName, bool isExitable)
    {
        if (IsDialogueRunning) return Observable.Empty<Unit>();
        _portraitData.SetValue(portrait);
        _nameData.SetValue(interactableName);
        return dialogueData.StartDialogue(dialogue, _interactiveDialogueScreen, isExitable);
    }

    public void CancelDialogue()
    {
        if (IsDialogueRunning) dialogueData.CancelDialogue();
    }
}
