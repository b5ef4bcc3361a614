namespace Zentoria.Online.BackEnd;

/// <summary>Logs in, one at a time, and knows with whom.</summary>
public sealed class BackEndLoginService(BackEndClient client)
{
    const double secondsBetweenLooks = 2;

    /// <summary>The login under way; whoever logs out meanwhile does not want it any more.</summary>
    object? running;

    public bool IsLoggedIn => client.Login is not null;
    public string PlayerId => client.Login?.PlayerId ?? "";

    /// <summary>Such a login cannot be repeated without the player.</summary>
    public bool IsByEmail { get; private set; }

    public void Logout()
    {
        client.Login = null;
        running = null;
    }

    /// <summary>Makes the account when there is none yet.</summary>
    public Observable<LoginResult?> LoginWithCustomIDObservable(string customId) =>
        LoginObservable("LoginWithCustomId", new() { ["CustomId"] = customId, ["CreateAccount"] = true }, isByEmail: false);

    public Observable<LoginResult?> LoginWithEmailObservable(string email, string password) =>
        LoginObservable("LoginWithEmail", new() { ["Email"] = email, ["Password"] = password }, isByEmail: true);

    public bool IsCurrent(LoginResult? login) => login == client.Login;

    Observable<LoginResult?> LoginObservable(string request, Dictionary<string, object?> arguments, bool isByEmail)
    {
        if (running is not null) return RealTime.Wait(secondsBetweenLooks).Then(_ => LoginObservable(request, arguments, isByEmail));
        if (IsLoggedIn) return Observable.Return(client.Login);
        return Observable.Defer(() =>
        {
            var mine = running = new object();
            return client.Send<LoginResult>(request, arguments).Then(login => Observable.Return(Keep(login, mine, isByEmail))).Do(onCompleted: _ => End(mine), onDispose: () => End(mine));
        });
    }

    LoginResult? Keep(LoginResult login, object attempt, bool isByEmail)
    {
        if (running != attempt) throw new InvalidOperationException("The journey was changed during the login.");
        if (string.IsNullOrEmpty(login.PlayerId) || string.IsNullOrEmpty(login.Session))
            throw new BackEndCustomError(new BackEndError(BackEndErrorCode.AnswerNotUnderstood, "The server's answer to the login names no player."));
        running = null;
        IsByEmail = isByEmail;
        return client.Login = login;
    }

    void End(object attempt)
    {
        if (running == attempt) running = null;
    }
}
