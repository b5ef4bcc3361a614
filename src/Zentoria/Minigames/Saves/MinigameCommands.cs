using Zentoria.Interface.SceneLoading;
using Zentoria.Toolkit.Console;

namespace Zentoria.Minigames.Saves;

public sealed class StartMinigameCommand : ConsoleCommand
{
    [Authored] MinigameDataList _minigames = null!;

    public override string Help => "Start a given minigame.\n" + $"Ex: {CommandWord} key.\n" + $"To check the list of minigames do: {CommandWord} {ListArg}\n";

    public override int Process(string[] args)
    {
        if (args is not [var key, ..]) return ConsoleResult.MissingArgument;
        if (key == ListArg) return ShowList("List of minigames:", _minigames.Value.Select(static x => x.Key));
        if (_minigames.Get(key) is not { } minigame) return ConsoleResult.BadArgument;
        AdditionalSceneLoader.Instance.LoadAdditionalScene(minigame.ScenePath, transitionIn: true, transitionOut: true);
        return ConsoleResult.Done;
    }
}

public sealed class UnlockMinigameCommand : ConsoleCommand
{
    [Authored] MinigameDataList _minigames = null!;
    [Authored] MinigameSavedDataHolder _savedMinigameData = null!;

    public override string Help => "Unlock a given minigame.\n" + $"Ex: {CommandWord} key.\n" + $"To check the list of minigames do: {CommandWord} {ListArg}\n";

    public override int Process(string[] args)
    {
        if (args is not [var key, ..]) return ConsoleResult.MissingArgument;
        if (key == ListArg) return ShowList("List of minigames:", _minigames.Value.Select(static x => x.Key));
        if (_minigames.Get(key) is not { } minigame) return ConsoleResult.BadArgument;
        _savedMinigameData.UnlockGame(minigame, save: true);
        return ConsoleResult.Done;
    }
}
