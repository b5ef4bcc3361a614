namespace Zentoria.Toolkit.Console;

/// <summary>The numbers that a command, or the console itself, can answer.</summary>
public static class ConsoleResult
{
    public const int Done = 0;
    public const int BadArgument = 1;
    public const int EmptyLine = 2;
    public const int UnknownCommand = 3;
    public const int MissingArgument = 5;
}

public interface IConsoleCommand
{
    string CommandWord { get; }

    string Help { get; }

    /// <summary>Runs the command and answers one of <see cref="ConsoleResult"/>.</summary>
    int Process(string[] args);
}

/// <summary>A command of the developer console, typed as its word and arguments.</summary>
public abstract class ConsoleCommand : DataAsset, IConsoleCommand
{
    /// <summary>The argument for which every command that takes keys shows them.</summary>
    protected const string ListArg = "-list";

    [Authored] string _command = "";

    public virtual string CommandWord => _command;

    public abstract string Help { get; }

    public abstract int Process(string[] args);

    /// <param name="title">For example "List of scenes:".</param>
    protected static int ShowList(string title, IEnumerable<string> keys)
    {
        Log.Info(string.Join('\n', [title, new string('-', 24), .. keys.Select(static x => $"\t- {x}")]));
        return ConsoleResult.Done;
    }
}
