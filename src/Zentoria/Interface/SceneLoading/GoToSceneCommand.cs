using Zentoria.Toolkit.Console;

namespace Zentoria.Interface.SceneLoading;

public sealed class GoToSceneCommand : ConsoleCommand
{
    [Authored] GameSceneList _sceneList = null!;
    [Authored] SceneTagSaveData _saveData = null!;

    public override string Help => $"""
        Go to a specific scene.
        Ex: {CommandWord} myScene
        To check the list of scenes type: {CommandWord} -list.
        """;

    public override int Process(string[] args)
    {
        if (args is not [var tag, ..]) return ConsoleResult.MissingArgument;
        if (tag == ListArg) return ShowList("List of scenes:", _sceneList.Value.Select(static x => x.Tag));
        if (_sceneList.GetPath(tag) is not { } path) return ConsoleResult.BadArgument;
        _saveData.UpdateSceneTag(tag, save: true);
        SceneLoader.Instance?.LoadScene(path, LoadingType.LoadingScreen, SceneLoadMode.Single, transitionIn: true, transitionOut: true);
        return ConsoleResult.Done;
    }
}
