using System.Globalization;
using System.Text;
using Zentoria.Engine.Storage;

namespace Zentoria.Toolkit.Files;

public static class FileUtils
{
    static readonly Encoding utf8WithMark = new UTF8Encoding(encoderShouldEmitUTF8Identifier: true);

    static IFiles Files => App.Current.Services.Get<IFiles>();

    /// <summary>Keeps a copy beside the file, named after it, the extension and the present UTC time. False when that failed.</summary>
    public static bool BackupFileWithTimestamp(string filePath, string backupExtension)
    {
        if (string.IsNullOrEmpty(filePath) || !Files.FileExists(filePath)) return false;
        var now = App.Current.Services.Get<TimeProvider>().GetUtcNow();
        try
        {
            Files.Copy(filePath, string.Create(CultureInfo.InvariantCulture, $"{filePath}{backupExtension}.{now:yyyy-MM-dd_HH-mm-ss}"));
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"No copy of {filePath} could be kept: {error.Message}");
            return false;
        }
    }

    /// <summary>
    /// Local time of the latest change to the folder or a file at any depth. It stops at what it may not read. Changes of the future
    /// were made while the clock was ahead, or the clock is behind now: nobody knows when, but they keep their order, long before all others.
    /// </summary>
    public static DateTime GetMostRecentFileTime(string directory)
    {
        var future = App.Current.Services.Get<TimeProvider>().GetLocalNow().DateTime.AddMinutes(1);
        var (newest, newestAhead) = (DateTime.MinValue, DateTime.MinValue);
        Count(directory);
        try
        {
            LookInto(directory);
        }
        catch (UnauthorizedAccessException)
        {
            // What was found so far is the best answer there is.
        }
        return newest > DateTime.MinValue ? newest : new DateTime(newestAhead.Ticks / TimeSpan.TicksPerMillisecond);

        void LookInto(string folder)
        {
            foreach (var file in Files.ListFiles(folder)) Count(file);
            foreach (var inner in Files.ListFolders(folder)) LookInto(inner);
        }

        void Count(string path)
        {
            var time = Files.GetLastWriteTime(path);
            if (time >= future) newestAhead = time > newestAhead ? time : newestAhead;
            else if (time > newest) newest = time;
        }
    }

    public static void DeleteFolderAndItsContentIfExisting(string directory)
    {
        if (Files.FolderExists(directory)) Files.DeleteFolder(directory);
    }

    /// <summary>Writes a text where the player finds it: a folder among the documents.</summary>
    public static bool TrySaveFileInDocumentsOfSystem(string fileName, string exportFolderName, string content, out string filePath)
    {
        filePath = "";
        if (Files.DocumentsFolder is not { } documents) return false;
        var path = Path.Combine(documents, exportFolderName, fileName);
        try
        {
            Files.Write(path, [.. utf8WithMark.Preamble, .. utf8WithMark.GetBytes(content)]);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error.Message);
            return false;
        }
        filePath = path;
        return true;
    }

    public static string SanitizeFileName(string? name) =>
        string.IsNullOrEmpty(name) ? "Player" : string.Join('_', name.Split(Path.GetInvalidFileNameChars()));

    public static string RemoveFileExtension(string path) => Path.HasExtension(path) ? Path.ChangeExtension(path, null) : path;
}
