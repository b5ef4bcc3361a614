using Zentoria.Toolkit.Console;

namespace Zentoria.Story.Talks;

/// <summary>Begins whatever the end of a talk could.</summary>
public sealed class StoryStartCommand : ConsoleCommand
{
    public override string Help => $"Ex: {CommandWord} scene salt, {CommandWord} picture landing1, {CommandWord} done breakfast.";

    public override int Process(string[] args)
    {
        if (args.Length < 2) return ConsoleResult.MissingArgument;
        StoryStarts.Instance.Start(args);
        return ConsoleResult.Done;
    }
}
