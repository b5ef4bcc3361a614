/*
 * Links NPC dialogues with triggers and the developer console. One action starts an authored
 * dialogue through the NPCDialogueManager instance, and the triggers listen to that manager's
 * static started and finished events, keeping only those of their own NPC. The console command
 * starts a listed dialogue with a dummy NPC through the same manager call.
 */
using Zentoria.Interface.Screens;
using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Console;
using Zentoria.Toolkit.Triggers;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Characters;

public sealed class NPCDialogueStarter : TriggerableAction
{
    [Authored] DialogueNodeData _dialogue = null!;
    [Authored] NPCData _npc = null!;
    [Authored] bool _forceOpen = false;

    public override void Trigger(SceneObject? source) => NPCDialogueManager.Instance!.StartDialogueWithNPC(_dialogue, _npc, _forceOpen);
}

public sealed class TriggerOnNPCDialogueStarted : BaseTrigger
{
    [Authored] NPCData _npc = null!;

    protected override void OnStart() => NPCDialogueManager.OnDialogueStarted.Where(x => x.Npc == _npc).Subscribe(_ => Trigger()).AddTo(this);
}

public sealed class TriggerOnNPCAnyDialogueCompleted : BaseTrigger
{
    [Authored] NPCData _npc = null!;

    protected override void OnStart() => NPCDialogueManager.OnDialogueFinished.Where(x => x.Npc == _npc).Subscribe(_ => Trigger()).AddTo(this);
}

/// <summary>Fires when somebody's dialogue ended on a certain node.</summary>
public sealed class TriggerOnNPCDialogueCompleted : BaseTrigger
{
    [Authored] NPCData _npc = null!;
    [Authored] DialogueNodeData _dialogue = null!;
    [Authored] ReactiveDialogueNodeDataHolder _endDialogueData = null!;
    /// <summary>
    /// When false, both canceled and uncanceled endings pass; when true, only canceled ones do.
    /// </summary>
    [Authored] bool _onlyIfCanceled = false;
    [Authored] float _delaySec = 0;

    /// <summary>
    /// The end node is compared one frame after the finish event, so a value set in the meantime is
    /// what counts. Only then does the delay begin, and both the subscription and the timer are
    /// tied to this component.
    /// </summary>
    protected override void OnStart() => NPCDialogueManager.OnDialogueFinished
        .Where(x => x.Npc == _npc && (x.Canceled || !_onlyIfCanceled)).DelayFrame(1).Where(_ => _endDialogueData.Value == _dialogue)
        .Subscribe(_ => Later.Seconds(_delaySec, () => Trigger()).AddTo(this)).AddTo(this);
}

public sealed class StartDialogueCommand : ConsoleCommand
{
    const string randomDialogue = "random";

    [Authored] DialogueNodeData[] _dialoguesTested = [];
    [Authored] NPCData _dummyNPC = null!;
    [Authored] UIScreen _devConsoleScreen = null!;

    public override string Help =>
        "Start a dialogue with the corresponding tag.\n" +
        $"{CommandWord} random will start a random dialogue.\n" +
        $"{CommandWord} dialogeName will start the corresponding dialogue.\n" +
        $"To check the list of possible dialogues do: {CommandWord} -list\n";

    public override int Process(string[] args)
    {
        // At least one argument is needed; further ones are ignored.
        if (args is not [var name, ..]) return ConsoleResult.MissingArgument;
        if (name == ListArg) return ShowList("List of dialogues:", _dialoguesTested.Select(static x => x.Name));
        // The word random is tested first, so a dialogue of that name cannot be chosen by name.
        var dialogue = name == randomDialogue ? _dialoguesTested.PickOneRandomElement() : Array.Find(_dialoguesTested, x => x.Name == name);
        if (dialogue is null) return ConsoleResult.BadArgument;
        // The console closes only once a dialogue has been found; an unknown name leaves it open.
        _devConsoleScreen.Close();
        NPCDialogueManager.Instance!.StartDialogueWithNPC(dialogue, _dummyNPC, forceOpen: false);
        return ConsoleResult.Done;
    }
}
