namespace Zentoria.Engine.Storage;

public static class FileErrors
{
    // The bare Windows code, the same as a result code, and the number used by Linux and macOS.
    static readonly int[] diskFull = [112, unchecked((int)0x80070070), 28];
    static readonly int[] readOnly = [19, unchecked((int)0x80070013), 30];

    public static bool IsDiskFull(Exception error) => diskFull.Contains(error.HResult);

    public static bool IsReadOnly(Exception error) =>
        error is UnauthorizedAccessException || readOnly.Contains(error.HResult) || error.InnerException is UnauthorizedAccessException;

    /// <summary>The same error with the path and a way out; the code stays.</summary>
    internal static IOException Explain(string path, Exception error)
    {
        var reason = IsDiskFull(error) ? "the disk is full. Free some space and try again"
            : IsReadOnly(error) ? "the place is read-only. Allow this user to write there"
            : error.Message.TrimEnd('.');
        return new IOException($"{path} could not be written: {reason}.", error) { HResult = error.HResult };
    }
}
