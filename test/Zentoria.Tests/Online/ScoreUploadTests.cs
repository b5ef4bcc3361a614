using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Interface.SceneLoading;
using Zentoria.Online.Leaderboards;
using Zentoria.Save.Manager;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;

namespace Zentoria.Tests.Online;

public sealed class ScoreUploadTests : IDisposable
{
    const string slot = "mine";
    const string arrived = "Your score is on the board.";

    readonly TestGame game;
    ScriptedServer server = null!;

    public ScoreUploadTests()
    {
        game = new TestGame(prepare: app => server = new ScriptedServer(app));
        SaveStorage.Current.CreateSaveSlot(slot);
        Asset<CharacterNameSavedDataHolder>("saves/playerName").WriteData(slot, new() { N = "Mika" });
        Asset<SceneTagSaveData>("saves/scene").SetSceneTag(slot, "takamatsu");
        SaveManager.Instance!.LoadSaveSlot(slot);
        game.Until(() => game.FindOrNone("Corner/Menu") is not null && game.IsShown, seconds: 30);
    }

    public void Dispose() => game.Dispose();

    static LeaderboardData Battles => Asset<LeaderboardData>("rankings/battles");
    static BackEndLeaderboardSaveDataHolder Scores => Asset<BackEndLeaderboardSaveDataHolder>("saves/rankings");

    void Hear(string told) => game.Until(() => game.FindOrNone("Toast/Words") is not null && game.Get<Text>("Toast/Words").Value == told);

    /// <summary>A worse score that arrives meanwhile does not stand for the best one.</summary>
    [Fact]
    public void TheBestScoreIsSentUntilItArrives()
    {
        var updater = game.App.Scenes.FindComponents<LeaderboardUpdater>().Single();
        server.Answer("UpdateStatistic", ScriptedServer.Refuse(1000));
        updater.UploadScore(120);
        Hear("The board did not hear us: InvalidParameters");

        server.Answer("UpdateStatistic", "{}");
        updater.UploadScore(90);
        Hear(arrived);
        Assert.Equal((120, true), (Scores.GetScore(Battles), Scores.IsScoreDirty(Battles)));

        game.Seconds(4);
        Scores.Load(slot);
        Hear(arrived);
        Assert.Equal(120, server.LastBody("UpdateStatistic").GetProperty("Value").GetInt32());
        Assert.False(Scores.IsScoreDirty(Battles));
    }
}
