using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Texts;

namespace Zentoria.World.Characters;

/// <summary>The one way to have somebody speak: it says who speaks, and tells when dialogues with people begin and end.</summary>
[Requires(typeof(DialogueManager)), Requires(typeof(DialogueDataContainer)), Requires(typeof(NPCReactiveDataContainer))]
public sealed class NPCDialogueManager : Singleton<NPCDialogueManager>
{
    const double secondsBeforeForcedDialogue = 0.35;

    static readonly AppLocal<Streams> streams = new(static () => new Streams());

    [Authored] GameTextDataContainer _nameData = null!;

    readonly SerialDisposable running = new();
    int begun;
    NPCReactiveDataContainer npcData = null!;
    DialogueDataContainer dialogueData = null!;

    public static Observable<(NPCData Npc, DialogueNodeData? Dialogue)> OnDialogueStarted => streams.Value.Started;
    public static Observable<(NPCData Npc, bool Canceled)> OnDialogueFinished => streams.Value.Finished;
    public static Observable<NPCData> OnSpeakerJoined => streams.Value.Joined;

    public DialogueManager DialogueManager { get; private set; } = null!;
    public bool IsDialogueRunning => DialogueManager.IsDialogueRunning;
    public NPCData? CurrentNPC => npcData.Value;

    protected override bool Register()
    {
        if (!base.Register()) return false;
        running.AddTo(this);
        npcData = Get<NPCReactiveDataContainer>()!;
        DialogueManager = Get<DialogueManager>()!;
        dialogueData = Get<DialogueDataContainer>()!;
        return true;
    }

    /// <summary>Begins at once. The answer tells the end: true when it was not cancelled, false also when another one runs.</summary>
    public Observable<bool> StartNPCDialogueObservable(DialogueNodeData? dialogue, NPCData npc, bool isExitable)
    {
        if (IsDialogueRunning) return Observable.Return(false);
        var own = ++begun;
        npcData.SetValue(npc, forceNotify: true);
        _nameData.SetValue(npc.DisplayName, forceNotify: true);
        streams.Value.Started.OnNext((npc, dialogue));
        return DialogueManager.StartInteractiveDialogueObservable(dialogue, null, npc.DisplayName, isExitable)
            .Select(_ => !dialogueData.LastDialogueWasCanceled)
            .Do(onCompleted: _ => OnNPCDialogueFinished(npc, dialogueData.LastDialogueWasCanceled, isLast: own == begun));
    }

    /// <param name="forceOpen">Ends a running dialogue first.</param>
    public void StartDialogueWithNPC(DialogueNodeData? dialogue, NPCData npc, bool forceOpen)
    {
        if (IsDialogueRunning)
        {
            if (!forceOpen) return;
            DialogueManager.CancelDialogue();
            Later.Seconds(secondsBeforeForcedDialogue, () =>
            {
                if (!IsDestroyed) StartDialogueWithNPC(dialogue, npc, forceOpen: false);
            });
            return;
        }
        running.Disposable = StartNPCDialogueObservable(dialogue, npc, isExitable: true).Subscribe();
    }

    public void ContinueCurrentDialogueWith(DialogueNodeData dialogue)
    {
        if (IsDialogueRunning) dialogueData.SetDialogue(dialogue, isPreviousDialogue: false, isFirstDialogue: false);
    }

    /// <summary>Somebody else takes part in the running dialogue.</summary>
    public void ChangeSpeaker(NPCData npc)
    {
        npcData.SetValue(npc);
        _nameData.SetValue(npc.DisplayName);
        streams.Value.Joined.OnNext(npc);
    }

    public void StopDialogue() => DialogueManager.CancelDialogue();

    public void ResetNPCData() => npcData.SetValue(null);

    /// <param name="isLast">Nobody else has begun to speak since.</param>
    void OnNPCDialogueFinished(NPCData npc, bool canceled, bool isLast)
    {
        if (isLast) ResetNPCData();
        streams.Value.Finished.OnNext((npc, canceled));
    }

    sealed class Streams
    {
        public readonly Subject<(NPCData, DialogueNodeData?)> Started = new();
        public readonly Subject<(NPCData, bool)> Finished = new();
        public readonly Subject<NPCData> Joined = new();
    }
}
