using Zentoria.Save.Holders;

namespace Zentoria.Story.CutScenes;

public sealed class SerializableCutSceneData
{
    [Authored] public string[]? S = [];
}

/// <summary>Which cut scenes the player has seen, in that order.</summary>
public sealed class CutSceneSavedDataHolder : JsonBasedSaveData<SerializableCutSceneData>
{
    readonly List<string> cutSceneTags = [];
    readonly Subject<string> onCutSceneSeen = new();

    public IReadOnlyList<string> CutSceneTags => cutSceneTags;
    public Observable<string> OnCutSceneSeen => onCutSceneSeen;

    public bool HasBeenSeen(CutSceneData cutScene) => cutSceneTags.Contains(cutScene.Tag);

    public void MarkAsSeen(CutSceneData? cutScene)
    {
        if (cutScene is null || HasBeenSeen(cutScene)) return;
        onCutSceneSeen.OnNext(cutScene.Tag);
        cutSceneTags.Add(cutScene.Tag);
        Save();
    }

    protected override void ClearContent() => cutSceneTags.Clear();

    protected override void Load(SerializableCutSceneData record) => cutSceneTags.AddRange(record.S ?? []);

    protected override SerializableCutSceneData ToSerializableData() => new() { S = [.. cutSceneTags] };
}
