/*
 * Replaces each placeholder in a text with the number of an item given to a character.
 */
using System.Globalization;
using Zentoria.Story.Inventory;
using Zentoria.Toolkit.Texts;
using Zentoria.World.Characters;

namespace Zentoria.World.Gifts;

public sealed class NPCGiftItemCountTextFormatter : TextFormatter
{
    [Authored] string _parameterToReplace = "#VALUE";
    [Authored] NPCData _npc = null!;
    [Authored] ItemData _item = null!;
    [Authored] NPCGiftSaveData _savedData = null!;

    /// <summary>
    /// Whole number in the current culture's grouping; a text without the placeholder comes back
    /// unchanged.
    /// </summary>
    public override string ProcessString(string originalString) =>
        originalString.Replace(_parameterToReplace, _savedData.GetItemCountGivenToNPC(_item, _npc).ToString("N0", CultureInfo.CurrentCulture));
}
