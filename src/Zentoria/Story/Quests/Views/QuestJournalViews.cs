using Zentoria.Engine.Canvas.Controls;
using Zentoria.Toolkit.Pools;

namespace Zentoria.Story.Quests.Views;

/// <summary>
/// Lists the quests under way, the followed one first, then the main story, without those that the game no longer has and those
/// that the main story speaks for.
/// </summary>
[Requires(typeof(TemplateBasedPoolHandler))]
public sealed class NotCompletedQuestsDataSetter : Component
{
    [Authored] QuestSaveDataHolder _saveData = null!;
    [Authored] QuestBook _book = null!;
    [Authored] SceneObject _noQuestContent = null!;

    TemplateBasedPoolHandler poolHandler = null!;

    protected override void OnCreated() => poolHandler = Get<TemplateBasedPoolHandler>()!;

    protected override void OnEnabled()
    {
        HideAll();
        var quests = _saveData.GetCurrentQuests().OfType<Quest>().Where(x => !_book.IsPartOfMainQuest(x, _saveData)).Reverse()
            .OrderBy(static x => x.IsOptional).ToList();
        if (_saveData.GetCurrentQuest() is { } followed && quests.Remove(followed)) quests.Insert(0, followed);
        _noQuestContent.Active = quests.Count == 0;
        for (var i = 0; i < quests.Count; i++)
        {
            var row = poolHandler.Get();
            row.Get<QuestDataContainer>()!.SetValue(quests[i], forceNotify: true);
            row.SiblingIndex = i;
        }
    }

    public void HideAll() => poolHandler.ReleaseActiveElements();
}

/// <summary>Lists what is done, the latest first.</summary>
[Requires(typeof(RecyclingList))]
public sealed class CompletedQuestsListView : Component
{
    [Authored] QuestSaveDataHolder _saveData = null!;
    [Authored] SceneObject _noQuestContent = null!;

    RecyclingList recyclingList = null!;
    Quest[] completedQuests = [];

    protected override void OnCreated()
    {
        recyclingList = Get<RecyclingList>()!;
        // The same quest may be written in another language by now.
        recyclingList.ItemCallback = (row, index) => row.Get<QuestDataContainer>()!.SetValue(completedQuests[index], forceNotify: true);
    }

    protected override void OnEnabled()
    {
        recyclingList.Clear();
        completedQuests = [.. _saveData.GetCompletedQuests().OfType<Quest>()];
        recyclingList.RowCount = completedQuests.Length;
        _noQuestContent.Active = completedQuests.Length == 0;
    }
}

/// <summary>Shows the steps of the quest above that the player may know of by now.</summary>
public sealed class QuestObjectivesDataSetter : Component
{
    [Authored] QuestSaveDataHolder _saveData = null!;
    [Authored] QuestBook _book = null!;
    [Authored] Template _template = null!;
    [Authored] SceneObject _content = null!;

    readonly List<QuestObjectiveDataContainer> instantiatedContainers = [];

    protected override void OnStart() => GetInParents<QuestDataContainer>()!.Property.Subscribe(Show).AddTo(this);

    void Show(Quest? quest)
    {
        Object.Active = quest is not null;
        if (quest is null) return;
        var known = new List<QuestObjective>();
        var allBeforeCompleted = true;
        foreach (var objective in quest.GetObjectives())
        {
            if (!objective.IsHiddenObjective() && IsKnown(objective, allBeforeCompleted)) known.Add(objective);
            allBeforeCompleted &= _saveData.IsObjectiveCompleted(objective);
        }
        // What is to be done stands on top, however much is done already.
        var (done, open) = (known.Where(_saveData.IsObjectiveCompleted),
            known.Where(x => !_saveData.IsObjectiveCompleted(x)).Select(x => _book.StepOf(x, _saveData)));
        var rows = 0;
        foreach (var objective in _saveData.IsQuestCompleted(quest) ? known : open.Concat(done.Reverse())) Fill(rows++, objective);
        for (var i = rows; i < instantiatedContainers.Count; i++) instantiatedContainers[i].Object.Active = false;
    }

    bool IsKnown(QuestObjective objective, bool allBeforeCompleted) => objective.DependantObjective is { } needed
        ? _saveData.IsObjectiveCompleted(needed)
        : !objective.DependsOnPreviousObjectives() || allBeforeCompleted;

    void Fill(int row, QuestObjective objective)
    {
        if (row == instantiatedContainers.Count) instantiatedContainers.Add(SceneObject.Instantiate(_template, _content).Get<QuestObjectiveDataContainer>()!);
        instantiatedContainers[row].SetValue(objective, forceNotify: true);
        instantiatedContainers[row].Object.Active = true;
    }
}
