using System.Globalization;
using Zentoria.Engine.Platform;
using Zentoria.Save.Holders;
using Zentoria.Save.Manager;
using Zentoria.Save.Storage;
using Zentoria.Save.Versioning;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Save.Cloud;

/// <summary>
/// Keeps a copy of a whole save slot in the cloud and brings it back. The slot remembers which copy it was last the same as: a
/// higher number in the cloud means that another device may have played on. Derived classes talk with the cloud; each of their
/// streams gives one answer or fails.
/// </summary>
public abstract class BaseCloudSaveData : JsonBasedSaveData<CloudSaveDataSerializable>
{
    /// <summary>Beside the slots: what a journey from elsewhere took the place of, here or in the cloud.</summary>
    public const string ReplacedFolder = "Save.replaced";

    /// <summary>By how many numbers the application that wrote a copy may be ahead of this one.</summary>
    [Authored] int _toleranceForVersionDelta = 0;
    [Authored] string _cloudFileName = "save";
    [Authored] BaseVersioning _versioning = null!;

    readonly ObservableValue<bool> isUploading = new();
    readonly ObservableValue<bool> isDownloading = new();
    readonly Subject<Unit> onConflictIgnored = new();
    readonly Subject<CloudConflictData> onConflictSpotted = new();
    readonly Subject<(string Cloud, string Application)> onVersionCompatibilityIssue = new();
    readonly Subject<Unit> onConflictResolved = new();
    readonly Subject<Unit> onSaveDataUploaded = new();
    readonly Subject<Exception> onUploadError = new();
    readonly Subject<Exception> onDownloadError = new();
    CloudSaveTransfertInfo? uploadInfo;
    string? slotInConflict;

    public CloudConflictData? CurrentConflict { get; private set; }
    public bool IsInConflict => CurrentConflict is not null;

    public ReadOnlyValue<bool> IsUploading => isUploading;
    public ReadOnlyValue<bool> IsDownloading => isDownloading;
    public Observable<CloudConflictData> OnConflictSpotted => onConflictSpotted;
    /// <summary>The version that wrote the cloud's copy, and this one.</summary>
    public Observable<(string Cloud, string Application)> OnVersionCompatibilityIssue => onVersionCompatibilityIssue;
    public Observable<Unit> OnConflictResolved => onConflictResolved;
    public Observable<Unit> OnConflictIgnored => onConflictIgnored;
    public Observable<Unit> OnSaveDataUploaded => onSaveDataUploaded;
    public Observable<Exception> OnUploadErrorObservable => onUploadError;
    public Observable<Exception> OnDownloadErrorObservable => onDownloadError;

    /// <summary>Once, when the player leaves a conflict with this device's journey, be it for now or for good.</summary>
    public Observable<Unit> OnLocalCopyStays => onConflictIgnored.Merge(onSaveDataUploaded).TakeUntil(onConflictResolved).Take(1);

    /// <summary>Whether to copy the journey without being asked to. Who wanted to decide a conflict later is left alone until the next start.</summary>
    public bool ShouldUploadByItself => !IsInConflict && slotInConflict != GetCurrentSaveDirectory() && IsCloudSaveEnabledAndSetupByPlayer && IsReachable;

    /// <summary>Offline nobody has to wait.</summary>
    public static bool IsReachable => IsCloudSavedImplemented && App.Current.Services.Get<IWebClient>().IsReachable;

    public static bool IsCloudSavedImplemented => Utils.IsCloudSaveImplemented;

    public bool IsCloudSaveEnabledAndSetupByPlayer =>
        IsCloudSavedImplemented && AreOnlineFeatureAllowedByPlayer && IsAccountLinkedByPlayer(GetCurrentSaveDirectory());

    protected abstract bool AreOnlineFeatureAllowedByPlayer { get; }

    /// <summary>Whether already asking for the metadata raises the cloud's number by one.</summary>
    protected abstract bool IsCheckingCloudMetadataIncreaseProfileVersion { get; }

    /// <summary>An upload raises the number by more than one, so a difference of one is only somebody who looked.</summary>
    public static bool IsCloudFileUnchangedSince(int localProfileVersion, int cloudProfileVersion) => localProfileVersion + 1 >= cloudProfileVersion;

