using System.Text;

namespace Zentoria.Toolkit.Console;

/// <summary>Finds the command for a typed line and runs it; answers go to the log.</summary>
public sealed class DeveloperConsole(IEnumerable<IConsoleCommand> commands)
{
    const string helpCommand = "help";
    const string helpForCommandArg = "-help";

    static readonly string line = new('-', 42);

    /// <summary>Runs a typed line and answers one of <see cref="ConsoleResult"/>.</summary>
    public int ProcessCommand(string input)
    {
        input = input.Trim();
        if (input == "") return ConsoleResult.EmptyLine;
        if (input != helpCommand) return Split(input) is [var word, .. var args] ? ProcessCommand(word, args) : ConsoleResult.EmptyLine;
        ShowHelp();
        return ConsoleResult.Done;
    }

    public int ProcessCommand(string commandInput, string[] args)
    {
        if (commands.FirstOrDefault(x => x.CommandWord == commandInput) is not { } command)
        {
            Log.Warning($"Couldnt find command {commandInput}");
            return ConsoleResult.UnknownCommand;
        }
        if (args is [helpForCommandArg])
        {
            Log.Info(line);
            Log.Info($"Help for command {commandInput}");
            Log.Info(line);
            Log.Info(command.Help);
            return ConsoleResult.Done;
        }
        var result = command.Process(args);
        Log.Info($"Command {commandInput} processed with result {result}");
        return result;
    }

    public void ShowHelp() => Log.Info(string.Join('\n',
    [
        line, "Help of Dev Console.", line,
        "For more information about one command, type myCommand -help.",
        "List of commands:",
        .. commands.Select(static x => $"\t- {x.CommandWord}"),
    ]));

    /// <summary>Splits a line at its spaces, except between double quotes.</summary>
    static string[] Split(string input)
    {
        var words = new List<string>();
        var word = new StringBuilder();
        var isQuoted = false;
        foreach (var sign in input)
        {
            if (sign == '"') isQuoted = !isQuoted;
            else if (sign == ' ' && !isQuoted)
            {
                words.Add(word.ToString());
                word.Clear();
            }
            else word.Append(sign);
        }
        return [.. words, word.ToString()];
    }
}
