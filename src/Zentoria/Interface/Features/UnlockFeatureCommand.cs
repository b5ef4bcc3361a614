using Zentoria.Toolkit.Console;

namespace Zentoria.Interface.Features;

public sealed class UnlockFeatureCommand : ConsoleCommand
{
    const string all = "all";

    [Authored] FeatureDataList _gameFeatures = null!;
    [Authored] FeaturesSavedDataHolder _featureSavedData = null!;

    public override string Help =>
        "Unlock a given feature.\n" +
        $"Ex: {CommandWord} key.\n" +
        $"Using {CommandWord} all unlock all the features of the game.\n" +
        $"To check the list of features do: {CommandWord} -list\n";

    public override int Process(string[] args)
    {
        if (args is not [var key, ..]) return ConsoleResult.MissingArgument;
        if (key == ListArg) return ShowList("List of features:", _gameFeatures.Value.Select(static x => x.Key));
        if (key != all && !_gameFeatures.Value.Any(x => x.Key == key)) return ConsoleResult.BadArgument;
        foreach (var feature in _gameFeatures.Value)
            if (key == all || feature.Key == key) _featureSavedData.UnlockFeature(feature, save: true);
        return ConsoleResult.Done;
    }
}
