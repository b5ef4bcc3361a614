using Zentoria.Exams.Battles;
using Zentoria.Exams.Battles.Saves;
using Zentoria.Story.Inventory;
using Zentoria.Story.Quests;

namespace Zentoria.Game.Saves;

/// <summary>
/// The files of a slot tell of each other: whoever heard a talk to its end has what it gives, and whoever has done something has
/// learnt and won what that takes. What one of them lost is made good from the others; nothing is taken away.
/// </summary>
public sealed partial class SaveIntegrityChecker
{
    TalkedObjectives EndedByTalk => _questBook.EndedByTalk;

    /// <summary>Only after damage. Otherwise the game asks for more than it did when the player was there, and a teacher still has it.</summary>
    public override void CatchUp(string slot)
    {
        var taken = ObjectivesDone(slot).SelectMany(x => _questBook.PlanOf(x)?.EndsWhen ?? []).ToLookup(static x => x[0], static x => x[^1]);
        var record = _lessonsSaved.ReadData(slot) ?? new();
        if (taken["lesson"].Except(record.C ?? []).ToArray() is { Length: > 0 } lessons)
            _lessonsSaved.WriteData(slot, new() { C = [.. record.C ?? [], .. lessons], R = Array.FindAll(record.R ?? [], x => !lessons.Contains(x.K)) });
        var won = _battleSavedData.ReadBattles(slot);
        if (taken["won"].Except(won.Select(static x => x.K)).ToArray() is { Length: > 0 } battles)
            _battleSavedData.WriteData(slot,
                new() { B = [.. won, .. battles.Select(static x => new SerializableBattleData { K = x, S = BattleData.DefaultScore })] });
    }

    void StoryIntegrity(string slot)
    {
        var heard = (_heardSaved.ReadData(slot)?.T ?? []).ToList();
        CompleteWhatLiesBehind(slot, heard);
        HearWhatWasCompleted(slot, heard, ObjectivesDone(slot));
        GiveWhatTalksGave(slot, heard);
    }

    /// <summary>What a talk has ended, and in the main story all before it: a step that the game has put in since sends nobody back.</summary>
    void CompleteWhatLiesBehind(string slot, List<string> heard)
    {
        var record = _questSavedData.ReadData(slot) ?? new();
        var completed = (record.C ?? []).ToHashSet();
        var running = new OrderedDictionary<string, HashSet<string>>();
        foreach (var quest in record.R ?? []) running[quest.K ?? ""] = [.. quest.O ?? []];
        var lost = _quests.Value.Where(x => !completed.Contains(x.Key)).SelectMany(LostStepsOf, static (quest, step) => (Quest: quest, Step: step)).ToArray();
        if (lost.Length == 0) return;

        foreach (var (quest, step) in lost) Complete(quest, [step]);
        // The main quests follow each other.
        if (lost.LastOrDefault(static x => !x.Quest.IsOptional).Quest is { } last)
            foreach (var quest in _quests.Value.TakeWhile(x => x != last).Where(static x => !x.IsOptional)) Complete(quest, quest.GetObjectives());
        _questSavedData.WriteData(slot, new()
        {
            C = [.. completed],
            R = [.. running.Select(static x => new SerializableRunningQuestData { K = x.Key, O = [.. x.Value] })],
        });

        IEnumerable<QuestObjective> LostStepsOf(Quest quest)
        {
            var done = running.GetValueOrDefault(quest.Key) ?? [];
            var steps = quest.GetObjectives();
            var known = Array.FindAll(steps, x => done.Contains(x.Key) || EndedByTalk.IsHeard(x.Key, heard.Contains));
            var behind = quest.IsOptional ? known : steps[..(Array.IndexOf(steps, known.LastOrDefault()) + 1)];
            return behind.Where(x => !done.Contains(x.Key));
        }

        void Complete(Quest quest, IEnumerable<QuestObjective> objectives)
        {
            if (completed.Contains(quest.Key)) return;
            if (!running.TryGetValue(quest.Key, out var done)) running[quest.Key] = done = [];
            done.UnionWith(objectives.Select(static x => x.Key));
            if (!quest.GetObjectives().All(x => done.Contains(x.Key))) return;
            running.Remove(quest.Key);
            completed.Add(quest.Key);
        }
    }

    QuestObjective[] ObjectivesDone(string slot)
    {
        if (_questSavedData.ReadData(slot) is not { } record) return [];
        var running = (record.R ?? []).ToLookup(static x => x.K, static x => x.O ?? []);
        return [.. _quests.Value.SelectMany(
            quest => quest.GetObjectives().Where(x => record.C?.Contains(quest.Key) == true || running[quest.Key].Any(done => done.Contains(x.Key))))];
    }

    void HearWhatWasCompleted(string slot, List<string> heard, QuestObjective[] done)
    {
        var lost = done.Where(x => EndedByTalk.Contains(x.Key) && !EndedByTalk.IsHeard(x.Key, heard.Contains))
            .SelectMany(x => EndedByTalk.TalksOf(x.Key)).Except(heard).ToArray();
        if (lost.Length == 0) return;
        heard.AddRange(lost);
        _heardSaved.WriteData(slot, new() { T = [.. heard], C = _heardSaved.ReadData(slot)?.C });
    }

    void GiveWhatTalksGave(string slot, List<string> heard)
    {
        var given = heard.Select(static x => x.Split('/')).Where(static x => x.Length == 2)
            .SelectMany(x => _talks.PlaceCalled(x[0])?.Blocks.FirstOrDefault(block => block.Key == x[1] && block.Kind is "talk" or "scene")?.Starts ?? [])
            .ToLookup(static x => x[0], static x => x[^1]);

        var features = _featureSavedData.ReadData(slot)?.F ?? [];
        if (given["feature"].Except(features).ToArray() is { Length: > 0 } lostFeatures)
            _featureSavedData.WriteData(slot, new() { F = [.. features, .. lostFeatures] });
        var stamps = _stampsSaved.ReadData(slot)?.H ?? [];
        if (given["stamp"].Except(stamps).ToArray() is { Length: > 0 } lostStamps) _stampsSaved.WriteData(slot, new() { H = [.. stamps, .. lostStamps] });
        var secrets = _secretsSaved.ReadData(slot)?.S ?? [];
        if (given["secret"].Except(secrets).ToArray() is { Length: > 0 } lostSecrets) _secretsSaved.WriteData(slot, new() { S = [.. secrets, .. lostSecrets] });

        var bag = _inventorySavedData.ReadData(slot)?.I ?? [];
        var gone = given["take"].Concat((_giftsSaved.ReadData(slot)?.G ?? []).Select(static x => x.I)).ToHashSet();
        var lostItems = given["item"].Except(gone).Except(bag.Select(static x => x.K)).ToArray();
        if (lostItems.Length > 0)
            _inventorySavedData.WriteData(slot, new() { I = [.. bag, .. lostItems.Select(static x => new SerializableInventoryItem { K = x, C = 1 })] });
    }
}
