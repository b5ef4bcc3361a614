using System.Collections;
using Zentoria.Save.Holders;
using Zentoria.Save.PlatformToolkit;
using Zentoria.Save.Storage;
using Zentoria.Save.Versioning;
using Zentoria.Toolkit.Display;
using Zentoria.Toolkit.Errors;
using Zentoria.Toolkit.Options;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Save.Manager;

/// <summary>Decides which save slot is current and takes every holder through it.</summary>
public sealed partial class SaveManager : Singleton<SaveManager>
{
    const int slotErrorCode = 99;
    const int newerGameCode = 97;
    const double secondsBetweenRetries = 10;
    const string lastSlotKey = "lastSlot";

    [Authored] SaveDataList _saveList = null!;
    [Authored] BaseSaveIntegrityChecker? _integrityChecker = null;
    [Authored] BaseVersioning? _versioning = null;
    [Authored] bool _withLoadingScreenStart = false;
    /// <summary>In these, #FOLDER stands for where saves are kept and #ERROR for what happened.</summary>
    [Authored] GameText _slotRefusedText = new();
    [Authored] GameText _notDeletedText = new();
    [Authored] GameText _notUpToDateText = new();
    /// <summary>#TARGET_VERSION and #CURRENT_VERSION are those of journey and game.</summary>
    [Authored] GameText _newerText = new();

    readonly Subject<string> onSaveDeleted = new();
    readonly Subject<Unit> onDataLoaded = new();
    readonly Subject<Unit> onSlotClosed = new();
    string? openSlot;
    int loadId;
    double nextRetry;

    public static ISaveStorage Storage => SaveStorage.Current;

    /// <summary>Everything of a slot is loaded.</summary>
    public Observable<Unit> OnDataLoaded => onDataLoaded;
    public bool DataLoadedAtLeastOnce { get; private set; }
    /// <summary>The one played last on this device, also when the clock was wrong and the times of the files are.</summary>
    public string? LastSlot => LocalPrefs.Instance.GetString(lastSlotKey) is var slot && Storage.SaveSlotExists(slot) ? slot : null;

    public bool IsEverythingSaved => _saveList.Value.All(static x => !x.IsUnsaved);

    /// <summary>The journey is left: what was still to be told about it belongs to nobody any more.</summary>
    public Observable<Unit> OnSlotClosed => onSlotClosed;

    public Observable<string> OnSaveDeleted => onSaveDeleted;

    /// <summary>Opens the slot that was played last, or a first one.</summary>
    public void Load()
    {
        if (GetMostRelevantSaveSlot() is { } slot) LoadSaveSlot(slot);
        else ReportRefusedSlot(Load);
    }

    /// <summary>Opens a slot once the platform's saves are there, and again for each other account.</summary>
    public IDisposable LoadAfterPlatformInitDisposable()
    {
        var platform = PlatformToolkitManager.Instance;
        return platform.Initialized.Where(static x => x).Take(1).AsUnitObservable().Merge(platform.OnAccountChangedUnit).Subscribe(_ => Load());
    }

    public void StartNewGame()
    {
        if (GenerateNewSaveSlot() is { } slot) LoadSaveSlot(slot, skipCloudSaveCheck: true);
        else ReportRefusedSlot(StartNewGame);
    }

    /// <summary>Loads a slot. One that a newer game has saved stays as it is: this one would lose what it does not know.</summary>
    /// <param name="skipCloudSaveCheck">Else a newer copy in the cloud replaces the slot first.</param>
    public void LoadSaveSlot(string? slot, bool createIfNotExisting = true, bool skipCloudSaveCheck = false)
    {
        if (string.IsNullOrEmpty(slot) || IsOfNewerGame(slot)) return;
        CloseSlot();
        if (!Storage.SaveSlotExists(slot))
        {
            if (!createIfNotExisting) return;
            if (!Storage.CreateSaveSlot(slot))
            {
                ReportRefusedSlot(() => LoadSaveSlot(slot, createIfNotExisting, skipCloudSaveCheck));
                return;
            }
        }

        // The storage may take its time: only the latest request counts.
        var id = ++loadId;
        Storage.OpenSaveSlot(slot).Take(1).Subscribe(
            _ => { if (id == loadId) OnSlotOpened(slot, skipCloudSaveCheck); },
            result => { if (id == loadId && result.Exception is { } error) ErrorManager.Instance.NotifyError(error); }).AddTo(this);
    }

    bool IsOfNewerGame(string slot)
    {
        if (_versioning is null || _versioning.GetVersionNumber(slot, out _) <= BaseVersioning.GetApplicationVersionNumber()) return false;
        ErrorManager.Instance.NotifyError(new BasicError(
            newerGameCode,
            _newerText.ToString().Replace("#TARGET_VERSION", _versioning.GetSaveVersion(slot, out _)).Replace("#CURRENT_VERSION",
                BaseVersioning.GetApplicationVersion()),
            ShowContactSupport: false, RetryAction: null, ShowExitGameButton: false));
        return true;
    }

    /// <summary>Nobody plays any more: nothing is written until a slot is loaded.</summary>
    public void CloseSlot()
    {
        loadId++;
        ForgetCloudCheck();
        foreach (var holder in _saveList.Value) Guard.Run(holder, static x => x.Unload());
        SaveFrame.Instance.WriteNow();
        KeepOpenSlot();
        openSlot = null;
        onSlotClosed.OnNext(Unit.Default);
    }

