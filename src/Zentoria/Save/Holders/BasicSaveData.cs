using Zentoria.Save.Format;
using Zentoria.Toolkit.Options;

namespace Zentoria.Save.Holders;

/// <summary>
/// One concern of the player's progress: kept in memory, mirrored into the current save slot. The save manager decides when to
/// load; the holder saves itself whenever it changes. Failures are told on two streams and never thrown.
/// </summary>
public abstract class BasicSaveData : DataAsset
{
    static readonly AppLocal<Shared> shared = new(static () => new Shared());

    readonly ObservableValue<bool> isSaving = new();
    readonly ObservableValue<bool> isLoading = new();
    readonly Subject<Unit> onDataLoaded = new();
    readonly Subject<Unit> onDataUnload = new();
    string saveDirectory = "";
    bool lastSaveFailed;
    bool isRetry;

    /// <summary>It began with its default data instead of what was saved.</summary>
    internal bool HasLostData { get; private set; }

    /// <summary>The disk refused what is in memory, so far.</summary>
    internal bool IsUnsaved => lastSaveFailed;

    public static Observable<(BasicSaveData Holder, Exception Error)> SaveExceptionObservable => shared.Value.SaveErrors;
    public static Observable<(BasicSaveData Holder, Exception Error)> LoadExceptionObservable => shared.Value.LoadErrors;

    public ReadOnlyValue<bool> IsSaving => isSaving;
    public ReadOnlyValue<bool> IsLoading => isLoading;

    /// <summary>After every load, also one that ended in the default data.</summary>
    public Observable<Unit> OnDataLoaded => onDataLoaded;

    /// <summary>The last chance to write into the slot that is being left.</summary>
    public Observable<Unit> OnDataUnload => onDataUnload;

    public abstract int LoadPriority { get; }

    /// <summary>The slot that the holder writes to; "" for none.</summary>
    public string GetCurrentSaveDirectory() => saveDirectory;

    public bool IsInitialized() => saveDirectory != "";

    /// <summary>The holder's file of any slot as plain text, for listings.</summary>
    public abstract string ReadSaveFileContent(string slot);

    public abstract bool SaveFileExists(string slot);

    public abstract bool CanDisplaySavefeedback();

    public void SetSaveFolder(string slot) => saveDirectory = slot;

    /// <summary>False when the data could not be read and the holder begins with its default data.</summary>
    public bool Load(string slot)
    {
        isLoading.SetValue(true);
        saveDirectory = slot;
        lastSaveFailed = false;
        try
        {
            return TryLoad(slot);
        }
        finally
        {
            ChooseAgain();
            isLoading.SetValue(false);
            onDataLoaded.OnNext(Unit.Default);
        }
    }

    /// <summary>False when it failed at once. What is saved within a frame is written at its end, see <see cref="SaveFrame"/>.</summary>
    public bool Save()
    {
        if (!IsInitialized()) return false;
        lastSaveFailed = isRetry = false;
        return SaveOnly(SaveProcess);
    }

    public void Unload()
    {
        onDataUnload.OnNext(Unit.Default);
        SaveAgainIfFailed();
        saveDirectory = "";
        ClearContent();
    }

    protected abstract void ClearContent();

    protected abstract void LoadProcess(string slot);

    protected abstract void LoadDefaultData();

    /// <summary>After every load, also a failed one. <paramref name="hadNoData"/>: the holder began with its default data.</summary>
    protected virtual void JustAfterLoadProcess(bool hadNoData) { }

    protected abstract void SaveProcess(string slot);

    /// <summary>
    /// What the player chooses on the title, without a slot, is chosen once more in the journey that is opened next, be it on another day.
    /// </summary>
    /// <param name="what">Of several choices about the same, the last one counts.</param>
    protected void ChooseForNextSlot(string what, string? value = null)
    {
        if (!IsInitialized()) ChosenBefore = new(ChosenBefore) { [what] = value };
    }

    protected virtual void ChooseAgain()
    {
        var choices = ChosenBefore;
        if (choices.Count == 0) return;
        ChosenBefore = [];
        foreach (var (what, value) in choices) Choose(what, value);
    }

    protected virtual void Choose(string what, string? value) { }

    /// <summary>Writes a part of the data by itself. A failure is told like that of any save, and the next try writes everything.</summary>
    protected bool SaveOnly(Action<string> write)
    {
        if (!IsInitialized()) return false;
        if (TryWrite(write) is not { } error) return true;
        Report(error);
        return false;
    }

    /// <summary>Whether a file of the slot is one of this holder's.</summary>
    internal virtual bool Owns(string file) => false;

    /// <summary>Whether a file of this holder holds what it should.</summary>
    internal virtual bool CanRead(string file, byte[] bytes) => true;

    /// <summary>Writes and reads an empty record: the first time takes many times as long as all others. Called on any thread.</summary>
    internal virtual void WarmUp() { }

    /// <summary>Keeps a copy of what could not be read.</summary>
    protected abstract void BackupSaveWithError(string slot);

    /// <summary>What is in memory no longer belongs into that slot. It stays until a slot is loaded.</summary>
    internal void LeaveSlot(string slot)
    {
        if (saveDirectory == slot) saveDirectory = "";
    }

    /// <summary>A full disk or a locked file may be over by now. The failure itself was told when it happened.</summary>
    internal void SaveAgainIfFailed()
    {
        if (!lastSaveFailed || !IsInitialized()) return;
        (lastSaveFailed, isRetry) = (false, true);
        TryWrite(SaveProcess);
    }

    /// <summary>The disk refused at the end of the frame.</summary>
    internal void OnNotWritten(Exception error)
    {
        lastSaveFailed = true;
        if (!isRetry) Report(error);
    }

    Dictionary<string, string?> ChosenBefore
    {
        get => LocalPrefs.Instance.GetString(ChosenBeforeKey) is { Length: > 0 } json ? JsonFileHelper.Deserialize<Dictionary<string, string?>>(json)! : [];
        set => LocalPrefs.Instance.SetString(ChosenBeforeKey, value.Count > 0 ? JsonFileHelper.Serialize(value) : "");
    }

    string ChosenBeforeKey => $"{Name}/chosenBefore";

    void Report(Exception error)
    {
        Log.Error($"{Name} was not saved: {error.Message}");
        shared.Value.SaveErrors.OnNext((this, error));
    }

    bool TryLoad(string slot)
    {
        try
        {
            HasLostData = false;
            ClearContent();
            LoadProcess(slot);
            return true;
        }
        catch (Exception error)
        {
            HasLostData = true;
            BackupSaveWithError(slot);
            Log.Error($"{Name} was not loaded and starts anew: {error.Message}");
            shared.Value.LoadErrors.OnNext((this, error));
            ClearContent();
            LoadDefaultData();
            JustAfterLoadProcess(hadNoData: true);
            return false;
        }
    }

    Exception? TryWrite(Action<string> write)
    {
        isSaving.SetValue(true);
        try
        {
            write(saveDirectory);
            SaveFrame.Instance.Add(this);
            return null;
        }
        catch (Exception error)
        {
            lastSaveFailed = true;
            return error;
        }
        finally
        {
            isSaving.SetValue(false);
        }
    }

    sealed class Shared
    {
        public readonly Subject<(BasicSaveData, Exception)> SaveErrors = new();
        public readonly Subject<(BasicSaveData, Exception)> LoadErrors = new();
    }
}
