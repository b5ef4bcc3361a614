namespace Zentoria.Game.Start;

/// <summary>
/// Marks in the data folder that a game runs there. The system lets go of the mark with the process, however that ends. Two games
/// would write over each other's journeys.
/// </summary>
public sealed class RunningGame : IDisposable
{
    const string fileName = "running";

    // The Windows code for a file that somebody else holds, and the numbers of Linux and macOS.
    static readonly int[] heldByAnother = [unchecked((int)0x80070020), 11, 35];

    readonly FileStream? mark;

    RunningGame(FileStream? mark) => this.mark = mark;

    /// <summary>Nothing while another game runs on the same folder. A folder that cannot be written to needs no mark.</summary>
    public static RunningGame? TryBegin(string dataFolder)
    {
        try
        {
            Directory.CreateDirectory(dataFolder);
            return new RunningGame(new FileStream(Path.Combine(dataFolder, fileName), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return heldByAnother.Contains(error.HResult) ? null : new RunningGame(null);
        }
    }

    public void Dispose() => mark?.Dispose();
}