    public string? GetMostRelevantSaveSlot() => LastSlot ?? SaveSlotsUtils.GetMostRecentSlot(Storage) ?? GenerateNewSaveSlot();

    public string? GenerateNewSaveSlot() => SaveSlotsUtils.CreateNewSlot(Storage);

    public string[] GetSaveSlots() => [.. Storage.GetSaveSlots()];

    public int GetSaveSlotNumber() => Storage.GetSaveSlots().Count;

    public void DeleteSave(string slot)
    {
        if (!Storage.DeleteSaveSlot(slot))
        {
            if (Storage.SaveSlotExists(slot)) Report(_notDeletedText, retry: () => DeleteSave(slot));
            return;
        }
        LeaveSlot(slot);
        onSaveDeleted.OnNext(slot);
    }

    /// <summary>The slot is gone or another one now: nothing of what is in memory may be written into it.</summary>
    internal void LeaveSlot(string slot)
    {
        SaveFrame.Instance.Forget(slot);
        foreach (var holder in _saveList.Value) holder.LeaveSlot(slot);
        if (openSlot == slot) openSlot = null;
    }

    public void LoadExistingFiles(string slot)
    {
        // An update has its own order, which the version file ends.
        SaveFrame.Instance.End();
        var isMended = false;
        Guard.Run(slot, x => isMended = LastGoodSlot.Mend(x, _saveList.Value));
        var isUpToDate = BringUpToDate(slot, isMended);
        LoadSaveFilesFromSlot(slot);
        if (isUpToDate) RefreshVersionFile(slot);
        KeepOpenSlot();
    }

    protected override bool Register()
    {
        if (!base.Register()) return false;
        App.Current.Steps.Add(FramePhase.Events, SaveFrame.Instance.Begin).AddTo(this);
        App.Current.Steps.Add(FramePhase.Draw, SaveFrame.Instance.End).AddTo(this);
        return true;
    }

    protected override void OnStart() => Task.Run(() =>
    {
        foreach (var holder in _saveList.Value) holder.WarmUp();
    });

    protected override void OnFrame()
    {
        if (App.Current.Time.UnscaledTime < nextRetry) return;
        nextRetry = App.Current.Time.UnscaledTime + secondsBetweenRetries;
        RetryFailedSaves();
    }

    protected override void OnDisabled()
    {
        RetryFailedSaves();
        SaveFrame.Instance.End();
        KeepOpenSlot();
    }

    void OnSlotOpened(string slot, bool skipCloudSaveCheck)
    {
        if (Storage.ListFiles(slot).Count == 0)
        {
            RefreshVersionFile(slot);
            LoadSaveFilesFromSlot(slot);
        }
        else if (_withLoadingScreenStart) StartRoutine(LoadBehindLoadingScreen(slot, skipCloudSaveCheck, loadId));
        else LoadingProcess(slot, skipCloudSaveCheck);
    }

    IEnumerator LoadBehindLoadingScreen(string slot, bool skipCloudSaveCheck, int id)
    {
        if (App.Current.Services.Find<ScreenCover>()?.Draw() is { } cover) yield return cover;
        if (id != loadId) yield break;
        LoadingScreen.Instance?.StartLoading();
        LoadingProcess(slot, skipCloudSaveCheck);
    }

    /// <summary>False when the slot keeps its old version, so that all of it runs again at the next load.</summary>
    bool BringUpToDate(string slot, bool isMended)
    {
        try
        {
            using var _ = SlotFiles.BeginUpdate();
            _versioning?.VersioningCheck(slot);
            if (isMended) _integrityChecker?.CatchUp(slot);
            _integrityChecker?.CheckIntegrity(slot);
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error);
            Report(_notUpToDateText, error);
            return false;
        }
    }

    void LoadSaveFilesFromSlot(string slot)
    {
        openSlot = slot;
        LocalPrefs.Instance.SetString(lastSlotKey, slot);
        foreach (var holder in _saveList.Value.OrderByDescending(static x => x.LoadPriority)) Guard.Run((holder, slot), static x => Load(x.holder, x.slot));
        onDataLoaded.OnNext(Unit.Default);
        DataLoadedAtLeastOnce = true;
    }

    static void Load(BasicSaveData holder, string slot)
    {
        if (!holder.Load(slot) && LastGoodSlot.Mend(slot, holder)) holder.Load(slot);
    }

    void RefreshVersionFile(string slot)
    {
        try
        {
            _versioning?.RefreshVersionFile(slot);
        }
        catch (IOException error)
        {
            Log.Error(error.Message);
        }
    }

    void KeepOpenSlot()
    {
        if (openSlot is { } slot) Guard.Run((slot, _saveList), static x => LastGoodSlot.Keep(x.slot, x._saveList.Value));
    }

    void RetryFailedSaves()
    {
        foreach (var holder in _saveList.Value) holder.SaveAgainIfFailed();
    }

    void ReportRefusedSlot(Action retry) => Report(_slotRefusedText, retry: retry);

    static void Report(GameText text, Exception? error = null, Action? retry = null) => ErrorManager.Instance.NotifyError(new BasicError(
        slotErrorCode,
        (text.ToString() is { Length: > 0 } told ? told : "#ERROR").Replace("#FOLDER", ApplicationPaths.GetLocalRootDataPath())
            .Replace("#ERROR", error?.Message),
        ShowContactSupport: false,
        retry,
        ShowExitGameButton: false));
}
