using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Exams.Battles;
using Zentoria.Exams.Battles.Records;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Screens;

namespace Zentoria.Tests.Exams;

public sealed class BattleRecordTests : IDisposable
{
    readonly TestGame game = new("tottoriCafe");

    public void Dispose() => game.Dispose();

    [Fact]
    public void ABattleWonCanBeFoughtAgainFromTheList()
    {
        var (saved, battles) = (Asset<BattleSavedDataHolder>("saves/battles"), Asset<BattleDataList>("battles/all"));
        foreach (var (battle, score) in new[] { ("father", 1600), ("catLord", 900) }) saved.SaveBattleScore(battle, score, save: false);
        Asset<UIScreen>("screens/battleRecords").Open();
        game.Seconds(1);
        game.Screenshot("battle-records");
        Assert.Equal("4 / 6", game.Get<Text>("Stars/Sum").Value[..5]);

        var list = game.Get<BattleListView>("All");
        Assert.Equal((0, 1), list.GetBattleDataRow(battles.Get("father")!));
        // Two a row, and the last place is empty.
        Assert.Equal((battles.Value.Length + 1) / 2, list.RecyclingList.RowCount);

        game.Tap(Key.Enter);
        var running = BattleManager.Instance!.Get<BattleDataContainer>()!;
        Assert.Equal("father", running.BattleData?.Key);
        game.Until(() => running.BattleStateProp.Value == BattleState.Introduction);
        saved.UnlockBattleWithDefaultScore(battles.Get("firstRival")!, save: false);
        running.FinishBattle();
        game.Seconds(1);
        Assert.Equal("5 / 9", game.Get<Text>("Stars/Sum").Value[..5]);
        Assert.True(game.Get<ButtonUINavigationTarget>("Second/Unlocked").IsSelected.Value);
    }

    /// <summary>Below them lie only battles with people one has not beaten.</summary>
    [Fact]
    public void MovesDownEndAtTheLastBattle()
    {
        Asset<BattleSavedDataHolder>("saves/battles").SaveBattleScore("father", 1600, save: false);
        Asset<UIScreen>("screens/battleRecords").Open();
        game.Seconds(1);
        for (var i = 0; i < 12; i++)
        {
            game.Tap(Key.DownArrow);
            game.Seconds(.3);
        }
        Assert.Equal("Unlocked", game.Chosen?.Object.Name);
    }

    /// <summary>A row in which nobody is beaten lies between.</summary>
    [Fact]
    public void FromTheLastBattleMovesLeadBackToTheFirst()
    {
        var (saved, battles) = (Asset<BattleSavedDataHolder>("saves/battles"), Asset<BattleDataList>("battles/all").Value);
        foreach (var battle in battles.Where(static x => x.Key is not ("sandals" or "clinic" or "oysters"))) saved.SaveBattleScore(battle.Key, 1600, save: false);
        Asset<UIScreen>("screens/battleRecords").Open();
        game.Seconds(1);
        Assert.Equal(battles[0].Key, Chosen());
        Move(Key.DownArrow);
        Assert.NotEqual(battles[0].Key, Chosen());
        Move(Key.UpArrow);
        game.Tap(Key.DownArrow);
        Assert.Contains(Chosen(), battles[..2].Select(static x => x.Key));

        string? Chosen() => game.Chosen?.Object.GetInParents<BattleRecordDataContainer>()?.BattleData.Value?.Key;

        void Move(Key key)
        {
            for (var i = 0; i < battles.Length; i++)
            {
                game.Tap(key);
                game.Seconds(.3);
            }
        }
    }
}
