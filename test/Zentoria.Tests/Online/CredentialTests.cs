using System.Text;
using R3;
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Online.Accounts;
using Zentoria.Online.BackEnd;
using Zentoria.Save.Storage;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Online;

public sealed class CredentialTests : IDisposable
{
    const string email = "ann@home.example";
    const string password = "n0t-to-be-found";

    readonly App app = new();
    readonly BackEndCredentialSaveDataHolder account;

    public CredentialTests()
    {
        app.PrepareForTest();
        foreach (var slot in new[] { "a", "b" }) SaveStorage.Current.CreateSaveSlot(slot);
        account = new BackEndCredentialSaveDataHolder().With("saveFileName", "account").With("isCrypted", false);
    }

    public void Dispose() => app.Dispose();

    static string Key(byte seed, int length) => Convert.ToBase64String(Enumerable.Repeat(seed, length).ToArray());

    static string Settings(byte seed) => $", \"Key\": \"{Key(seed, 32)}\", \"Vector\": \"{Key(seed, 16)}\"";

    static string Written => Encoding.UTF8.GetString(SaveStorage.Current.ReadFile("a", "account.data")!);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AddressesAreWrittenEncipheredOrNotAtAllAndPasswordsNever(bool hasKey)
    {
        _ = new ScriptedServer(app, hasKey ? Settings(1) : "");
        account.Load("a");
        var id = account.ReadCustomId("a");
        Assert.Equal(53, id!.Length);
        account.SetEmailAndPassword(email, password);
        Assert.True(account.IsEmailLinked());
        Assert.DoesNotContain(email, Written);
        Assert.DoesNotContain(password, Written);

        account.Load("a");
        Assert.Equal((hasKey ? email : null, hasKey, id), (account.Email, account.IsEmailLinked(), account.ReadCustomId("a")));
        Assert.Equal((hasKey, hasKey ? email : null), (account.ReadIsAccountLinked("a"), account.ReadEmail("a")));

        account.ResetEmailAndPassword();
        Assert.Equal((false, false, id), (account.IsEmailLinked(), account.ReadIsAccountLinked("a"), account.ReadCustomId("a")));
        Assert.Equal((false, null), (account.ReadIsAccountLinked("b"), account.ReadEmail("b")));
    }

    [Fact]
    public void AnAddressOfAnotherKeyIsLostButNotTheAccount()
    {
        _ = new ScriptedServer(app, Settings(1));
        account.WriteFromAccountInfo("a", new AccountInfo { CustomId = "ann", Email = email });
        var file = SaveStorage.Current.ReadFile("a", "account.data")!;

        using var other = new App();
        other.PrepareForTest();
        _ = new ScriptedServer(other, Settings(2));
        SaveStorage.Current.CreateSaveSlot("a");
        SaveStorage.Current.WriteFile("a", "account.data", file);
        Assert.True(account.Load("a"));
        Assert.Equal((null, "ann", false), (account.Email, account.ReadCustomId("a"), account.IsEmailLinked()));
        Assert.Null(account.ReadEmail("a"));
    }

    [Fact]
    public void EveryJourneyLogsInAsItself()
    {
        var server = new ScriptedServer(app);
        foreach (var slot in new[] { "a", "b", "a" })
        {
            account.Load(slot);
            BackEndManager.Instance.Login().Subscribe();
            Assert.Equal("P-" + account.ReadCustomId(slot), BackEndManager.Instance.PlayerId);
        }
        account.Unload();
        Assert.False(BackEndManager.Instance.IsLoggedIn);
        Assert.Equal(3, server.Asked.Count);
    }
}
