using Zentoria.Story.Dialogues;
using Zentoria.Story.Sequences;
using Zentoria.World.Bubbles;
using Zentoria.World.Characters;
using Zentoria.World.Directions;

namespace Zentoria.World.Plays;

public sealed class SetDirectionAction : BaseAction
{
    [Authored] DirectionDataContainer _directionData = null!;
    [Authored] Direction2D _direction;
    [Authored] float _delay = 0;

    public SetDirectionAction() { }

    public SetDirectionAction(DirectionDataContainer who, Direction2D direction) => (_directionData, _direction) = (who, direction);

    public override Observable<Unit> PerformAction(BaseAction? previousAction) =>
        Observable.Return(Unit.Default).DelayInSec(_delay).Do(_ => SkipAction());

    public override void SkipAction() => _directionData.SetDirection(_direction);
}

public sealed class ShowSpeechBubbleAction : BaseAction
{
    [Authored] float _delaySec = 0;
    [Authored] BubbleSpeaker _speaker = null!;
    [Authored] BubbleDialogue? _dialogue;

    public ShowSpeechBubbleAction() { }

    public ShowSpeechBubbleAction(BubbleSpeaker speaker, BubbleDialogue dialogue) => (_speaker, _dialogue) = (speaker, dialogue);

    public override Observable<Unit> PerformAction(BaseAction? previousAction) =>
        (_dialogue is null ? _speaker.SpeakObservable() : _speaker.SpeakObservable(_dialogue)).DelayInSec(_delaySec);

    public override void SkipAction() => _speaker.Cancel();
}

public sealed class StartNPCDialogueAction : BaseAction
{
    [Authored] DialogueNodeData _dialogue = null!;
    [Authored] NPCData _npc = null!;
    [Authored] float _delaySec = 0;
    [Authored] bool _allowSkip = false;

    public StartNPCDialogueAction() { }

    public StartNPCDialogueAction(DialogueNodeData dialogue, NPCData npc) => (_dialogue, _npc) = (dialogue, npc);

    /// <summary>Not before whoever speaks has finished; else the line would be lost.</summary>
    public override Observable<Unit> PerformAction(BaseAction? previousAction) => Observable.Return(Unit.Default).DelayInSec(_delaySec)
        .Then(static _ => Observable.EveryValueChanged(NPCDialogueManager.Instance!, static x => x.IsDialogueRunning).Where(static x => !x).Take(1)
            .AsUnitObservable())
        .Then(_ => NPCDialogueManager.Instance!.StartNPCDialogueObservable(_dialogue, _npc, _allowSkip).DefaultIfEmpty(false).AsUnitObservable());

    public override void SkipAction()
    {
        if (NPCDialogueManager.Instance is not { } manager) return;
        manager.StopDialogue();
        // Nobody waits for its end any more, and whoever spoke would keep the face they made.
        manager.ResetNPCData();
    }
}
