using Zentoria.Engine.Storage;

namespace Zentoria.Save.Storage;

/// <summary>
/// Takes whole slot folders away and puts others in their place, so that whatever interrupts it leaves the old slot or the new
/// one. The work is done in a folder beside the slots, where half a slot is no slot.
/// </summary>
sealed class SlotFolders(IFiles files, string root)
{
    readonly string workshop = root + ".work";

    string Incoming => workshop + "/incoming";
    string Replaced => workshop + "/replaced";
    string Rubbish => workshop + "/rubbish";

    public void Remove(string slot)
    {
        var place = $"{root}/{slot}";
        try
        {
            ThrowAway(place);
        }
        catch (IOException error) when (FileErrors.IsDiskFull(error))
        {
            // There is not even room for the workshop, and deleting makes some.
            files.DeleteFolder(place);
        }
        CleanUp();
    }

    /// <param name="slot">Need not exist yet.</param>
    /// <param name="fill">Writes the new content into the folder it is given.</param>
    public void Replace(string slot, Action<string> fill)
    {
        var (place, incoming) = ($"{root}/{slot}", $"{Incoming}/{slot}");
        try
        {
            files.CreateFolder(incoming);
            fill(incoming);
            if (files.FolderExists(place)) Move(place, $"{Replaced}/{slot}");
            Move(incoming, place);
        }
        finally
        {
            FinishInterrupted();
        }
    }

    /// <summary>A slot that was taken away for a new one, which then never came, returns.</summary>
    public void FinishInterrupted()
    {
        if (!files.FolderExists(workshop)) return;
        try
        {
            foreach (var replaced in files.ListFolders(Replaced))
            {
                var place = $"{root}/{Path.GetFileName(replaced)}";
                if (files.FolderExists(place)) ThrowAway(replaced);
                else Move(replaced, place);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"A save slot waits in {Replaced} and could not be brought back to {root}: {error.Message}");
            return;
        }
        CleanUp();
    }

    // Deleting takes many steps, moving one: a folder that is half deleted must never be found again.
    void ThrowAway(string folder) => Move(folder, $"{Rubbish}/{Guid.NewGuid():N}");

    void Move(string folder, string target)
    {
        files.CreateFolder(Path.GetDirectoryName(target)!);
        files.MoveFolder(folder, target);
    }

    void CleanUp()
    {
        if (!files.FolderExists(workshop)) return;
        try
        {
            files.DeleteFolder(workshop);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{workshop} holds deleted save slots and could not be removed: {error.Message}");
        }
    }
}
