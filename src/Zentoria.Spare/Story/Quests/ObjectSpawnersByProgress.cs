using Zentoria.Engine.Canvas.Looks;
using Zentoria.Engine.World.Components;

namespace Zentoria.Story.Quests;

public sealed class ShowRelatedToObjective
{
    [Authored] public QuestObjective Objective = null!;
    [Authored] public bool ShowOnCompleted = false;
}

public sealed class ShowRelatedToQuest
{
    [Authored] public Quest Quest = null!;
    [Authored] public bool ShowOnCompleted = false;
}

public sealed class ObjectiveAndMaterial
{
    [Authored] public Material Material = null!;
    [Authored] public QuestObjective Objective = null!;
}

/// <summary>Of its entries the first one that is completed decides, when it is created and whenever one of them is completed.</summary>
public abstract class FirstCompletedEntryFollower<T> : Component where T : class
{
    [Authored] bool _listenToObjectiveCompletion = true;

    protected abstract T[] Entries { get; }

    protected abstract Observable<T> Completions { get; }

    protected abstract bool IsCompleted(T entry);

    /// <param name="entry">Nothing while none is completed.</param>
    protected abstract void Apply(T? entry);

    protected override void OnCreated()
    {
        if (_listenToObjectiveCompletion) Completions.Subscribe(_ => Refresh()).AddTo(this);
        Refresh();
    }

    void Refresh() => Apply(Array.Find(Entries, IsCompleted));
}

public abstract class ObjectiveSpawner : FirstCompletedEntryFollower<ShowRelatedToObjective>
{
    [Authored] bool _defaultShowStatus = false;
    [Authored] ShowRelatedToObjective[] _objectives = [];
    [Authored] QuestSaveDataHolder _questData = null!;

    protected override ShowRelatedToObjective[] Entries => _objectives;

    protected override Observable<ShowRelatedToObjective> Completions =>
        _questData.OnObjectiveCompleted.Select(x => Array.Find(_objectives, y => y.Objective == x.Objective)).Where(static x => x is not null)!;

    protected override bool IsCompleted(ShowRelatedToObjective entry) => _questData.IsObjectiveCompleted(entry.Objective);

    protected override void Apply(ShowRelatedToObjective? entry) => Show(entry?.ShowOnCompleted ?? _defaultShowStatus);

    protected abstract void Show(bool show);
}

public sealed class ObjectSpawnerRelativeToObjectiveCompletion : ObjectiveSpawner
{
    [Authored] SceneObject _objectToSpawn = null!;

    protected override void Show(bool show) => _objectToSpawn.Active = show;
}

public sealed class ObjectsSpawnerRelativeToObjectiveCompletion : ObjectiveSpawner
{
    [Authored] SceneObject[] _objectsToSpawn = [];

    protected override void Show(bool show)
    {
        Log.Info($"Show {show}: {Object.Name}");
        foreach (var one in _objectsToSpawn) one.Active = show;
    }
}

public sealed class ObjectSpawnerRelativeToQuestCompletion : FirstCompletedEntryFollower<ShowRelatedToQuest>
{
    [Authored] SceneObject _objectToSpawn = null!;
    [Authored] bool _defaultShowStatus = false;
    [Authored] ShowRelatedToQuest[] _quests = [];
    [Authored] QuestSaveDataHolder _questData = null!;

    protected override ShowRelatedToQuest[] Entries => _quests;

    protected override Observable<ShowRelatedToQuest> Completions =>
        _questData.OnQuestCompleted.Select(x => Array.Find(_quests, y => y.Quest == x)).Where(static x => x is not null)!;

    protected override bool IsCompleted(ShowRelatedToQuest entry) => _questData.IsQuestCompleted(entry.Quest);

    protected override void Apply(ShowRelatedToQuest? entry) => _objectToSpawn.Active = entry?.ShowOnCompleted ?? _defaultShowStatus;
}

[Requires(typeof(SpriteRenderer))]
public sealed class RendererMaterialSwitcherRelativeToObjectiveCompletion : FirstCompletedEntryFollower<ObjectiveAndMaterial>
{
    [Authored] Material? _defaultMaterial = null;
    [Authored] ObjectiveAndMaterial[] _objectives = [];
    [Authored] QuestSaveDataHolder _savedData = null!;

    SpriteRenderer renderer = null!;

    protected override ObjectiveAndMaterial[] Entries => _objectives;

    protected override Observable<ObjectiveAndMaterial> Completions =>
        _savedData.OnObjectiveCompleted.Select(x => Array.Find(_objectives, y => y.Objective == x.Objective)).Where(static x => x is not null)!;

    protected override void OnCreated()
    {
        renderer = Get<SpriteRenderer>()!;
        base.OnCreated();
    }

    protected override bool IsCompleted(ObjectiveAndMaterial entry) => _savedData.IsObjectiveCompleted(entry.Objective);

    protected override void Apply(ObjectiveAndMaterial? entry) => renderer.Material = entry is null ? _defaultMaterial : entry.Material;
}
