using Zentoria.Dictionary.Curriculum;
using Zentoria.Dictionary.Discoveries;
using Zentoria.Story.Talks;
using Zentoria.Toolkit.Tables;
using Zentoria.Toolkit.Texts;

namespace Zentoria.Story.Quests;

/// <summary>Makes the quests: their texts are written among the talks, their order and what ends them in a list of its own.</summary>
public sealed class QuestBook : DataAsset, IAssetFolder
{
    [Authored] string _file = "";
    [Authored] TalkBook _talks = null!;
    [Authored] WordsSavedDataHolder _words = null!;
    [Authored] LessonsSavedDataHolder _lessons = null!;
    [Authored] GameTextDictionaryVariable _names = null!;
    [Authored] TextFormatter _nameFormat = null!;
    [Authored] HeardTalksSavedDataHolder _heard = null!;
    [Authored] ObjectiveMaker[] _makers = [];
    [Authored] string[] _riddles = [];

    Dictionary<string, PlannedObjective>? plan;
    Quest[]? quests;
    TalkedObjectives? endedByTalk;

    /// <summary>In the order of the list.</summary>
    public Quest[] Quests => quests ??= MakeQuests();

    Dictionary<string, PlannedObjective> Plan =>
        plan ??= PlannedObjective.ReadAll(TextTable.Load(Path.Combine(ContentLibrary.Current.Folder, _file))).ToDictionary(static x => x.Key);

    TalkedObjectives EndedByTalk => endedByTalk ??= new TalkedObjectives(_talks);

    public DataAsset? Find(string name) => Array.Find(Quests, x => x.Key == name);

    public PlannedObjective? PlanOf(QuestObjective objective) => Plan.GetValueOrDefault(objective.Key);

    /// <summary>What is to be done for it now: once the side quest it ends with has begun, the step of that one, which says and counts more.</summary>
    public QuestObjective StepOf(QuestObjective objective, QuestSaveDataHolder saved) =>
        SideQuestOf(objective) is { } side && saved.IsStarted(side) && saved.GetCurrentObjectiveFromQuest(side) is { } step ? step : objective;

    /// <summary>The same, but only what comes next: a side quest may have still to be begun, and one lesson follows the other.</summary>
    public PlannedObjective NextStepOf(QuestObjective objective, QuestSaveDataHolder saved)
    {
        var plan = PlanOf(StepOf(objective, saved))!;
        if (SideQuestOf(objective) is { } side && !saved.IsStarted(side)) return plan with { EndsWhen = [["quest", side.Key]] };
        return LessonsOf(plan).Next is { } lesson ? plan with { EndsWhen = [["lesson", lesson.Key]] } : plan;
    }

    /// <summary>Whether a main quest under way waits for this one, and speaks for it.</summary>
    public bool IsPartOfMainQuest(Quest side, QuestSaveDataHolder saved) =>
        saved.GetCurrentQuests().Exists(x => x is { IsOptional: false } && saved.GetCurrentObjectiveFromQuest(x) is { } task && SideQuestOf(task) == side);

    /// <summary>Whether a task, or a quest still to begin, lies beside the story, which does not wait for it either.</summary>
    public bool IsAside(string task, QuestSaveDataHolder saved) =>
        Array.Find(Quests, x => x.Key == task || x.GetObjective(task) is not null) is { IsOptional: true } quest && !IsPartOfMainQuest(quest, saved);

    /// <summary>Where the next part of it is done: a present is first fetched, from the last place on the road so far that has it.</summary>
    public string? PlaceOf(QuestObjective objective)
    {
        if (PlanOf(objective) is not { } plan) return null;
        if (plan.EndsWhen is not [["gave", _, var present], ..] || StoryConditions.Instance.IsTrue(["item", present])) return plan.Place;
        var road = Plan.Values.Select(static x => x.Place).Distinct().ToList();
        var here = road.IndexOf(plan.Place);
        var sources = road.FindAll(
            x => _talks.PlaceCalled(x)?.Blocks.Any(block => block.Starts.Any(start => start is ["item", var given, ..] && given == present)) == true);
        return sources.FindLast(x => road.IndexOf(x) < here) ?? sources.Find(x => road.IndexOf(x) >= here) ?? plan.Place;
    }

    /// <summary>The task under way for which the player has brought this person something.</summary>
    public string? TaskToGive(string person) =>
        Plan.Values.FirstOrDefault(x => x.IsPresentAtHandFor(person) && StoryConditions.Instance.IsTrue(["begun", x.Key]))?.Key;

    /// <summary>The task under way that is done as soon as one has heard this, or what it leads to.</summary>
    public string? TaskToHear(TalkPlace place, TalkBlock talk) =>
        Plan.Values.FirstOrDefault(x => x.EndsWhen is [["heard", var heard]] && place.CanLeadTo(talk, heard) && StoryConditions.Instance.IsTrue(["begun", x.Key]))?.Key;

    /// <summary>The name of whoever has the next part of it; nothing where somebody has to look around, or to find out who it is.</summary>
    public string? WhomToAsk(QuestObjective objective) => _riddles.Contains(objective.Key) ? null
        : objective.WithWhom ?? (PlanOf(objective) is { } plan && PersonFor(plan) is { } person ? NameOf(person) : null);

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

    /// <summary>The only one in the place who, asked, can come to what ends it, unless a thing there does, too.</summary>
    string? PersonFor(PlannedObjective planned)
    {
        if (planned.EndsWhen is [["gave", var taker, _], ..]) return taker;
        if (_talks.PlaceCalled(planned.Place) is not { } place) return null;
        string[] end = planned.EndsWhen is [["won", var battle], ..] ? ["battle", battle] : ["done", planned.Key];
        var blocks = place.Blocks.Where(
            x => x.Kind is "person" or "look" && x.When.Any(line => place.Talk(line.Talk) is { } talk && place.StartsBehind(talk).Any(end.SequenceEqual)));
        return blocks.Select(static x => (x.Kind, x.Key)).Distinct().ToArray() is [("person", var only)] ? only : null;
    }

    /// <summary>Nothing for who has none in the story; the rival is called what the player calls her.</summary>
    string? NameOf(string person)
    {
        if (person == "rival") return new GameText("#RIVAL", null, _nameFormat).ToString() is { Length: > 0 } called ? called : null;
        return _names.Contains(person) ? new GameText(person, _names, _nameFormat).ToString() : null;
    }
}

/// <summary>Makes the objectives of a kind that only later parts of the game know about.</summary>
public abstract class ObjectiveMaker : DataAsset
{
    public abstract QuestObjective? Make(PlannedObjective planned, GameText description, GameText? hint);
}
