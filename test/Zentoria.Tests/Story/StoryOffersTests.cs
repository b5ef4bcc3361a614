using Xunit;
using Zentoria.Dictionary.Curriculum;
using Zentoria.Save.Manager;
using Zentoria.Story.Quests;
using Zentoria.Story.Talks;
using Zentoria.World.Characters;

namespace Zentoria.Tests.Story;

/// <summary>Asks everybody at every step of the story, once as they are met and once by a player who is proud of his clothes and records.</summary>
public sealed class StoryOffersTests : IDisposable
{
    readonly TestGame game = new("takamatsu");
    readonly TalkPlace[] places = [.. Asset<TalkBook>("talks").Places];
    readonly QuestSaveDataHolder save = Asset<QuestSaveDataHolder>("saves/quests");
    readonly HashSet<string> happened = [], heard = [], owned = [], open = [];
    bool isProud;

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhatOneWearsOrHasScoredHidesNothingThatSomebodyOffers()
    {
        SaveManager.Instance!.StartNewGame();
        game.Until(() => save.IsInitialized() && save.CurrentQuest.Value is not null);
        AnswerConditions();

        var hidden = new HashSet<string>();
        foreach (var quest in Asset<QuestArrayDataHolder>("quests/all").Value.OrderBy(static x => x.IsOptional))
            foreach (var objective in quest.GetObjectives())
            {
                var plan = Asset<QuestBook>("quests/book").PlanOf(objective)!;
                open.Add(plan.Place);
                hidden.UnionWith(FindHidden());
                End(quest, objective, plan);
            }
        hidden.UnionWith(FindHidden());
        Assert.Empty(hidden);
    }

    void AnswerConditions()
    {
        var story = StoryConditions.Instance;
        story.AnswerFor("heard", x => heard.Contains(x.Split('/')[^1]));
        story.AnswerFor("won", happened.Contains);
        story.AnswerFor("gave", happened.Contains);
        story.AnswerFor("battleScore", x => isProud && happened.Contains(x.Split(' ')[0]));
        story.AnswerFor("gameScore", x => isProud && owned.Contains("game " + x.Split(' ')[0]));
        story.AnswerFor("wears", x => isProud && (owned.Contains("skin " + x) || owned.Contains("wear " + x)));
    }

    void End(Quest quest, QuestObjective objective, PlannedObjective plan)
    {
        foreach (var condition in plan.EndsWhen)
            if (condition[0] == "lesson") Asset<LessonsSavedDataHolder>("saves/lessons").CompleteLesson(Asset<LessonData>("lessons/" + condition[1]), save: false);
            else happened.Add(string.Join(' ', condition.Skip(1)));
        save.CompleteObjective(quest, objective, autoSwitchToQuest: true);
    }

    string[] FindHidden()
    {
        var here = places.Where(x => open.Contains(x.Key)).SelectMany(static x => x.Blocks, static (place, block) => (Place: place, Block: block))
            .Where(static x => x.Block.When.Length > 0 && x.Block.When.All(static y => y.Talk != "" || StoryConditions.Instance.AreTrue(Lasting(y)))).ToArray();
        string[] hidden = [.. here.Where(static x => x.Block is { Kind: "person" or "look", Options: not ["at", "gift"] })
            .SelectMany(x => Offers(x.Place, x.Block, proudly: false).Except(Offers(x.Place, x.Block, proudly: true)).Select(y => $"{x.Place.Key}, {x.Block.Key}: {y}"))];
        // What can be had or heard now is so from the next step on.
        foreach (var (place, block) in here)
            foreach (var talk in block.When.Where(static x => StoryConditions.Instance.AreTrue(x.All)).Select(x => place.Block("talk", x.Talk)).OfType<TalkBlock>())
            {
                heard.UnionWith(talk.Unfolded.Prepend(talk.Key));
                owned.UnionWith(place.EndsBehind(talk).Select(static x => string.Join(' ', x)));
            }
        owned.UnionWith(here.SelectMany(static x => x.Block.Starts).Select(static x => string.Join(' ', x)));
        return hidden;
    }

    /// <summary>Where one stands passes.</summary>
    static IEnumerable<string[]> Lasting(TalkLine line) => line.All.Where(static x => x[0] is not ("enter" or "spot"));

    static bool IsOpen(string[] start) => start switch
    {
        ["quest", var quest] => !StoryConditions.Instance.IsTrue(["quest", quest]),
        ["lesson" or "battle" or "done", var what, ..] => !StoryConditions.Instance.HasHappened(what),
        _ => false,
    };

    string[] Offers(TalkPlace place, TalkBlock block, bool proudly)
    {
        isProud = proudly;
        var talk = TalkSelector.Choose(place, block) is { } node ? place.BlockOf(node) : null;
        isProud = false;
        return talk is null ? [] : [.. place.EndsBehind(talk).Where(IsOpen).Select(static x => string.Join(' ', x))];
    }
}
