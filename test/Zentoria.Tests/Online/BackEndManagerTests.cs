using R3;
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Engine.Platform;
using Zentoria.Online.BackEnd;

namespace Zentoria.Tests.Online;

public sealed class BackEndManagerTests : IDisposable
{
    readonly App app = new();

    public BackEndManagerTests() => app.PrepareForTest();

    public void Dispose() => app.Dispose();

    static BackEndManager Manager => BackEndManager.Instance;

    ScriptedServer StartServer()
    {
        var server = new ScriptedServer(app);
        server.Answer("GetAccountInfo", """{ "Email": "ann@home.example", "More": [1] }""");
        Manager.SetCustomId("ann");
        return server;
    }

    static List<string> Ask()
    {
        var told = new List<string>();
        Manager.GetAccountInfo().Subscribe(x => told.Add(x?.Email ?? "nothing"), result => told.Add(result.Exception?.Message ?? "done"));
        return told;
    }

    void Wait(double seconds)
    {
        for (var i = 0; i <= seconds * 10; i++) app.RunFrame(.1);
    }

    [Fact]
    public void WithoutAServerNothingIsAskedAndAllIsAnswered()
    {
        Manager.SetCustomId("ann");
        Assert.Equal(["nothing", "done"], Ask());
        Assert.Equal((false, "", 0), (Manager.IsEnabled, Manager.PlayerId, ((ScriptedWebClient)app.Services.Get<IWebClient>()).Requests.Count));
    }

    [Fact]
    public void WhoWantsToStayOfflineIsNotSpokenOf()
    {
        var server = StartServer();
        BackEndOptions.Instance.BackEndIsEnabled.SetValue(false);
        Assert.Equal(["nothing", "done"], Ask());
        Assert.Empty(server.Asked);
    }

    [Fact]
    public void TheFirstRequestLogsInAlsoWhileTheGameIsPaused()
    {
        var server = StartServer();
        app.Time.TimeScale = 0;
        var told = Ask();
        Wait(.5);
        Assert.Equal(["LoginWithCustomId"], server.Asked);
        Assert.Equal("P-ann", Manager.PlayerId);
        Wait(.6);
        Assert.Equal(["ann@home.example", "done"], told);
        Assert.Equal(["ann@home.example", "done"], Ask());
        Assert.Equal(["LoginWithCustomId", "GetAccountInfo", "GetAccountInfo"], server.Asked);
        Assert.Equal("S1", server.Web.Requests[^1].Session);
    }

    [Fact]
    public void ARankingIsAskedForOnceInTwoMinutesUnlessItChanged()
    {
        var server = StartServer();
        server.Answer("GetLeaderboard", """{ "Leaderboard": [] }""");
        Manager.Login().Subscribe();
        Assert.Equal((1, 1, 2), (Look("dunes"), Look("dunes"), Look("steps")));
        Manager.MarkLeaderboardDirty("dunes");
        Assert.Equal((2, 3), (Look("steps"), Look("dunes")));
        Wait(119);
        Assert.Equal(3, Look("dunes"));
        Wait(2);
        Assert.Equal(4, Look("dunes"));

        int Look(string key)
        {
            Manager.GetLeaderboard(key, 10, 0).Subscribe();
            return server.Asked.Count(static x => x == "GetLeaderboard");
        }
    }

    [Fact]
    public void AnExpiredSessionIsRenewedAndTheRequestRepeated()
    {
        var server = StartServer();
        Manager.Login().Subscribe();
        var isExpired = true;
        server.Answer("GetAccountInfo", _ => isExpired ? new WebReply(401, [], "answered 401") : ScriptedServer.Ok("""{ "Email": "ann@home.example" }"""));
        var told = Ask();
        isExpired = false;
        Wait(1.1);
        Assert.Equal(["ann@home.example", "done"], told);
        Assert.Equal(["LoginWithCustomId", "GetAccountInfo", "LoginWithCustomId", "GetAccountInfo"], server.Asked);
    }

