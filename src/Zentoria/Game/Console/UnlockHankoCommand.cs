using Zentoria.Game.Stamps;
using Zentoria.Toolkit.Console;

namespace Zentoria.Game.Console;

public sealed class UnlockHankoCommand : ConsoleCommand
{
    const string all = "all";

    [Authored] HankoDataList _hankoList = null!;
    [Authored] HankoSavedDataHolder _hankoSavedData = null!;

    public override string Help =>
        "Unlock a given hanko.\n" +
        $"Ex: {CommandWord} key.\n" +
        $"Using {CommandWord} all unlock all the hanko of the game.\n" +
        $"To check the list of hanko do: {CommandWord} -list\n";

    public override int Process(string[] args)
    {
        if (args is not [var key, ..]) return ConsoleResult.MissingArgument;
        if (key == ListArg) return ShowList("List of hanko:", _hankoList.Value.Select(static x => x.Key));
        var stamps = key == all ? _hankoList.Value : Array.FindAll(_hankoList.Value, x => x.Key == key);
        foreach (var stamp in stamps) _hankoSavedData.Unlock(stamp, save: true);
        return stamps.Length > 0 ? ConsoleResult.Done : ConsoleResult.BadArgument;
    }
}
