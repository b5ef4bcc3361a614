using Zentoria.Online.BackEnd;
using Zentoria.Toolkit.Utilities;

namespace Zentoria.Online.Accounts;

/// <summary>What an account is known by.</summary>
public sealed class AccountInfo
{
    public string? CustomId = null;
    public string? Email = null;
}

/// <summary>The answer to a request that only has to be done.</summary>
public sealed class DoneAnswer;

public sealed class BackEndAccountInfoService(BackEndClient client)
{
    public Observable<AccountInfo> GetAccountInfo() => client.Send<AccountInfo>("GetAccountInfo", []);
}

/// <summary>The server writes a letter that leads back to the account.</summary>
public sealed class BackEndRecoveryEmailService(BackEndClient client)
{
    public Observable<DoneAnswer> SendAccountRecoveryEmail(string email) => client.Send<DoneAnswer>("SendAccountRecoveryEmail", new() { ["Email"] = email });
}

public sealed class BackEndEmailCredentialsService(BackEndClient client)
{
    const int userNameLength = 20;

    /// <param name="username">Made up when empty.</param>
    public Observable<DoneAnswer> AddEmailAndPasswordObservable(string email, string password, string? username) =>
        client.Send<DoneAnswer>("AddEmailAndPassword", new()
    {
        ["Email"] = email,
        ["Password"] = password,
        ["Username"] = string.IsNullOrEmpty(username) ? Utils.GenerateUniqueId(userNameLength) : username
    });
}

public sealed class BackEndDeleteAccountService(BackEndClient client)
{
    public Observable<DoneAnswer> DeletePlayerAccountObservable() => client.Send<DoneAnswer>("DeletePlayerAccount", []);
}
