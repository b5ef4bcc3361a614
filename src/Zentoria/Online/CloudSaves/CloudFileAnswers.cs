namespace Zentoria.Online.CloudSaves;

public sealed class FileUploadsInitiated
{
    /// <summary>The version of all files of the player together: it grows with every change to one of them.</summary>
    public int ProfileVersion = 0;
    public FileUploadDetail[]? UploadDetails = null;
}

public sealed class FileUploadDetail
{
    public string? UploadUrl = null;
}

public sealed class FileUploadsFinalized
{
    public int ProfileVersion = 0;
}

public sealed class CloudFiles
{
    public int ProfileVersion = 0;
    public Dictionary<string, CloudFile>? Metadata = null;
}

public sealed class CloudFile
{
    public string? FileName = null;
    public string? DownloadUrl = null;
    /// <summary>When the file was changed last, in UTC.</summary>
    public DateTime LastModified = default;
    public int Size = 0;
}
