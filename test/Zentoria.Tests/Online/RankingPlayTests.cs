using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Canvas.Controls;
using Zentoria.Interface.SceneLoading;
using Zentoria.Interface.Screens;
using Zentoria.Online.BackEnd;
using Zentoria.Online.Leaderboards;
using Zentoria.Save.Manager;
using Zentoria.Save.Player;
using Zentoria.Save.Storage;

namespace Zentoria.Tests.Online;

public sealed class RankingPlayTests : IDisposable
{
    const string slot = "mine";

    ScriptedServer? server;
    TestGame game = null!;

    public void Dispose() => game.Dispose();

    void ComeBack(bool hasServer, params (string Board, int Score)[] scores)
    {
        game = new TestGame(prepare: app => server = hasServer ? new ScriptedServer(app) : null);
        server?.Answer("UpdateStatistic", "{}");
        SaveStorage.Current.CreateSaveSlot(slot);
        Asset<CharacterNameSavedDataHolder>("saves/playerName").WriteData(slot, new() { N = "<b>Mika" });
        Asset<SceneTagSaveData>("saves/scene").SetSceneTag(slot, "takamatsu");
        SaveManager.Instance!.LoadSaveSlot(slot);
        game.Until(() => game.FindOrNone("Corner/Menu") is not null && game.IsShown, seconds: 30);
        foreach (var (board, score) in scores)
            Asset<BackEndLeaderboardSaveDataHolder>("saves/rankings").UpdateScore(Asset<LeaderboardData>("rankings/" + board), score);
        game.Seconds(1);
    }

    string[] Rows() => [.. game.Find("Best").GetInChildren<ScrollView>()!.Content.Object.Children.Where(static x => x.Active)
        .Select(static x =>
            string.Join(' ', new[] { "Rank", "Name", "Score" }.Select(name => x.Children.First(part => part.Name == name).Get<Text>()!.Value)))];

    [Theory]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Keyboard)]
    [InlineData(Way.Gamepad)]
    public void WithoutAServerOneIsRankedAmongThePeopleOfTheStory(Way way)
    {
        ComeBack(hasServer: false, ("dartfold", 700), ("raceSteps", 640), ("battles", 1200));
        var hands = new Hands(game, way);
        Asset<UIScreen>("screens/menu").Open();
        game.Seconds(.5);
        hands.Use("Ranking");
        game.Seconds(.5);
        Assert.Equal(["– ＜b>Mika 1,200"], Rows());
        Assert.Null(game.FindOrNone("Boards/Quillrun"));

        hands.Use("Boards/Dartfold");
        game.Seconds(.5);
        Assert.Equal(["4,200", "1,200", "700", "650", "300", "90"], Rows().Select(static x => x.Split(' ')[^1]));
        Assert.Equal("#3 ＜b>Mika 700", Rows()[2]);

        hands.Use("Boards/Steps");
        game.Seconds(.5);
        Assert.Equal(["08:00", "10:40", "10:40", "15:00", "25:00"], Rows().Select(static x => x.Split(' ')[^1]));
        Assert.Null(game.FindOrNone("Sheet/Own"));
        hands.GoBack();
        game.Seconds(.5);
        Assert.Equal(Asset<UIScreen>("screens/menu"), Asset<UIScreenStack>("screens/stack").GetLast());
    }

    /// <summary>Whoever is not among the best sees the own place below them.</summary>
    [Fact]
    public void WithAServerOneIsRankedAmongEverybody()
    {
        ComeBack(hasServer: true, ("dartfold", 700));
        var others = Enumerable.Range(1, 9).Select(static i => $$"""{ "PlayerId": "{{i}}", "StatValue": {{2000 - i}}, "Position": {{i}} }""");
        server!.Answer("GetLeaderboard",
            $$"""{ "Leaderboard": [null, { "PlayerId": "a", "DisplayName": "<size=900>Ann", "StatValue": 5000 }, {{string.Join(',', others)}}] }""");
        server!.Answer("GetLeaderboardAroundPlayer",
            _ => ScriptedServer.Ok($$"""{ "Leaderboard": [{ "PlayerId": "{{BackEndManager.Instance.PlayerId}}", "StatValue": 700, "Position": 41 }] }"""));
        server!.Answer("GetPlayerData", """{ "Data": { "Skin": "{ oops" } }""");
        Asset<UIScreen>("screens/rankings").Open();
        game.Seconds(.5);
        game.Click("Boards/Dartfold");
        game.Seconds(2.5);
        Assert.Equal("#1 ＜size=900>Ann 5,000", Rows()[0]);
        Assert.Equal("#44", game.Get<Text>("OwnRow/Rank").Value);
        Assert.False(Asset<BackEndLeaderboardSaveDataHolder>("saves/rankings").IsScoreDirty(Asset<LeaderboardData>("rankings/dartfold")));
    }
}
