using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Quests;

/// <summary>Makes the quests: their texts are written among the talks, their order and what ends them in a list of its own.</summary>
public sealed class QuestBook : DataAsset, IAssetFolder
{
    [Authored] string _file = "";
    [Authored] TalkBook _talks = null!;
    [Authored] WordsSavedDataHolder _words = null!;
    [Authored] LessonsSavedDataHolder _lessons = null!;
    [Authored] PersonNames _names = null!;
    [Authored] HeardTalksSavedDataHolder _heard = null!;
    [Authored] ObjectiveMaker[] _makers = [];
    [Authored] string[] _riddles = [];

    Dictionary<string, PlannedObjective>? plan;
    Quest[]? quests;
    TalkedObjectives? endedByTalk;

    /// <summary>In the order of the list.</summary>
    public Quest[] Quests => quests ??= MakeQuests();

    public TalkedObjectives EndedByTalk => endedByTalk ??= new TalkedObjectives(_talks);

    Dictionary<string, PlannedObjective> Plan =>
        plan ??= PlannedObjective.ReadAll(TextTable.Load(Path.Combine(ContentLibrary.Current.Folder, _file))).ToDictionary(static x => x.Key);

    public DataAsset? Find(string name) => Array.Find(Quests, x => x.Key == name);

    public PlannedObjective? PlanOf(QuestObjective objective) => Plan.GetValueOrDefault(objective.Key);

    /// <summary>Some tasks are to finish a side quest. Once that has begun, its present step says what to do.</summary>
    public QuestObjective StepOf(QuestObjective objective, QuestSaveDataHolder saved) =>
        SideQuestOf(objective) is { } side && saved.IsStarted(side) && saved.GetCurrentObjectiveFromQuest(side) is { } step ? step : objective;

    /// <summary>The same, and of that only what can be done at once: begin the side quest, or take the next of several lessons.</summary>
    public PlannedObjective NextStepOf(QuestObjective objective, QuestSaveDataHolder saved)
    {
        var plan = PlanOf(StepOf(objective, saved))!;
        if (SideQuestOf(objective) is { } side && !saved.IsStarted(side)) return plan with { EndsWhen = [["quest", side.Key]] };
        return LessonsOf(plan).Next is { } lesson ? plan with { EndsWhen = [["lesson", lesson.Key]] } : plan;
    }

    /// <summary>Whether the present task of a main quest is to finish this side quest.</summary>
    public bool IsPartOfMainQuest(Quest side, QuestSaveDataHolder saved) => saved.GetCurrentQuests()
        .Exists(x => x is { IsOptional: false } && saved.GetCurrentObjectiveFromQuest(x) is { } task && SideQuestOf(task) == side);

    /// <summary>Whether the main story goes on without it.</summary>
    /// <param name="task">An objective, or a quest that has yet to begin.</param>
    public bool IsAside(string task, QuestSaveDataHolder saved) =>
        Array.Find(Quests, x => x.Key == task || x.GetObjective(task) is not null) is { IsOptional: true } quest && !IsPartOfMainQuest(quest, saved);

    /// <summary>Where the next part of it is done. A present has to be fetched first.</summary>
    public string? PlaceOf(QuestObjective objective)
    {
        if (PlanOf(objective) is not { } plan) return null;
        return plan.Present is { IsAtHand: false } missing ? PlaceThatGives(missing.Item, plan.Place) ?? plan.Place : plan.Place;
    }

    /// <summary>The last such place on the way to this one, where the player has been; else the first from here on.</summary>
    string? PlaceThatGives(string item, string here)
    {
        var way = Plan.Values.Select(static x => x.Place).Distinct().ToList();
        var before = way.IndexOf(here);
        return way.Take(before).LastOrDefault(Gives) ?? way.Skip(before).FirstOrDefault(Gives);

        bool Gives(string place) =>
            _talks.PlaceCalled(place)?.Blocks.SelectMany(static x => x.Starts).Any(start => start is ["item", var given, ..] && given == item) == true;
    }

    /// <summary>The task under way for which the player has brought this person something.</summary>
    public string? TaskToGive(string person) => FindUnderWay(x => x.Present is { IsAtHand: true } present && present.For == person);

    /// <summary>The task under way that ends as soon as one has heard this talk, or one that it leads to.</summary>
    public string? TaskToHear(TalkPlace place, TalkBlock talk) =>
        FindUnderWay(x => x.EndsWhen is [["heard", var heard]] && place.CanLeadTo(talk, heard));

    /// <summary>The task under way whose next lesson somebody else gives only after this talk, such as a night before breakfast.</summary>
    public string? TaskToLearnAfter(TalkPlace place, TalkBlock talk) =>
        FindUnderWay(x => LessonsOf(x).Next is { } lesson && place.EndsAwaiting(talk).Any(end => end is ["lesson", var key] && key == lesson.Key));

