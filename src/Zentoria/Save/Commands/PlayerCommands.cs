/*
 * Console commands that change the player's progress: a new game, another player name, a run of
 * daily play sessions. Those that need an argument check it first and return an error code without
 * touching the data. The work itself is passed on to the save manager or to the holder of that
 * data.
 */
using Zentoria.Save.Manager;
using Zentoria.Save.Player;
using Zentoria.Toolkit.Console;

namespace Zentoria.Save.Commands;

public sealed class NewGameCommand : ConsoleCommand
{
    public override string Help => "Start a new game.";

    public override int Process(string[] args)
    {
        SaveManager.Instance!.StartNewGame();
        return ConsoleResult.Done;
    }
}

public sealed class PlayerNameCommand : ConsoleCommand
{
    [Authored] CharacterNameSavedDataHolder _saveData = null!;

    public override string Help => $"Change the player name.\nEx: {CommandWord} \"Mika Tan\"\nEx: {CommandWord} Mika";

    public override int Process(string[] args)
    {
        // Only the first argument is used and the rest is ignored, which is why the help shows a
        // name with a space in quotes.
        if (args is not [var name, ..]) return ConsoleResult.MissingArgument;
        _saveData.ChangeName(name);
        return ConsoleResult.Done;
    }
}

/// <summary>Pretends that the game was played every day since a date.</summary>
public sealed class DailyPlaySessionSetterCommand : ConsoleCommand
{
    [Authored] DailyPlaySessionsSavedDataHolder _saveData = null!;

    public override string Help => $"""
        Set a daily playsession from the given date.
        Ex: {CommandWord} 20260801

        """;

    public override int Process(string[] args)
    {
        if (args is not [var day, ..]) return ConsoleResult.MissingArgument;
        // Tested by the holder's own rule before anything is appended, so a text that is no day
        // leaves the sessions as they were.
        if (!DailyPlaySessionsSavedDataHolder.IsDay(day)) return ConsoleResult.BadArgument;
        _saveData.AppendFromDate(day, save: true);
        return ConsoleResult.Done;
    }
}
