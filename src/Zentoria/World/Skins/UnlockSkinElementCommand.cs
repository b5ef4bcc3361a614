using Zentoria.Toolkit.Console;

namespace Zentoria.World.Skins;

public sealed class UnlockSkinElementCommand : ConsoleCommand
{
    const string all = "all";

    [Authored] SkinCollectionDataHolder _unlockableSkins = null!;
    [Authored] SkinsUnlockedSavedDataHolder _unlockedSkins = null!;

    public override string Help =>
        "Unlock a given skin element.\n" +
        $"Ex: {CommandWord} key.\n" +
        $"Using {CommandWord} all unlock all the skins of the game.\n" +
        $"To check the list of skins do: {CommandWord} -list\n";

    public override int Process(string[] args)
    {
        if (args is not [var key, ..]) return ConsoleResult.MissingArgument;
        if (key == ListArg) return ShowList("List of skins:", _unlockableSkins.Value.Select(static x => x.Key));
        var wanted = Array.FindAll(_unlockableSkins.Value, x => key == all || x.Key == key);
        if (wanted.Length == 0) return ConsoleResult.BadArgument;
        foreach (var element in wanted) _unlockedSkins.UnlockSkinElement(element, save: true);
        return ConsoleResult.Done;
    }
}