    string? FindUnderWay(Func<PlannedObjective, bool> isMeant) =>
        Plan.Values.Where(isMeant).FirstOrDefault(static x => StoryConditions.Instance.IsTrue(["begun", x.Key]))?.Key;

    /// <summary>The name of whoever has the next part of it; nothing where one has to look around, or to find out who it is.</summary>
    public string? WhomToAsk(QuestObjective objective)
    {
        if (_riddles.Contains(objective.Key)) return null;
        if (objective.WithWhom is { } teacher) return teacher;
        return PlanOf(objective) is { } plan && PersonFor(plan) is { } person ? NameOf(person) : null;
    }

    /// <summary>The main quests that lead to a place, in the order of the list.</summary>
    public IEnumerable<string> QuestsAt(string place) =>
        Quests.Where(x => !x.IsOptional && x.GetObjectives().Any(objective => PlanOf(objective)?.Place == place)).Select(static x => x.Key);

    Quest? SideQuestOf(QuestObjective objective) =>
        PlanOf(objective) is { EndsWhen: [["done", var last]] } ? Array.Find(Quests, x => x.GetObjective(last) is not null) : null;

    Quest[] MakeQuests()
    {
        var written = _talks.Places.SelectMany(static place => place.Blocks.Where(static x => x.Kind == "quest").Select(x => (Place: place, Block: x)))
            .ToDictionary(static x => x.Block.Key);
        var order = Plan.Values.Select(static x => x.Quest).Distinct().ToArray();
        foreach (var quest in written.Keys.Except(order)) Report($"the quest {quest} of a talk file has no rows here; add one for each objective.");
        foreach (var quest in order.Except(written.Keys)) Report($"no talk file has a block '== quest {quest}'.");
        return [.. order.Where(written.ContainsKey).Select(x => MakeQuest(written[x].Place, written[x].Block))];
    }

    Quest MakeQuest(TalkPlace place, TalkBlock block) =>
        new(block.Key, block.Options.Contains("optional"), place.Text(block.Title!), place.Text(block.Texts[0]),
        [.. block.Objectives.Select(x => MakeObjective(block.Key, x.Key, place.Text(x.Text), x.Hint is { } hint ? place.Text(hint) : null))
            .OfType<QuestObjective>()]);

    void Report(string problem) => ContentLibrary.Current.Report(new ContentException(_file, problem));

    QuestObjective? MakeObjective(string quest, string key, GameText text, GameText? hint)
    {
        if (!Plan.TryGetValue(key, out var planned) || planned.Quest != quest)
        {
            Report($"there is no row for the objective {key} of {quest}; add one.");
            return null;
        }
        if (planned.Words is { } words)
            return new LearnWordsFromPrefectureObjective(key, text, hint, words.Prefecture, words.Groups, _words, LessonsOf(planned));
        if (_makers.Select(x => x.Make(planned, text, hint)).FirstOrDefault(static x => x is not null) is { } made) return made;
        return planned.EndsWhen.FirstOrDefault()?[0] switch
        {
            "won" => new BeatNpcObjective(key, text, hint),
            "lesson" => new CompleteLessonObjective(key, text, hint, LessonsOf(planned)),
            _ when EndedByTalk.ProgressOf(key, static _ => false).Needed > 1 => new SeveralTalksObjective(key, text, hint, EndedByTalk, _heard),
            _ => new QuestObjective(key, text, hint),
        };
    }

    LessonsToTake LessonsOf(PlannedObjective planned) => new(
        [.. planned.EndsWhen.Where(static x => x[0] == "lesson").Select(static x => ContentLibrary.Current.Get<LessonData>("lessons/" + x[1]))],
        _lessons, NameOf);

    /// <summary>Who can end it by a talk. Nobody where several people can, or a thing that one looks at.</summary>
    string? PersonFor(PlannedObjective planned)
    {
        if (planned.Present is { } present) return present.For;
        if (_talks.PlaceCalled(planned.Place) is not { } place) return null;
        string[] end = planned.EndsWhen is [["won", var battle], ..] ? ["battle", battle] : ["done", planned.Key];
        var all = place.Blocks.Where(x => x.Kind is "person" or "look" && x.When.Any(CanEndIt)).Select(static x => (x.Kind, x.Key)).Distinct();
        return all.ToArray() is [("person", var only)] ? only : null;

        bool CanEndIt(TalkLine line) => place.Block("talk", line.Talk) is { } talk && place.StartsBehind(talk).Any(end.SequenceEqual);
    }

    string? NameOf(string person) => _names.NameOf(person)?.ToString() is { Length: > 0 } name ? name : null;
}

/// <summary>Makes the objectives of a kind that only later parts of the game know about.</summary>
public abstract class ObjectiveMaker : DataAsset
{
    public abstract QuestObjective? Make(PlannedObjective planned, GameText description, GameText? hint);
}
