using System.Numerics;
using Xunit;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Tests.Road;
using Zentoria.Tests.World;

namespace Zentoria.Tests.Exams;

public sealed class BattleMarkTests
{
    [Fact]
    public void WhoeverWaitsForABattleWearsAStarUntilItIsWon()
    {
        using var game = new TestGame("takamatsuNoodles");
        game.SeeSceneOut();
        Assert.Null(game.FindOrNone("BattleMark"));

        Journey.Do("ritsurin/marketWords");
        game.Seconds(.2);
        Assert.Equal("tamako", game.Find("BattleMark").Parent!.Name);
        game.Find("Player").Transform.Position = game.Find("tamako").Transform.Position + new Vector3(-2, -2, 0);
        game.Seconds(1);
        game.Screenshot("battle-mark");

        Asset<BattleSavedDataHolder>("saves/battles").UnlockBattleWithDefaultScore(Asset<BattleDataList>("battles/all").Get("noodles")!, save: false);
        game.Seconds(.2);
        Assert.Null(game.FindOrNone("BattleMark"));
    }
}
