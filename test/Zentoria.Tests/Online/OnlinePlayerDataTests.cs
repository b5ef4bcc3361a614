using R3;
using Xunit;
using Zentoria.Engine.Core;
using Zentoria.Online.BackEnd;
using Zentoria.Online.PlayerData;
using Zentoria.Save.Storage;
using Zentoria.Tests.Interface;

namespace Zentoria.Tests.Online;

public sealed class OnlinePlayerDataTests : IDisposable
{
    readonly App app = new();
    readonly ScriptedServer server;

    public OnlinePlayerDataTests()
    {
        app.PrepareForTest();
        server = new ScriptedServer(app);
        BackEndManager.Instance.SetCustomId("ann");
        BackEndManager.Instance.Login().Subscribe();
    }

    public void Dispose() => app.Dispose();

    static string? Read(string player, float seconds = -1)
    {
        string? told = "no answer";
        BackEndManager.Instance.GetPlayerData(player, "Skin", seconds).Subscribe(x => told = x);
        return told;
    }

    [Fact]
    public void WhatOthersShowIsAskedForOnceAndNothingIsAskedAgain()
    {
        server.Answer("GetPlayerData",
            body => ScriptedServer.Ok(body.GetProperty("PlayerId").GetString() == "bob" ? """{ "Data": { "Skin": "red" } }""" : "{}"));
        Assert.Equal(("red", "red", 1), (Read("bob"), Read("bob"), server.Asked.Count(static x => x == "GetPlayerData")));
        Assert.Equal((null, null, 3), (Read("eve"), Read("eve"), server.Asked.Count(static x => x == "GetPlayerData")));
        Assert.Equal((null, 3), (Read("-1"), server.Asked.Count(static x => x == "GetPlayerData")));
        for (var i = 0; i < 610; i++) app.RunFrame(.1);
        Assert.Equal(("red", 4), (Read("bob", seconds: 60), server.Asked.Count(static x => x == "GetPlayerData")));

        BackEndManager.Instance.UpdatePlayerData("Skin", "blue", isPublic: true).Subscribe(static _ => { }, static _ => { });
        Assert.Equal(("blue", 4), (Read("P-ann"), server.Asked.Count(static x => x == "GetPlayerData")));
    }

    [Fact]
    public void WhatWasNotSentWaitsAlsoThroughARestart()
    {
        SaveStorage.Current.CreateSaveSlot("a");
        var kept = new BackEndPlayerDataSaveDataHolder().With("saveFileName", "data");
        kept.Load("a");
        kept.StoreDataToSend("Skin", "red");
        kept.Load("a");
        Assert.Equal("red", kept.GetDataToSend("Skin"));
        kept.MarkNotDirty("Skin");
        kept.StoreDataToSend("Skin", "red");
        kept.Load("a");
        Assert.Null(kept.GetDataToSend("Skin"));
        kept.StoreDataToSend("Skin", "blue");
        Assert.Equal("blue", kept.GetDataToSend("Skin"));
    }
}
