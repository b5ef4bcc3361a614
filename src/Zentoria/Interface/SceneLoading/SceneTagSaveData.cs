using Zentoria.Save.Holders;

namespace Zentoria.Interface.SceneLoading;

public sealed class SerializableSceneTagSaveData
{
    [Authored] public string? Scene = "";
}

/// <summary>Keeps in the save slot where the player is.</summary>
public sealed class SceneTagSaveData : JsonBasedSaveData<SerializableSceneTagSaveData>
{
    readonly ObservableValue<string> sceneTagProperty = new("");

    public string SceneTag => sceneTagProperty.Value;
    public ReadOnlyValue<string> SceneTagProperty => sceneTagProperty;

    public void UpdateSceneTag(string? sceneTag, bool save)
    {
        if (string.IsNullOrEmpty(sceneTag) || sceneTag == SceneTag) return;
        sceneTagProperty.SetValue(sceneTag);
        if (save) Save();
    }

    protected override void ClearContent() => sceneTagProperty.SetValue("");

    protected override void Load(SerializableSceneTagSaveData record) => sceneTagProperty.SetValue(record.Scene ?? "");

    protected override SerializableSceneTagSaveData ToSerializableData() => new() { Scene = SceneTag };
}

/// <summary>The tag in any slot, without touching the present game.</summary>
public static class SceneSaveExtensions
{
    public static bool IsInScene(this SceneTagSaveData saveData, string saveDirectory, string sceneTag) =>
        saveData.ReadData(saveDirectory)?.Scene == sceneTag;

    public static void SetSceneTag(this SceneTagSaveData saveData, string saveDirectory, string sceneTag) =>
        saveData.WriteData(saveDirectory, new SerializableSceneTagSaveData { Scene = sceneTag });
}
