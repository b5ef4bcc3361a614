using Zentoria.Toolkit.Console;

namespace Zentoria.Interface.Tutorials;

/// <summary>Starts a tutorial, seen or not.</summary>
public sealed class TutorialCommand : ConsoleCommand
{
    [Authored] TutorialData[] _tutorialList = [];

    public override string Help =>
        $"{CommandWord} tutorialKey will start the corresponding tutorial.\nTo see the list of all the tutorials tags: {CommandWord} -list";

    public override int Process(string[] args)
    {
        if (args is null or []) return ConsoleResult.MissingArgument;
        if (args[0] == ListArg) return ShowList("List of tutorials:", _tutorialList.Select(static x => x.Key));
        if (Array.Find(_tutorialList, x => x.Key == args[0]) is not { } tutorial) return ConsoleResult.BadArgument;
        TutorialManager.Instance?.StartTutorial(tutorial);
        return ConsoleResult.Done;
    }
}
