using Zentoria.Toolkit.Errors;
using Zentoria.Toolkit.Pause;
using Zentoria.Toolkit.Platforms;
using Zentoria.Toolkit.Texts;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Save.PlatformToolkit;

/// <summary>
/// Finds out for whom the game saves and follows who signs in and out. Whatever fails is told with a way to try again. Without a
/// platform toolkit it does nothing.
/// </summary>
public sealed class PlatformToolkitInitializer : Component
{
    const int initializationErrorCode = 50;
    const int noAccountErrorCode = 51;
    const int saveNotEnoughSpaceErrorCode = 52;
    const int saveFailedErrorCode = 53;

    [Authored] float _saveFlushDelay = 2;
    [Authored] PlatformSaveFlushDelay[] _platformSaveFlushDelays = [];
    [Authored] GameText _initializationErrorText = new();
    [Authored] GameText _noAccountErrorText = new();
    [Authored] GameText _saveNotEnoughSpaceErrorText = new();
    [Authored] GameText _saveFailedErrorText = new();

    IPlatformToolkit toolkit = null!;
    IPlatformAccount? currentAccount;
    IPlatformAccount? signedOutAccount;
    bool toolkitInitialized;
    bool establishing;
    bool accountEventsSubscribed;

    static PlatformToolkitManager Manager => PlatformToolkitManager.Instance;

    protected override void OnCreated()
    {
        if (App.Current.Services.Find<IPlatformToolkit>() is not { } found) return;
        toolkit = found;
        Manager.SaveFlushDelay = TimeSpan.FromSeconds(GetSaveFlushDelay());
        var notifier = new SaveErrorNotifier(ShowSaveError);
        Manager.OnStorageError.Subscribe(notifier.OnSaveError).AddTo(this);
        Manager.OnSavesCommitted.Subscribe(_ => notifier.OnSavesCommitted()).AddTo(this);
        _ = InitializeAsync();
    }

    protected override void OnStart()
    {
        if (PlatformToolkitManager.IsToolkitEnabled)
            ApplicationFocusEventsHandler.ApplicationLooseFocusOrPauseObservable.Where(static left => left)
                .Subscribe(static _ => Manager.FlushSaves()).AddTo(this);
    }

    protected override void OnDestroyed()
    {
        if (PlatformToolkitManager.IsToolkitEnabled) Manager.FlushSaves();
    }

    async Task InitializeAsync()
    {
        try
        {
            if (!toolkitInitialized) await toolkit.Initialize();
            toolkitInitialized = true;
        }
        catch (Exception error)
        {
            ShowError(initializationErrorCode, _initializationErrorText, error, InitializeAsync);
            return;
        }
        if (!toolkit.HasAccounts && toolkit.LocalSaving is { } local) await UseLocalSavingAsync(local);
        else if (toolkit.HasPrimaryAccount) await EstablishPrimaryAccountAsync();
        else ShowError(initializationErrorCode, _initializationErrorText,
            new NotSupportedException("Platform with accounts but without primary account"), retry: null);
    }

    async Task EstablishPrimaryAccountAsync()
    {
        IPlatformAccount account;
        establishing = true;
        try
        {
            account = await toolkit.EstablishPrimaryAccount();
        }
        catch (Exception error)
        {
            establishing = false;
            if (IsWithoutAccount(error) && toolkit.HasLimitedPrimaryAccountEstablishment && toolkit.LocalSaving is { } local) await UseLocalSavingAsync(local);
            else ShowError(noAccountErrorCode, _noAccountErrorText, error, EstablishPrimaryAccountAsync, showExitGameButton: true);
            return;
        }
        establishing = false;
        await UseAccountAsync(account);
    }

    async Task UseAccountAsync(IPlatformAccount account)
    {
        try
        {
            var savingSystem = await account.GetSavingSystem();
            if (Manager.Initialized.Value && account == signedOutAccount) Manager.ResumeAccount(account, savingSystem);
            else await Manager.UseAccountAsync(account, savingSystem);
            OnAccountUsed(account);
        }
        catch (Exception error)
        {
            ShowError(noAccountErrorCode, _noAccountErrorText, error, () => UseAccountAsync(account));
        }
    }

    async Task UseLocalSavingAsync(IPlatformSavingSystem local)
    {
        try
        {
            await Manager.UseAccountAsync(null, local);
            OnAccountUsed(null);
        }
        catch (Exception error)
        {
            ShowError(initializationErrorCode, _initializationErrorText, error, () => UseLocalSavingAsync(local));
        }
    }

    void OnAccountUsed(IPlatformAccount? account)
    {
        (currentAccount, signedOutAccount) = (account, null);
        if (accountEventsSubscribed) return;
        accountEventsSubscribed = true;
        toolkit.AccountChanged.Subscribe(x => OnAccountChanged(x.Account, x.IsSignedIn)).AddTo(this);
    }

    void OnAccountChanged(IPlatformAccount account, bool isSignedIn)
    {
        if (account != currentAccount)
        {
            if (isSignedIn && !establishing) _ = UseAccountAsync(account);
        }
        else if (!isSignedIn)
        {
            (currentAccount, signedOutAccount) = (null, account);
            _ = EstablishPrimaryAccountAsync();
        }
    }

    void ShowSaveError(Exception error)
    {
        if (error is PlatformToolkitException { Kind: PlatformErrorKind.NotEnoughSpace })
            ShowError(saveNotEnoughSpaceErrorCode, _saveNotEnoughSpaceErrorText, error, Manager.FlushSavesAsync);
        else ShowError(saveFailedErrorCode, _saveFailedErrorText, error, Manager.FlushSavesAsync);
    }

    float GetSaveFlushDelay() => _platformSaveFlushDelays.FirstOrDefault(static x => x.Platform == Utils.RunningPlatform)?.Delay ?? _saveFlushDelay;

    static bool IsWithoutAccount(Exception error) =>
        error is PlatformToolkitException { Kind: PlatformErrorKind.UserRefusal or PlatformErrorKind.TemporarilyUnavailable
            or PlatformErrorKind.InvalidAccount };

    static void ShowError(int code, GameText text, Exception error, Func<Task>? retry, bool showExitGameButton = false) =>
        ErrorManager.Instance.NotifyError(new BasicError(
        code, text.ToString().Replace("#ERROR", error.Message), ShowContactSupport: false, retry is null ? null : () => retry(), showExitGameButton));
}

public sealed class PlatformSaveFlushDelay
{
    [Authored] public RuntimePlatform Platform = RuntimePlatform.Windows;
    [Authored] public float Delay = 2;
}
