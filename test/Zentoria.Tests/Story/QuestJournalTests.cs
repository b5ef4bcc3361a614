using Xunit;
using Zentoria.Story.Quests;
using Zentoria.Tests.Road;
using Zentoria.Tests.World;

namespace Zentoria.Tests.Story;

public sealed class QuestJournalTests
{
    [Fact]
    public void WhatIsToBeDoneStandsAboveAllThatIsDone()
    {
        using var game = new TestGame("ritsurin");
        Journey.Do(Journey.StepsUntil("pineWords"));
        Journey.HearScenesOnTheWay();
        game.SeeSceneOut();
        game.Seconds(9);
        game.Click("Menu");
        game.Seconds(1.5);
        game.Click("Quests");
        game.Seconds(1.5);
        var rows = game.App.Scenes.FindComponents<QuestObjectiveDataContainer>().Where(static x => x.Object.ActiveInHierarchy).Select(static x => x.Property.Value!.Key);
        Assert.Equal(["pineWords", "teaAtTheGate", "teaWords"], rows.Take(3));
    }
}
