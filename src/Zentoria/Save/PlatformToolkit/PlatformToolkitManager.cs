using Zentoria.Save.Storage;
using Zentoria.Toolkit.Platforms;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Save.PlatformToolkit;

/// <summary>Keeps the saves of whoever is signed in as the game's storage.</summary>
public sealed class PlatformToolkitManager : AppWide<PlatformToolkitManager>
{
    readonly ObservableValue<bool> initialized = new();
    readonly Subject<Unit> onAccountChanged = new();
    readonly Subject<Exception> onStorageError = new();
    readonly Subject<Unit> onSavesCommitted = new();
    IPlatformAccount? account;
    PlatformToolkitSaveStorage? storage;
    IDisposable? storageSubscriptions;
    bool savingSystemRecreated;

    public static bool IsToolkitEnabled => Utils.IsUsingPlatformToolkit;

    /// <summary>There is a storage, for now and from now on.</summary>
    public ReadOnlyValue<bool> Initialized => initialized;
    /// <summary>Other saves are there than before.</summary>
    public Observable<Unit> OnAccountChangedUnit => onAccountChanged;
    public Observable<Exception> OnStorageError => onStorageError;
    public Observable<Unit> OnSavesCommitted => onSavesCommitted;
    public TimeSpan SaveFlushDelay { get; set; } = PlatformToolkitSaveStorage.DefaultFlushDelay;

    public void FlushSaves() => FlushSavesAsync();

    public Task FlushSavesAsync() => storage?.FlushAsync() ?? Task.CompletedTask;

    /// <param name="account">Nothing for the saves that belong to no account.</param>
    public async Task UseAccountAsync(IPlatformAccount? account, IPlatformSavingSystem savingSystem)
    {
        await ReleaseStorageAsync();
        this.account = account;
        var storage = await PlatformToolkitSaveStorage.CreateAsync(savingSystem, SaveFlushDelay);
        foreach (var error in storage.LoadErrors) onStorageError.OnNext(error);
        storageSubscriptions =
            Disposable.Combine(storage.OnError.Subscribe(x => OnStorageErrorReceived(x)), storage.OnFlushSucceeded.Subscribe(_ => OnFlushSucceeded()));
        this.storage = storage;
        savingSystemRecreated = false;
        SaveStorage.SetCurrent(storage);
        if (initialized.Value) onAccountChanged.OnNext(Unit.Default);
        else initialized.SetValue(true);
    }

    /// <summary>The same account is back: what it could not save meanwhile is saved now.</summary>
    public void ResumeAccount(IPlatformAccount account, IPlatformSavingSystem savingSystem)
    {
        this.account = account;
        savingSystemRecreated = false;
        storage?.SetSavingSystem(savingSystem);
        FlushSaves();
    }

    /// <summary>The last changes still reach the account they belong to.</summary>
    async Task ReleaseStorageAsync()
    {
        if (this.storage is not { } storage) return;
        this.storage = null;
        await storage.FlushAsync();
        storageSubscriptions?.Dispose();
        storage.Dispose();
        SaveStorage.SetCurrent(new NoUserSaveStorage());
    }

    void OnFlushSucceeded()
    {
        savingSystemRecreated = false;
        onSavesCommitted.OnNext(Unit.Default);
    }

    async void OnStorageErrorReceived(Exception error)
    {
        if (error is not PlatformToolkitException { Kind: PlatformErrorKind.InvalidSystem } || this.account is not { } account || savingSystemRecreated)
        {
            onStorageError.OnNext(error);
            return;
        }
        // The platform may only want the game to ask for its saving system again.
        savingSystemRecreated = true;
        var storage = this.storage;
        try
        {
            var savingSystem = await account.GetSavingSystem();
            if (storage is null || storage != this.storage) return;
            storage.SetSavingSystem(savingSystem);
            _ = storage.FlushAsync();
        }
        catch (Exception refusal)
        {
            onStorageError.OnNext(refusal);
        }
    }
}
