/*
 * Switches to another save slot from the console, or lists the slots there are. Process tests for
 * the list argument first, then lets Find match the argument against the sorted slot names, and
 * hands the save manager only a name from that list. ShowSlots numbers the same sorted list, so a
 * printed index is the one Find accepts while the slots stay the same.
 */
using System.Globalization;
using Zentoria.Save.Holders;
using Zentoria.Save.Manager;
using Zentoria.Toolkit.Console;

namespace Zentoria.Save.Commands;

/// <summary>Goes to another save slot, by name or by its place in the list.</summary>
public sealed class LoadSaveFolderCommand : ConsoleCommand
{
    [Authored] BasicSaveData[] _previewSaveElements = [];

    static SaveManager Manager => SaveManager.Instance!;
    static string[] Slots => [.. Manager.GetSaveSlots().Order()];

    public override string Help => $"""
        Load a specific save slot of the current user.
        Ex: {CommandWord} saveSlotId
        Ex: {CommandWord} saveSlotIndex
        To check the list of the save slots of the current user: {CommandWord} {ListArg}

        """;

    public override int Process(string[] args)
    {
        if (args is not [var wanted, ..]) return ConsoleResult.MissingArgument;
        if (wanted == ListArg) return ShowSlots();
        // A number counts as an index, never as a name: with the slots "5" and "a", the argument 0
        // finds "5", while 5 finds nothing and gives BadArgument.
        if (Find(wanted) is not { } slot) return ConsoleResult.BadArgument;
        Manager.LoadSaveSlot(slot);
        return ConsoleResult.Done;
    }

    /// <summary>Only what the list shows: any other name might lead out of the saves.</summary>
    static string? Find(string wanted) =>
        int.TryParse(wanted, CultureInfo.InvariantCulture, out var index) ? Slots.ElementAtOrDefault(index) : Slots.FirstOrDefault(x => x == wanted);

    int ShowSlots()
    {
        Log.Info("Save slots of the current user");
        foreach (var (index, slot) in Slots.Index())
        {
            Log.Info($"{index}: {slot}");
            // Reads the slot's files without loading them, so the holders keep the state of the
            // current journey.
            foreach (var holder in _previewSaveElements) Log.Info(holder.ReadSaveFileContent(slot));
            Log.Info("");
        }
        return ConsoleResult.Done;
    }
}
