using Xunit;
using Zentoria.Engine.Canvas;
using Zentoria.Engine.Input;
using Zentoria.Interface.Localization;
using Zentoria.Interface.Navigation;
using Zentoria.Interface.Screens;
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
        var rows = game.App.Scenes.FindComponents<QuestObjectiveDataContainer>().Where(static x => x.Object.ActiveInHierarchy)
            .Select(static x => x.Property.Value!.Key);
        Assert.Equal(["pineWords", "teaAtTheGate", "teaWords"], rows.Take(3));
    }

    /// <summary>Whatever was read there before.</summary>
    [Fact]
    public void WhoTurnsToTheTaskAtHandSeesWhatIsUnderWay()
    {
        using var game = new TestGame("ritsurin");
        Journey.Do(Journey.StepsUntil("pineWords"));
        Journey.HearScenesOnTheWay();
        game.SeeSceneOut();
        foreach (var tab in new[] { "DoneTab", "RunningTab" })
        {
            game.Click("Objective");
            game.Seconds(1);
            Assert.NotNull(game.FindOrNone("RunningPage"));
            game.Click(tab);
            game.Tap(Key.Escape);
            game.Seconds(1);
        }
    }

    [Fact]
    public void DownLeadsThroughTheTasksThatOneMayFollow()
    {
        using var game = new TestGame("ritsurin");
        Journey.Do(Journey.StepsUntil("pineWords"));
        Journey.HearScenesOnTheWay();
        game.SeeSceneOut();
        var saved = Asset<QuestSaveDataHolder>("saves/quests");
        foreach (var quest in Asset<QuestArrayDataHolder>("quests/all").Value.Where(x => x.IsOptional && !saved.IsQuestCompleted(x)).Take(4))
            saved.StartQuest(quest, autoSwitchToQuest: false);
        Asset<UIScreen>("screens/quests").Open();
        game.Seconds(1.5);
        var reached = new HashSet<Quest>();
        for (var moves = 0; moves < 12; moves++)
        {
            game.Tap(Key.DownArrow);
            game.Seconds(.5);
            if (UINavigator.Instance!.ElementInUse?.RectTransform.Object is { Name: "Follow" } button)
                reached.Add(button.GetInParents<QuestDataContainer>()!.Value!);
        }
        Assert.Equal(saved.GetCurrentQuests().OfType<Quest>().Where(static x => x.IsOptional).ToHashSet(), reached);
    }

    /// <summary>The button is gone then; a second press out of habit follows nothing else.</summary>
    [Fact]
    public void WhoFollowsATaskByKeysGoesOnBesideIt()
    {
        using var game = new TestGame("tottoriCafe");
        var saved = Asset<QuestSaveDataHolder>("saves/quests");
        var quests = Asset<QuestArrayDataHolder>("quests/all").Value.Where(static x => x.IsOptional).Take(4).ToArray();
        foreach (var quest in quests) saved.StartQuest(quest, autoSwitchToQuest: false);
        saved.FollowQuest(quests[0]);
        Asset<UIScreen>("screens/quests").Open();
        game.Seconds(1.5);
        while (ChosenQuest() != quests[2])
        {
            game.Tap(Key.DownArrow);
            game.Seconds(.5);
        }
        game.Tap(Key.Enter);
        game.Seconds(.1);
        game.Tap(Key.Enter);
        game.Seconds(.5);
        Assert.Equal((quests[2], quests[1]), (saved.GetCurrentQuest(), ChosenQuest()));

        static Quest? ChosenQuest() => UINavigator.Instance!.ElementInUse?.RectTransform.Object.GetInParents<QuestDataContainer>()?.Value;
    }

    [Fact]
    public void WhatIsDoneCanBeReadInTheNewLanguage()
    {
        using var game = new TestGame("tottoriCafe");
        var quest = Asset<QuestArrayDataHolder>("quests/all").Value[0];
        Asset<QuestSaveDataHolder>("saves/quests").CompleteQuest(quest, save: false);
        var titles = new HashSet<string>();
        foreach (var language in new[] { "en", "fr" })
        {
            LanguageOptions.Instance.Language.Value = language;
            Asset<UIScreen>("screens/quests").Open();
            game.Seconds(.5);
            game.Click("DoneTab");
            Assert.Equal(quest.Title.ToString(), game.Get<Text>("Quest/Title").Value);
            titles.Add(quest.Title);
            Asset<UIScreen>("screens/quests").Close();
            game.Seconds(.5);
        }
        Assert.Equal(2, titles.Count);
    }

    /// <summary>Some steps are long and tell of words and lessons besides.</summary>
    [Fact]
    public void NoStepLiesOverItsPlace()
    {
        using var game = new TestGame("tottoriCafe");
        LanguageOptions.Instance.Language.Value = "fr";
        var saved = Asset<QuestSaveDataHolder>("saves/quests");
        var crowded = new List<string>();
        foreach (var quest in Asset<QuestArrayDataHolder>("quests/all").Value)
        {
            saved.StartQuest(quest, autoSwitchToQuest: false);
            foreach (var objective in quest.GetObjectives().Where(x => !saved.IsObjectiveCompleted(x, quest)))
            {
                saved.FollowQuest(quest);
                Asset<UIScreen>("screens/quests").Open();
                game.Frames(20);
                crowded.AddRange(Letters.Overlaps(game.Find("Quests/Quest")));
                Asset<UIScreen>("screens/quests").Close();
                game.Frames(20);
                saved.CompleteObjective(quest, objective, autoSwitchToQuest: true);
            }
        }
        Assert.Empty(crowded);
    }
}
