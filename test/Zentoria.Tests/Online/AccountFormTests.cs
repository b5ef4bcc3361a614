using R3;
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Scenes;
using Zentoria.Interface.Screens;
using Zentoria.Online.Accounts;
using Zentoria.Online.BackEnd;
using Zentoria.Save.Storage;
using Zentoria.Tests.Interface;
using Zentoria.Toolkit.Errors;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Tests.Online;

public sealed class AccountFormTests : IDisposable
{
    readonly App app = new();
    readonly List<string> errors = [];
    readonly BackEndCredentialSaveDataHolder account;

    public AccountFormTests()
    {
        app.PrepareForTest();
        ErrorManager.Instance.OnError.Subscribe(x => errors.Add($"{x.Code} {x.Text}"));
        SaveStorage.Current.CreateSaveSlot("a");
        account = new BackEndCredentialSaveDataHolder().With("saveFileName", "account");
    }

    public void Dispose() => app.Dispose();

    static GameText Text(string text) => GameText.FromText(text);

    static ErrorData Error(int code, string text) => new ErrorData().With("code", code).With("text", Text(text));

    BackEndEmailRegisterDataContainer Register()
    {
        var holder = new SceneObject("Form");
        var form = holder.AddComponent<BackEndEmailRegisterDataContainer>()
            .With("emailNotValidError", Error(1, "no address")).With("emailAlreadyUsedError", Error(2, "taken"))
            .With("onlineFeatureNotActivatedError", Error(3, "offline"))
            .With("passwordNotValidErrorText", Text("at least #VALUE")).With("errorText", Text("failed: #ERROR"))
            .With("credentialSaveData", account).With("registerPopup", new UIScreen().With("stack", new UIScreenStack()));
        app.Scenes.Active.Add(holder);
        return form;
    }

    [Theory]
    [InlineData("ann@home.example", "abcde!", "", "", true)]
    [InlineData("ann@home", "abcde!", "no address", "", false)]
    [InlineData("an n@home.example", "abcde!", "no address", "", false)]
    [InlineData("", "abcde!", "", "", false)]
    [InlineData("ann@home.example", "abc 123", "", "at least 6", false)]
    [InlineData("ann@home.example", "abc!", "", "at least 6", false)]
    public void OnlyWhatCanWorkIsSent(string email, string password, string emailError, string passwordError, bool isAvailable)
    {
        var form = Register();
        form.SetEmail(email);
        form.SetPassword(password);
        Assert.Equal((emailError, passwordError, isAvailable), (form.EmailError.Value, form.PasswordError.Value, form.IsProcessAvailable.Value));
    }

    [Theory]
    [InlineData(1005, "no address", "", null, 1)]
    [InlineData(1006, "taken", "", null, 1)]
    [InlineData(1008, "", "at least 6", null, 1)]
    [InlineData(1000, "", "", "300 failed: No. - Code 1000", 2)]
    [InlineData(42, "", "", "300 failed: No. - Code 42", 1)]
    public void EachRefusalIsToldWhereItBelongs(int code, string emailError, string passwordError, string? error, int tries)
    {
        var server = new ScriptedServer(app);
        server.Answer("AddEmailAndPassword", ScriptedServer.Refuse(code));
        account.Load("a");
        BackEndManager.Instance.Login().Subscribe();
        var form = Register();
        form.SetEmail("ann@home.example");
        form.SetPassword("abcde!");
        form.Process();
        Assert.Equal((emailError, passwordError, true), (form.EmailError.Value, form.PasswordError.Value, form.IsProcessAvailable.Value));
        Assert.Equal(error is null ? [] : [error], errors);
        Assert.Equal((tries, false), (server.Asked.Count(static x => x == "AddEmailAndPassword"), account.IsEmailLinked()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheJourneyHasAnAccountOnceTheServerSaysSo(bool isOnline)
    {
        if (isOnline) new ScriptedServer(app).Answer("AddEmailAndPassword", "{}");
        account.Load("a");
        BackEndManager.Instance.Login().Subscribe();
        var form = Register();
        form.SetEmail("ann@home.example");
        form.SetPassword("abcde!");
        form.Process();
        Assert.Equal(isOnline ? [] : ["3 offline"], errors);
        Assert.Equal(isOnline, account.IsEmailLinked());
    }
}