    /// <param name="force">Also over a copy that this slot does not know.</param>
    public Observable<CloudSaveUploadResult> UploadToTheCloud(bool force) => Observable.Defer(() =>
    {
        var slot = GetCurrentSaveDirectory();
        return FindUploadObstacle(slot) is { } obstacle
            ? Observable.Return(new CloudSaveUploadResult(obstacle, 0))
            : Transfer(isUploading, onUploadError, cancel => Upload(slot, force, cancel));
    });

    /// <param name="saveDirectory">The slot that the cloud's copy replaces. Load it afterwards.</param>
    /// <param name="force">Also over a slot that was played since that copy was made.</param>
    public Observable<CloudSaveDownloadResult> DownloadFromTheCloud(string saveDirectory, bool force) => Observable.Defer(() =>
        FindDownloadObstacle(saveDirectory) is { } obstacle
            ? Observable.Return(new CloudSaveDownloadResult(obstacle))
            : Transfer(isDownloading, onDownloadError, cancel => Download(saveDirectory, force, cancel)));

    public string GetCloudFileName() => _cloudFileName + ".gz";

    public void IgnoreConflict()
    {
        slotInConflict = CurrentConflict?.LocalFile.SaveFolder;
        CurrentConflict = null;
        onConflictIgnored.OnNext(Unit.Default);
    }

    /// <summary>Nothing went wrong: there is only no way to the cloud at the moment.</summary>
    public abstract bool IsOffline(Exception error);

    /// <summary>The file's bytes, or nothing when there is nothing to fetch.</summary>
    protected abstract Observable<byte[]?> DownloadFromCloudProcess(string saveDirectory, string url);

    protected abstract Observable<CloudSaveUploadResult> UploadToTheCloudProcess(string cloudFileName, byte[] fileContent, int profileVersion);

    /// <summary>Nothing when the slot's account has no such file.</summary>
    protected abstract Observable<CloudFileMetadata?> GetCloudFileMetadata(string cloudFileName, string saveDirectory);

    protected abstract bool IsAccountLinkedByPlayer(string saveDirectory);

    /// <summary>Before the archive takes the slot's place, which will know which copy it came from.</summary>
    protected virtual void ProcessFilesInsideCloudArchive(string saveDirectory, CloudArchive archive, CloudFileMetadata cloud)
    {
        var record = ReadDataFromArchive(archive) ?? new CloudSaveDataSerializable();
        record.U ??= GenerateUploadInfo();
        record.U.P = cloud.ProfileVersion;
        WriteDataToArchive(archive, record);
    }

    protected override void ClearContent()
    {
        uploadInfo = null;
        CurrentConflict = null;
    }

    protected override void Load(CloudSaveDataSerializable record) => uploadInfo = record.U;

    protected override CloudSaveDataSerializable ToSerializableData() => new() { U = uploadInfo };

    CloudSaveUploadStatus? FindUploadObstacle(string slot) =>
        !IsCloudSavedImplemented ? CloudSaveUploadStatus.CloudSaveDisabled
        : !AreOnlineFeatureAllowedByPlayer ? CloudSaveUploadStatus.OnlineFeatureDisabled
        : !IsAccountLinkedByPlayer(slot) ? CloudSaveUploadStatus.AccountNotLinked
        : null;

    CloudSaveDownloadStatus? FindDownloadObstacle(string slot) =>
        !IsCloudSavedImplemented ? CloudSaveDownloadStatus.CloudSaveDisabled
        : !AreOnlineFeatureAllowedByPlayer ? CloudSaveDownloadStatus.OnlineFeatureDisabled
        : !IsAccountLinkedByPlayer(slot) ? CloudSaveDownloadStatus.AccountNotLinked
        : null;

    /// <summary>The caller gets the result or the error; after a conflict, which the player has to settle, neither.</summary>
    static Observable<T> Transfer<T>(ObservableValue<bool> isRunning, Subject<Exception> errors, Func<CancellationToken, Task<T>> transfer) =>
        Observable.Create<T>(async (caller, cancel) =>
    {
        Action tell;
        isRunning.SetValue(true);
        try
        {
            var result = await transfer(cancel);
            tell = () =>
            {
                caller.OnNext(result);
                caller.OnCompleted();
            };
        }
        catch (Exception) when (cancel.IsCancellationRequested)
        {
            tell = static () => { };
        }
        catch (ConflictException conflict)
        {
            tell = () =>
            {
                caller.OnCompleted();
                errors.OnNext(conflict);
            };
        }
        catch (Exception error)
        {
            tell = () =>
            {
                errors.OnNext(error);
                caller.OnCompleted(Result.Failure(error));
            };
        }
        isRunning.SetValue(false);
        tell();
    });

