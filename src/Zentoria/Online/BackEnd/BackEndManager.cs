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
public sealed class BackEndManager
{
    const double secondsAfterLogin = 1;

    static readonly AppLocal<BackEndManager> instance = new(static () => new BackEndManager());

    readonly BackEndLoginService _login;
    readonly BackEndLeaderboardService _leaderboard;
    readonly BackEndDisplayNameService _displayName;
    readonly BackEndDeleteAccountService _deleteAccount;
    readonly BackEndPlayerDataService _playerData;
    readonly BackEndEmailCredentialsService _emailCredential;
    readonly BackEndDownloadFileService _fileDownloader;
    readonly BackEndUploadFileService _fileUploader;
    readonly BackEndAccountInfoService _accountInfo;
    readonly BackEndRecoveryEmailService _recoveryService;
    string? _customId;

    BackEndManager()
    {
        var client = new BackEndClient();
        _login = new(client);
        _leaderboard = new(client);
        _displayName = new(client);
        _deleteAccount = new(client);
        _playerData = new(client);
        _emailCredential = new(client);
        _fileDownloader = new(client);
        _fileUploader = new(client);
        _accountInfo = new(client);
        _recoveryService = new(client);
    }

    public static BackEndManager Instance => instance.Value;

    /// <summary>Whether this installation has a server.</summary>
    public bool IsEnabled => OnlineSettings.Current.BackEnd is not null;

    /// <summary>Whether the player wants to use it, too.</summary>
    public bool IsAllowed => IsEnabled && BackEndOptions.Instance.BackEndIsEnabled.Value;

    public bool IsLoggedIn => _login.IsLoggedIn;

    /// <summary>By which others know the player; empty while nobody is logged in.</summary>
    public string PlayerId => _login.PlayerId;

    /// <summary>Each journey has an account of its own.</summary>
    public void SetCustomId(string? customId)
    {
        if (string.IsNullOrEmpty(customId) || customId != _customId) Logout();
        _customId = customId;
    }

    public void Logout() => _login.Logout();

    public Observable<LoginResult?> Login()
    {
        if (!IsAllowed) return Nothing<LoginResult>();
        return string.IsNullOrEmpty(_customId)
            ? Observable.Throw<LoginResult?>(new InvalidOperationException("Cannot connect to BackEnd, no Custom id set."))
            : _login.LoginWithCustomIDObservable(_customId);
    }

    public Observable<LoginResult?> LoginIfNeeded() => IsLoggedIn ? Nothing<LoginResult>() : Login();

    public Observable<LoginResult?> LoginWithEmail(string email, string password) =>
        IsAllowed ? _login.LoginWithEmailObservable(email, password) : Nothing<LoginResult>();

    public Observable<AccountInfo?> GetAccountInfo() => LoginIfNeededAndDo(_accountInfo.GetAccountInfo());

    public Observable<DoneAnswer?> SendAccountRecoveryEmail(string email) => LoginIfNeededAndDo(_recoveryService.SendAccountRecoveryEmail(email));

    /// <param name="username">Made up when empty.</param>
    public Observable<DoneAnswer?> AddEmailAndPassword(string email, string password, string? username) =>
        LoginIfNeededAndDo(_emailCredential.AddEmailAndPasswordObservable(email, password, username));

    /// <summary>Deletes the account for good; the journey keeps its id, with which the next login begins a new one.</summary>
    public Observable<DoneAnswer?> DeleteMasterPlayerObservable() => LoginIfNeededAndDo(_deleteAccount.DeletePlayerAccountObservable()).Do(answer =>
    {
        if (answer is null) return;
        MarkAllLeadboardsAsDirty();
        Logout();
    });

    public Observable<FileUploadsFinalized?> UploadFile(string fileName, byte[] fileContent, int profileVersion) =>
        LoginIfNeededAndDo(_fileUploader.UploadFile(fileName, fileContent, profileVersion));

    public Observable<CloudFiles?> GetCloudFilesMetadata() => LoginIfNeededAndDo(_fileDownloader.GetFilesObservable());

    public Observable<byte[]?> DownloadFile(string url) => LoginIfNeededAndDo(_fileDownloader.DownloadFileObservable(url));

    public Observable<DoneAnswer?> SetDisplayName(string displayName) => LoginIfNeededAndDo(_displayName.SetDisplayNameObservable(displayName));

    /// <summary>What a player lets others know under a key, or nothing.</summary>
    /// <param name="cacheRefreshSeconds">How old the answer may be; negative for any age.</param>
    public Observable<string?> GetPlayerData(string playerId, string key, float cacheRefreshSeconds) =>
        LoginIfNeededAndDo(_playerData.GetPlayerData(playerId, key, cacheRefreshSeconds)).Select(x => x?.Data?.GetValueOrDefault(key));

    public Observable<DoneAnswer?> UpdatePlayerData(string key, string value, bool isPublic) =>
        LoginIfNeededAndDo(Observable.Defer(() => _playerData.UpdatePlayerData(PlayerId, key, value, isPublic)));

    /// <summary>Scores that the server did not take.</summary>
    public Observable<BackEndError> OnLeaderboardUpdatedError => _leaderboard.OnLeaderboardUpdatedError;

    public Observable<DoneAnswer?> SendLeaderboardScore(LeaderboardData leaderboard, int score) => LoginIfNeededAndDo(_leaderboard.SendLeaderboardScore(leaderboard, score));

    public Observable<LeaderboardResult?> GetLeaderboard(string key, int maxResults, int startPosition) =>
        LoginIfNeededAndDo(_leaderboard.GetLeaderboard(key, maxResults, startPosition));

    public Observable<LeaderboardResult?> GetLeaderboardAroundPlayer(string key, int maxResults) =>
        LoginIfNeededAndDo(_leaderboard.GetLeaderboardAroundPlayer(key, maxResults));

    /// <summary>The ranking changed, so it is asked for again.</summary>
    public void MarkLeaderboardDirty(string key) => _leaderboard.MarkAsDirty(key);

    public void MarkAllLeadboardsAsDirty() => _leaderboard.MarkAsDirty();

    public Observable<T?> LoginIfNeededAndDo<T>(Observable<T> request) where T : class
    {
        if (!IsAllowed) return Nothing<T>();
        if (!IsLoggedIn) return LoginAndDo(request);
        var answer = request.Select(static x => (T?)x);
        return _login.IsByEmail ? answer : answer.Catch((BackEndCustomError error) =>
            error.Code == BackEndErrorCode.SessionExpired ? LoginAndDo(request) : Observable.Throw<T?>(error));
    }

    Observable<T?> LoginAndDo<T>(Observable<T> request) where T : class => Login().Then(login => RealTime.Wait(secondsAfterLogin).Then(_ => _login.IsCurrent(login)
        ? request.Select(static x => (T?)x)
        : Observable.Throw<T?>(new InvalidOperationException("The journey was changed during the login."))));

    static Observable<T?> Nothing<T>() where T : class => Observable.Return<T?>(null);
}
