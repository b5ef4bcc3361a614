using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Content;
using Zentoria.Engine.Scenes;
using Zentoria.Online.Leaderboards;
using Zentoria.Toolkit.Containers;

namespace Zentoria.Tests.Online;

public sealed class ScoreTooLowTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(1, 0, false)]
    [InlineData(0, 60, false)]
    public void OnlyWhoHasNoRankForWantOfAScoreIsToldWhereTheRankingBegins(int rank, int score, bool explains)
    {
        var content = ContentLibrary.Current;
        content.Get<ReactiveLeaderboardVariable>("rankings/shown").SetValue(content.Get<LeaderboardData>("rankings/raceSteps"));
        var canvas = RectObjects.Create("Canvas");
        canvas.AddComponent<UICanvas>();
        game.App.Scenes.Active.Add(canvas);
        var row = SceneObject.Instantiate(content.Get<Template>("rankings/row"), canvas);
        row.Get<ModelContainer>()!.SetValue(new LeaderboardPlayerModel("me", score, rank, "ゆき", static x => $"{x}"));
        game.Frames(2);
        game.Click("Why");
        game.Seconds(.5);
        Assert.Equal(explains, game.App.Scenes.FindComponents<Text>().Exists(static x => x.Value == "This ranking begins at <b>01:39:59</b>."));
    }
}
