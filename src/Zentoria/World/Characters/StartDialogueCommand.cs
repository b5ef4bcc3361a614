using Zentoria.Story.Dialogues;
using Zentoria.Toolkit.Console;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.World.Characters;

public sealed class StartDialogueCommand : ConsoleCommand
{
    const string randomDialogue = "random";

    [Authored] DialogueNodeData[] _dialoguesTested = [];
    [Authored] NPCData _dummyNPC = null!;

    public override string Help =>
        "Start a dialogue with the corresponding tag.\n" +
        $"{CommandWord} random will start a random dialogue.\n" +
        $"{CommandWord} dialogeName will start the corresponding dialogue.\n" +
        $"To check the list of possible dialogues do: {CommandWord} -list\n";

    public override int Process(string[] args)
    {
        if (args is not [var name, ..]) return ConsoleResult.MissingArgument;
        if (name == ListArg) return ShowList("List of dialogues:", _dialoguesTested.Select(static x => x.Name));
        var dialogue = name == randomDialogue ? _dialoguesTested.PickOneRandomElement() : Array.Find(_dialoguesTested, x => x.Name == name);
        if (dialogue is null || NPCDialogueManager.Instance is not { } people) return ConsoleResult.BadArgument;
        DevConsoleManager.Instance?.Get<DevConsoleDisplayer>()?.Show(false);
        people.StartDialogueWithNPC(dialogue, _dummyNPC, forceOpen: false);
        return ConsoleResult.Done;
    }
}
