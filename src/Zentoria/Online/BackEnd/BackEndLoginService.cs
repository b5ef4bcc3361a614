namespace Zentoria.Online.BackEnd;

/// <summary>Logs in, one at a time, and knows with whom.</summary>
public sealed class BackEndLoginService(BackEndClient client)
{
    const double secondsBetweenLooks = 2;

    bool isLogging;
    /// <summary>How often somebody logged out: a login asked for before that is not wanted any more.</summary>
    int logouts;

    public bool IsLoggedIn => client.Login is not null;
    public string PlayerId => client.Login?.PlayerId ?? "";

    /// <summary>Whether the player typed in e-mail address and password, so that only they can repeat the login.</summary>
    public bool IsByEmail { get; private set; }

    public void Logout()
    {
        client.Login = null;
        isLogging = false;
        logouts++;
    }

    /// <summary>Logs in with the id of a journey, and makes its account when there is none yet.</summary>
    public Observable<LoginResult?> LoginWithCustomIDObservable(string customId) =>
        LoginObservable("LoginWithCustomId", new() { ["CustomId"] = customId, ["CreateAccount"] = true }, isByEmail: false, logouts);

    public Observable<LoginResult?> LoginWithEmailObservable(string email, string password) =>
        LoginObservable("LoginWithEmail", new() { ["Email"] = email, ["Password"] = password }, isByEmail: true, logouts);

    public bool IsCurrent(LoginResult? login) => login == client.Login;

    Observable<LoginResult?> LoginObservable(string request, Dictionary<string, object?> arguments, bool isByEmail, int logoutsBefore) => Observable.Defer(() =>
    {
        CheckIsWanted(logoutsBefore);
        if (isLogging) return RealTime.Wait(secondsBetweenLooks).Then(_ => LoginObservable(request, arguments, isByEmail, logoutsBefore));
        if (IsLoggedIn) return Observable.Return(client.Login);
        isLogging = true;
        return client.Send<LoginResult>(request, arguments).Then(login => Observable.Return(Keep(login, isByEmail, logoutsBefore)))
            .Do(onCompleted: _ => End(logoutsBefore), onDispose: () => End(logoutsBefore));
    });

    LoginResult? Keep(LoginResult login, bool isByEmail, int logoutsBefore)
    {
        CheckIsWanted(logoutsBefore);
        if (string.IsNullOrEmpty(login.PlayerId) || string.IsNullOrEmpty(login.Session))
            throw new BackEndCustomError(new BackEndError(BackEndErrorCode.AnswerNotUnderstood, "The server's answer to the login names no player."));
        isLogging = false;
        IsByEmail = isByEmail;
        return client.Login = login;
    }

    void CheckIsWanted(int logoutsBefore)
    {
        if (logoutsBefore != logouts) throw new InvalidOperationException("The journey was changed during the login.");
    }

    void End(int logoutsBefore)
    {
        if (logoutsBefore == logouts) isLogging = false;
    }
}
