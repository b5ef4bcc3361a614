using Zentoria.Toolkit.Console;

namespace Zentoria.Story.Quests;

public sealed class CompleteObjectiveCommand : ConsoleCommand
{
    const string currentObjective = "current";
    const string listArgument = ListArg;

    [Authored] QuestArrayDataHolder _gameQuestList = null!;
    [Authored] QuestSaveDataHolder _savedQuest = null!;

    public override string Help =>
        "Complete the objective with the corresponding key.\n" +
        $"Ex: {CommandWord} key.\n" +
        $"Can also complete the current objective: {CommandWord} {currentObjective}\n" +
        $"To check the list of objectives do: {CommandWord} {listArgument}\n";

    public override int Process(string[] args)
    {
        if (args is not [var key, ..]) return ConsoleResult.MissingArgument;
        if (key == listArgument)
            return ShowList("List of objectives:", _gameQuestList.Value.SelectMany(static x => x.GetObjectives()).Select(static x => x.Key));
        if (key == currentObjective) key = _savedQuest.CurrentObjective.Value?.Key ?? key;
        if (Array.Find(_gameQuestList.Value, x => x.GetObjective(key) is not null) is not { } quest) return ConsoleResult.BadArgument;
        _savedQuest.CompleteObjective(quest, quest.GetObjective(key)!, autoSwitchToQuest: true);
        return ConsoleResult.Done;
    }
}

public sealed class CompleteQuestCommand : ConsoleCommand
{
    const string current = "current";
    const string all = "all";

    [Authored] QuestArrayDataHolder _gameQuestList = null!;
    [Authored] QuestSaveDataHolder _savedQuest = null!;

    public override string Help =>
        "Complete the quest with the corresponding key.\n" +
        $"Ex: {CommandWord} key.\n" +
        $"Can also complete the current quest: {CommandWord} {current}\n" +
        $"To check the list of quests do: {CommandWord} {ListArg}\n" +
        $"To complete all the quests of the game: {CommandWord} {all}\n";

    public override int Process(string[] args)
    {
        if (args is not [var key, ..]) return ConsoleResult.MissingArgument;
        if (key == ListArg) return ShowList("List of quests:", _gameQuestList.Value.Select(static x => x.Key));
        if (key == current) key = _savedQuest.GetCurrentQuest()?.Key ?? key;
        if (key != all && _gameQuestList.GetQuest(key) is null) return ConsoleResult.BadArgument;
        foreach (var quest in _gameQuestList.Value)
            if (key == all || quest.Key == key) _savedQuest.CompleteQuest(quest, save: true);
        return ConsoleResult.Done;
    }
}

public sealed class StartQuestCommand : ConsoleCommand
{
    const string all = "all";

    [Authored] QuestArrayDataHolder _gameQuestList = null!;
    [Authored] QuestSaveDataHolder _savedQuest = null!;

    public override string Help =>
        "Start the quest with the corresponding key.\n" +
        $"Ex: {CommandWord} key.\n" +
        $"To check the list of quests do: {CommandWord} {ListArg}\n" +
        $"To start all the quests of the game: {CommandWord} {all}\n";

    public override int Process(string[] args)
    {
        if (args is not [var key, ..]) return ConsoleResult.MissingArgument;
        if (key == ListArg) return ShowList("List of quests:", _gameQuestList.Value.Select(static x => x.Key));
        if (key != all && _gameQuestList.GetQuest(key) is null) return ConsoleResult.BadArgument;
        foreach (var quest in _gameQuestList.Value)
            if (key == all || quest.Key == key) _savedQuest.StartQuest(quest, autoSwitchToQuest: true);
        return ConsoleResult.Done;
    }
}
