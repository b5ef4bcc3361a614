using Zentoria.Online.Accounts;
using Zentoria.Online.CloudSaves;
using Zentoria.Online.Leaderboards;
using Zentoria.Online.Names;
using Zentoria.Online.PlayerData;
using Zentoria.Toolkit.Platforms;

namespace Zentoria.Online.BackEnd;

/// <summary>
/// The game's only way to its server. Every request logs in first when needed, and gives one answer or fails. Without a server,
/// or when the player wants none, the answer is nothing, and nothing is sent.
/// </summary>
public sealed class BackEndManager : AppWide<BackEndManager>
{
    const double secondsAfterLogin = 1;

    readonly BackEndLoginService login;
    readonly BackEndLeaderboardService leaderboard;
    readonly BackEndDisplayNameService displayName;
    readonly BackEndDeleteAccountService deleteAccount;
    readonly BackEndPlayerDataService playerData;
    readonly BackEndEmailCredentialsService emailCredential;
    readonly BackEndDownloadFileService fileDownloader;
    readonly BackEndUploadFileService fileUploader;
    readonly BackEndAccountInfoService accountInfo;
    readonly BackEndRecoveryEmailService recoveryService;
    string? customId;

    public BackEndManager()
    {
        var client = new BackEndClient();
        login = new(client);
        leaderboard = new(client);
        displayName = new(client);
        deleteAccount = new(client);
        playerData = new(client);
        emailCredential = new(client);
        fileDownloader = new(client);
        fileUploader = new(client);
        accountInfo = new(client);
        recoveryService = new(client);
    }

    /// <summary>Whether this installation has a server.</summary>
    public bool IsEnabled => OnlineSettings.Current.BackEnd is not null;

    /// <summary>Whether the player wants to use it, too.</summary>
    public bool IsAllowed => IsEnabled && BackEndOptions.Instance.BackEndIsEnabled.Value;

    public bool IsLoggedIn => login.IsLoggedIn;

    /// <summary>By which others know the player; empty while nobody is logged in.</summary>
    public string PlayerId => login.PlayerId;

    /// <summary>Each journey has an account of its own.</summary>
    public void SetCustomId(string? customId)
    {
        if (string.IsNullOrEmpty(customId) || customId != this.customId) Logout();
        this.customId = customId;
    }

    public void Logout() => login.Logout();

    public Observable<LoginResult?> Login()
    {
        if (!IsAllowed) return Nothing<LoginResult>();
        return string.IsNullOrEmpty(customId)
            ? Observable.Throw<LoginResult?>(new InvalidOperationException("Cannot connect to BackEnd, no Custom id set."))
            : login.LoginWithCustomIDObservable(customId);
    }

    public Observable<LoginResult?> LoginIfNeeded() => IsLoggedIn ? Nothing<LoginResult>() : Login();

    public Observable<LoginResult?> LoginWithEmail(string email, string password) =>
        IsAllowed ? login.LoginWithEmailObservable(email, password) : Nothing<LoginResult>();

    public Observable<AccountInfo?> GetAccountInfo() => LoginIfNeededAndDo(accountInfo.GetAccountInfo());

    public Observable<DoneAnswer?> SendAccountRecoveryEmail(string email) => LoginIfNeededAndDo(recoveryService.SendAccountRecoveryEmail(email));

    /// <param name="username">Made up when empty.</param>
    public Observable<DoneAnswer?> AddEmailAndPassword(string email, string password, string? username) =>
        LoginIfNeededAndDo(emailCredential.AddEmailAndPasswordObservable(email, password, username));

    /// <summary>Deletes the account for good; the journey keeps its id, with which the next login begins a new one.</summary>
    public Observable<DoneAnswer?> DeleteMasterPlayerObservable() => LoginIfNeededAndDo(deleteAccount.DeletePlayerAccountObservable()).Do(answer =>
    {
        if (answer is null) return;
        MarkAllLeadboardsAsDirty();
        Logout();
    });

    public Observable<FileUploadsFinalized?> UploadFile(string fileName, byte[] fileContent, int profileVersion) =>
        LoginIfNeededAndDo(fileUploader.UploadFile(fileName, fileContent, profileVersion));

    public Observable<CloudFiles?> GetCloudFilesMetadata() => LoginIfNeededAndDo(fileDownloader.GetFilesObservable());

    public Observable<byte[]?> DownloadFile(string url) => LoginIfNeededAndDo(fileDownloader.DownloadFileObservable(url));

    public Observable<DoneAnswer?> SetDisplayName(string displayName) => LoginIfNeededAndDo(this.displayName.SetDisplayNameObservable(displayName));

    /// <summary>What a player lets others know under a key, or nothing.</summary>
    /// <param name="cacheRefreshSeconds">How old the answer may be; negative for any age.</param>
    public Observable<string?> GetPlayerData(string playerId, string key, float cacheRefreshSeconds) =>
        LoginIfNeededAndDo(playerData.GetPlayerData(playerId, key, cacheRefreshSeconds)).Select(x => x?.Data?.GetValueOrDefault(key));

    public Observable<DoneAnswer?> UpdatePlayerData(string key, string value, bool isPublic) =>
        LoginIfNeededAndDo(Observable.Defer(() => playerData.UpdatePlayerData(PlayerId, key, value, isPublic)));

    /// <summary>Scores that the server did not take.</summary>
    public Observable<BackEndError> OnLeaderboardUpdatedError => leaderboard.OnLeaderboardUpdatedError;

    public Observable<DoneAnswer?> SendLeaderboardScore(LeaderboardData leaderboard, int score) =>
        LoginIfNeededAndDo(this.leaderboard.SendLeaderboardScore(leaderboard, score));

    public Observable<LeaderboardResult?> GetLeaderboard(string key, int maxResults, int startPosition) =>
        LoginIfNeededAndDo(leaderboard.GetLeaderboard(key, maxResults, startPosition));

    public Observable<LeaderboardResult?> GetLeaderboardAroundPlayer(string key, int maxResults) =>
        LoginIfNeededAndDo(leaderboard.GetLeaderboardAroundPlayer(key, maxResults));

    /// <summary>The ranking changed, so it is asked for again.</summary>
    public void MarkLeaderboardDirty(string key) => leaderboard.MarkAsDirty(key);

    public void MarkAllLeadboardsAsDirty() => leaderboard.MarkAsDirty();

    public Observable<T?> LoginIfNeededAndDo<T>(Observable<T> request) where T : class
    {
        if (!IsAllowed) return Nothing<T>();
        if (!IsLoggedIn) return LoginAndDo(request);
        var answer = request.Select(static x => (T?)x);
        return login.IsByEmail ? answer : answer.Catch((BackEndCustomError error) =>
            error.Code == BackEndErrorCode.SessionExpired ? LoginAndDo(request) : Observable.Throw<T?>(error));
    }

    Observable<T?> LoginAndDo<T>(Observable<T> request) where T : class =>
        Login().Then(login => RealTime.Wait(secondsAfterLogin).Then(_ => this.login.IsCurrent(login)
        ? request.Select(static x => (T?)x)
        : Observable.Throw<T?>(new InvalidOperationException("The journey was changed during the login."))));

    static Observable<T?> Nothing<T>() where T : class => Observable.Return<T?>(null);
}
