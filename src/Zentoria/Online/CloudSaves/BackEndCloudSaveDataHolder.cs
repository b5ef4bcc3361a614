/*
 * Connects the general cloud save logic of BaseCloudSaveData to the game's own server: the base
 * calls these overrides, and they hand the transfers to BackEndManager under a time limit.
 * Download and metadata query first load the account of the journey's directory, so the request
 * goes out under the right login. Upload is given no directory and relies on the account that is
 * loaded already.
 */
using Zentoria.Online.Accounts;
using Zentoria.Online.BackEnd;
using Zentoria.Save.Cloud;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Online.CloudSaves;

/// <summary>Keeps the journey as a file of its account on the game's server.</summary>
public sealed class BackEndCloudSaveDataHolder : BaseCloudSaveData
{
    [Authored] float _timeoutSec = 20;
    [Authored] float _checkFileTimeoutSec = 5;
    [Authored] BackEndCredentialSaveDataHolder _credentialSaveData = null!;

    protected override bool AreOnlineFeatureAllowedByPlayer => BackEndOptions.Instance.BackEndIsEnabled.Value;

    protected override bool IsCheckingCloudMetadataIncreaseProfileVersion => true;

    public override bool IsOffline(Exception error) => error is TimeoutException or BackEndCustomError { Code: BackEndErrorCode.NoAnswer };

    protected override bool IsAccountLinkedByPlayer(string saveDirectory) => saveDirectory != "" && _credentialSaveData.ReadIsAccountLinked(saveDirectory);

    protected override Observable<byte[]?> DownloadFromCloudProcess(string saveDirectory, string url)
    {
        // A directory that is empty or not linked gives null rather than an error, and the loaded
        // account stays untouched.
        if (!IsAccountLinkedByPlayer(saveDirectory)) return Observable.Return<byte[]?>(null);
        BecomeAccountOf(saveDirectory);
        return BackEndManager.Instance.DownloadFile(url).Within(_timeoutSec);
    }

    /// <summary>
    /// The version passed on is the one in the server's answer, which can differ from the argument.
    /// </summary>
    protected override Observable<CloudSaveUploadResult> UploadToTheCloudProcess(string cloudFileName, byte[] fileContent, int profileVersion) =>
        BackEndManager.Instance.UploadFile(cloudFileName, fileContent, profileVersion).Within(_timeoutSec).Select(static answer => answer is null
            ? new CloudSaveUploadResult(CloudSaveUploadStatus.UnknownError, 0)
            : new CloudSaveUploadResult(CloudSaveUploadStatus.Ok, answer.ProfileVersion));

    protected override Observable<CloudFileMetadata?> GetCloudFileMetadata(string cloudFileName, string saveDirectory)
    {
        BecomeAccountOf(saveDirectory);
        // Null stands for no usable file: no list, no entry under this exact name, or an entry
        // without a download address. The version belongs to the whole list.
        return BackEndManager.Instance.GetCloudFilesMetadata().Within(_checkFileTimeoutSec).Select(files =>
            files?.Metadata?.GetValueOrDefault(cloudFileName) is { DownloadUrl: { } url } file
                ? new CloudFileMetadata(file.FileName ?? cloudFileName, files.ProfileVersion, file.LastModified.ToLocalTimeZone(), file.Size, url)
                : null);
    }

    /// <summary>The slot stays with the account that it belongs to on this device.</summary>
    protected override void ProcessFilesInsideCloudArchive(string saveDirectory, CloudArchive archive, CloudFileMetadata cloud)
    {
        base.ProcessFilesInsideCloudArchive(saveDirectory, archive, cloud);
        // Comes after the base call so that the account kept on this device is written last.
        // Without one the archive stays as the base left it.
        if (_credentialSaveData.ReadData(saveDirectory) is { } account) _credentialSaveData.WriteDataToArchive(archive, account);
    }

    /// <summary>Takes the account of a journey. That logs out; the next request logs in again.</summary>
    void BecomeAccountOf(string saveDirectory)
    {
        // Loading only on a change of directory spares the session, which a load would end.
        if (_credentialSaveData.GetCurrentSaveDirectory() != saveDirectory) _credentialSaveData.Load(saveDirectory);
    }
}
