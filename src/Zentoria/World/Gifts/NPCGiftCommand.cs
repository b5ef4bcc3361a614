using Zentoria.Story.Inventory;
using Zentoria.Toolkit.Console;
using Zentoria.World.Characters;

namespace Zentoria.World.Gifts;

public sealed class NPCGiftCommand : ConsoleCommand
{
    const string npcArg = "npc";
    const string itemsArg = "items";

    [Authored] ItemCatalog _gameItems = null!;
    [Authored] NPCDataList _npcs = null!;
    [Authored] NPCGiftSaveData _saveData = null!;

    public override string Help =>
        "Give an item (x 1) to a NPC.\n" +
        $"Ex: {CommandWord} npcKey itemKey.\n" +
        "Give an item (x n) to a NPC.\n" +
        $"Ex: {CommandWord} npcKey itemKey n.\n" +
        $"To check the list of npcs do: {CommandWord} -list npc\n" +
        $"To check the list of items do: {CommandWord} -list items\n";

    public override int Process(string[] args)
    {
        var count = 1;
        switch (args)
        {
            case [] or [_]: return ConsoleResult.MissingArgument;
            case [ListArg, itemsArg, ..]: return ShowList("List of items:", _gameItems.Value.Select(static x => x.Key));
            case [ListArg, npcArg, ..]: return ShowList("List of npcs:", _npcs.Value.Select(static x => x.Key));
            case [ListArg, ..]: return ConsoleResult.BadArgument;
            case [_, _, var number, ..] when !int.TryParse(number, out count) || count < 1: return ConsoleResult.BadArgument;
        }
        if (Array.Find(_npcs.Value, x => x.Key == args[0]) is not { } npc || _gameItems.Get(args[1]) is not { } item) return ConsoleResult.BadArgument;
        _saveData.GiveGift(new NPCItemGift(npc, item), count);
        return ConsoleResult.Done;
    }
}
