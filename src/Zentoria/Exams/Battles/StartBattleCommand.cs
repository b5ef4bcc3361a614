using Zentoria.Toolkit.Console;

namespace Zentoria.Exams.Battles;

public sealed class StartBattleCommand : ConsoleCommand
{
    const string ListArgument = ListArg;

    [Authored] BattleDataList _battles = null!;

    public override string Help =>
        "Start the battle with the corresponding key.\n" +
        $"Ex: {CommandWord} key.\n" +
        $"To check the list of battles do: {CommandWord} {ListArgument}\n";

    public override int Process(string[] args)
    {
        if (args is not [var key, ..]) return ConsoleResult.MissingArgument;
        if (key == ListArgument) return ShowList("List of battles:", _battles.Value.Select(static x => x.Key));
        if (_battles.Get(key) is not { } battle || BattleManager.Instance is not { } manager) return ConsoleResult.BadArgument;
        manager.StartBattle(battle);
        return ConsoleResult.Done;
    }
}
