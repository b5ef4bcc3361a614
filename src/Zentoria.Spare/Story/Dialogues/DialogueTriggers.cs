using Zentoria.Engine.Audio;
using Zentoria.Interface.Widgets;
using Zentoria.Toolkit.Audio;
using Zentoria.Toolkit.Triggers;

namespace Zentoria.Story.Dialogues;

static class TriggerAfterDialogueExtensions
{
    /// <summary>Whether what this person would say now leads to what fires after it.</summary>
    public static bool WouldFireAfterDialogue(this Component speaker) =>
        speaker.Get<IDialogueSelector>()!.GetDialogue()?.ContainsNode(speaker.Get<TriggerAfterDialogue>()!.DialogueTrigger) == true;
}

public sealed class TriggerAfterDialogues : BaseTrigger
{
    [Authored] float _delaySec = 0;
    [Authored] ReactiveDialogueNodeDataHolder _lastDialogueNode = null!;
    [Authored] DialogueNodeData[] _triggers = [];

    protected override void OnEnabled()
    {
        if (HasNoEffect()) return;
        _lastDialogueNode.Property.Changes.DelaySeconds(_delaySec).Where(x => _triggers.Contains(x)).Subscribe(_ => Trigger()).AddToEnabled(this);
    }
}

/// <summary>Fires when dialogues ended in a certain order, with none of some others between.</summary>
public sealed class TriggerAfterDialogueSequence : BaseTrigger
{
    [Authored] ReactiveDialogueNodeDataHolder _lastDialogueNode = null!;
    [Authored] DialogueNodeData[] _dialoguesToTriggerInOrder = [];
    [Authored] DialogueNodeData[] _dialoguesBreakingTheSequence = [];

    readonly Subject<Unit> onSequenceBroken = new();
    readonly Subject<Unit> onSequenceIncremented = new();
    int reached = -1;

    public Observable<Unit> OnSequenceBroken => onSequenceBroken;
    public Observable<Unit> OnSequenceIncremented => onSequenceIncremented;

    protected override void OnEnabled()
    {
        if (HasNoEffect() || _dialoguesToTriggerInOrder.Length == 0) return;
        _lastDialogueNode.Property.Changes.Subscribe(x =>
        {
            if (x is not null) OnDialogueEnded(x);
        }).AddToEnabled(this);
    }

    public void ResetSequence() => reached = -1;

    void OnDialogueEnded(DialogueNodeData ended)
    {
        if (ReferenceEquals(ended, _dialoguesToTriggerInOrder[reached + 1]))
        {
            reached++;
            if (reached < _dialoguesToTriggerInOrder.Length - 1)
            {
                onSequenceIncremented.OnNext(Unit.Default);
                return;
            }
            ResetSequence();
            Trigger();
        }
        else if (_dialoguesBreakingTheSequence.Contains(ended) || _dialoguesToTriggerInOrder.Contains(ended))
        {
            ResetSequence();
            onSequenceBroken.OnNext(Unit.Default);
        }
    }
}

public sealed class SoundFeedbackAccordingToDialogueSequence : Component
{
    [Authored] GameSound _successFeedback = null!;
    [Authored] GameSound _failFeedback = null!;

    AudioSource source = null!;

    protected override void OnCreated()
    {
        source = GetInParents<AudioSource>()!;
        var sequence = GetInParents<TriggerAfterDialogueSequence>()!;
        sequence.OnSequenceIncremented.Subscribe(_ => OnSuccess()).AddTo(this);
        sequence.OnSequenceBroken.Subscribe(_ => OnFail()).AddTo(this);
    }

    public void OnSuccess() => source.PlayGameSound(_successFeedback);

    public void OnFail() => source.PlayGameSound(_failFeedback);
}

/// <summary>Shows its content while a certain dialogue is the one; those to ignore change nothing.</summary>
public sealed class ObjectEnablerAccordingToDialogue : WidgetWithContent
{
    [Authored] DialogueNodeData _enableOnDialogue = null!;
    [Authored] DialogueNodeData[] _ignoreDialogues = [];
    [Authored] ReactiveDialogueNodeDataHolder _lastDialogueNode = null!;

    protected override void OnStart()
    {
        Hide();
        _lastDialogueNode.Property.Subscribe(x =>
        {
            var show = ReferenceEquals(x, _enableOnDialogue);
            if (show || !_ignoreDialogues.Contains(x)) Show(show);
        }).AddTo(this);
    }
}

public sealed class ObjectSpawnerAfterDialogue : Component
{
    [Authored] ReactiveDialogueNodeDataHolder _lastDialogue = null!;
    [Authored] DialogueNodeData _trigger = null!;
    [Authored] SceneObject _sceneObject = null!;
    [Authored] bool _shouldBeActive = true;

    protected override void OnCreated() =>
        _lastDialogue.Property.Where(x => ReferenceEquals(x, _trigger)).Subscribe(_ => _sceneObject.Active = _shouldBeActive).AddTo(this);
}