    /// <summary>Renewing it could only lead to the account of the journey that is open.</summary>
    [Fact]
    public void AnExpiredLoginByEmailFailsTheRequest()
    {
        var server = StartServer();
        server.Answer("LoginWithEmail", """{ "PlayerId": "P-bob", "Session": "S" }""");
        server.Answer("GetAccountInfo", new WebReply(401, [], "answered 401"));
        Manager.LoginWithEmail("bob@home.example", "secret").Subscribe();
        Assert.Equal(["The session has ended. - Code 3"], Ask());
        Assert.False(Manager.IsLoggedIn);
    }

    [Theory]
    [InlineData(200, "<html>Welcome to the hotel</html>", "The server's answer to GetAccountInfo (200) was not understood. - Code 2")]
    [InlineData(200, "null", "The server's answer to GetAccountInfo (200) was not understood. - Code 2")]
    [InlineData(200, """{ "Email": { "a": 1 } }""", "The server's answer to GetAccountInfo (200) was not understood. - Code 2")]
    [InlineData(500, "oops", "The server's answer to GetAccountInfo (500) was not understood. - Code 2")]
    [InlineData(400, """{ "Code": 1001, "Message": "Who?" }""", "Who? - Code 1001")]
    [InlineData(0, "", "unplugged - Code 1")]
    public void WhateverTheServerSaysBecomesOneError(int status, string body, string message)
    {
        var server = StartServer();
        Manager.Login().Subscribe();
        server.Answer("GetAccountInfo", new WebReply(status, System.Text.Encoding.UTF8.GetBytes(body), status == 200 ? null : "unplugged"));
        Assert.Equal([message], Ask());
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("""{ "PlayerId": "", "Session": "S" }""")]
    public void ALoginThatNamesNobodyLogsNobodyIn(string answer)
    {
        StartServer().Answer("LoginWithCustomId", answer);
        Assert.Equal(["The server's answer to the login names no player. - Code 2"], Ask());
        Assert.False(Manager.IsLoggedIn);
    }

    [Fact]
    public void ARequestOfOneJourneyIsNeverSentAsAnother()
    {
        var server = StartServer();
        var told = Ask();
        Wait(.5);
        Manager.SetCustomId("bob");
        Manager.Login().Subscribe();
        Wait(1);
        Assert.Equal(["The journey was changed during the login."], told);
        Assert.Equal(["LoginWithCustomId", "LoginWithCustomId"], server.Asked);
        Assert.Equal("P-bob", Manager.PlayerId);
        Manager.SetCustomId("bob");
        Assert.True(Manager.IsLoggedIn);
        Manager.SetCustomId(null);
        Assert.False(Manager.IsLoggedIn);
    }

    /// <summary>The second request waits for the login of the first, which nobody wants any more.</summary>
    [Fact]
    public void ARequestThatWaitsForALoginGoesWithItsJourney()
    {
        var server = StartServer();
        var answers = new TaskCompletionSource<WebReply>();
        app.Services.Add<IWebClient>(new SlowWebClient(server.Web, answers.Task));
        var told = (Ask(), Ask());
        Manager.SetCustomId("bob");
        app.Services.Add<IWebClient>(server.Web);
        Wait(3);
        Assert.Equal(["The journey was changed during the login."], told.Item2);
        Assert.False(Manager.IsLoggedIn);
        Assert.Equal([], server.Asked);
    }

    sealed class SlowWebClient(IWebClient web, Task<WebReply> answer) : IWebClient
    {
        public bool IsReachable => web.IsReachable;
        public Task<WebReply> Send(WebRequest request, CancellationToken cancel = default) => answer;
    }

    [Theory]
    [InlineData("http://game.example", false)]
    [InlineData("http://127.0.0.1:8080", true)]
    [InlineData("nonsense", false)]
    public void PasswordsTravelEnciphered(string address, bool isUsed)
    {
        if (!isUsed) Faults.Expect("begin with https://");
        var files = app.Services.Get<Zentoria.Engine.Storage.IFiles>();
        files.Write(Path.Combine(files.DataFolder, "online.json"), System.Text.Encoding.UTF8.GetBytes($$"""{ "BackEnd": "{{address}}" }"""));
        Assert.Equal(isUsed, Manager.IsEnabled);
    }
}
