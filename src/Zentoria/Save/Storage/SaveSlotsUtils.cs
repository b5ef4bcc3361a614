using Zentoria.Toolkit.Utilities;

namespace Zentoria.Save.Storage;

public static class SaveSlotsUtils
{
    const int slotNameLength = 16;

    /// <summary>The slot that was changed last; the first of equals.</summary>
    public static string? GetMostRecentSlot(ISaveStorage storage)
    {
        string? newest = null;
        var newestTime = DateTime.MinValue;
        try
        {
            foreach (var slot in storage.GetSaveSlots())
            {
                var time = storage.GetSaveSlotLastModified(slot);
                if (time > newestTime) (newest, newestTime) = (slot, time);
            }
        }
        catch (UnauthorizedAccessException)
        {
            // What was found until then is the best answer there is.
        }
        return newest;
    }

    /// <summary>Nothing when the storage refuses.</summary>
    public static string? CreateNewSlot(ISaveStorage storage)
    {
        string slot;
        do slot = Utils.GenerateRandomAlphanumeric(slotNameLength);
        while (storage.SaveSlotExists(slot));
        return storage.CreateSaveSlot(slot) ? slot : null;
    }
}