    async Task<CloudSaveUploadResult> Upload(string slot, bool force, CancellationToken cancel)
    {
        var cloud = await GetCloudFileMetadata(GetCloudFileName(), slot).FirstAsync(cancel);
        var (version, known) = (cloud?.ProfileVersion ?? 0, uploadInfo);
        var isKnown = cloud is null || IsKnown(cloud, known);
        if (!isKnown)
        {
            var bytes = await DownloadFromCloudProcess(slot, cloud!.Url).FirstAsync(cancel);
            var archive = UnpackCloudFile(bytes);
            isKnown = IsSameCopy(archive, known);
            if (!isKnown && !force) throw NotifyConflictSpotted(slot, cloud, archive);
            if (!isKnown && bytes is not null) KeepReplaced(slot, bytes);
        }
        // Another journey may have been taken up meanwhile; its files are not for this account.
        if (GetCurrentSaveDirectory() != slot) throw new OperationCanceledException("Another journey was taken up during the upload.");
        // Before the copy is on its way: the game may end before it hears that it arrived.
        var info = GenerateUploadInfo();
        Remember(slot, info, isKnown ? version : known?.P ?? 0);
        var content = ReadSaveSlot(slot) ?? throw new DirectoryNotFoundException("Save directory not found: " + slot);
        var result = await UploadToTheCloudProcess(GetCloudFileName(), content.Pack(), version).FirstAsync(cancel);
        if (result.Success) OnUploadCloudDataCompleted(slot, info, result.ProfileVersion);
        return result;
    }

    void OnUploadCloudDataCompleted(string slot, CloudSaveTransfertInfo info, int profileVersion)
    {
        Remember(slot, info, profileVersion);
        onSaveDataUploaded.OnNext(Unit.Default);
        ResolveConflict();
    }

    void ResolveConflict()
    {
        CurrentConflict = null;
        slotInConflict = null;
        onConflictResolved.OnNext(Unit.Default);
    }

    async Task<CloudSaveDownloadResult> Download(string slot, bool force, CancellationToken cancel)
    {
        var status = await DownloadNews(slot, force, cancel);
        if (status is CloudSaveDownloadStatus.Ok or CloudSaveDownloadStatus.NothingNewToImport) ResolveConflict();
        return new CloudSaveDownloadResult(status);
    }

    async Task<CloudSaveDownloadStatus> DownloadNews(string slot, bool force, CancellationToken cancel)
    {
        var cloud = await GetCloudFileMetadata(GetCloudFileName(), slot).FirstAsync(cancel);
        if (cloud is null) return CloudSaveDownloadStatus.NothingNewToImport;
        var known = ReadData(slot)?.U;
        if (known?.P == cloud.ProfileVersion)
        {
            if (IsCheckingCloudMetadataIncreaseProfileVersion) Remember(slot, known, known.P + 1);
            return CloudSaveDownloadStatus.NothingNewToImport;
        }
        if (!force && IsKnown(cloud, known))
        {
            Remember(slot, known!, cloud.ProfileVersion);
            return CloudSaveDownloadStatus.NothingNewToImport;
        }
        var bytes = await DownloadFromCloudProcess(slot, cloud.Url).FirstAsync(cancel);
        if (bytes is null) return CloudSaveDownloadStatus.NothingNewToImport;
        if (force) return ProcessCloudSaveFileContent(slot, bytes, cloud);
        var archive = UnpackCloudFile(bytes);
        if (IsSameCopy(archive, known))
        {
            Remember(slot, known!, cloud.ProfileVersion);
            return CloudSaveDownloadStatus.NothingNewToImport;
        }
        if (GenerateLocalSaveFileMetadata(slot).LastEdited > cloud.LastUploaded) throw NotifyConflictSpotted(slot, cloud, archive);
        return ProcessCloudSaveFileContent(slot, bytes, cloud);
    }

