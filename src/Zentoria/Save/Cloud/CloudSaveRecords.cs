namespace Zentoria.Save.Cloud;

/// <summary>The copy in the cloud that the slot was last the same as.</summary>
public sealed class CloudSaveDataSerializable
{
    public CloudSaveTransfertInfo? U;
}

public sealed class CloudSaveTransfertInfo
{
    /// <summary>The device that made it.</summary>
    public string? D;
    /// <summary>When it was made, in whole seconds since the year 1.</summary>
    public long T;
    /// <summary>The version of the application.</summary>
    public string? V;
    /// <summary>The cloud's number when this was last checked.</summary>
    public int P;
}

/// <param name="ProfileVersion">Grows with every upload to the player's account, from whatever device.</param>
/// <param name="LastUploaded">Local time.</param>
public sealed record CloudFileMetadata(string FileName, int ProfileVersion, DateTime LastUploaded, int Size, string Url);

/// <param name="LastEdited">Local time.</param>
public sealed record LocalSaveFileMetadata(string SaveFolder, DateTime LastEdited);

/// <summary>Two journeys that both went on since they were last the same.</summary>
/// <param name="CloudArchive">Nothing when it could not be read.</param>
public sealed record CloudConflictData(LocalSaveFileMetadata LocalFile, CloudFileMetadata CloudFile, CloudArchive? CloudArchive);

public enum CloudSaveUploadStatus
{
    Ok,
    CloudSaveDisabled,
    AccountNotLinked,
    OnlineFeatureDisabled,
    ConflictSpotted,
    UnknownError
}

public sealed record CloudSaveUploadResult(CloudSaveUploadStatus Status, int ProfileVersion)
{
    public bool Success => Status == CloudSaveUploadStatus.Ok;
}

public enum CloudSaveDownloadStatus
{
    Ok,
    NothingNewToImport,
    CloudSaveDisabled,
    AccountNotLinked,
    OnlineFeatureDisabled,
    CloudSaveVersionMoreRecentThatDeviceSystemVersion,
    CloudDataMalformed,
    UnknownError
}

public sealed record CloudSaveDownloadResult(CloudSaveDownloadStatus Status)
{
    public bool Success => Status == CloudSaveDownloadStatus.Ok;
}
