using Zentoria.Save.PlatformToolkit;
using Zentoria.Save.Storage;
using Zentoria.Toolkit.Utilities;


namespace Zentoria.Save.PlatformToolkit
{
    /// <summary>Keeps the saves of whoever is signed in as the game's storage.</summary>
    public sealed class PlatformToolkitManager
    {
        static readonly AppLocal<PlatformToolkitManager> _instance = new(static () => new PlatformToolkitManager());

        readonly ObservableValue<bool> _initialized = new();
        readonly Subject<Unit> _onAccountChanged = new();
        readonly Subject<Exception> _onStorageError = new();
        readonly Subject<Unit> _onSavesCommitted = new();
        IPlatformAccount? _account;
        PlatformToolkitSaveStorage? _storage;
        IDisposable? _storageSubscriptions;
        bool _savingSystemRecreated;

        public static PlatformToolkitManager Instance => _instance.Value;
        public static bool IsToolkitEnabled => Utils.IsUsingPlatformToolkit;

        /// <summary>There is a storage, for now and from now on.</summary>
        public ReadOnlyValue<bool> Initialized => _initialized;
        /// <summary>Other saves are there than before.</summary>
        public Observable<Unit> OnAccountChangedUnit => _onAccountChanged;
        public Observable<Exception> OnStorageError => _onStorageError;
        public Observable<Unit> OnSavesCommitted => _onSavesCommitted;
        public TimeSpan SaveFlushDelay { get; set; } = PlatformToolkitSaveStorage.DefaultFlushDelay;

        public void FlushSaves() => FlushSavesAsync();

        public Task FlushSavesAsync() => _storage?.FlushAsync() ?? Task.CompletedTask;

        /// <param name="account">Nothing for the saves that belong to no account.</param>
        public async Task UseAccountAsync(IPlatformAccount? account, IPlatformSavingSystem savingSystem)
        {
            await ReleaseStorageAsync();
            _account = account;
            var storage = await PlatformToolkitSaveStorage.CreateAsync(savingSystem, SaveFlushDelay);
            foreach (var error in storage.LoadErrors) _onStorageError.OnNext(error);
            _storageSubscriptions = Disposable.Combine(storage.OnError.Subscribe(x => OnStorageErrorReceived(x)), storage.OnFlushSucceeded.Subscribe(_ => OnFlushSucceeded()));
            _storage = storage;
            _savingSystemRecreated = false;
            SaveStorage.SetCurrent(storage);
            if (_initialized.Value) _onAccountChanged.OnNext(Unit.Default);
            else _initialized.SetValue(true);
        }

        /// <summary>The same account is back: what it could not save meanwhile is saved now.</summary>
        public void ResumeAccount(IPlatformAccount account, IPlatformSavingSystem savingSystem)
        {
            _account = account;
            _savingSystemRecreated = false;
            _storage?.SetSavingSystem(savingSystem);
            FlushSaves();
        }

        /// <summary>The last changes still reach the account they belong to.</summary>
        async Task ReleaseStorageAsync()
        {
            if (_storage is not { } storage) return;
            _storage = null;
            await storage.FlushAsync();
            _storageSubscriptions?.Dispose();
            storage.Dispose();
            SaveStorage.SetCurrent(new NoUserSaveStorage());
        }

        void OnFlushSucceeded()
        {
            _savingSystemRecreated = false;
            _onSavesCommitted.OnNext(Unit.Default);
        }

        async void OnStorageErrorReceived(Exception error)
        {
            if (error is not PlatformToolkitException { Kind: PlatformErrorKind.InvalidSystem } || _account is not { } account || _savingSystemRecreated)
            {
                _onStorageError.OnNext(error);
                return;
            }
            // The platform may only want the game to ask for its saving system again.
            _savingSystemRecreated = true;
            var storage = _storage;
            try
            {
                var savingSystem = await account.GetSavingSystem();
                if (storage is null || storage != _storage) return;
                storage.SetSavingSystem(savingSystem);
                _ = storage.FlushAsync();
            }
            catch (Exception refusal)
            {
                _onStorageError.OnNext(refusal);
            }
        }
    }
}

namespace Zentoria.Toolkit.Utilities
{
    public static partial class Utils
    {
        public static bool IsUsingPlatformToolkit => App.Current.Services.Find<IPlatformToolkit>() is not null;
    }
}