    CloudSaveDownloadStatus ProcessCloudSaveFileContent(string slot, byte[] bytes, CloudFileMetadata cloud)
    {
        var archive = CloudArchive.Unpack(bytes);
        var version = _versioning.GetSaveVersionFromArchive(archive, out var hasVersion);
        if (!hasVersion) return CloudSaveDownloadStatus.CloudDataMalformed;
        if (BaseVersioning.ConvertToVersionNumber(version) > BaseVersioning.GetApplicationVersionNumber() + _toleranceForVersionDelta)
        {
            onVersionCompatibilityIssue.OnNext((version, BaseVersioning.GetApplicationVersion()));
            return CloudSaveDownloadStatus.CloudSaveVersionMoreRecentThatDeviceSystemVersion;
        }
        ProcessFilesInsideCloudArchive(slot, archive, cloud);
        ReplaceSaveSlot(slot, archive);
        return CloudSaveDownloadStatus.Ok;
    }

    void ReplaceSaveSlot(string slot, CloudArchive archive)
    {
        if (ReadSaveSlot(slot) is { } replaced) KeepReplaced(slot, replaced.Pack());
        var now = App.Current.Services.Get<TimeProvider>().GetLocalNow().DateTime;
        var content = archive.ToSlotContent();
        // They are in the local time of another device, which may be ahead.
        content = content with { Files = [.. content.Files.Select(x => x.LastWriteTime > now ? x with { LastWriteTime = now } : x)] };
        SaveStorage.Current.ReplaceSaveSlotContent(slot, content);
        SaveManager.Instance?.LeaveSlot(slot);
    }

    /// <summary>Made for the player to settle; ends the transfer.</summary>
    ConflictException NotifyConflictSpotted(string slot, CloudFileMetadata cloud, CloudArchive? archive)
    {
        CurrentConflict = new CloudConflictData(GenerateLocalSaveFileMetadata(slot), cloud, archive);
        onConflictSpotted.OnNext(CurrentConflict);
        return new ConflictException();
    }

    /// <summary>A lower number than before is that of another account, or of a server that lost something.</summary>
    static bool IsKnown(CloudFileMetadata cloud, CloudSaveTransfertInfo? known) =>
        known is not null && known.P <= cloud.ProfileVersion && IsCloudFileUnchangedSince(known.P, cloud.ProfileVersion);

    /// <summary>
    /// Also a look at the cloud or a broken upload raises its number, so a copy is known by who made it when: what one device made
    /// is the beginning of what the same device made later.
    /// </summary>
    bool IsSameCopy(CloudArchive? archive, CloudSaveTransfertInfo? known) =>
        known is not null && ReadDataFromArchive(archive)?.U is { } made && made.D == known.D && made.T <= known.T;

    void Remember(string slot, CloudSaveTransfertInfo info, int profileVersion)
    {
        info.P = profileVersion;
        WriteData(slot, new CloudSaveDataSerializable { U = info });
        if (GetCurrentSaveDirectory() == slot) uploadInfo = info;
    }

    static CloudArchive? ReadSaveSlot(string slot)
    {
        SaveFrame.Instance.WriteNow();
        return SaveStorage.Current.ReadSaveSlotContent(slot) is { } content ? CloudArchive.FromSlotContent(content) : null;
    }

    static void KeepReplaced(string slot, byte[] packed)
    {
        var now = App.Current.Services.Get<TimeProvider>().GetUtcNow();
        SaveStorage.Current.WriteGlobalFile(string.Create(CultureInfo.InvariantCulture,
            $"{ReplacedFolder}/{slot} {now:yyyy-MM-dd HH-mm-ss-fff}.zip.gz"), packed);
    }

    static CloudArchive? UnpackCloudFile(byte[]? bytes)
    {
        try
        {
            return bytes is null ? null : CloudArchive.Unpack(bytes);
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    static LocalSaveFileMetadata GenerateLocalSaveFileMetadata(string slot) => new(slot, SaveStorage.Current.GetSaveSlotLastModified(slot));

    /// <summary>Each copy is later than the one before, also when the clock was set back.</summary>
    CloudSaveTransfertInfo GenerateUploadInfo() => new()
    {
        D = App.Current.Services.Get<ISystemInfo>().DeviceId,
        T = Math.Max(App.Current.Services.Get<TimeProvider>().GetUtcNow().Ticks / TimeSpan.TicksPerSecond, (uploadInfo?.T ?? 0) + 1),
        V = BaseVersioning.GetApplicationVersion()
    };

    sealed class ConflictException() : OperationCanceledException("Conflict detected");
}
